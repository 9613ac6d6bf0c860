/*
 * Plays whole hands through playByBots and checks what was said, won and kept. The first test
 * feeds the match kept from each hand into the next, so levels and finishing order carry on; the
 * others order cards and places to force one tribute outcome each, then look at who is first asked
 * to play.
 */
import { range, sum } from 'es-toolkit';
import { expect, it } from 'vitest';
import { playByBots } from '../botHand';
import { type GuandanOrder, guandanGame } from './guandan';
import type { GuandanMatch } from './levels';
import { coinTableRules } from './rules';

it('bots play a hundred hands in a row, through tribute, return and resistance, from the two past the ace', () => {
  const game = guandanGame(coinTableRules);
  let match: GuandanMatch | undefined;
  const seen = new Set<string>();
  let matches = 0;
  for (const seed of range(100)) {
    const { said, end, scores } = playByBots(game, seed, {}, match);
    const { results, upgrades } = said.at(-1)!.fields;
    // Coins only move between the four seats, so their sum has to stay the same.
    expect(sum(scores)).toBe(40_000);
    expect(Math.max(...upgrades)).toBeGreaterThan(0);
    const played = said.filter(({ name }) => name === 'GuandanPlayAck').flatMap(({ fields }) => fields.cards);
    const left = results.flatMap((result: { cards: number[] }) => result.cards);
    // Four hands of 27 cards make 108, and each card ends up either played or among those left in
    // the results.
    expect(played.length + left.length).toBe(108);
    for (const { name } of said) seen.add(name);
    match = end.kept;
    // Without places the next hand owes no tribute, which marks the start of a new match.
    if (match.places.length === 0) matches++;
  }
  expect(matches).toBeGreaterThan(2);
  expect([...seen].sort()).toEqual(
    [
      'GuandanGameStartAck',
      'GuandanDealAck',
      'GuandanAntiContributeAck',
      'GuandanContributeRequestAck',
      'GuandanContributeAck',
      'GuandanContributeResultAck',
      'GuandanReturnRequestAck',
      'GuandanReturnAck',
      'GuandanReturnResultAck',
      'GuandanPartnerHandAck',
      'GuandanPlayRequestAck',
      'GuandanPlayAck',
      'GuandanGameOverAck',
    ].sort(),
  );
});

const BIG_JOKER = 1249;
// Partners sit two apart, so places 0, 2, 1, 3 put one team in front and make both others pay. Two
// decks hold two big jokers, hence the same number in two hands. The second item names no card
// because seat 1's hand depends on the shuffle, and toMatchObject ignores the extra field.
it.each<[string, order: GuandanOrder, told: [string, object], leader: number]>([
  [
    'both losers pay, the higher card to the first, and its payer leads',
    { places: [0, 2, 1, 3], hands: [[BIG_JOKER], [], [], [BIG_JOKER]] },
    [
      'ContributeResult',
      {
        items: [
          { from_seat: 3, to_seat: 0, card: BIG_JOKER },
          { from_seat: 1, to_seat: 2 },
        ],
      },
    ],
    3,
  ],
  [
    'the last pays alone where his partner was faster',
    { places: [0, 1, 2, 3], hands: [[BIG_JOKER], [], [], [BIG_JOKER]] },
    ['ContributeResult', { items: [{ from_seat: 3, to_seat: 0, card: BIG_JOKER }] }],
    3,
  ],
  [
    'who hold both big jokers pay nothing, and the first leads',
    { places: [2, 0, 1, 3], hands: [[], [BIG_JOKER], [], [BIG_JOKER]] },
    ['AntiContribute', { seats: [1, 3] }],
    2,
  ],
])('%s', (_, order, [name, fields], leader) => {
  const { said } = playByBots(guandanGame(coinTableRules), 1, order);
  expect(said.find((one) => one.name === `Guandan${name}Ack`)!.fields).toMatchObject(fields);
  expect(said.find((one) => one.name === 'GuandanPlayRequestAck')!.fields.seat).toBe(leader);
});
