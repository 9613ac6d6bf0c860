/*
 * Builds the table menu: a full-screen mask and, at the left edge, a column 228 wide with seven
 * buttons. `MahjongButtonTools` finds the mask, the column and the buttons by name, gives them
 * their actions and hides those that do not fit the table. The box has no height of its own, as
 * `fitsContent` sizes it.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { inputBlocker } from '../../../../engine/widgets/InputBlocker';
import { layout } from '../../../../engine/widgets/Layout';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { textButton } from '../../../../ui/textButton';
import { MahjongButtonTools } from './MahjongButtonTools';

/**
 * The position stays 0, 0 because the vertical layout places the buttons.
 */
const entry = (name: string, text: string) =>
  textButton(name, { x: 0, y: 0, width: 200, height: 84 }, 'yellow', text);

export default prefab(
  'MahjongButtonTools',
  wholeScreen,
  [comp(MahjongButtonTools), fillScreen()],
  [
    node('mask', wholeScreen, [inputBlocker(), fillScreen()]),
    node('layoout_node', { width: 228, height: 0 }, insideNotch({ left: 0, centerY: 60 }), [
      node(
        'menu_layout',
        { width: 228 },
        [
          sprite('ui_box.png', { type: 'sliced' }),
          inputBlocker(),
          layout({ type: 'vertical', spacingY: 8, paddingTop: 14, paddingBottom: 14, fitsContent: true }),
        ],
        [
          entry('btn_help', '帮助'),
          entry('btn_setting', '设置'),
          entry('btn_reaward', '奖励'),
          entry('btn_wanfa', '玩法'),
          entry('btn_dismiss', '解散'),
          entry('btn_exit', '离开'),
          entry('btn_tuisai', '退出'),
        ],
      ),
    ]),
  ],
);
