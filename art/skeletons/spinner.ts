/*
 * Draws the waiting sign: a card that flips through the four suits while a comet circles it. Both
 * repeat after SECONDS, with the first suit showing again and the comet back where it started, so
 * the end joins the beginning.
 */
import { drawBack, drawPaper } from '../draw/card';
import { drawSuit, suits } from '../draw/suits';
import { picture } from '../recipe';
import { color } from '../theme';
import { spark } from './effects';
import { type Key, wave } from './motion';
import type { Motion, Skeleton } from './rig';

/**
 * Drawn at twice the size and halved, which gives 60 by 82 with corners of 8, the same as the
 * faces.
 */
const back = picture('back.png', 60, 82, () => `<g transform="scale(.5)">${drawBack(120, 164, 16)}</g>`);
const faces = suits.map((suit) =>
  picture(`${suit}.png`, 60, 82, () => drawPaper(60, 82, 8) + drawSuit(suit, 30, 40, 42)),
);

/** Light that chases its tail. */
const comet = picture('comet.png', 124, 124, () => {
  const dots = Array.from({ length: 16 }, (_, i) => {
    // Angles grow clockwise here, as y points down in the picture.
    const angle = (i / 16) * 2 * Math.PI;
    const [x, y] = [62 + Math.cos(angle) * 54, 62 + Math.sin(angle) * 54];
    // From the first dot to the last the radius grows from 1.6 to 5.2 and the opacity from 0.08 to
    // 0.95. The brightest dot lies just short of angle 0, where the spark hangs, and the comet
    // turns clockwise, so the spark leads and the tail fades behind it.
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${(1.6 + i * 0.24).toFixed(1)}" fill="${color.lamp}" opacity="${(0.08 + i * 0.058).toFixed(2)}"/>`;
  });
  return dots.join('');
});

/**
 * Seconds for one flip. The back comes at 0.14 and the next suit at 0.34, both times with the card
 * at 0.02 of its width, so those times must stay equal in `wide` and `look`. Each flip ends with
 * the key that begins the next, and writeKeys drops the double.
 */
const TURN = 0.62;
/**
 * Four flips, one for each suit, 2.48 seconds in all; the comet goes round twice in that time.
 */
const SECONDS = TURN * 4;

/** A card that turns over, and each time shows another suit. */
const card: Motion = {
  wide: Array.from({ length: 4 }, (_, i): Key[] => [
    [i * TURN, 1],
    [i * TURN + 0.14, 0.02, 'in'],
    [i * TURN + 0.28, 1, 'out'],
    [i * TURN + 0.34, 0.02, 'in'],
    [i * TURN + 0.46, 1, 'over'],
    [(i + 1) * TURN, 1],
  ]).flat(),
  y: Array.from({ length: 4 }, (_, i): Key[] => [
    [i * TURN, 0],
    [i * TURN + 0.22, 9, 'out'],
    [i * TURN + 0.46, 0, 'in'],
    [(i + 1) * TURN, 0],
  ]).flat(),
  look: [
    [0, faces[0]!],
    ...Array.from({ length: 4 }, (_, i): [number, typeof back][] => [
      [i * TURN + 0.14, back],
      [i * TURN + 0.34, faces[(i + 1) % 4]!],
    ]).flat(),
  ],
};

/**
 * Every picture that the card's motion names must be its picture or among its looks, as only those
 * are written as attachments of its slot.
 */
export const spinner: Skeleton = {
  parts: {
    comet: { picture: comet },
    head: { on: 'comet', x: 54, picture: spark, zoom: 0.8 },
    card: { size: 0.82, picture: faces[0], looks: [...faces.slice(1), back] },
  },
  animations: {
    animation: {
      moves: {
        comet: {
          turn: [
            [0, 0],
            [SECONDS, -720, 'line'],
          ],
        },
        head: { size: wave(0.25, SECONDS, { turns: 8, middle: 1 }) },
        card,
      },
    },
  },
};
