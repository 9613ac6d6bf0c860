/*
 * Builds the piggy bank's window: a promise above, then the amount on a plaque, a tip, the
 * question mark and the button. The node names are a contract with PiggyBankView, which binds
 * paths such as content/borderbg/label_coin, so a node can't be renamed or moved to another parent
 * without changing the view as well. The amount, the tip and the button's pictures given here are
 * replaced when the view draws.
 */
import { label } from '../../../engine/label';
import { asset, comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { questionMark } from '../../../ui/paperWindow';
import { stageWindow, underStage } from '../stage';
import { PiggyBankView } from './PiggyBankView';

/**
 * The list at the end names the button's picture for a full bank: no node here uses it, since the
 * view sets it by name later. Both labels that the view fills shrink instead of wrapping, so a
 * longer number stays on one line.
 */
export default prefab(
  'activity_piggy_bank',
  wholeScreen,
  [comp(PiggyBankView), fillScreen()],
  stageWindow(
    { title: 'piggy_bank_title.png', ground: 'piggy_bank_stage.png', names: { shade: 'bgclose' } },
    [
      node('promise', { x: 176, y: 96, color: 0x8a3a2c }, [
        label({ text: '存满可得', fontSize: 30, bold: true }),
      ]),
    ],
    [
      node(
        'borderbg',
        { x: 176, y: 76, width: 290, height: 84 },
        [sprite('ui_plaque.png', { type: 'sliced' })],
        [
          node('label_coin', { width: 250, height: 70 }, [
            label({
              text: '1000j',
              fontSize: 54,
              font: asset('font', 'activity_amount.fnt'),
              overflow: 'shrink',
              wrap: false,
            }),
          ]),
        ],
      ),
      node(
        'tips',
        { y: -104, width: 640, height: 54 },
        [sprite('ui_plaque.png', { type: 'sliced' })],
        [
          node('lbltarget', { width: 610, height: 40, color: ink.glow }, [
            label({
              text: '存钱罐已满快快开启吧',
              fontSize: 28,
              bold: true,
              overflow: 'shrink',
              wrap: false,
            }),
          ]),
        ],
      ),
      questionMark('question', 300, 190),
      node(
        'btn_open',
        underStage,
        [sprite('piggy_bank_btn_yello_n.png', { type: 'sliced' }), button()],
        [node('text', { y: 3 }, [sprite('piggy_bank_btn_text_6ykq_n.png')])],
      ),
    ],
  ),
  ['piggy_bank_btn_yello_h.png'],
);
