/*
 * Plays a burst of light around a blow at about 0.1 seconds. The beam stretches first, then flash,
 * ring and sparks appear almost together while the glow swells and outlasts them until 0.8. The
 * sparks are thrown once on loading, and their parts and moves are spread into the skeleton beside
 * the hand-written ones.
 */
import { flash, glow, ring, spark, streak, swarm } from './effects';
import { dice } from './motion';
import type { Skeleton } from './rig';

/**
 * Each spark takes its throws in turn: angle, reach, zoom. Reordering them changes the whole
 * burst.
 */
const roll = dice(5);

/** They fly off as the tile strikes the table. */
const sparks = swarm('spark', 12, (i) => {
  // The step is about 0.52 and the stray at most 0.2, so the sparks keep their order around the
  // circle.
  const angle = (i / 12) * 2 * Math.PI + roll(-0.2, 0.2);
  // Height takes only 0.6 of this below: a reach of 100 gives 100 across but 60 up, a circle seen
  // lying on the table.
  const reach = roll(70, 130);
  return {
    part: { picture: spark, zoom: roll(0.5, 1), alpha: 0, isLight: true },
    motion: {
      x: [
        [0.1, 0],
        [0.7, Math.cos(angle) * reach, 'out'],
      ],
      y: [
        [0.1, 0],
        [0.7, Math.sin(angle) * reach * 0.6, 'out'],
      ],
      alpha: [
        [0, 0],
        [0.12, 1, 'jump'],
        [0.45, 1],
        [0.75, 0, 'line'],
      ],
    },
  };
});

/** A winning tile comes down in a beam of light. */
export const mahjongWin: Skeleton = {
  parts: {
    beam: { picture: streak, turn: -90, pin: [150, 8], zoom: 2.6, y: -20, alpha: 0, isLight: true },
    glow: { picture: glow, zoom: 2.2, alpha: 0, isLight: true },
    ring: { picture: ring, zoom: 0.9, alpha: 0 },
    flash: { picture: flash, zoom: 0.8, alpha: 0 },
    ...sparks.parts,
  },
  animations: {
    animation: {
      moves: {
        beam: {
          high: [
            [0, 1.5],
            [0.15, 5, 'out'],
            [0.5, 1, 'soft'],
          ],
          alpha: [
            [0, 0],
            [0.1, 0.9, 'line'],
            [0.2, 0.9],
            [0.5, 0, 'line'],
          ],
        },
        glow: {
          alpha: [
            [0, 0],
            [0.15, 1, 'line'],
            [0.8, 0, 'soft'],
          ],
        },
        ring: {
          wide: [
            [0.1, 0.2],
            [0.6, 1.2, 'out'],
          ],
          high: [
            [0.1, 0.12],
            [0.6, 0.7, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.12, 1, 'jump'],
            [0.6, 0, 'line'],
          ],
        },
        flash: {
          size: [
            [0.1, 0.3],
            [0.25, 1, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.1, 1, 'jump'],
            [0.3, 0, 'line'],
          ],
        },
        ...sparks.moves,
      },
    },
  },
};
