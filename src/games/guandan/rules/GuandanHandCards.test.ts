/*
 * Runs a hand through selecting, locking, refreshing, hints and removal, and compares cards as
 * text. Hands are written as card names; LEVEL is seven, so 7♥ is the wild card unless a case
 * gives another level. The helpers use the hand's public methods in the order that a player's
 * actions would, because a lock depends on a selection that has been read first.
 */
import { expect, test, vi } from 'vitest';
import { resolveBeatPatternFromLastPlay } from './GuandanBeatPatternUtil';
import { GuandanCardAdapter } from './GuandanCardAdapter';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { GuandanHandCards } from './GuandanHandCards';
import { cards, LEVEL, names, wire } from './testCards';
import { canReturn } from './tribute';

const handOf = (text: string, levelRank = LEVEL) =>
  new GuandanHandCards({ cards: cards(text, levelRank), levelRank });
const show = (plays: readonly GuandanCardPattern[]) => plays.map((play) => names(play.getCards()));
const datas = (text: string) => cards(text).map((card) => card.getData());
const target = (text: string, levelRank = LEVEL) => resolveBeatPatternFromLastPlay(wire(text), 0, levelRank)!;

/** Selects held cards by name, the first loose copy of each. */
function select(hand: GuandanHandCards, text: string) {
  hand.clearSelectedCards();
  for (const { actualID } of datas(text)) {
    const isFree = (card: { getActualId(): number }) => card.getActualId() === actualID;
    // Read anew for every name, so that a name given twice takes both copies.
    const selected = hand.getSelectedCards();
    // A name that the hand doesn't hold yields undefined here, and addSelectedCard then throws.
    hand.addSelectedCard(hand.getCards().find((card) => isFree(card) && !selected.includes(card))!);
  }
}

function lock(hand: GuandanHandCards, text: string) {
  select(hand, text);
  // lockSelectedCards takes the strongest of the readings stored by this call; without it there
  // are none and nothing is locked.
  hand.calcSelectedCardsCardPatterns();
  hand.lockSelectedCards();
  // A selection left over would limit a later unlockSelectedCards to the groups that hold it.
  hand.clearSelectedCards();
}

// Level cards stand between the jokers and the aces. Without a level, as in the second case, the
// seven falls back to its place between ace and two.
test.each([
  { text: '2♠ A♠ 7♥ BJ 7♥ 7♠ RJ K♦ A♥', columns: ['RJ', 'BJ', '7♠ 7♥ 7♥', 'A♠ A♥', 'K♦', '2♠'] },
  { text: '7♥ 2♠ A♠ BJ', levelRank: Rank.INVALID, columns: ['BJ', 'A♠', '7♥', '2♠'] },
])('$text stands in the columns $columns', ({ text, columns, levelRank }) => {
  expect(show(handOf(text, levelRank).getDisplayCardPatterns())).toEqual(columns);
});

test('locked bombs stand left of the loose cards, other locked groups right of them', () => {
  const hand = handOf('3♠ 3♣ 3♦ 3♥ 4♠ 5♠ 6♦ 7♠ 8♠ K♠ K♦ 9♠');
  lock(hand, '4♠ 5♠ 6♦ 7♠ 8♠');
  lock(hand, '9♠');
  // Locked last but expected first: a bomb's column goes by its kind, not by the time of locking.
  lock(hand, '3♠ 3♣ 3♦ 3♥');
  const columns = ['3♠ 3♥ 3♣ 3♦', 'K♠ K♦', '4♠ 5♠ 6♦ 7♠ 8♠', '9♠'];
  expect(show(hand.getDisplayCardPatterns())).toEqual(columns);
  // One selected card is enough to release its whole group, and only that group.
  select(hand, '3♠');
  hand.unlockSelectedCards();
  expect(show(hand.getLockedCardPatterns())).toEqual(['4♠ 5♠ 6♦ 7♠ 8♠', '9♠']);
});

test('a refresh keeps cards and locks; a card that is gone releases its group', () => {
  const text = '3♠ 3♣ 3♦ 3♥ K♠ K♦';
  const hand = handOf(text);
  lock(hand, '3♠ 3♣ 3♦ 3♥');
  const [locked] = hand.getLockedCardPatterns();
  const held = [...hand.getCards()];
  // The same cards at the same level: nothing is gone or come, so the hand returns early and keeps
  // all as it was.
  hand.setCardsAndLevelRank(cards(text), LEVEL);
  expect(hand.getCards()).toEqual(held);
  expect(hand.getLockedCardPatterns()).toEqual([locked]);
  // Without 3♥ the bomb is released, and the three threes left are a loose column that isn't
  // locked again.
  hand.setCardsAndLevelRank(cards('3♠ 3♣ 3♦ K♠ K♦'), LEVEL);
  expect(show(hand.getDisplayCardPatterns())).toEqual(['K♠ K♦', '3♠ 3♣ 3♦']);
  // Only the level differs, yet the hand must be laid out again: threes now outrank kings.
  hand.setCardsAndLevelRank(cards('3♠ 3♣ 3♦ K♠ K♦'), Rank.THREE); // told late
  expect(show(hand.getDisplayCardPatterns())).toEqual(['3♠ 3♣ 3♦', 'K♠ K♦']);
});

test.each([
  { group: '3♠ 3♥ 3♣ 3♦', after: '3♠ 3♥ 3♣ 3♦ 8♠' },
  { group: '3♠ 4♣ 5♦ 6♥ 7♠', after: '3♠ 4♣ 5♦ 6♥ 8♠ 7♠' },
])('$group stays locked when the other 3♠ is gone', ({ group, after }) => {
  const hand = handOf(`${after} 3♠`);
  lock(hand, group);
  // The new list holds one 3♠ where the hand has two. Locked cards are matched first, so the loose
  // copy counts as the missing one.
  hand.setCardsAndLevelRank(cards(after), LEVEL);
  expect(show(hand.getLockedCardPatterns())).toEqual([group]);
});

test('the suit buttons offer straight flushes, a locked one as the very group', () => {
  const hand = handOf('5♠ 6♠ 8♠ 9♠ 7♥ 10♠ 2♦ 3♦ 4♦ 5♦ 6♦');
  // 7♥ fills the gap between 6♠ and 8♠. The order of the suits is left open, hence the sort.
  expect(hand.getStraightFlushSuits().sort()).toEqual([Suit.DIAMONDS, Suit.SPADES]);
  expect(show(hand.getStraightFlushCardPatterns(Suit.SPADES))).toEqual(['5♠ 6♠ 7♥ 8♠ 9♠', '6♠ 7♥ 8♠ 9♠ 10♠']);
  lock(hand, '2♦ 3♦ 4♦ 5♦ 6♦');
  // Identity matters here, not just equal cards: the button has to offer the locked object itself.
  expect(hand.getStraightFlushCardPatterns(Suit.DIAMONDS)[0]).toBe(hand.getLockedCardPatterns()[0]);
});

// The eights take the lowest pair, the nines. Jacks and king stay loose, and stand between the
// bomb and the other locked group.
test('the one-key arrange locks what can be locked, each group as its strongest reading', () => {
  const hand = handOf('3♠ 3♣ 3♦ 3♥ 8♠ 8♣ 8♦ 9♠ 9♣ J♠ J♣ K♠');
  hand.quickArrangeCards();
  const locked = hand.getLockedCardPatterns().map((group) => Kind[group.getPattern()]);
  expect(locked).toEqual(['BOMB_4', 'TRIPLE_CARRY_PAIR']);
  expect(show(hand.getDisplayCardPatterns()).slice(1, 3)).toEqual(['K♠', 'J♠ J♣']);
});

test('a confirmed play takes out the cards that were sent, any other one the cards it names', () => {
  const hand = handOf('3♠ 4♦ 5♠ 5♣ 9♠ 9♣');
  // Counting columns inside the call shows that the hand was laid out anew before the listener
  // ran: 3♠, the fives and the nines make three.
  const listener = vi.fn(() => hand.getDisplayCardPatterns().length);
  hand.setOnCardsChangedListener(listener);
  hand.takeOutCardsBegin(target('3♠'));
  expect(names(hand.takeOutCardsFinished({ cards: datas('4♦') })!)).toBe('4♦');
  expect(listener).toHaveReturnedWith(3);

  select(hand, '5♠ 5♣');
  hand.takeOutCardsBegin(hand.calcSelectedCardsCardPatterns()[0]!);
  // An empty confirmation removes nothing but still ends the waiting, so the next one is matched
  // by the cards it names.
  expect(hand.takeOutCardsFinished({ cards: [] })).toBeNull();
  expect(hand.getWaitedTakeOutCardsData()).toBeNull();
  hand.takeOutCardsFinished({ cards: datas('9♠ 9♣') });
  expect(names(hand.getCards())).toBe('5♠ 5♣ 3♠');

  vi.spyOn(console, 'warn').mockReturnValueOnce();
  // 5♠ is held and K♠ isn't, so neither goes: a confirmation is carried out whole or not at all.
  expect(hand.takeOutCardsFinished({ cards: datas('5♠ K♠') })).toBeNull();
  expect(hand.getCount()).toBe(3);
  // Once for 4♦ and once for the nines; the empty and the failed confirmation don't call it.
  expect(listener).toHaveBeenCalledTimes(2);
});

test('of two copies that the server tells apart the very one goes', () => {
  const [first, second] = [wire('3♠')[0]!, wire('3♠')[0]! + 1];
  const held = (list: number[]) => GuandanCardAdapter.toGuanDanCards(list, LEVEL);
  const hand = new GuandanHandCards({ cards: held([first, second]), levelRank: LEVEL });
  // Built from the server's number, since cards are matched by that and not by their face.
  const played = (card: number) => ({ cards: held([card]).map((each) => each.getData()) });
  hand.takeOutCardsFinished(played(first));
  expect(GuandanCardAdapter.fromGuanDanCards(hand.getCards())).toEqual([second]);
});

test('whoever has got a tribute gives back a ten at most, and no level card', () => {
  // Both sevens are level cards, and jack, ace and joker are above the ten, which is itself still
  // allowed.
  const given = cards('2♠ 7♥ 7♠ 10♦ J♣ A♠ BJ').filter((card) => canReturn(card, LEVEL));
  expect(names(given)).toBe('2♠ 10♦');
});

test('a confirmed tribute takes the loose copy of the card', () => {
  const hand = handOf('3♠ 3♣ 3♦ 3♥ 3♠');
  lock(hand, '3♠ 3♣ 3♦ 3♥');
  select(hand, '3♠');
  const loose = hand.getCards().find((card) => !hand.getLockedCardPatterns()[0]!.containsCardByUUID(card))!;
  hand.clearSelectedCards();
  // dedicateCardsBegin unlocks by the selection. With nothing selected it would release every
  // group, the bomb included.
  hand.addSelectedCard(loose);
  hand.dedicateCardsBegin(cards('3♠'));
  expect(hand.dedicateCardsFinished(datas('3♠'))).toEqual([loose]);
  expect(hand.getLockedFlag()).toBe(true);
});

// Wild cards can't be paid, so two 7♥ leave the aces as the highest. The recommended card is the
// first one that a straight flush could use, as A♠ with 10♠ to K♠, else simply the first.
test.each([
  { text: 'RJ RJ BJ A♠', possible: 'RJ RJ', recommended: 'RJ' },
  { text: '7♥ 7♥ A♠ A♦ K♠', possible: 'A♦ A♠', recommended: 'A♦' },
  { text: 'A♠ A♦ K♠ Q♠ J♠ 10♠', possible: 'A♦ A♠', recommended: 'A♠' },
])('$text can pay $possible', ({ text, possible, recommended }) => {
  const hand = handOf(text);
  expect(names(hand.getPossibleDedicationCards())).toBe(possible);
  expect(names([hand.getRecommendDedicationCard()!])).toBe(recommended);
});

// Loose cards are offered before locked groups, and whole pairs before one split off a triple. Low
// pairs can't beat kings, so there only the straight flush remains; nothing beats the four jokers.
test.each([
  { text: '8♠ 8♣ 9♠ 9♣ 9♦ K♠', beat: '5♠ 5♣', hints: ['8♣ 8♠', '9♦ 9♣'] },
  { text: '8♠ 8♥ 4♠', beat: '6♠', hints: ['8♥'] },
  {
    text: '8♠ 8♣ J♠ J♣ 9♠ 9♣ 9♦ 9♥',
    locked: ['J♠ J♣', '9♠ 9♣ 9♦ 9♥'],
    beat: '5♠ 5♣',
    hints: ['8♣ 8♠', 'J♠ J♣', '9♠ 9♥ 9♣ 9♦'],
  },
  { text: '2♠ 3♠ 4♠ 5♠ 6♠ 5♥ 2♥', beat: 'K♠ K♣', hints: ['2♠ 3♠ 4♠ 5♠ 6♠'] },
  { text: '8♠ 8♣ 8♦ 8♥ RJ RJ', beat: 'BJ BJ RJ RJ', hints: [] },
])('against $beat the hints of $text are $hints', ({ text, locked = [], beat, hints }) => {
  const hand = handOf(text);
  for (const group of locked) lock(hand, group);
  expect(show(hand.calcLargerCardPatternsForPromptV2(target(beat)))).toEqual(hints);
  // This answer is worked out from the whole hand, apart from the hints, so the two have to agree.
  expect(hand.hasAnyLargerPattern(target(beat))).toBe(hints.length > 0);
});

test('a hint holds no card twice when the straight flush would rather keep a level card than the wild one', () => {
  const hand = handOf('10♠ J♠ Q♠ K♠ A♠ Q♣ Q♦ Q♣ Q♥', Rank.QUEEN);
  const hints = hand.calcLargerCardPatternsForPromptV2(target('A♠ A♣ A♦ A♥', Rank.QUEEN));
  // Q♥ is wild here. The hand has five queens, two of them Q♣, and the bomb must use each exactly
  // once.
  expect(show(hints)).toContain('Q♦ Q♣ Q♣ Q♠ Q♥');
});
