import {
  calcBigBombs,
  calcBigDoubleCards,
  calcBigDoubleDragons,
  calcBigSingleCards,
  calcBigSingleDragons,
  calcBombs,
  calcDouble,
  calcDoubleDragon,
  calcSignleDragons,
} from './findPlays';
import type { StarePokerCard } from './StarePokerCard';
import { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardPattern } from './StarePokerCardPattern';
import { StarePokerCardType, StarePokerCardValue } from './StarePokerDef';
import { StarePokerSort } from './StarePokerSort';

const { PASS, SINGLE_CARD, DOUBLE_CARD, SINGLE_DRAGON, DOUBLE_DRAGON } = StarePokerCardType;
const { ILLEGAL_CARDS, BOMB_CARDS, WILD_BOMB_CARDS, ALL_WILD } = StarePokerCardType;
const { P3, PA, P2 } = StarePokerCardValue;

type Answers = (hand: readonly StarePokerCard[], last: StarePokerCardInfo) => StarePokerCardInfo[];

const answers: Partial<Record<StarePokerCardType, Answers>> = {
  [SINGLE_CARD]: calcBigSingleCards,
  [DOUBLE_CARD]: calcBigDoubleCards,
  [SINGLE_DRAGON]: calcBigSingleDragons,
  [DOUBLE_DRAGON]: calcBigDoubleDragons,
  [BOMB_CARDS]: calcBigBombs,
  [WILD_BOMB_CARDS]: calcBigBombs,
  // Wild cards alone count as a two or a pair of twos, which only a bomb beats.
  [ALL_WILD]: calcBombs,
};

const isBomb = (play: StarePokerCardInfo) => play.type === BOMB_CARDS || play.type === WILD_BOMB_CARDS;

/** Wild cards played alone, as a two each or a pair of them. */
function calcWildCardInfos(hand: readonly StarePokerCard[]): StarePokerCardInfo[] {
  const wilds = hand.filter((card) => card.isWild);
  const singles = wilds.map((card) => new StarePokerCardInfo(SINGLE_CARD, P2, [card], 0));
  return wilds.length === 2 ? [...singles, new StarePokerCardInfo(DOUBLE_CARD, P2, wilds, 2)] : singles;
}

/** The plays worth a flash: a wild card or a two, a pair of them, a bomb. */
function strongPlays(hand: StarePokerCard[]): StarePokerCardInfo[] {
  const plays = [...StarePokerUtil.calcCardInfos(hand), ...calcWildCardInfos(hand)];
  const isHigh = ({ type, value }: StarePokerCardInfo) =>
    value === P2 && (type === SINGLE_CARD || type === DOUBLE_CARD);
  return plays.filter((play) => isHigh(play) || isBomb(play));
}

const strongestCards = (plays: StarePokerCardInfo[]) => [
  ...(StarePokerSort.sortCardInfos1(plays)[0]?.cards ?? []),
];

/** The hint engine. Its operations sort the hand they are given, wild cards in front. */
export class StarePokerUtil {
  /** Every play that the hand can lead. */
  static calcCardInfos(hand: StarePokerCard[]): StarePokerCardInfo[] {
    StarePokerSort.sortCards1(hand);
    const naturals = hand.filter((card) => !card.isWild).reverse();
    const values = [...new Set(naturals.map((card) => card.value))];
    const plays = naturals.map((card) => new StarePokerCardInfo(SINGLE_CARD, card.value, [card], 0));
    if (hand.length === 2 && !naturals.length) plays.push(new StarePokerCardInfo(DOUBLE_CARD, P2, hand, 2));
    for (const value of values) plays.push(...calcDouble(hand, value));
    const longest = hand.length - naturals.filter((card) => card.isP2()).length;
    for (let length = 3; length <= longest; length++)
      for (let top: number = PA; top >= P3 + 2; top--) plays.push(...calcSignleDragons(hand, top, length));
    for (let length = 4; length <= longest; length += 2)
      for (let top: number = PA; top >= P3 + 1; top--) plays.push(...calcDoubleDragon(hand, top, length));
    return [...plays, ...calcBombs(hand)];
  }

  /** Every play of the hand that beats the last one. */
  static calcBigerCardInfos(
    hand: StarePokerCard[],
    lastPlay: readonly StarePokerCard[],
  ): StarePokerCardInfo[] {
    const last = StarePokerCardPattern.parseCardInfoWithWild([...lastPlay]);
    StarePokerSort.sortCards1(hand);
    return answers[last.type]?.(hand, last) ?? [];
  }

  /** The plays from which a hint is chosen: natural bombs are kept whole. No last play: a lead. */
  static findCardInfos(
    hand: readonly StarePokerCard[],
    lastPlay?: readonly StarePokerCard[],
  ): StarePokerCardInfo[] {
    const countOf = (value: number) => hand.filter((card) => !card.isWild && card.value === value).length;
    const inBomb = (card: StarePokerCard) => !card.isWild && countOf(card.value) >= 3;
    const list = (cards: StarePokerCard[]) =>
      lastPlay ? StarePokerUtil.calcBigerCardInfos(cards, lastPlay) : StarePokerUtil.calcCardInfos(cards);
    const bombs = list(hand.filter((card) => card.isWild || inBomb(card))).filter(
      ({ type, value, cards, specialCount = 0 }) =>
        type === BOMB_CARDS && countOf(value) >= 3 && cards.length - specialCount === countOf(value),
    );
    return [...list(hand.filter((card) => !inBomb(card))), ...bombs];
  }

  /** The cards that flash as the best the hand holds. */
  static calcFlashCards1(hand: StarePokerCard[]): StarePokerCard[] {
    return strongestCards(strongPlays(hand));
  }

  /** The same among the plays that a drawn card has made. */
  static calcFlashCards2(hand: StarePokerCard[], drawn: readonly StarePokerCard[]): StarePokerCard[] {
    const plays = strongPlays(hand);
    const isMadeBy = (card: StarePokerCard) => (play: StarePokerCardInfo) =>
      StarePokerUtil.hasCard(play.cards, card) &&
      (!isBomb(play) || card.isWild || play.cards.filter((other) => other.equalsPoint(card)).length > 1);
    return strongestCards(drawn.flatMap((card) => plays.filter(isMadeBy(card))));
  }

  static hasCard(cards: readonly StarePokerCard[], card: StarePokerCard): boolean {
    return cards.some((other) => other.origEqual(card));
  }

  static hasBomb(plays: readonly StarePokerCardInfo[]): boolean {
    return plays.some(isBomb);
  }

  /** Whether the hand is played by itself because it goes out in one play, and as what. */
  static canTakeOutOver(
    lead: boolean,
    hand: StarePokerCard[],
    lastPlay: readonly StarePokerCard[] = [],
  ): { ret: boolean; cardInfo?: StarePokerCardInfo } {
    const cardInfo = StarePokerCardPattern.parseCardInfoWithWild(hand);
    const last = StarePokerCardPattern.parseCardInfoWithWild([...lastPlay]);
    const wilds = StarePokerCardPattern.wildCount(hand);
    // Straights with wild cards have several readings, which are the player's to choose from.
    const mostWilds: Partial<Record<StarePokerCardType, number>> = {
      [ILLEGAL_CARDS]: -1,
      [SINGLE_DRAGON]: 1,
      [DOUBLE_DRAGON]: 0,
    };
    const beats = last.type > PASS && cardInfo.type !== ALL_WILD && cardInfo.compare(last) > 0;
    const ret = wilds <= (mostWilds[cardInfo.type] ?? wilds) && (lead || beats);
    return ret ? { ret, cardInfo } : { ret };
  }

  /**
   * A play with which the hand is out in two, when none of the other cards can stop it. When the second
   * play is the one that nobody beats, the answer is that one.
   * @others
   */
  static autoTakeoutInfo(hand: StarePokerCard[], others: StarePokerCard[]): StarePokerCardInfo | null {
    const answersOfOthers = StarePokerUtil.calcCardInfos(others);
    const isSafe = (play: StarePokerCardInfo) => !answersOfOthers.some((answer) => answer.compare(play) > 0);
    let plays = StarePokerUtil.calcCardInfos(hand);
    if (hand.every((card) => hand.filter((other) => other.value === card.value).length <= 2)) {
      const paired = plays.filter((play) => play.type === DOUBLE_CARD && !play.hasWild());
      const inPair = ({ type, cards }: StarePokerCardInfo) =>
        type === SINGLE_CARD && paired.some((pair) => StarePokerUtil.hasCard(pair.cards, cards[0]!));
      plays = plays.filter((play) => !inPair(play));
      const safe = plays.filter(isSafe);
      if (safe.length && plays.length - safe.length < 2)
        return safe.find((play) => play.type === DOUBLE_CARD) ?? safe[0]!;
    }
    for (const play of plays) {
      const rest = StarePokerUtil.filterCards(hand, play.cards);
      const last = StarePokerUtil.calcCardInfos(rest).find(
        (next) => next.getCount() === rest.length && isSafe(next),
      );
      if (last) return last;
      const isLegal = StarePokerCardPattern.parseCardInfoWithWild(rest).type !== ILLEGAL_CARDS;
      if (isLegal && isSafe(play)) return play;
    }
    return null;
  }

  /** Whether a lead may make this seat pay for all: the next one is nearly out and can answer. */
  static isBaoPei(hand: StarePokerCard[], nextCount: number, unseen: readonly StarePokerCard[]): boolean {
    if (nextCount > 1 || hand.some((card) => card.isWild || card.isP2())) return false;
    const plays = StarePokerUtil.calcCardInfos(hand);
    if (StarePokerUtil.hasBomb(plays) || plays.every((play) => play.type === SINGLE_CARD)) return false;
    return unseen.some((card) => card.isP2() || hand.some((own) => card.value === own.value + 1));
  }

  /** The plays that use the fewest wild cards first. Empties the given list. */
  static sortSolution(plays: StarePokerCardInfo[]): StarePokerCardInfo[] {
    return plays.splice(0).sort((a, b) => (a.specialCount ?? 0) - (b.specialCount ?? 0));
  }

  /** The cards less one for each card taken: jokers share their integers. */
  static filterCards(cards: readonly StarePokerCard[], taken: readonly StarePokerCard[]): StarePokerCard[] {
    const rest = [...cards];
    for (const card of taken) {
      const at = rest.findIndex((other) => other.origEqual(card));
      if (at >= 0) rest.splice(at, 1);
    }
    return rest;
  }
}
