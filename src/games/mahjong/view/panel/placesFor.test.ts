/*
 * Checks the places of meld options, each layout written as one string of "x,y" pairs.
 */
import { expect, it } from 'vitest';
import { placesFor } from './MeldSelectView';

/**
 * These are the sizes that boxOf gives for three tiles and for four.
 */
const run = { width: 215, height: 106 };
const kong = { width: 309, height: 134 };

it.each([
  ['two runs', [run, run], '-595,0 -855,0'],
  ['two kongs', [kong, kong], '-595,0 -949,0'],
  ['three kongs without gaps', [kong, kong, kong], '-600,0 -909,0 -1218,0'],
  ['four in two rows', [run, run, run, run], '-595,0 -810,0 -595,115 -810,115'],
  ['five kongs in rows of three', Array(5).fill(kong), '-610,0 -929,0 -1248,0 -610,124 -929,124'],
])('%s', (_, sizes, places) => {
  // The order of the pairs counts too: it's that of the options.
  expect(
    placesFor(sizes)
      .map(({ x, y }) => `${x},${y}`)
      .join(' '),
  ).toBe(places);
});
