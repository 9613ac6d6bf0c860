/*
 * Lays out the lobby: background, game buttons, three corners, the quick-start button and the
 * version text. The node names are a contract with the components, which find their nodes by path
 * or name, so renaming one here means changing the class that looks it up. The corner nodes stand
 * at 640 and 360 units from the middle, and their children are placed from there, so such a group
 * can be moved or scaled as a whole.
 */
import { label } from '../../engine/label';
import { comp, holder, type NodeFields, type NodeSpec, node, prefab } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { insideNotch } from '../../ui/adapt/AdaptArea';
import { AdaptAutoArea } from '../../ui/adapt/AdaptAutoArea';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';
import { AdaptDirection } from '../../ui/adapt/AdaptDirection';
import { fillScreen, tallScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { purse } from '../purse';
import { ButtomLeft } from './ButtomLeft';
import { FastPlayBtn } from './FastPlayBtn';
import { GameNode, gameButtons } from './GameNode';
import { HallScene } from './HallScene';
import { TopLeft } from './TopLeft';
import { TopRight } from './TopRight';
import { UpperEdge } from './UpperEdge';

/**
 * Shared by the texts beside the player's head, so that they stay readable on the background.
 */
const outline = { color: ink.umber, width: 2 };

/** A button whose picture is called like its node. */
const sign = (name: string, x: number, y: number, children: NodeSpec[] = [], active = true) =>
  node(name, { x, y, active }, [sprite(`hallscene_${name}.png`), button()], children);

/**
 * Starts hidden; the component of its corner switches it on when there is something to claim.
 */
const redflag = (x: number, y: number) =>
  node('redflag', { x, y, active: false }, [sprite('ui_redflag.png')]);

/**
 * Anchored at its left end, so a longer ID grows to the right and keeps clear of the head.
 */
const leftText = (name: string, y: number, fontSize: number, color: number) =>
  node(name, { x: 122, y, anchorX: 0, color }, [label({ fontSize, bold: true, outline })]);

/**
 * TopLeft binds these nodes by paths that begin with ImgName. The name runs from x 122 to 254 and
 * shrinks to fit, because the VIP badge, 84 wide around 300, begins at 258. The button at x 180
 * covers 110 to 250 and so takes taps on the name and ID.
 */
const player = holder('ImgName', {}, [
  node(
    'HeadNode',
    { x: 62, y: -68, width: 92, height: 92 },
    [button()],
    [
      holder('MaskHead', { width: 96, height: 96 }, [
        node('ImgHead', { width: 96, height: 96 }, [sprite('', { material: 'round' })]),
      ]),
      node('ImgFrame', {}, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
    ],
  ),
  node('headbtn', { x: 180, y: -64, width: 140, height: 80 }, [button()]),
  // Up to the VIP badge.
  node('TextName', { x: 122, y: -48, anchorX: 0, width: 132, height: 32, color: ink.cream }, [
    label({ fontSize: 22, bold: true, outline, wrap: false, overflow: 'shrink', align: 'left' }),
  ]),
  leftText('TextID', -82, 20, ink.sand),
  node(
    'vipLevel',
    { x: 300, y: -48, width: 84, height: 40 },
    [sprite('ui_vip_badge_0.png'), button()],
    [node('level_text', { y: 1, width: 84, height: 40 }, [sprite('ui_vip_label_0.png')]), redflag(40, 16)],
  ),
]);

/** A corner of the window, from which its children are placed. */
const corner = (
  name: string,
  side: NodeFields,
  margins: Parameters<typeof insideNotch>[0],
  type: Parameters<typeof comp>[0],
  children: NodeSpec[],
) => {
  // Asks whether the margin is given, not how large it is: a top of 0 still counts. Thus both
  // upper corners get UpperEdge, which shrinks them together when the width is short, while
  // ButtomLeft, with a bottom margin, keeps its size.
  const edge = margins && 'top' in margins ? [comp(UpperEdge)] : [];
  return node(name, side, [comp(type), ...edge, ...insideNotch(margins)], children);
};

/**
 * Several nodes show a state that their components replace. The fastplay button starts gray and
 * without effect until FastPlayBtn finds a table, Btn1yRecharge stays hidden until a list brings
 * an open offer, and HallScene overwrites the version text when it loads. BtnFD is added by hand
 * at (270, -115), the place that gameButtons leaves free in its grid of three by two. The buttons
 * at the upper right stand 86 units apart, from -56 to -400.
 */
export default prefab(
  'hallScene',
  wholeScreen,
  [comp(HallScene), fillScreen()],
  [
    node(
      'background',
      tallScreen,
      [sprite('hallscene_background.jpg'), comp(AdaptBgComp)],
      // The host stands before the round window, wherever the screen's shape puts it.
      [
        node('SpineEffect', { x: -404, y: -262 }, [
          skeleton('hallscene_SpineEffect.json', { defaultAnimation: 'idle', isCalm: true }),
        ]),
      ],
    ),
    node(
      'GameNode',
      { x: 210, y: -10 },
      [comp(GameNode), comp(AdaptAutoArea, { area: AdaptDirection.RIGHT })],
      [...Object.entries(gameButtons).map(([name, { x, y }]) => sign(name, x, y)), sign('BtnFD', 270, -115)],
    ),
    corner('TopLeft', { x: -640, y: 360 }, { left: 10, top: 0 }, TopLeft, [
      player,
      purse('ImgGoldBG', { x: 458, y: -48 }, { picture: 'gold', amount: 'TextGold', add: 'btnAddGold' }),
      purse(
        'ImgYuanbaoBG',
        { x: 676, y: -48 },
        { picture: 'yuanbao', amount: 'TextYuanbao', add: 'btnAddYuanbao' },
      ),
    ]),
    corner('TopRight', { x: 640, y: 360 }, { right: 0, top: 0 }, TopRight, [
      sign('BtnActivity', -56, -54),
      sign('BtnWelfare', -142, -54, [redflag(30, 32)]),
      sign('BtnSuperVip', -228, -54),
      sign('BtnPiggyBank', -314, -54),
      sign('BtnMahjong', -400, -54),
    ]),
    node(
      'fastplay',
      { x: 470, y: -302 },
      [
        sprite('hallscene_fastplay.png'),
        button({ interactable: false, autoGray: true }),
        comp(FastPlayBtn),
        ...insideNotch({ right: 20, bottom: 16 }),
      ],
      [
        node('lbl_match_name', { x: 18, y: -16, color: ink.onYellow }, [
          label({ text: '正在找牌桌…', fontSize: 20, bold: true }),
        ]),
      ],
    ),
    corner('ButtomLeft', { x: -640, y: -360 }, { left: 0, bottom: 0 }, ButtomLeft, [
      sign('BtnMall', 64, 56),
      sign('Btn1yRecharge', 64, 162, [], false),
    ]),
    node('TextVer', { y: -346, color: ink.sand, opacity: 140 }, [
      label({ text: 'Ver: 0.0.0', fontSize: 16 }),
      align({ bottom: 4 }),
    ]),
  ],
);
