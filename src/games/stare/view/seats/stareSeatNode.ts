/*
 * Builds the node tree of one seat: head, name plate, card count, marks, pass picture and result
 * figures. One function serves all three seats. The slot decides the edge to which the seat is
 * aligned, and the sideways distances are mirrored for the right seat so that its parts still lie
 * towards the table. StareSeat reaches its parts by child path, partly through the refs given here
 * and partly through paths bound in its class, so a child can't be renamed or moved on its own.
 */
import { type Clip, clipPlayer } from '../../../../engine/clip';
import { Label, label } from '../../../../engine/label';
import { particles } from '../../../../engine/particles';
import {
  asset,
  comp,
  holder,
  type NodeFields,
  type NodeSpec,
  node,
  type Props,
  ref,
} from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Sprite, sprite } from '../../../../engine/sprite';
import { mask } from '../../../../engine/widgets/Mask';
import { align } from '../../../../engine/widgets/Widget';
import type { Slot } from '../../../../table/seats/slots';
import { ink } from '../../../../ui/ink';
import { StareSeat } from './StareSeat';

/**
 * Several parts start out of sight with this same object, so a change to it reaches them all.
 */
const hidden = { active: false };
/**
 * Shared by the holder, the mask and the picture, so the head fills its mask. As both sides are
 * 96, the ellipse is a circle.
 */
const head = { width: 96, height: 96 };

/** The result of the hand comes out from behind the head. */
const slideTo = (x: number): Clip => ({
  name: 'slide',
  seconds: 0.2,
  tracks: {
    '': {
      keys: {
        x: [
          [0, 0],
          [0.2, x],
        ],
      },
    },
  },
});

/** One of the three seats, which keeps its distance to the edge of the window. */
export function stareSeatNode(name: string, slot: Slot, y: number): NodeSpec {
  const isRight = slot === 'right';
  const inwards = isRight ? -1 : 1;
  // Mirrors x but not the height. `beside(84, -16)` gives x 84 for the left and the own seat and
  // -84 for the right one. A negative x, as for the dealer's mark, points to the edge of the
  // window.
  const beside = (x: number, height: number): NodeFields => ({ x: inwards * x, y: height });

  // The line is 130 wide on a plate of 142, which leaves 6 on either side. A long name shrinks
  // instead of wrapping into the line below.
  const line = (part: string, height: number, color: number, look: Props<Label>) =>
    node(part, { y: height, width: 130, height: 27, color }, [
      label({ overflow: 'shrink', wrap: false, ...look }),
    ]);
  // The anchor is on the side of the head, so a longer number grows inwards, away from it. The
  // slide goes from 0 to 80, or to -80 in the right seat.
  const figures = (part: string, font: string) =>
    node(part, { ...hidden, anchorX: isRight ? 1 : 0 }, [
      label({ font: asset('font', font) }),
      clipPlayer([slideTo(80 * inwards)]),
    ]);

  // No x is set, since the alignment keeps the seat 39 from its edge. The scene's clock finds
  // `clockPosNode` of the left and right seats by path.
  return node(
    name,
    { y, width: 100, height: 100 },
    [
      comp(StareSeat, {
        person: [ref('headFram'), ref('plate')],
        headIcon: ref('headFram'),
        head: ref('headFram/round/Head', Sprite),
        headFrame: ref('headFram/frame', Sprite),
        nick: ref('plate/nick', Label),
        score: ref('plate/score', Label),
        count: ref('cardNumLayer/cardNum', Label),
        won: ref('resultScore/win', Label),
        lost: ref('resultScore/fail', Label),
        marks: [ref('dealerImage'), ref('alarm')],
      }),
      align(isRight ? { right: 39 } : { left: 39 }),
    ],
    [
      holder('headFram', head, [
        node('round', head, [mask({ shape: 'ellipse' })], [node('Head', head, [sprite('head_1.png')])]),
        node('frame', {}, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
      ]),
      node(
        'plate',
        { y: -80, width: 142, height: 58 },
        [sprite('tv_image_bg.png', { type: 'sliced' })],
        [
          line('nick', 13, ink.cream, { fontSize: 20, bold: true }),
          line('score', -12, ink.lamp, { font: asset('font', 'seat_score.fnt'), fontSize: 16 }),
        ],
      ),
      node('dealerImage', { ...beside(-38, 40), ...hidden }, [sprite('stare_dealer.png')]),
      holder('cardNumLayer', { ...beside(84, -16), ...hidden }, [
        node('ground', {}, [sprite('stare_cardNum.png')]),
        node('chain', hidden, [skeleton('stare_chain.json')]),
        node('cardNum', {}, [label({ font: asset('font', 'hand_count.fnt'), fontSize: 26 })]),
        node('starAni', hidden, [sprite('stare_star.png')]),
      ]),
      node('alarm', { ...beside(84, 42), ...hidden }, [sprite('stare_alarm.png')]),
      node('clockPosNode', beside(185, 0)),
      node('spineCage'),
      node('coinParticle', hidden, [particles('stare_coin.png', { count: 16, seconds: 1, speed: 420 })]),
      node('pass', { ...beside(172, 46), ...hidden }, [sprite(`stare_pass${isRight ? '_right' : ''}.png`)]),
      holder('resultScore', { y: slot === 'self' ? 16 : 90, zIndex: 200 }, [
        figures('win', 'stare_win.fnt'),
        figures('fail', 'stare_fail.fnt'),
      ]),
    ],
  );
}
