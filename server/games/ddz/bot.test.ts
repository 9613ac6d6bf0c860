/*
 * Checks the bot's choices and the judge that rules on them. A loop plays a thousand seeded deals
 * among three bots, with every play put before the judge, and compares how often the landlord wins
 * with what the bot would have called. Tables of single situations then fix particular answers,
 * calls and refusals. The last test shows that the same cards can be named differently when
 * leading and when following.
 */
import { expect, test } from 'vitest';
import { CardCodec } from '../../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../../src/cards/deck';
import { DdzCardType } from '../../../src/games/ddz/rules/DdzDef';
import { ddzDeck } from '../../../src/games/ddz/rules/deck';
import { chooseCall, chooseDouble, choosePlay } from './bot';
import { judge } from './judge';

/** Plays the hands to the end; true when the landlord, seat 0, wins. */
function landlordWins(hands: number[][]): boolean {
  let seat = 0;
  // Seat 0 stands as the last to have played, which gives it the lead on the first turn.
  let last = { seat, cards: [] as number[], type: DdzCardType.INVALID };
  for (;;) {
    const turn = {
      handCards: hands[seat]!,
      lead: last.seat === seat,
      lastPlayCards: last.cards,
      lastCardType: last.type,
      seat,
      lordSeat: 0,
      lastPlaySeat: last.seat,
      handCounts: hands.map((hand) => hand.length),
    };
    const cards = choosePlay(turn);
    const verdict = judge(turn, cards);
    // The turn and the cards go into the failure message, so a broken play can be traced without
    // running all the deals again.
    expect(verdict, JSON.stringify({ turn, cards })).not.toBeNull();
    // A pass leaves the last play standing. Once both others have passed, the turn comes back to
    // the seat that made it, and that seat leads.
    if (cards.length) {
      last = { seat, cards, type: verdict!.cardType };
      // Playing as many cards as the hand holds ends the game, so this has to be tested before the
      // hand shrinks.
      if (cards.length === turn.handCards.length) return seat === 0;
      hands[seat] = turn.handCards.filter((card) => !cards.includes(card));
    }
    seat = (seat + 1) % hands.length;
  }
}

test('bots play a thousand hands to the end by the rules, and call what they can win', () => {
  // A fixed seed keeps the deals, and so the win rates below, the same on each run.
  const random = seededRandom(5);
  const won: boolean[][] = [[], [], [], []];
  for (let i = 0; i < 1000; i++) {
    const cards = shuffled(ddzDeck, random);
    // The call is judged on 17 cards, but seat 0 then plays 20: those and the next three.
    const score = chooseCall(cards.slice(0, 17), [0, 1, 2, 3]);
    won[score]!.push(landlordWins([cards.slice(0, 20), cards.slice(20, 37), cards.slice(37)]));
  }
  // Hands are grouped by the score called. A group without hands gives NaN, which fails either
  // comparison, so both 0 and 3 must have been called.
  const rates = won.map((hands) => hands.filter(Boolean).length / hands.length);
  expect(rates[0]).toBeLessThan(0.4);
  expect(rates[3]).toBeGreaterThan(0.6);
});

const byLabel = new Map(ddzDeck.map((card) => [CardCodec.shortLabel(card), card]));
/** "♦3 ♠1 大": the ace is 1. */
const cardsOf = (labels: string) =>
  labels
    .split(' ')
    .filter(Boolean)
    .map((label) => byLabel.get(label)!);

const many = '♦5 ♣6 ♦7 ♥9 ♠9 ♦10 ♣J ♦K ♣2';
const bomb = '♦3 ♦8 ♣8 ♥8 ♠8 ♦J ♣Q ♥K';
// The farmer under test is seat 1, the landlord seat 2 and the teammate seat 0. The counts go by
// seat, so [17, 8, 3] means a landlord with three cards left. An empty answer is a pass.
test.each<[why: string, hand: string, last: string, lastSeat: number, counts: number[], answer: string]>([
  ['keeps a two while a small card will do', many, '♠4', 2, [17, 9, 17], '♦5'],
  ['leaves a small card alone rather than bomb it', bomb, '♠1', 2, [17, 8, 17], ''],
  ['bombs who is about to go out', bomb, '♠1', 2, [17, 8, 3], '♦8 ♣8 ♥8 ♠8'],
  ['gets rid of a small card over a teammate', many, '♠4', 0, [17, 9, 17], '♦5'],
  ['leaves the lead to a teammate with a high card', many, '♠Q', 0, [17, 9, 17], ''],
  ['leaves the lead to a teammate who is about to go out', many, '♠4', 0, [2, 9, 17], ''],
  ['stops a landlord on the last card', many, '♠4', 0, [17, 9, 1], '♣2'],
])('a farmer %s', (_, hand, last, lastPlaySeat, handCounts, answer) => {
  const turn = { handCards: cardsOf(hand), lead: false, lastPlayCards: cardsOf(last) };
  const seats = { seat: 1, lordSeat: 2, lastPlaySeat, handCounts };
  const played = choosePlay({ ...turn, ...seats, lastCardType: DdzCardType.SINGLE });
  expect(played.map(CardCodec.shortLabel).join(' ')).toBe(answer);
});

const strong = [1, 257, 513, 961, 705, 449, 193, 1233, 1249];
// The first two rows hold the same hand: it is worth a 3, but calls 1 when nothing higher is
// offered. Doubling depends on the hand alone.
test.each<[hand: number[], scores: number[], call: number, doubles: boolean]>([
  [strong, [0, 1, 2, 3], 3, true],
  [strong, [0, 1], 1, true],
  [[17, 49, 337, 369], [0, 1, 2, 3], 0, false],
])('%j may call %j and calls %i', (hand, scores, call, doubles) => {
  expect([chooseCall(hand, scores), chooseDouble(hand)]).toEqual([call, doubles]);
});

test.each<[why: string, cards: number[], lead: boolean]>([
  ['a card that the hand lacks', [49], true],
  ['one card twice', [17, 17], true],
  ['a pass of the leader', [], true],
  ['what is no play', [17, 65], true],
  ['a play too low', [17], false],
])('the judge refuses %s', (_, cards, lead) => {
  // Rows that lead have nothing to beat, so they fail for their cards alone. The last row follows
  // a single 33, which 17 doesn't beat.
  const turn = { handCards: [17, 65], lead, lastPlayCards: [33], lastCardType: DdzCardType.SINGLE };
  expect(judge(turn, cards)).toBeNull();
});

test('the judge names a play as it counts on the table', () => {
  // Four triples of neighbouring points, twelve cards: from 17 they start at 17, 33, 49 and 65.
  const triples = (from: number) =>
    [0, 1, 2, 3].flatMap((i) => [0, 256, 512].map((suit) => suit + from + 16 * i));
  // Three triples and three single cards, also twelve in all, so the hand below can answer with
  // the same number.
  const lastPlayCards = [...triples(17).slice(0, 9), 161, 177, 193];
  const turn = { handCards: triples(65), lastPlayCards, lastCardType: DdzCardType.PLANE_WING_SINGLE };
  // Following, the four triples count as three with the cards of the fourth as wings. Leading, the
  // same cards are a plane of four triples.
  expect(judge({ ...turn, lead: false }, turn.handCards)).toEqual({
    cardType: DdzCardType.PLANE_WING_SINGLE,
  });
  expect(judge({ ...turn, lead: true }, turn.handCards)).toEqual({ cardType: DdzCardType.PLANE });
});
