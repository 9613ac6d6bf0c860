/*
 * Builds the node specs for the four seats, all through one function that takes the side. A seat
 * has a head that can be tapped, a name, a score and marks for dealer, bankrupt and ready, which
 * start switched off. The own seat differs from the rest: its head is smaller and its words stand
 * beside it instead of below. CharacterManager finds the seats by node name, "character" and the
 * number of the side, so those names have to stay in step with it.
 */
import { Side } from '../../../../core/defs/MahjongDef';
import { label } from '../../../../engine/label';
import { comp, holder, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { mask } from '../../../../engine/widgets/Mask';
import { align } from '../../../../engine/widgets/Widget';
import { ink } from '../../../../ui/ink';
import { BelowTile } from './BelowTile';

const HEAD = 84;
/** Between the edge of the screen and the tiles. */
const SPACE = 94;
const outline = { color: ink.umber, width: 3 };
const hidden = { active: false };

/** From the middle of the screen, or from its edges, so that the seats keep to their sides. */
const places = {
  [Side.SIDE_LEFT]: [align({ left: 8, centerY: 122 })],
  [Side.SIDE_OPPOSITE]: [align({ centerX: 320, centerY: 294 })],
  [Side.SIDE_RIGHT]: [align({ right: 8, centerY: 122 })],
  [Side.SIDE_BOTTOM]: [align({ left: 8, centerY: -157 })],
};

/** Under the head there is no room for the own words: the hand begins there. */
const seat = (side: keyof typeof places): NodeSpec => {
  const isOwn = side === Side.SIDE_BOTTOM;
  // Mirrors the badges of the right seat. The dealer's is at x -31 elsewhere and at 31 there, and
  // the ready one the other way round.
  const inwards = side === Side.SIDE_RIGHT ? -1 : 1;
  const badge = (x: number) => ({ x: x * inwards, y: isOwn ? 20 : 29, ...hidden });
  // `below` is the height used for the other seats, `beside` the one for the own seat, and `step`
  // matters to the own seat alone. The own head reaches to about x 37 (84 * 0.88 / 2), so words
  // that begin at 54 clear it by 17. For the others the words sit in a box of 94 by 28, where a
  // long name shrinks instead of wrapping.
  const words = (name: string, below: number, beside: number, step: number, color: number, size: number) =>
    isOwn
      ? node(name, { x: 54, y: beside, anchorX: 0, color }, [
          label({ fontSize: size, bold: true, outline }),
          comp(BelowTile, { step }),
        ])
      : node(name, { y: below, width: SPACE, height: 28, color }, [
          label({ fontSize: size, bold: true, outline, overflow: 'shrink', wrap: false }),
        ]);
  return node(`character${side}`, { width: HEAD, height: HEAD }, places[side], [
    node(
      'avatar',
      { width: HEAD, height: HEAD, ...(isOwn && { scale: 0.88, y: -4 }) },
      [button({ transition: 'none' })],
      [
        holder('bg_kuang', {}, [node('discard_effect', hidden, [sprite('mahjong_turn.png')])]),
        node(
          'mask',
          { width: 80, height: 80 },
          [mask({ shape: 'ellipse' })],
          [node('img', { width: 80, height: 80 }, [sprite('head_1.png')])],
        ),
        node('frame', { scale: 0.83 }, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
      ],
    ),
    words('lb_name', -54, -11, 12, ink.cream, 20),
    words('score', -78, -34, 9, ink.lamp, 21),
    node('dealer', badge(-31), [sprite('mahjong_dealer.png')]),
    node('bankrupt', { y: -8, ...hidden }, [sprite('mahjong_bankrupt.png')]),
    node('ready', badge(31), [sprite('mahjong_ready.png')]),
  ]);
};

/**
 * Their order doesn't decide which seat is which, as the lookup goes by name.
 */
export const characterNodes: NodeSpec[] = [
  seat(Side.SIDE_LEFT),
  seat(Side.SIDE_OPPOSITE),
  seat(Side.SIDE_RIGHT),
  seat(Side.SIDE_BOTTOM),
];
