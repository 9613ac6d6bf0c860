/*
 * Lays out the VIP window: arrows at both sides, the level badge, a panel with two gift slots, the
 * claim state, and a row of facts with the charge button. VipConfigView finds these nodes by their
 * paths and fills or hides them, so names and nesting must match the paths used there.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { layout } from '../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { itemPlate } from '../../ui/itemPlate';
import { paperWindow } from '../../ui/paperWindow';
import { statusPill } from '../../ui/statusPill';
import { textButton } from '../../ui/textButton';
import { VipConfigView } from './VipConfigView';

/**
 * Only the face is mirrored by `scaleX`; the red flag is its sibling and stays upright in the
 * right upper corner of both arrows.
 */
const arrow = (name: string, x: number, scaleX: number) =>
  node(
    name,
    { x, y: 40, width: 84, height: 84 },
    [button()],
    [
      node('face', { scaleX }, [sprite('ui_back.png')]),
      node('redflag', { x: 30, y: 30 }, [sprite('ui_redflag.png')]),
    ],
  );

/**
 * `showReward` reaches through `plate` to its picture and count, and hides the whole slot when
 * there is no reward for it.
 */
const slot = (name: string) =>
  holder(name, { width: 228, height: 118 }, [
    itemPlate('plate'),
    node('lblaward', { y: -80, width: 230, height: 34, color: ink.brown }, [
      label({ fontSize: 24, bold: true, wrap: false, overflow: 'shrink' }),
    ]),
  ]);

/**
 * The value's label lies in a holder named after it, which gives paths such as
 * `fact_lbllevel/lbllevel`. The caption is fixed.
 */
const fact = (name: string, x: number, width: number, caption: string) =>
  holder(`fact_${name}`, { x, y: -210 }, [
    node('caption', { y: 20, color: ink.brown }, [label({ text: caption, fontSize: 22 })]),
    node(name, { y: -16, width, height: 40, color: ink.rust }, [
      label({ fontSize: 28, bold: true, wrap: false, overflow: 'shrink' }),
    ]),
  ]);

/**
 * The claim button and the two pills share one spot, since `draw` shows just one of them at a
 * time.
 */
const place = { x: 166, y: -108, width: 260, height: 80 };
const state = { x: 166, y: -108, width: 170, height: 52 };

export default prefab(
  'vipConfigView',
  wholeScreen,
  [comp(VipConfigView), fillScreen()],
  paperWindow({ width: 1000, height: 600, title: 'vip_title.png' }, [
    arrow('leftarrow', -548, 1),
    arrow('rightarrow', 548, -1),
    node('badge', { x: -296, y: 40 }, [sprite('vip_shield.png')]),
    node('viplevel', { x: -296, y: 30, color: ink.cream }, [label({ fontSize: 46, bold: true })]),
    node(
      'panel_zslb',
      { x: 166, y: 66, width: 540, height: 236 },
      [sprite('ui_sheet.png', { type: 'sliced' })],
      [
        node('caption', { y: 88, color: ink.brown }, [label({ text: '专属礼包', fontSize: 24, bold: true })]),
        node(
          'layout',
          { y: 6, height: 118 },
          [layout({ type: 'horizontal', fitsContent: true })],
          [slot('awardbg1'), slot('awardbg2')],
        ),
      ],
    ),
    textButton('btn_lq', place, 'yellow', '领取'),
    statusPill('btn_wdd', state, '未达到'),
    statusPill('btn_ylq', state, '已领取'),
    node('facts', { x: -98, y: -210, width: 676, height: 92 }, [sprite('ui_row.png', { type: 'sliced' })]),
    fact('lbllevel', -323, 200, '下一级VIP'),
    fact('lblamount', -98, 200, '还需充值/元'),
    fact('lblvipexp', 127, 210, 'VIP经验'),
    textButton('btn_charge', { x: 346, y: -210, width: 180, height: 80 }, 'green', '充值'),
  ]),
);
