import { label } from '../../engine/label';
import { particles } from '../../engine/particles';
import { asset, comp, type NodeSpec, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { layout } from '../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../hall/match/fullScreen';
import { LandResultWindow } from './LandResultWindow';

const GLAD = 0xd23c2a;
const CALM = 0x56708c;
const INK = 0x5e3a22;

/** A guest who stands in front of the paper, with the words beside him. */
const look = (name: string, mascot: string, words: NodeSpec[]): NodeSpec =>
  node(
    name,
    { active: false },
    [],
    [node('mascot', { x: -212, y: 26, scale: 1.5 }, [sprite(`match_view_mascot_${mascot}.png`)]), ...words],
  );
const title = (text: string, color: number, y: number): NodeSpec =>
  node('title', { x: 110, y, color }, [label({ text, fontSize: 80, bold: true })]);
const score = (color: number): NodeSpec =>
  node('score', { x: 110, y: -58, width: 400, height: 90, color }, [
    label({ fontSize: 72, bold: true, overflow: 'shrink', wrap: false }),
  ]);
const coins = node('coins', { x: 110, y: -60 }, [
  particles('1000.png', { count: 44, seconds: 1.8, speed: 1100, spread: 130 }),
]);

export default prefab(
  'landResult',
  wholeScreen,
  [comp(LandResultWindow, { awardCell: asset('prefab', 'awardCell.prefab') }), fillScreen()],
  [
    node(
      'bg_back',
      wholeScreen,
      [sprite('face_1_play_bg_table.jpg'), inputBlocker(), fillScreen()],
      [
        node('shade', { ...wholeScreen, opacity: 150 }, [
          sprite('ui_mask.png', { type: 'sliced' }),
          fillScreen(),
        ]),
        node('btn_exit', { x: -567, y: 293, active: false }, [
          sprite('common_result_btn_back.png'),
          button(),
        ]),
      ],
    ),
    node(
      'outcome',
      {},
      [],
      [
        node('paper', { width: 700, height: 290 }, [sprite('ui_panel.png', { type: 'sliced' })]),
        look('win', 'trophy_sprinter', [title('胜利', GLAD, 50), score(GLAD), coins]),
        look('lose', 'tea_host', [title('惜败', CALM, 50), score(CALM)]),
        look('over', 'tea_host', [title('本局结束', INK, 0)]),
      ],
    ),
    node('awardContainer', { y: -104, height: 206, active: false }, [
      sprite('ui_box.png', { type: 'sliced', sizeMode: 'custom' }),
      layout({ spacingX: 12, paddingLeft: 24, paddingRight: 24, fitsContent: true }),
    ]),
    node(
      'btns',
      { y: -272 },
      [],
      [node('btn_continue', { active: false }, [sprite('landResult_btn_continue.png'), button()])],
    ),
  ],
);
