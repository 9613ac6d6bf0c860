/*
 * Plays whole hands between three bots and puts each choice before the judge, then feeds the judge
 * plays that it has to refuse. The loop is a small table of its own: it keeps the seat and cards
 * of the last play and draws when a round is won.
 */
import { expect, test } from 'vitest';
import { seededRandom, shuffled } from '../../../src/cards/deck';
import { stareDeck } from '../../../src/games/stare/rules/deck';
import { choosePlay } from './bot';
import { judge } from './judge';

test('bots play a thousand hands to the end, and the judge agrees to every play', () => {
  // The fixed seed makes a failing hand come again with the next run.
  const random = seededRandom(4);
  for (let hand = 0; hand < 1000; hand++) {
    const wall = shuffled(stareDeck, random);
    const hands = [wall.splice(0, 6), wall.splice(0, 5), wall.splice(0, 5)];
    const mustPlay = random() < 0.5;
    let seat = 0;
    let lastSeat = 0;
    let lastPlayCards: number[] = [];
    while (hands.every((own) => own.length)) {
      const lead = lastSeat === seat;
      // Empty `lastPlayCards` mark the opening lead, before which nobody draws. An empty wall
      // gives nothing to push.
      if (lead && lastPlayCards.length) for (const own of hands) own.push(...wall.splice(0, 1));
      const turn = { handCards: hands[seat]!, lead, lastPlayCards, mustPlay };
      const play = choosePlay(turn, random);
      if (!judge(turn, play)) expect.fail(JSON.stringify({ turn, play }));
      // Equal jokers share an integer, so one copy goes for each card played; a filter would drop
      // them all.
      for (const card of play) hands[seat]!.splice(hands[seat]!.indexOf(card), 1);
      // A pass leaves both as they are, so after two passes the turn is back at `lastSeat`, who
      // leads.
      if (play.length) [lastSeat, lastPlayCards] = [seat, play];
      seat = (seat + 1) % hands.length;
    }
  }
});

test.each<[why: string, cards: number[], lead: boolean]>([
  ['a card that the hand lacks', [33], true],
  ['a joker more than the hand holds', [1233, 1233, 1233], true],
  ['two jokers that are not the whole hand', [1233, 1233], true],
  ['a pass of the leader', [], true],
  ['a pass of who can beat the last play and has to', [], false],
])('the judge refuses %s', (_, cards, lead) => {
  const turn = { handCards: [1233, 1233, 49], lead, lastPlayCards: lead ? [] : [33], mustPlay: true };
  expect(judge(turn, cards)).toBeNull();
});
