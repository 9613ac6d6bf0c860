/*
 * Lays out the fortune stick window: the cup on its stage, and under it one button with a "done"
 * pill and two faces. All three start hidden, and `LuckySignPopupView` turns on the one that fits
 * the panel.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { statusPill } from '../../../ui/statusPill';
import { stageWindow, underStage } from '../stage';
import { LuckySignPopupView } from './LuckySignPopupView';

const { width, height } = underStage;

/**
 * Both faces have the same size and place, so only one may be active at a time. The video face
 * adds a film icon and moves its text 24 to the right to make room.
 */
const face = (name: string, isVideo: boolean) =>
  node(
    name,
    { width, height, active: false },
    [sprite('ui_btn_yellow.png', { type: 'sliced' })],
    [
      ...(isVideo ? [node('film', { x: -104, y: 3 }, [sprite('act_film.png')])] : []),
      node('text', { x: isVideo ? 24 : 0, y: 3, color: ink.onYellow }, [
        label({ text: isVideo ? '再抽一支' : '抽一支签', fontSize: 38, bold: true }),
      ]),
    ],
  );

/**
 * The cup's anchor is close to its base, so shaking swings the top while the foot stays nearly
 * still.
 */
export default prefab(
  'welfare_lucky_sign',
  wholeScreen,
  [comp(LuckySignPopupView), fillScreen()],
  stageWindow(
    { title: 'lucky_sign_title.png', ground: 'lucky_sign_stage.png', names: { shade: 'bgclose' } },
    [node('cup', { x: 130, y: -130, anchorY: 0.06 }, [sprite('lucky_sign_cup.png')])],
    [
      node(
        'btn_cq',
        underStage,
        [button({ transition: 'scale' })],
        [
          statusPill('done', { width: 260, height: 60, active: false }, '今日已抽完'),
          face('Background', false),
          face('adBackground', true),
        ],
      ),
    ],
  ),
);
