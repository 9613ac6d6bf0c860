/*
 * Tests Stare from the deal to the scores. Bots play many hands in a row, each winner becoming the
 * next banker, while cards and scores are counted. Further tests check the worth of single
 * treasures and that an ordered treasure, multiplier and banker reach the messages at the end.
 */
import { range, sum } from 'es-toolkit';
import { expect, it } from 'vitest';
import { CardCodec, CardPoint } from '../../../src/cards/CardCodec';
import { stareDeck } from '../../../src/games/stare/rules/deck';
import { StareTreasureType as Treasure } from '../../../src/games/stare/rules/StareProtoCardType';
import { playByBots } from '../botHand';
import { coinTableRules } from './rules';
import { stareGame } from './stare';
import { findTreasure } from './treasure';

it('bots end five hundred hands, no card is lost, and the scores add up', () => {
  const game = stareGame(coinTableRules);
  let banker: number | undefined;
  for (const seed of range(500)) {
    const { said, end, scores } = playByBots(game, seed, {}, banker);
    const { winner_seat, results } = said.at(-1)!.fields;
    // Whatever the losers pay the winner gets, so the sum doesn't move from hand to hand.
    expect(sum(scores)).toBe(30_000);
    expect(results[winner_seat].remain_count).toBe(0);
    // The start is told first, so the second message is a deal, which names the banker.
    if (banker !== undefined) expect(said[1]!.fields.banker_seat).toBe(banker);
    // When the opening round already ends the hand nobody draws, and the wall still has the 42
    // cards left after dealing 6 + 5 + 5.
    const wall = said.findLast(({ name }) => name === 'SZDrawAck')?.fields.wall_remain ?? 42;
    const played = said.filter(({ name }) => name === 'SZPlayAck').flatMap(({ fields }) => fields.cards);
    const left = results.flatMap((result: { cards: number[] }) => result.cards);
    // Each card is in the wall, played or still held; one lost or doubled would change the sum.
    expect(wall + played.length + left.length).toBe(stareDeck.length);
    banker = end.kept;
  }
});

const card = (suit: number, point: number) => CardCodec.encode(suit, point);
const joker = card(CardCodec.SUIT_JOKER, CardPoint.JokerBig);
const { P2, P3, P10, J, Q, K, A } = CardPoint;
// The flush from jack to two shows that a run doesn't reach past the ace: it counts as a flush
// alone. Two jokers are worth something where a pair of kings is not.
it.each<[string, number[], Treasure]>([
  ['five jokers', [joker, joker, joker, joker, joker], Treasure.WEI_WO_DU_ZUN],
  ['ten to ace', [P10, J, Q, K, A].map((point) => card(1, point)), Treasure.WAN_GUO_LAI_CHAO],
  ['a run to the king', [9 - 1, J, Q, K, P10 - 1].map((point) => card(1, point)), Treasure.YOU_FENG_LAI_YI],
  ['a run over the two', [J, Q, K, A, P2].map((point) => card(1, point)), Treasure.FENG_HUA_XUE_YUE],
  ['four of a kind', [...[0, 1, 2, 3].map((suit) => card(suit, P3)), joker], Treasure.LONG_TENG_SI_HAI],
  ['two pairs', [card(0, P3), card(1, P3), card(0, K), card(1, K), joker], Treasure.SHUANG_LONG_XI_ZHU],
  ['two jokers', [joker, joker, card(0, K), card(1, A), card(1, P3)], Treasure.TIAN_SHENG_YI_DUI],
  ['a common pair', [card(0, K), card(1, K), card(1, A), card(1, P3), joker], Treasure.NONE],
])('%s as a treasure', (_, cards, treasure) => {
  expect(findTreasure(cards)).toBe(treasure);
});

it('ends with what was ordered', () => {
  const treasure = [P10, J, Q, K, A].map((point) => card(1, point));
  const { said } = playByBots(stareGame(coinTableRules), 1, { treasure, startMultiplier: 3, banker: 2 });
  // The treasure is told right before the end of the game, hence the last message but one.
  expect(said.at(-2)).toMatchObject({ name: 'SZTreasureAck', fields: { cards: treasure, multiplier: 40 } });
  expect(said.at(-1)!.fields).toMatchObject({ round_multiplier: 3, treasure_multiplier: 40 });
});
