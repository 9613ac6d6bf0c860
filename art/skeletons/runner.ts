/*
 * Makes a rabbit run on the spot and throw up dust. All of it hangs on one small joint, "runner",
 * which sets the place and size of the whole, and every move fits into one STRIDE so that the run
 * can be repeated. The puffs are listed before the rabbit and so lie behind it.
 */
import { dust, swarm } from './effects';
import { dice, type Key, wave } from './motion';
import { rabbit } from './rabbit';
import { type Skeleton, standOn } from './rig';

/**
 * Seconds for one stride. Hips, head, ears and tail also bob with two turns in it, one for each
 * foot.
 */
const STRIDE = 0.56;

/**
 * The legs get phases 0 and 0.5, half a stride apart, so that one swings forward while the other
 * swings back.
 */
const step = (phase: number): Key[] => wave(52, STRIDE, { phase });

/** Dust that the feet throw up; it stays behind while the runner stays in his place. */
const puffs = (() => {
  const roll = dice(8);
  // The offsets are shrunk with the runner: a puff that drifts 100 to the left moves 42 in the
  // skeleton.
  return swarm('puff', 4, (i) => {
    // Puffs start at 0, 0.07, 0.14 and 0.21 and last half a stride, so the last is gone at 0.49,
    // before the stride ends at 0.56. The first has two keys at time 0, of which writeKeys keeps
    // one.
    const at = (i * STRIDE) / 8;
    return {
      part: { on: 'runner', x: -20, y: 8, picture: dust, zoom: 0.4, alpha: 0 },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [at + STRIDE / 2, -roll(90, 130), 'out'],
        ],
        y: [
          [0, 0],
          [at, 0],
          [at + STRIDE / 2, roll(4, 30), 'out'],
        ],
        size: [
          [0, 0.4],
          [at, 0.4],
          [at + STRIDE / 2, 1.3, 'out'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.02, 0.9, 'line'],
          [at + STRIDE / 2, 0, 'soft'],
          [STRIDE, 0],
        ],
      },
    };
  });
})();

/** Runs to the right along the bar of the loading screen; the bar lies 25 below the origin. */
export const runner: Skeleton = {
  parts: { runner: { y: -25, size: 0.42 }, ...puffs.parts, ...standOn('runner', rabbit()) },
  animations: {
    pao: {
      moves: {
        ...puffs.moves,
        legL: { turn: step(0), y: wave(7, STRIDE, { phase: 0.25, middle: 5 }) },
        legR: { turn: step(0.5), y: wave(7, STRIDE, { phase: 0.75, middle: 5 }) },
        hips: {
          y: wave(7, STRIDE, { turns: 2, phase: 0.1, middle: 6 }),
          turn: wave(3, STRIDE, { middle: -13 }),
        },
        head: { turn: wave(4, STRIDE, { turns: 2, phase: 0.4, middle: 8 }) },
        earL: { turn: wave(16, STRIDE, { turns: 2, phase: 0.3, middle: 34 }) },
        earR: { turn: wave(16, STRIDE, { turns: 2, phase: 0.22, middle: 48 }) },
        armL: { turn: wave(55, STRIDE, { phase: 0.5 }) },
        handL: { turn: [[0, 70]] },
        armR: { turn: wave(55, STRIDE) },
        handR: { turn: [[0, 70]] },
        tail: { y: wave(5, STRIDE, { turns: 2 }) },
      },
    },
  },
};
