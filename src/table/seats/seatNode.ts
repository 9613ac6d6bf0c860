/*
 * Builds the prefab of one seat: head, frame, name plate, marks, card count, results, bubble and
 * the places for cards beside them. The slot decides the layout: the right seat is mirrored, and
 * the own one has no card count. SeatPanel gets its parts as refs by path, so a child's name and
 * its ref must change together.
 */
import type { Clip } from '../../engine/clip';
import { clipPlayer } from '../../engine/clip';
import { Label, label } from '../../engine/label';
import {
  asset,
  comp,
  holder,
  type NodeFields,
  type NodeSpec,
  node,
  type Props,
  ref,
} from '../../engine/prefab';
import { Sprite, sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { ink } from '../../ui/ink';
import { showDownLayers } from '../plays/ShowDown';
import { SeatPanel } from './SeatPanel';
import type { Slot } from './slots';

/** From the edge of the window to the player's head, so that his plate stays off the table's rim. */
const EDGE = 39;
/**
 * For parts that start out of sight; SeatPanel turns on the count, the results and the bubble when
 * it has something to show.
 */
const hidden = { active: false };

/** Lets a result jump up and settle. */
export const pop = (size: number): Clip => ({
  name: 'pop',
  seconds: 0.42,
  tracks: {
    '': {
      keys: {
        scale: [
          [0, size * 0.2, 'quadOut'],
          [0.2, size * 1.3, 'sineInOut'],
          [0.42, size],
        ],
        opacity: [
          [0, 0],
          [0.12, 255],
        ],
      },
    },
  },
});

/**
 * A seat of a table's prefab, drawn by `SeatPanel`. What is shown beside a player lies in it too, so that it stays
 * with him in windows of any width.
 */
export function seatNode(
  name: string,
  slot: Slot,
  y: number,
  marks: (inwards: number) => NodeSpec[] = () => [],
): NodeSpec {
  const isSelf = slot === 'self';
  const inwards = slot === 'right' ? -1 : 1;
  // Made once, because the same signs become children of `marks` and give SeatPanel the names for
  // its refs.
  const signs = marks(inwards);
  // Measured towards the middle of the table: 80 is x 80 at the left and own seats, and -80 at the
  // right.
  const beside = (x: number, height: number): NodeFields => ({ x: inwards * x, y: height });

  // The box is fixed, so a long name shrinks instead of wrapping. `look` comes last and can
  // override both settings.
  const line = (part: string, height: number, color: number, look: Props<Label>) =>
    node(part, { y: height, width: 138, height: 28, color }, [
      label({ overflow: 'shrink', wrap: false, ...look }),
    ]);
  // At the right seat the anchor is the text's right end, so longer figures grow inwards and not
  // over the head. With size 1.2 the pop starts at scale 0.24, peaks at 1.56 and settles at 1.2.
  const figures = (part: string, font: string, size: number) =>
    node(part, { ...beside(80, isSelf ? 20 : 42), ...hidden, anchorX: slot === 'right' ? 1 : 0 }, [
      label({ font: asset('font', font) }),
      clipPlayer([pop(size)]),
    ]);
  // The number must lie directly in the badge: `showCount` switches the label's parent on and off.
  const cardCount = node(
    'handNumBg',
    { ...beside(80, -34), ...hidden },
    [sprite('ddz_handNumBg.png')],
    [node('num', {}, [label({ font: asset('font', 'hand_count.fnt'), fontSize: 26 })])],
  );

  // Only y is given here, as `align` keeps the seat 39 units from its edge of the window. The own
  // seat's `count` is null, which makes `showCount` do nothing.
  return node(
    name,
    { y, width: 100, height: 100 },
    [
      comp(SeatPanel, {
        person: [ref('headIcon'), ref('headFrame'), ref('roleInfo')],
        headIcon: ref('headIcon'),
        head: ref('headIcon/player_head', Sprite),
        headFrame: ref('headFrame', Sprite),
        nick: ref('roleInfo/nick', Label),
        score: ref('roleInfo/score', Label),
        count: isSelf ? null : ref('handNumBg/num', Label),
        won: ref('winScore', Label),
        lost: ref('failScore', Label),
        marks: signs.map((sign) => ref(`marks/${sign.name}`)),
        bubble: ref('speek'),
        words: ref('speek/speekTxt', Sprite),
      }),
      align(slot === 'right' ? { right: EDGE } : { left: EDGE }),
    ],
    [
      node(
        'headIcon',
        { width: 92, height: 92 },
        [button({ transition: 'none' })],
        [node('player_head', { width: 96, height: 96 }, [sprite('head_1.png', { material: 'round' })])],
      ),
      node('headFrame', {}, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
      node(
        'roleInfo',
        { y: -87, width: 140, height: 62 },
        [sprite('tv_image_bg.png', { type: 'sliced' })],
        [
          line('nick', 14, ink.cream, { fontSize: 21, bold: true }),
          line('score', -13, ink.lamp, { font: asset('font', 'seat_score.fnt'), fontSize: 16 }),
        ],
      ),
      ...(isSelf ? [] : [cardCount]),
      holder('marks', {}, signs),
      node('clockPosNode', beside(152, -44)),
      node(showDownLayers[slot], beside(isSelf ? 290 : 78, isSelf ? 0 : -20)),
      holder('lastOutCard', { y: -64, ...hidden }, [node('sign', {}, [sprite('ddz_sign.png')])]),
      figures('winScore', 'ddz_winScore.fnt', 1.2),
      figures('failScore', 'ddz_failScore.fnt', 1),
      holder('speek', { ...beside(148, 34), ...hidden }, [node('speekTxt', {}, [sprite()])]),
    ],
  );
}
