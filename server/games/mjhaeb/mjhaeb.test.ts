/*
 * Tests the mahjong game at three depths: the waits of single hands, the messages of an ordered
 * deal, and sixty whole hands played by bots. The last test passes the banker on from hand to
 * hand, as a table would.
 */
import { sum } from 'es-toolkit';
import { expect, it } from 'vitest';
import { playByBots } from '../botHand';
import { mjhaebGame } from './mjhaeb';
import { distance, waitsOf } from './tiles';

/**
 * The ones of three suits. A step within a suit adds 16, so the four of wan is 1 + 48 = 49.
 */
const [wan, tiao, bing] = [1, 257, 513];
/** `of(wan, '1123')`: the tiles of a suit by their numbers. */
const of = (suit: number, numbers: string) => [...numbers].map((number) => suit + 16 * (Number(number) - 1));

// Each laid meld stands for three tiles, so a waiting hand has 13 - 3 * melds: seven with two
// melds, one with four.
it.each<[string, number[], number, number[]]>([
  ['two pairs', [...of(wan, '11234'), ...of(tiao, '123'), ...of(bing, '12355')], 0, [wan, ...of(bing, '5')]],
  ['a run on both sides', [...of(wan, '23456'), ...of(tiao, '11')], 2, of(wan, '147')],
  ['one suit, nine ways', of(wan, '1112345678999'), 0, of(wan, '123456789')],
  ['a single honour', [769], 4, [769]],
  ['nothing yet', of(wan, '1379'), 3, []],
])('%s: what a hand waits for', (_, tiles, melds, waits) => {
  expect(waitsOf(tiles, melds)).toEqual(waits);
  // A distance of -1 marks a complete hand.
  for (const id of waits) expect(distance([...tiles, id], melds)).toBe(-1);
});

it('deals what was ordered, and tells the dealer alone which discards leave him ready', () => {
  const hand = [1, 1, 17, 33, 49, 65, 257, 273, 289, 513, 529, 545, 561, 561];
  const { said } = playByBots(mjhaebGame, 1, { hands: [hand], banker: 0 });
  const [dealt, ...others] = said.filter(({ name }) => name === 'MJOpenDoorAck');
  expect(dealt).toMatchObject({ to: 0, fields: { tiles: [561, ...hand.slice(0, -1)] } });
  // Without 65, the five of wan, the hand keeps three runs and the pairs 1 1 and 561 561; a third
  // tile of either pair wins.
  expect(Object.keys(dealt!.fields.call_data[65].call_tiles)).toEqual(['1', '561']);
  expect(others.map(({ fields }) => fields.tiles.length)).toEqual([13, 13, 13]);
});

it('whole hands of bots end, mostly with a win, and the coins add up', () => {
  let draws = 0;
  let banker: number | undefined;
  for (let seed = 1; seed <= 60; seed++) {
    const { said, scores, end } = playByBots(mjhaebGame, seed, {}, banker);
    // Four seats with 10,000 each: coins only change hands.
    expect(sum([...scores])).toBe(40_000);
    const { liuju, player_results } = said.at(-1)!.fields;
    expect(player_results.map(({ cur_score }: { cur_score: string }) => Number(cur_score))).toEqual(scores);
    // What a hand has brought counts the gangs, also when nobody has won it.
    const brought = player_results.map(({ win_score }: { win_score: string }) => 10_000 + Number(win_score));
    expect(brought).toEqual(scores);
    draws += Number(liuju);
    banker = end.kept;
  }
  // Fewer than a third of the sixty hands may end without a winner.
  expect(draws).toBeLessThan(20);
});
