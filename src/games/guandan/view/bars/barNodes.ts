/*
 * Describes the node trees for the bars, the clock and the tribute display, and ties each to the
 * component that runs it. The refs are paths to child nodes, so names in the trees and paths in
 * the refs have to change together. Parts that show only at times start inactive, and their
 * components switch them on. What belongs to an edge is aligned to it, while the written x and y
 * give its place in the plain layout.
 */
import { Label, label } from '../../../../engine/label';
import { asset, comp, holder, type NodeFields, type NodeSpec, node, ref } from '../../../../engine/prefab';
import { Sprite, sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { align } from '../../../../engine/widgets/Widget';
import { TurnClock } from '../../../../table/clock/TurnClock';
import { BesideMenuButton } from '../../../../ui/adapt/BesideMenuButton';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { GuandanDedicationInfoView } from './GuandanDedicationInfoView';
import { GuandanSurplusView } from './GuandanSurplusView';
import { GuandanTopInfoBarView } from './GuandanTopInfoBarView';

/**
 * Spread into the fields of a node, or passed as all of them, for what must not be seen until a
 * component activates it.
 */
const hidden: NodeFields = { active: false };

/**
 * A line of text in the top bar. The label starts without text, and setBaseScore() or
 * setMultiple() fills it.
 */
const fact = (name: string, y: number): NodeSpec =>
  node(name, { x: 58, y, color: ink.cream }, [label({ fontSize: 22, bold: true })]);

/**
 * Holds two looks in one place: bg with level, score and multiple, and quickBg with the levels of
 * both teams. Only bg starts active, and the component swaps them, so just one should be on at a
 * time.
 */
export const topBarNode: NodeSpec = node(
  'topInfoBar',
  { x: -505, y: 322, width: 250, height: 60, ...hidden },
  [
    comp(GuandanTopInfoBarView, {
      land: ref('bg'),
      quick: ref('quickBg'),
      level: ref('bg/level', Sprite),
      baseScore: ref('bg/labJishu', Label),
      multiple: ref('bg/labBeishu', Label),
      ownLevel: ref('quickBg/redText', Sprite),
      otherLevel: ref('quickBg/blueText', Sprite),
      ownStar: ref('quickBg/redStar'),
      otherStar: ref('quickBg/blueStar'),
    }),
    align({ left: 10, top: 8 }),
  ],
  [
    node(
      'bg',
      {},
      [sprite('guandan_bg_level.png')],
      [
        node('level', { x: -64 }, [sprite('guandan_txt_bjd_2.png')]),
        fact('labJishu', 11),
        fact('labBeishu', -13),
      ],
    ),
    node(
      'quickBg',
      hidden,
      [sprite('guandan_bg_teams.png')],
      [
        node('redStar', { x: -107 }, [sprite('guandan_redStar.png')]),
        node('blueStar', { x: 7 }, [sprite('guandan_blueStar.png')]),
        node('redText', { x: -27 }, [sprite('guandan_txt_wf_2.png')]),
        node('blueText', { x: 87 }, [sprite('guandan_txt_df_2.png')]),
      ],
    ),
  ],
);

/**
 * From left to right as the player sees them. The position here gives the number in the item's
 * name, so '大' is item0 and '2' is item14.
 */
const ranks = ['大', '小', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3', '2'];

/**
 * The component wants its items from the two upwards, so the refs run backwards: its entry 0 is
 * item14 and its entry 14 is item0. The items stand 34 apart around the middle, from -238 for
 * item0 to -238 + 34 * 14 = 238 for item14. The box comes before them among the children, and
 * refresh() moves it below the level rank.
 */
export const surplusNode: NodeSpec = node(
  'surplusView',
  { x: 365, y: 326, width: 510, height: 60, ...hidden },
  [
    comp(GuandanSurplusView, {
      items: ranks.map((_, i) => ref(`item${ranks.length - 1 - i}`)),
      hearts: ref('box'),
      white: asset('font', 'guandan_jpq_white_num.fnt'),
      gray: asset('font', 'guandan_jpq_gray_num.fnt'),
    }),
    align({ right: 20, top: 4 }),
    comp(BesideMenuButton),
  ],
  [
    node(
      'box',
      { y: -40 },
      [sprite('guandan_jpq_jp_box.png')],
      [node('jp1', { x: -8 }, [sprite('icon_jp.png')]), node('jp2', { x: 8 }, [sprite('icon_jp.png')])],
    ),
    ...ranks.map((rank, i) =>
      node(
        `item${i}`,
        { x: -238 + 34 * i },
        [sprite('guandan_jpq_bg_zj.png')],
        [
          node('rank', { y: 15, color: ink.cream }, [label({ text: rank, fontSize: 20, bold: true })]),
          node('num', { y: -15 }, [
            label({ font: asset('font', 'guandan_jpq_white_num.fnt'), fontSize: 20 }),
          ]),
        ],
      ),
    ),
  ],
);

/**
 * Empty nodes that only mark where the clock may stand. The side ones keep 290 from their edge: at
 * a width of 1280 that is 640 - 290 = 350 from the middle, the x written here, and on a wider
 * screen they move outwards with the seats.
 */
export const clockPlaces: NodeSpec = node(
  'clockPlaces',
  wholeScreen,
  [fillScreen()],
  [
    node('self', { x: -100, y: 36 }), // above the longest columns of the hand
    node('right', { x: 350, y: 118 }, [align({ right: 290 })]),
    node('top', { y: 176 }),
    node('left', { x: -350, y: 118 }, [align({ left: 290 })]),
  ],
);

/**
 * The places are named from the root with a leading slash, so clockPlaces has to stand at the top
 * of the same prefab. The high zIndex keeps the clock above neighbours with a lower one.
 */
export const clockNode: NodeSpec = node(
  'countDownView',
  { scale: 0.9, zIndex: 250, ...hidden },
  [
    comp(TurnClock, {
      places: {
        self: ref('/clockPlaces/self'),
        right: ref('/clockPlaces/right'),
        top: ref('/clockPlaces/top'),
        left: ref('/clockPlaces/left'),
      },
      digits: ref('labCount', Label),
      inks: [0xffff00, 0xff0000],
    }),
  ],
  [
    node('bg', {}, [sprite('guandan_daojishi_bg.png')]),
    node('labCount', { y: -3 }, [label({ fontSize: 34, bold: true })]),
  ],
);

/**
 * Covers the whole screen, so its parts are placed from the middle. It is active itself, but the
 * records, the refusal and the tip all start hidden. The two rows fit their width to what is put
 * in, 12 apart, so they suit one item as well as several. The x of the tip is the same as TIP_X in
 * the view, which sets it again at each showing.
 */
export const tributeInfoNode: NodeSpec = node(
  'dedcationInfo',
  wholeScreen,
  [
    comp(GuandanDedicationInfoView, {
      records: ref('nodeDedication'),
      resist: ref('nodeResist'),
      resistors: ref('nodeResist/layout'),
      tip: ref('tips', Sprite),
    }),
    fillScreen(),
  ],
  [
    node('nodeDedication', { y: 120, height: 68, ...hidden }, [layout({ spacingX: 12, fitsContent: true })]),
    holder('nodeResist', { y: 110, ...hidden }, [
      node('guandan_txt_kgl', { y: 76 }, [sprite('guandan_txt_kgl.png')]),
      node('layout', { y: 10, height: 68 }, [layout({ spacingX: 12, fitsContent: true })]),
    ]),
    node('tips', { x: 106, y: 30, ...hidden }, [sprite('guandan_txt_ddqtwjjg.png')]),
  ],
);
