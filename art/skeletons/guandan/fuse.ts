/*
 * Makes one animation for each entry of ways, under the same name, with a burning head that leaves
 * embers along its path. burn works out the motion, while the parts are listed once and serve all
 * four ways. The lights and the star hang on head, so they follow it without keys for their place.
 */
import { mapValues } from 'es-toolkit';
import { ember, fireLight, glow, spark, swarm } from '../effects';
import { dice, type Key, wave } from '../motion';
import type { Animation, Skeleton } from '../rig';

const SECONDS = 0.55;
/**
 * Both swarm calls need the same name and count, since one supplies the parts and the other their
 * moves. Beyond 27 embers the last would be born less than 0.02 before the end, and its alpha keys
 * would fall out of order.
 */
const EMBERS = 16;

/** From where the client puts the skeleton: to the head at that seat, and to the middle of the table. */
const ways = {
  down: { from: [0, 20], to: [570, 290] },
  right: { from: [-10, -70], to: [-570, -125] },
  top: { from: [-235, -74], to: [0, -300] },
  left: { from: [10, -70], to: [570, -125] },
} as const;

const burn = ({ from, to }: (typeof ways)[keyof typeof ways]): Animation => {
  const roll = dice(8);
  // A point on the straight line between the ends: for down, share 0.5 gives [285, 155].
  const at = (share: number) => [0, 1].map((axis) => from[axis]! + (to[axis]! - from[axis]!) * share);
  // Zero at both ends and 60 half-way, so the path bulges upwards but still meets from and to.
  const arc = (share: number) => 60 * Math.sin(Math.PI * share);
  // Seven keys with straight pieces between them follow the curve. For down, the middle key is at
  // 0.275 with x 285 and y 215.
  const along = (axis: number): Key[] =>
    Array.from({ length: 7 }, (_, i) => {
      const share = i / 6;
      return [share * SECONDS, at(share)[axis]! + (axis === 1 ? arc(share) : 0), 'line'];
    });
  const trail = swarm('ember', EMBERS, (i) => {
    const share = i / EMBERS;
    const born = share * SECONDS;
    // No ember may outlast the animation. From the ninth on the life of 0.3 is cut short, and the
    // last, born at 0.516, has just 0.034.
    const gone = Math.min(SECONDS, born + 0.3);
    const [x, y] = at(share) as [number, number];
    return {
      part: {},
      motion: {
        x: [
          [0, x],
          [born, x],
          [gone, x + roll(-30, 30), 'out'],
        ],
        y: [
          [0, y + arc(share)],
          [born, y + arc(share)],
          [gone, y + arc(share) - roll(10, 60), 'in'],
        ],
        alpha: [
          [0, 0],
          [born, 0],
          [born + 0.02, 1, 'line'],
          [gone, 0, 'in'],
        ],
      },
    };
  });
  return {
    moves: {
      ...trail.moves,
      head: { x: along(0), y: along(1) },
      star: {
        turn: [
          [0, 0],
          [SECONDS, 540, 'line'],
        ],
        size: wave(0.25, SECONDS, { turns: 4, middle: 1 }),
      },
    },
  };
};

/** A fuse that burns from a player's head to the middle of the table, where the bomb lies. */
export const fuse: Skeleton = {
  parts: {
    ...swarm('ember', EMBERS, (i) => ({
      part: { picture: i % 3 ? ember : spark, zoom: 1 + (i % 4) * 0.3, alpha: 0 },
      motion: {},
    })).parts,
    head: {},
    fire: { on: 'head', picture: fireLight, zoom: 2.4, isLight: true },
    shine: { on: 'head', picture: glow, zoom: 1.2, isLight: true },
    star: { on: 'head', picture: spark, zoom: 2.2 },
  },
  animations: mapValues(ways, burn),
};
