/*
 * Describes the node tree of a three-player Dou Di Zhu table as data: top bar, seat marks, dealing
 * pace, button groups and the landlord's flag. `tableForThree` takes the description, and
 * `DdzTable` sits on it with refs by path to the parts that game code drives. The names are
 * therefore a contract: a ref finds its node by them, and the turn code shows button groups and
 * grays out buttons by the same strings.
 */
import { label } from '../../../engine/label';
import { asset, comp, node, ref } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { actionButton } from '../../../table/panel/actionButton';
import { sharedParts, tableForThree } from '../../../table/tableNodes';
import { BottomCards } from './BottomCards';
import './DdzJdPlayView';
import { DdzSurplusBar } from './DdzSurplusBar';
import { DdzTable } from './DdzTable';
import { LastPlays } from './LastPlays';
import { LordFlag } from './LordFlag';

/**
 * For nodes that start switched off until code needs them. `LordFlag.fly`, for one, turns its node
 * on at the start and off again on arrival.
 */
const hidden = { active: false };

/** Along the top bar: the jokers, then from the two down to the three. */
const ranks = ['2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'].map((rank) => `card${rank}`);

/** A strip of the card counter; its picture has the ranks, and the numbers stand under them. */
const counter = (name: string, width: number, columns: readonly string[], firstColumn: number) =>
  node(
    name,
    { width, height: 57 },
    [sprite(`ddz_${name}.png`)],
    [
      node('btmCards', { x: (width > 400 ? 86 : 64) - width / 2, width: 108, height: 40 }),
      ...columns.map((column, i) =>
        node(column, { x: firstColumn + 32 * i, y: -12 }, [
          label({ font: asset('font', 'ddz_surplus.fnt'), fontSize: 20 }),
        ]),
      ),
    ],
  );

/**
 * A renamed or moved node needs its ref changed too; the bottom cards' row is reached from two
 * places, here and in `BottomCards`. Counter columns stand 32 apart, so the full strip's 14 run
 * from -148 to 268, inside its half width of 310.
 */
export default tableForThree('ddzJdPlayView', {
  parts: comp(DdzTable, {
    ...sharedParts,
    bottom: ref('bottomCards', BottomCards),
    flag: ref('lordFlag', LordFlag),
    counter: ref('topBar/surplus', DdzSurplusBar),
    bottomRow: ref('topBar/content/btmCardGroup'),
    lastPlays: ref('cardLayerBg', LastPlays),
  }),
  picture: 'bg_zyz_1.jpg',
  bare: [comp(LastPlays)],
  topBar: {
    width: 376,
    base: -130,
    multiplier: 146,
    facts: [node('btmCardGroup', { width: 164, height: 40 })],
    counter: node(
      'surplus',
      hidden,
      [comp(DdzSurplusBar, { full: ref('completedSurplus'), reduced: ref('normalSurplus') })],
      [
        counter('completedSurplus', 620, ['king', ...ranks], -148),
        counter('normalSurplus', 320, ['king', ...ranks.slice(0, 4), 'cardBoom'], -20),
      ],
    ),
  },
  // The sign of `inwards` mirrors the marks: at 1 the landlord's sign is at x -36 and the doubling
  // mark at 24, at -1 they are at 36 and -24.
  marks: (inwards) => [
    node('dzSprite', { x: -36 * inwards, y: 38, ...hidden }, [sprite('playview_sign_dz.png')]),
    node('double', { x: 24 * inwards, y: 56, ...hidden }, [sprite('playview_ui_icon_jiabei.png')]),
  ],
  pace: {
    wave: 6,
    pause: 0.5,
    // Later places fly longer, 0.05 for place 0 and 0.2 for place 5, so cards that leave together
    // land one after another.
    flight: (place) => 0.05 + 0.03 * place,
    deal: 1.5,
    gather: 0.15,
    spread: 0.25,
    count: 0.06,
  },
  buttons: {
    groupCallBtns: [
      actionButton('btnNoCall', -270, '不叫', 'red'),
      actionButton('btnCallOne', -90, '1分', 'yellow'),
      actionButton('btnCallTwo', 90, '2分', 'yellow'),
      actionButton('btnCallThree', 270, '3分', 'yellow'),
    ],
    groupDiscardBtns: [
      actionButton('btnNoDiscard', -190, '不出', 'yellow'),
      actionButton('btnDiscardTip', 0, '提示', 'yellow'),
      actionButton('btnDiscard', 190, '出牌', 'green'),
    ],
    groupCannotBtns: [actionButton('btnCannot', 0, '要不起', 'yellow')],
    groupTiBtns: [
      node('btnTi', { x: -105 }, [sprite('lord_partner_btn_bjb.png'), button()]),
      node('btnTi2', { x: 105 }, [sprite('lord_partner_btn_jb.png'), button()]),
    ],
  },
  clockFont: 'playview_clock_num_normal_fnt.fnt',
  more: [
    node('bottomCards', { y: 193, zIndex: 120 }, [
      comp(BottomCards, { row: ref('/topBar/content/btmCardGroup') }),
    ]),
    node('lordFlag', { zIndex: 200, ...hidden }, [sprite('playview_sign_dz.png'), comp(LordFlag)]),
  ],
});
