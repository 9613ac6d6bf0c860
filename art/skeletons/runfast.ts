/*
 * Builds the card and result effects of one game as skeletons: a card that turns over, a glow for
 * its multiplier and ribbons for the hand's end. Each builder returns parts and moves that share
 * their names, since writing a skeleton throws for a move whose part is missing. The times below
 * are seconds from the animation's start, and FLIP and SHOWN tie the card, its glints and its
 * events together, so a change to either moves all that hangs on it.
 */
import { type BackColors, cardSize, drawBack, drawPaper } from '../draw/card';
import { caption, drawPlate } from '../draw/surface';
import { skins } from '../pictures/poker';
import { picture } from '../recipe';
import { color, radius } from '../theme';
import { glow, ring, spark, swarm } from './effects';
import { dice, type Key, later } from './motion';
import { ribbon } from './ribbon';
import type { Motion, Skeleton } from './rig';

/** What the hand's end is called, and why it brings more than the cards do. */
const banner = (word: string, reason: string, isFestive: boolean): Skeleton => {
  // A festive ribbon gets no colors from here and so keeps those of its own; the others are given
  // a blue cloth and a darker outline.
  const look = isFestive ? {} : { cloth: '#3d4a68', outline: '#1d2740' };
  // The name passed here must be the one read from the result further down, where the note's move
  // is added to those of the ribbon.
  const { parts, animations } = ribbon(word, 'animation', { ...look, isFestive });
  // Allows 30 for each character of size 28 and 30 more at either end: the 11 characters of the
  // first reason make a plate 390 wide.
  const width = reason.length * 30 + 60;
  const note = picture(
    'reason.png',
    width,
    52,
    () => drawPlate(width, 52, 20, 0.78) + caption(reason, width / 2, 25, { size: 28, fill: color.glow }),
  );
  // The note waits until the ribbon has had 0.45 seconds, is fully there at 0.6, holds until 1.55
  // and is gone at 1.75. The hold needs a key at both ends, or the fade would begin as soon as the
  // note is there.
  const isSeen: Motion = {
    alpha: [
      [0, 0],
      [0.45, 0],
      [0.6, 1, 'line'],
      [1.55, 1],
      [1.75, 0, 'line'],
    ],
  };
  // The note's part has alpha 0 at rest, so it stays hidden wherever nothing moves it. It comes
  // last and thus lies in front of the ribbon.
  return {
    parts: { ...parts, reason: { y: -98, picture: note, alpha: 0 } },
    animations: { animation: { moves: { ...animations.animation!.moves, reason: isSeen } } },
  };
};

/**
 * How far below its place the card starts; moves count from rest, so it rises from -180 to 0 in
 * the first 0.35 seconds.
 */
const WIDTH = 180;
/**
 * The moment when the card is narrowest, at 0.02 of its width. Back and face change places exactly
 * then, so the swap itself isn't noticed; it narrows from 0.7 and is wide again at 1.05.
 */
const FLIP = 0.85;
/**
 * When the last event is told. The light fades in the 0.1 seconds after it, which ends the
 * animation at 2.05.
 */
const SHOWN = 1.95;
const { height, width } = cardSize;
/**
 * One face serves every card here, while each skeleton draws its own back.
 */
const face = picture('face.png', width, height, () => drawPaper(width, height, radius.card));
/** The client puts the pictures of the card and its multiplier here. */
const empty = (name: string, size: number) => picture(name, size, size, () => '');

const roll = dice(23);
const glints = swarm('glint', 14, (i) => {
  // Spreads the 14 glints evenly over a full circle. The reach is rolled apart for x and y, so the
  // directions come out a little uneven; the first has cosine 1 and sine 0 and flies straight to
  // the right, 150 to 230 far.
  const angle = (i / 14) * 2 * Math.PI;
  // Keeps a glint in the middle until the card turns, then brings it to its full distance 0.6
  // seconds later, at 1.45, just when its alpha reaches 0.
  const out = (size: number): Key[] => [[0, 0], ...later(FLIP, [[0, 0]]), [FLIP + 0.6, size, 'out']];
  return {
    part: { picture: spark, zoom: roll(0.8, 1.6), alpha: 0 },
    motion: {
      x: out(Math.cos(angle) * roll(150, 230)),
      y: out(Math.sin(angle) * roll(150, 230)),
      alpha: [
        [0, 0],
        [FLIP, 0],
        [FLIP + 0.05, 1, 'line'],
        [FLIP + 0.6, 0, 'in'],
      ],
    },
  };
});

/** There from one moment on, or until then. */
const from = (time: number): Motion => ({
  alpha: [
    [0, 0],
    [time, 1, 'jump'],
  ],
});
/**
 * The counterpart of the one above: given the same time, one part goes at the very moment the
 * other comes, with no blend between them.
 */
const until = (time: number): Motion => ({
  alpha: [
    [0, 1],
    [time, 0, 'jump'],
  ],
});

/** A card that comes up face down, turns over and shows what the hand is worth. */
function adventure(colors?: BackColors, emblem?: (colors: BackColors) => string): Skeleton {
  // Without colors and emblem the back is drawn with whatever drawBack uses by default, as for the
  // plain card.
  const back = picture('back.png', width, height, () => drawBack(width, height, radius.card, colors, emblem));
  // Face, number and suit share this one motion and so appear together; it is only read when the
  // skeleton is written.
  const shown = from(FLIP);
  // Light and glints come first and lie behind the card. "card" and "times" have no picture and
  // therefore no slot; they are joints that carry others. Back, face, number and suit hang on
  // "card" and are squeezed with it as it turns, while the multiplier hangs on "times" and grows
  // by itself. The sizes of the empty pictures still count, because they set how large a picture
  // put there is shown.
  return {
    parts: {
      light: { picture: glow, zoom: 6, alpha: 0, isLight: true },
      ...glints.parts,
      card: { size: 1.25 },
      back: { on: 'card', picture: back },
      face: { on: 'card', picture: face, alpha: 0 },
      shuzi: { on: 'card', x: -44, y: 66, picture: empty('number.png', 44), alpha: 0 },
      huase: { on: 'card', x: 10, y: -30, picture: empty('suit.png', 80), alpha: 0 },
      times: { y: -188 },
      beishu: { on: 'times', picture: empty('multiplier.png', 64), alpha: 0 },
    },
    animations: {
      animation: {
        events: { yinxiao1: 0, yinxiao2: FLIP - 0.15, feixing: SHOWN },
        moves: {
          ...glints.moves,
          light: {
            alpha: [
              [0, 0],
              [0.4, 0.5, 'soft'],
              [FLIP + 0.1, 0.9, 'soft'],
              [SHOWN, 0.6],
              [SHOWN + 0.1, 0, 'line'],
            ],
          },
          card: {
            y: [
              [0, -WIDTH],
              [0.35, 0, 'over'],
            ],
            wide: [
              [0, 1],
              [FLIP - 0.15, 1],
              [FLIP, 0.02, 'in'],
              [FLIP + 0.2, 1, 'over'],
            ],
          },
          back: until(FLIP),
          face: shown,
          shuzi: shown,
          huase: shown,
          times: {
            size: [
              [0, 0.1],
              [FLIP + 0.25, 0.1],
              [FLIP + 0.5, 1.3, 'over'],
            ],
          },
          beishu: from(FLIP + 0.25),
        },
      },
    },
  };
}

/** Around the multiplier that has just come. */
const arrival: Skeleton = {
  parts: {
    light: { picture: glow, zoom: 1.6, alpha: 0, isLight: true },
    ring: { picture: ring, zoom: 0.3, alpha: 0 },
  },
  animations: {
    animation: {
      moves: {
        light: {
          alpha: [
            [0, 1],
            [0.7, 0, 'soft'],
          ],
        },
        ring: {
          size: [
            [0, 0.3],
            [0.6, 2, 'out'],
          ],
          alpha: [
            [0, 1],
            [0.6, 0, 'in'],
          ],
        },
      },
    },
  },
};

/** In the order in which their files are numbered. */
const [bamboo, palace, clouds] = skins.map(({ back, emblem }) => adventure(back, emblem));

/**
 * The three cards with a skin take their backs by position in the list of skins, so another order
 * there would give these names other backs. The last argument of a banner chooses between the
 * festive and the blue ribbon.
 */
export const runfastSkeletons: Record<string, Skeleton> = {
  'effect/qyfp_pai': adventure(),
  'effect/qyfp_pai_ql': bamboo!,
  'effect/qyfp_pai_hj': palace!,
  'effect/qyfp_pai_lj': clouds!,
  'effect/qyfp_glow': arrival,
  'deps/json/DG': banner('单关', '一家一张没出，输分翻倍', true),
  'deps/json/SG': banner('双关', '两家都被关住，输分翻倍', true),
  'deps/json/FG': banner('反关', '首出者没再出过牌，输分翻倍', true),
  'deps/json/BG': banner('被关', '没能出上牌，输分翻倍', false),
  'deps/json/BP': banner('包赔', '放走了下家，替另一家赔分', false),
  'deps/json/BBP': banner('免赔', '有人放走了下家，由他赔分', false),
};
