/*
 * Builds the nodes of the four seats from one table of positions and one builder. `seatNode` turns
 * a slot's entry into a tree with a `GuandanSeat` on its root, and the paths given to `ref` tie
 * the panel's fields to the children below. A child's name and its path therefore have to change
 * together. Result figures, title, mark and card count start inactive.
 */
import { clipPlayer } from '../../../../engine/clip';
import { Label, label } from '../../../../engine/label';
import { asset, comp, holder, type NodeFields, type NodeSpec, node, ref } from '../../../../engine/prefab';
import { Sprite, sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { pop } from '../../../../table/seats/seatNode';
import type { SeatSlot } from '../../../../table/seats/slots';
import { ink } from '../../../../ui/ink';
import { GuandanSeat } from './GuandanSeat';

interface Place {
  name: string;
  at: NodeFields;
  align: Parameters<typeof align>[0];
  /** To the middle of the table. */
  inwards: -1 | 0 | 1;
}

/**
 * On a screen of 1280 by 720 `at` agrees with the margins: the own seat, 100 wide, stands at -640
 * + 8 + 50 = -582. `GuandanSeats` looks the seats up by these same names.
 */
const places: Record<SeatSlot, Place> = {
  self: { name: 'playerBottom', at: { x: -582, y: -262 }, align: { left: 8, bottom: 23 }, inwards: 0 },
  right: { name: 'playerRight', at: { x: 560, y: 56 }, align: { right: 30 }, inwards: -1 },
  top: { name: 'playerTop', at: { x: -235, y: 226 }, align: { top: 59 }, inwards: -1 },
  left: { name: 'playerLeft', at: { x: -560, y: 56 }, align: { left: 30 }, inwards: 1 },
};

/**
 * The title depends on this: `showTitle` sets the picture and plays the clip only if the node was
 * inactive before.
 */
const hidden = { active: false };
const dark = { color: ink.umber, width: 4 };

const figures = (name: string, color: number, at: NodeFields, fontSize: number): NodeSpec =>
  node(name, { color, ...at, ...hidden }, [
    label({ fontSize, bold: true, outline: dark }),
    clipPlayer([pop(1)]),
  ]);

function seatNode(slot: SeatSlot): NodeSpec {
  const { name, at, align: margins, inwards } = places[slot];
  const isSelf = slot === 'self';
  const isPartner = slot === 'top';
  // On the side facing the middle: x is -60 for the right seat and 60 for the left one.
  const beside = { x: 60 * inwards, y: -12 };
  // Above the partner a friend room counts its hands, and beside him lie the cards that he still held.
  const result = isPartner ? { x: 66, y: 46, anchorX: 0 } : isSelf ? { y: 62 } : { x: 24 * inwards, y: -84 };
  // The own figures get no x above, since `showResult` sets it to minus the seat's x: 582 from a
  // seat at -582 is the middle of the screen.
  const size = isSelf ? 64 : 40;
  // The own seat goes without, so its `count` is null; `moveTo` relies on a count and can't be
  // used there.
  const cardCount = holder('nodeLeftCard', { ...beside, ...hidden }, [
    node('back', {}, [sprite('guandan_hand_count.png')]),
    node('labLeftCard', {}, [label({ font: asset('font', 'hand_count.fnt'), fontSize: 26 })]),
  ]);
  return node(
    name,
    { ...at, width: 100, height: 150 },
    [
      comp(GuandanSeat, {
        person: [ref('')],
        headIcon: ref('nodeAvator'),
        head: ref('nodeAvator/figure', Sprite),
        score: ref('nodeScore/labScore', Label),
        count: isSelf ? null : ref('nodeLeftCard/labLeftCard', Label),
        title: ref('nodeTitle', Sprite),
        isOwn: isSelf,
        marks: [ref('node_kg')],
        won: ref('labWin', Label),
        lost: ref('labLose', Label),
      }),
      align(margins),
    ],
    [
      node(
        'nodeAvator',
        { y: 20, width: 86, height: 86 },
        [button({ transition: 'none' })],
        [node('figure', { width: 86, height: 86 }, [sprite('head_1.png', { material: 'round' })])],
      ),
      node('headFrame', { y: 20, scale: 0.9 }, [
        sprite(`guandan_txk_${isSelf || isPartner ? 'wf' : 'df'}.png`),
      ]),
      ...(isPartner ? [node('nodeDuiyou', { x: 40, y: 48 }, [sprite('guandan_icon_dy.png')])] : []),
      node(
        'nodeScore',
        {},
        [sprite('guandan_bg_tx.png')],
        [
          node('labScore', { y: -46, width: 84, height: 28, color: ink.lamp }, [
            label({ fontSize: 21, bold: true, overflow: 'shrink', wrap: false }),
          ]),
        ],
      ),
      ...(isSelf ? [] : [cardCount]),
      node('nodeTitle', { ...(isSelf ? { y: 92 } : { x: 81 * inwards, y: -12 }), ...hidden }, [
        sprite(),
        clipPlayer([pop(1)]),
      ]),
      node('node_kg', { y: 82, scale: 0.6, ...hidden }, [sprite('guandan_txt_kgl.png')]),
      figures('labWin', ink.lamp, result, size),
      figures('labLose', 0xb9d4f2, result, size),
    ],
  );
}

export const seatNodes = (['self', 'right', 'top', 'left'] as const).map(seatNode);
