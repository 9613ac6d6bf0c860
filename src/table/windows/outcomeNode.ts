import { label } from '../../engine/label';
import { particles } from '../../engine/particles';
import { asset, comp, holder, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { insideNotch } from '../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { RollingScore } from './RollingScore';

/** How strong the light behind the guest is. */
const BRIGHT = 255;
const DIM = 90;

/** The middles of the guest, and of the words, prizes and buttons beside him. */
const GUEST = -285;
export const COLUMN = 205;

/** How a hand went: a guest in the light, a ribbon that says it, what it brought and a kind word. */
const look = (
  name: string,
  guest: string,
  light: number,
  text: string,
  figures: NodeSpec[] = [],
  active = false,
  behind: NodeSpec[] = [],
): NodeSpec =>
  holder(name, { active }, [
    node('light', { x: GUEST, y: 10, scale: 3, opacity: light }, [sprite('landResult_light.png')]),
    ...behind,
    node('guest', { x: GUEST, y: -255, anchorY: 0 }, [sprite(`landResult_guest_${guest}.png`)]),
    node('ribbon', { x: COLUMN, y: 208 }, [sprite(`landResult_ribbon_${name}.png`)]),
    ...figures,
    node('words', { x: COLUMN, y: -58, color: ink.glow }, [label({ text, fontSize: 34, bold: true })]),
  ]);
const score = (font: string, active = true): NodeSpec[] => [
  node('score', { x: COLUMN, y: 54, active }, [
    label({ font: asset('font', font), fontSize: 90 }),
    comp(RollingScore),
  ]),
  node('scoreText', { x: COLUMN, y: 138, color: ink.lamp }, [label({ fontSize: 26, bold: true })]),
];
const coins = node('coins', { x: COLUMN, y: 62 }, [
  particles('1000.png', { count: 44, seconds: 1.8, speed: 1100, spread: 130 }),
]);

/** Without a word about who has won. */
export const overLook = (text: string, figures: NodeSpec[], isShown = false) =>
  look('over', 'lose', DIM, text, figures, isShown);

/** What `showOutcome` fills. */
export const outcome: NodeSpec = holder('outcome', {}, [
  look('win', 'win', BRIGHT, '手气正旺，乘胜再来！', score('landResult_gain.fnt'), false, [coins]),
  look('lose', 'lose', DIM, '喝口热茶，好牌在后头。', score('landResult_loss.fnt')),
  overLook('喝口热茶，再来一局？', score('landResult_gain.fnt', false)),
]);

/** The table, in the dark, and the way back. */
export const resultGround: NodeSpec = node(
  'bg_back',
  wholeScreen,
  [sprite('face_1_play_bg_table.jpg'), inputBlocker(), fillScreen()],
  [
    node('dark', wholeScreen, [sprite('landResult_dark.png'), fillScreen()]),
    // Its picture grows, so that it keeps its place in the corner.
    node(
      'btn_exit',
      { width: 90, height: 90 },
      [button(), ...insideNotch({ left: 28, top: 22 })],
      [node('Background', {}, [sprite('common_result_btn_back.png')])],
    ),
  ],
);
