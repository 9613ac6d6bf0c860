/*
 * Lets the bot choose every move of whole hands and holds each one against the judge. Four seats
 * get 27 cards, seats 3 and 0 exchange a tribute and its return, and play goes round until both
 * partners of one team are out. Shuffle and bot draw on the same seeded random, so a failing seed
 * can be replayed.
 */
import { expect, test } from 'vitest';
import { seededRandom, shuffled } from '../../../src/cards/deck';
import { guandanDeck } from '../../../src/games/guandan/rules/deck';
import { type BotTurn, choosePlay, chooseReturn, chooseTribute } from './bot';
import { isLegalReturn, isLegalTribute, judgePlay } from './judge';

/** Plays one hand to the end and gives the number of turns that it took. */
function playHand(seed: number): number {
  const random = seededRandom(seed);
  const levelRank = seed % 13;
  const deck = shuffled(guandanDeck, random);
  const hands = [0, 1, 2, 3].map((seat) => deck.slice(27 * seat, 27 * (seat + 1)));
  const countOf = (seat: number) => hands[seat % 4]!.length;
  const move = (card: number, from: number, to: number) => {
    hands[from]!.splice(hands[from]!.indexOf(card), 1);
    hands[to]!.push(card);
  };

  const tribute = chooseTribute(hands[3]!, levelRank);
  expect(isLegalTribute(hands[3]!, tribute, levelRank)).toBe(true);
  move(tribute, 3, 0);
  const returned = chooseReturn(hands[0]!, levelRank);
  expect(isLegalReturn(hands[0]!, returned, levelRank)).toBe(true);
  move(returned, 0, 3);

  let turns = 0;
  let last: { seat: number; play: BotTurn['lastPlay'] } = { seat: 3, play: null };
  for (let seat = 3; countOf(0) + countOf(2) > 0 && countOf(1) + countOf(3) > 0; seat = (seat + 1) % 4) {
    // If seat 1 went out with the unbeaten play, seat 3 leads; it still has cards, or the loop
    // would have ended. Clearing the play makes the coming turn a lead.
    if (seat === last.seat && last.play) {
      // All have passed. The partner of a player who is out takes over.
      if (countOf(seat) === 0) seat = (seat + 2) % 4;
      last = { seat, play: null };
    }
    const hand = hands[seat]!;
    if (hand.length === 0) continue;
    // The frozen copy makes choosePlay throw if it tries to change its input. Opponents who are
    // out are dropped, since a count of 0 would look like danger to chooseFollow.
    const turn: BotTurn = {
      hand: Object.freeze([...hand]),
      levelRank,
      lastPlay: last.play,
      isPartnersPlay: last.seat === (seat + 2) % 4,
      partnerCount: countOf(seat + 2),
      opponentCounts: [countOf(seat + 1), countOf(seat + 3)].filter((count) => count > 0),
    };
    const cards = choosePlay(turn, random);
    const cardType = judgePlay(turn, cards);
    if (cardType === null) expect.fail(`seed ${seed}: ${cards} from ${hand} on ${turn.lastPlay?.cards}`);
    for (const card of cards) hand.splice(hand.indexOf(card), 1);
    // A pass leaves last alone, so the turn can come back to its owner.
    if (cards.length > 0) last = { seat, play: { cards, cardType } };
    if (++turns > 1000) expect.fail(`seed ${seed} has no end`);
  }
  return turns;
}

test('four bots play a thousand hands to the end, every play of them legal', () => {
  for (let seed = 1; seed <= 1000; seed++) expect(playHand(seed)).toBeGreaterThan(20);
});
