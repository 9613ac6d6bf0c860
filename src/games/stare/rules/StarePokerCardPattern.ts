import { sortBy } from 'es-toolkit';
import type { StarePokerCard } from './StarePokerCard';
import { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardType, StarePokerCardValue } from './StarePokerDef';
import { StarePokerSort } from './StarePokerSort';

const { PASS, SINGLE_CARD, DOUBLE_CARD, SINGLE_DRAGON, DOUBLE_DRAGON } = StarePokerCardType;
const { ILLEGAL_CARDS, BOMB_CARDS, WILD_BOMB_CARDS, ALL_WILD } = StarePokerCardType;
const { P3, PA, P2 } = StarePokerCardValue;

const illegal = () => new StarePokerCardInfo(ILLEGAL_CARDS, 0);

/** The types of a straight by how many cards of each value it has, and the fewest values it needs. */
const dragons = [
  { width: 1, least: 3, type: SINGLE_DRAGON },
  { width: 2, least: 2, type: DOUBLE_DRAGON },
] as const;
type Dragon = (typeof dragons)[number];

/** Natural cards of one value with any wild ones; the list has the wild cards in front. */
function readSameValue(cards: readonly StarePokerCard[], wilds: number): StarePokerCardInfo | null {
  const value = cards[wilds]?.value;
  if (!value || cards.at(-1)?.value !== value) return null;
  const type = [SINGLE_CARD, DOUBLE_CARD][cards.length - 1] ?? BOMB_CARDS;
  return new StarePokerCardInfo(type, value, cards, wilds, type === BOMB_CARDS);
}

/** The cards in a row from the top value down, wild ones where a card is missing; null when they don't fit. */
function fillRow(cards: readonly StarePokerCard[], top: number, width: number): StarePokerCard[] | null {
  const wilds = cards.filter((card) => card.isWild);
  const naturals = cards.filter((card) => !card.isWild);
  const row: StarePokerCard[] = [];
  while (row.length < cards.length) {
    const value = top - Math.floor(row.length / width);
    const card = naturals[0]?.value === value ? naturals.shift() : wilds.shift()?.standingFor(value);
    if (!card) return null;
    row.push(card);
  }
  return row;
}

/** Every straight that the cards can be, the highest first. */
function readDragons(cards: readonly StarePokerCard[], wilds: number, { width, least, type }: Dragon) {
  const length = cards.length / width;
  const plays: StarePokerCardInfo[] = [];
  if (!Number.isInteger(length) || length < least) return plays;
  for (let top: number = PA; top - length + 1 >= P3; top--) {
    const row = fillRow(cards, top, width);
    if (row) plays.push(new StarePokerCardInfo(type, top, row, wilds));
  }
  return plays;
}

const isDragon = (cards: readonly StarePokerCard[], { width, least }: Dragon) =>
  cards.length % width === 0 &&
  cards.length >= least * width &&
  cards[0]!.value <= PA &&
  cards.at(-1)!.value >= P3 &&
  cards.every((card, i) => card.value === cards[0]!.value - Math.floor(i / width));

type Key = (play: StarePokerCardInfo) => number;
const byClass: Key = (play) => play.sortType1;
const byType: Key = (play) => play.type;
const byWilds: Key = (play) => play.specialCount ?? 0;
const byValue: Key = (play) => play.value;
const smallest: Key = (play) => play.getCount();
const largest: Key = (play) => -play.getCount();
const bombsThenPairs: Key = (play) => -[SINGLE_CARD, DOUBLE_CARD, BOMB_CARDS].indexOf(play.type);

/** What is raised for the player first, by how many cards of the hand can be played at all. */
const raiseOrders = {
  follow: {
    one: [byClass, byType, byWilds, byValue, largest],
    more: [byClass, byType, byWilds, smallest, byValue],
  },
  lead: { one: [byWilds, bombsThenPairs], more: [largest, byType, byWilds, byValue] },
};

/** Reads cards as plays. What takes wild cards into account sorts the list it is given, wild ones in front. */
export class StarePokerCardPattern {
  static wildCount(cards: readonly StarePokerCard[]): number {
    return cards.filter((card) => card.isWild).length;
  }

  /** The cards at face value and in the order given, which has to be the highest first. @others */
  static parseCardInfo(cards: readonly StarePokerCard[]): StarePokerCardInfo {
    const [first, second] = cards;
    if (!first) return new StarePokerCardInfo(PASS, 0);
    const read = (type: StarePokerCardType) =>
      new StarePokerCardInfo(type, first.value, cards, 0, type === BOMB_CARDS);
    if (!second) return read(SINGLE_CARD);
    const isSameValue = cards.every((card) => card.value === first.value);
    if (cards.length === 2)
      return isSameValue && !(first.isWild && second.isWild) ? read(DOUBLE_CARD) : illegal();
    if (isSameValue) return read(BOMB_CARDS);
    const dragon = dragons.find((shape) => isDragon(cards, shape));
    return dragon ? read(dragon.type) : illegal();
  }

  /** The reading that counts on the table: a bomb before a straight, and of straights the highest. */
  static parseCardInfoWithWild(cards: StarePokerCard[]): StarePokerCardInfo {
    const wilds = StarePokerCardPattern.wildCount(StarePokerSort.sortCards1(cards));
    if (!cards.length) return illegal();
    if (wilds === cards.length) {
      const isBomb = wilds >= 3;
      return new StarePokerCardInfo(isBomb ? WILD_BOMB_CARDS : ALL_WILD, P2, cards, wilds, isBomb);
    }
    return (
      readSameValue(cards, wilds) ??
      dragons.flatMap((shape) => readDragons(cards, wilds, shape))[0] ??
      illegal()
    );
  }

  /** Every reading of the cards; of two wild cards alone the pair of twos. */
  static calcCardInfosEx(cards: StarePokerCard[]): StarePokerCardInfo[] {
    const preferred = StarePokerCardPattern.parseCardInfoWithWild(cards);
    const wilds = StarePokerCardPattern.wildCount(cards);
    if (!cards.length) return [];
    if (preferred.type === WILD_BOMB_CARDS) return [preferred];
    if (preferred.type === ALL_WILD)
      return [wilds === 2 ? new StarePokerCardInfo(DOUBLE_CARD, P2, cards, wilds) : illegal()];
    if (cards.length < 3) return [preferred];
    const straights = dragons.flatMap((shape) => readDragons(cards, wilds, shape));
    if (!preferred.isBomb) return straights;
    const standing = cards.map((card) => card.standingFor(preferred.value));
    return [...straights, new StarePokerCardInfo(BOMB_CARDS, preferred.value, standing, wilds, true)];
  }

  /** The cards, each wild one as what it is in the reading; empty when the two don't match. @others */
  static convert2ServerCards(
    cards: readonly StarePokerCard[],
    reading: StarePokerCardInfo,
  ): StarePokerCard[] {
    const wilds = reading.cards.filter((card) => card.isWild);
    if (cards.length !== reading.getCount() || wilds.length !== StarePokerCardPattern.wildCount(cards))
      return [];
    return cards.map((card) =>
      card.isWild ? card.standingFor(wilds.shift()?.value || reading.value) : card,
    );
  }

  /** Splits the hand into cards whose rank is in none of the plays, to be greyed, and the others. */
  static findDisableCards(hand: readonly StarePokerCard[], plays: readonly StarePokerCardInfo[]) {
    const usable = new Set(plays.flatMap((play) => play.cards.map((card) => card.point)));
    return {
      disCards: hand.filter((card) => !usable.has(card.point)),
      enCards: hand.filter((card) => usable.has(card.point)),
    };
  }

  /** The play whose cards are raised for the player; `cards` are those of the hand that can be played. */
  static getUpCardInfo(
    plays: readonly StarePokerCardInfo[],
    cards: readonly StarePokerCard[],
    lastType: StarePokerCardType = PASS,
  ): StarePokerCardInfo | null {
    if (plays.length === 1) return plays[0]!;
    const isLead = lastType === PASS;
    const choice = isLead
      ? plays
      : plays.filter((play) => play.type === lastType || play.type === BOMB_CARDS);
    const order = raiseOrders[isLead ? 'lead' : 'follow'][cards.length === 1 ? 'one' : 'more'];
    return sortBy(choice, order)[0] ?? null;
  }
}
