/*
 * Plays the opening of one mahjong hand under rules extended by an exchange of tiles and the
 * choice of a missing suit. The line is dropped at both choices, which must be offered again.
 */
import '../screens/pictureNames';
import { expect, test } from 'vitest';
import { mjhaebGame } from '../../server/games/mjhaeb/mjhaeb';
import { registerTable } from '../../src/assets/bundleTable';
import { openClient } from './client';
import { touchTile } from './mahjongPlayer';
import { mahjongTable } from './mahjongRecord';
import { joinFirstMatch } from './matches';
import { rows } from './ruleSet/openings/rows';
import { GIVEN, withOpenings } from './ruleSet/openings/withOpenings';

const { h, server, scene } = await openClient({ seed: 3 });

test('rules may have an exchange of tiles and a suit to do without before the first turn', async () => {
  await scene('hallScene', 30_000);
  registerTable(rows, {});
  // The extension gets a copy, which keeps the original functions. Given `mjhaebGame` itself, it
  // could end up calling its own replacements.
  Object.assign(mjhaebGame, withOpenings({ ...mjhaebGame }));
  let vain = 0;
  server.onlookers.push({ onVainAnswer: () => vain++ });
  const EAST = 769;
  // Fourteen tiles. Every hand holds the `GIVEN` ones, so the exchange returns what was given and
  // the hand is the same afterwards.
  const own = [...GIVEN, 257, 273, 289, 305, 513, 529, 545, 561, EAST, 785, 801];
  server.next('mjhaeb', { banker: 0, hands: [own, GIVEN, GIVEN, GIVEN] });
  await joinFirstMatch(h, 'BtnMahjong');
  const ownTiles = () => mahjongTable.gameData!.getSelfPlayer()!.handCards;
  const comeBack = async () => {
    server.fault({ drop: 'now' });
    await h.advance(5000);
  };

  await h.until(() => h.find('btn_exchange'), 20_000);
  await comeBack();
  touchTile(h, GIVEN[0]!); // the others of its suit go with it
  // The second press must send nothing that the server finds no use for: `vain` has to stay 0.
  for (const _ of [1, 2]) h.tap('btn_exchange');

  await h.until(() => h.find('btn_wan'), 10_000);
  expect([ownTiles().toSorted(), h.find('btn_exchange')]).toEqual([own.toSorted(), null]);
  await comeBack();
  h.tap('btn_wan');

  await h.until(() => mahjongTable.gameData!.data.canDiscard(), 10_000);
  await h.advance(1500);
  expect(h.get('layermissing').children.map(({ active }) => active)).toEqual([true, true, true, true]);
  for (const _ of [1, 2]) {
    touchTile(h, EAST);
    await h.advance(100);
  }
  await h.until(() => ownTiles().length === 13);
  expect(vain).toBe(0);
});
