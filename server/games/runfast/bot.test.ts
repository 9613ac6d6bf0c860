/*
 * Plays seeded random hands with choosePlay in all three seats and puts every choice before judge,
 * which must accept it as a legal play or pass. The loop keeps the table's state itself: who
 * played last, which cards, and what type judge gave them. A second test hands judge four illegal
 * answers and expects null for each.
 */
import { expect, test } from 'vitest';
import { CardCodec, CardPoint, CardSuit } from '../../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../../src/cards/deck';
import { runfastDeck } from '../../../src/games/runfast/rules/deck';
import { RunfastCardNum } from '../../../src/games/runfast/rules/RunfastDef';
import { RunfastProtoCardType } from '../../../src/games/runfast/rules/RunfastProtoCardType';
import { choosePlay } from './bot';
import { judge, type RunfastServerTurn } from './judge';

test('bots play a thousand hands to the end, and the judge agrees to every play', () => {
  const random = seededRandom(3);
  const heart3 = CardCodec.encode(CardSuit.Heart, CardPoint.P3);
  for (let hand = 0; hand < 1000; hand++) {
    const cards = shuffled(runfastDeck, random);
    const hands = [0, 1, 2].map((seat) => cards.slice(seat * RunfastCardNum, (seat + 1) * RunfastCardNum));
    // Drawn anew for each hand, so the seeded run meets the switches in different combinations.
    const rules = {
      mustPlay: random() < 0.5,
      isBomb3AEnabled: random() < 0.5,
      isShuaiWeiEnabled: random() < 0.5,
    };
    let seat = hands.findIndex((own) => own.includes(heart3));
    let mustHeart3 = true;
    // Starting equal to seat makes the opening turn a lead. Later the same comparison gives the
    // lead back once both others have passed.
    let lastSeat = seat;
    let lastPlayCards: number[] = [];
    let lastCardType = RunfastProtoCardType.INVALID;
    while (hands.every((own) => own.length)) {
      const lead = lastSeat === seat;
      const handCards = hands[seat]!;
      const turn: RunfastServerTurn = { handCards, lead, lastPlayCards, lastCardType, mustHeart3, ...rules };
      const next = (seat + 1) % hands.length;
      const play = choosePlay(turn, hands[next]!.length, random);
      const verdict = judge(turn, play);
      // A legal pass also gives a verdict, so null always means a refusal. The turn and play are
      // printed to make the case repeatable.
      if (!verdict) expect.fail(JSON.stringify({ turn, play }));
      if (play.length) {
        lastSeat = seat;
        lastPlayCards = play;
        lastCardType = verdict.cardType;
        hands[seat] = handCards.filter((card) => !play.includes(card));
      }
      mustHeart3 = false;
      seat = next;
    }
  }
});

test.each<[why: string, cards: number[], lead: boolean]>([
  ['a card that the hand lacks', [33], true],
  ['one card twice', [17, 17], true],
  ['a pass of the leader', [], true],
  ['a pass of who can beat the last play and has to', [], false],
])('the judge refuses %s', (_, cards, lead) => {
  // In the last row 49 beats the 33 on the table, so mustPlay forbids the empty answer.
  const turn = {
    handCards: [17, 49],
    lead,
    lastPlayCards: lead ? [] : [33],
    lastCardType: RunfastProtoCardType.SINGLE,
    mustHeart3: false,
    isBomb3AEnabled: false,
    isShuaiWeiEnabled: false,
    mustPlay: true,
  };
  expect(judge(turn, cards)).toBeNull();
});
