/*
 * Checks that the suit to give up comes last, both when worked out from a hand and when taken from
 * counts or a suggestion.
 */
import { expect, test } from 'vitest';
import { Hand } from '../../state/Hand';
import { TileGenerator } from '../../state/TileGenerator';
import { tiles } from '../../testTiles';
import { getNewSequence, suitOrder } from './suitOrder';

test.each([true, false])('what is worth least stands last; the hand is sorted by value: %s', (isByValue) => {
  const hand = new Hand();
  hand.setSortByValue(isByValue);
  hand.setHandTiles(TileGenerator.newTilesByTileIds(tiles('1w 2w 3w 5w 5w 7w 1b 4b 6d 6d 7d 8d 9d')));
  expect(suitOrder(hand)).toEqual([0, 2, 1]);
});

test('the suggested suit stands last, else the one with the fewest tiles', () => {
  // With [3, 8, 2] suit 1 leads with eight tiles; suit 2 ends the order unless suit 0 is
  // suggested.
  expect([getNewSequence([3, 8, 2]), getNewSequence([3, 8, 2], 0)]).toEqual([
    [1, 0, 2],
    [1, 2, 0],
  ]);
});
