import { label } from '../../engine/label';
import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { MahjongSoundDef } from '../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../hall/sound/MahjongSoundProxy';
import { onTap } from '../../hall/util/onTap';
import type { BaseView } from '../../ui/BaseView';
import { touchedShade } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';

/** A question over the table, with one button that does it and one that leaves all as it is. */
export function questionNodes(confirm: string, cancel: string, text = ''): NodeSpec[] {
  const answer = (x: number) => ({ x, y: -92, width: 236, height: 76 });
  return [
    touchedShade('mask'),
    node(
      'holder',
      { width: 640, height: 340 },
      [sprite('ui_panel.png', { type: 'sliced' }), inputBlocker()],
      [
        node('infoHolder', { y: 50, width: 540, height: 130, color: ink.brown }, [
          label({ text, fontSize: 32, bold: true, overflow: 'shrink' }),
        ]),
        textButton('cancelBtn', answer(-134), 'blue', cancel),
        textButton('confirmBtn', answer(134), 'yellow', confirm),
        node('closeBtn', { x: 300, y: 150 }, [sprite('ui_close.png'), button()]),
      ],
    ),
  ];
}

const cancelers = ['holder/cancelBtn', 'holder/closeBtn'];

/** Lets the buttons of such a question answer, with `isMaskCancel` also a tap beside it. */
export function hearAnswer(
  view: BaseView,
  confirm: () => void,
  cancel: () => void,
  isMaskCancel = false,
): void {
  const { BUTTON_RETURN } = MahjongSoundDef.SOUND_BUTTON_CONFIG;
  const at = (path: string) => view.node.getChildByPath(path);
  onTap(view, at('holder/confirmBtn'), confirm);
  for (const path of isMaskCancel ? [...cancelers, 'mask'] : cancelers) {
    const tapped = () => {
      MahjongSoundProxy.Instance.playEffectByName(BUTTON_RETURN);
      cancel.call(view);
    };
    at(path)!.on('click', tapped, view);
  }
}
