import type { StarePokerCard } from './StarePokerCard';
import { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardType, StarePokerCardValue } from './StarePokerDef';
import { StarePokerSort } from './StarePokerSort';

/**
 * Lists the plays of one kind that a hand holds. Wild cards in them stand for nothing yet, but where they
 * fill a gap of a straight.
 */
type Hand = readonly StarePokerCard[];

const { SINGLE_CARD, DOUBLE_CARD, SINGLE_DRAGON, DOUBLE_DRAGON, BOMB_CARDS } = StarePokerCardType;
const { P3, PA, P2 } = StarePokerCardValue;

/** The natural cards highest first. */
function split(hand: Hand) {
  const sorted = StarePokerSort.sortCards1([...hand]);
  return { wilds: sorted.filter((card) => card.isWild), naturals: sorted.filter((card) => !card.isWild) };
}

/** Every bomb, by value, wild cards used and size. */
export function calcBombs(hand: Hand): StarePokerCardInfo[] {
  const { wilds, naturals } = split(hand);
  // A hand of wild cards alone has bombs of twos: its last card counts as one.
  if (!naturals.length) naturals.push(...wilds.splice(-1));
  const plays: StarePokerCardInfo[] = [];
  for (let value: number = P3; value <= P2; value++) {
    const same = naturals.filter((card) => (card.value || P2) === value);
    for (let wild = 0; same.length && wild <= wilds.length; wild++)
      for (let natural = Math.max(0, 3 - wild); natural <= same.length; natural++) {
        const cards = [...wilds.slice(0, wild), ...same.slice(0, natural)];
        plays.push(new StarePokerCardInfo(BOMB_CARDS, value, cards, wild, true));
      }
  }
  return plays;
}

export function calcBigSingleCards(hand: Hand, last: StarePokerCardInfo): StarePokerCardInfo[] {
  const singles = split(hand)
    .naturals.filter(({ value }) => last.value !== P2 && (value === P2 || value === last.value + 1))
    .map((card) => new StarePokerCardInfo(SINGLE_CARD, card.value, [card], 0));
  return [...singles, ...calcBombs(hand)];
}

/** Pairs of one value: of twos each that can be made, else one without and one with a wild card. */
export function calcDouble(hand: Hand, value: number): StarePokerCardInfo[] {
  const { wilds, naturals } = split(hand);
  const same = naturals.filter((card) => card.value === value);
  const pairs = same.flatMap((card, i) => same.slice(i + 1).map((other) => [card, other]));
  const natural = value === P2 ? pairs : pairs.slice(0, 1);
  const plays = natural.map((cards) => new StarePokerCardInfo(DOUBLE_CARD, value, cards, 0));
  if (same[0] && wilds[0] && !(value === P2 && plays.length))
    plays.push(new StarePokerCardInfo(DOUBLE_CARD, value, [wilds[0], same[0]], 1));
  return plays;
}

export function calcBigDoubleCards(hand: Hand, { value }: StarePokerCardInfo): StarePokerCardInfo[] {
  const twos = value === P2 ? [] : calcDouble(hand, P2);
  const next = value + 1 < P2 ? calcDouble(hand, value + 1) : [];
  return [...twos, ...next, ...calcBombs(hand)];
}

/** The straight of a top value and length; when it needs no wild card, also with one in each place. */
export function calcSignleDragons(hand: Hand, top: number, length: number): StarePokerCardInfo[] {
  const { wilds, naturals } = split(hand);
  if (top > PA || top - length + 1 < P3 || !naturals.length) return [];
  const free = [...wilds];
  const cards: StarePokerCard[] = [];
  for (let value = top; value > top - length; value--) {
    const card = naturals.find((natural) => natural.value === value) ?? free.shift()?.standingFor(value);
    if (!card) return [];
    cards.push(card);
  }
  const used = wilds.length - free.length;
  const plays = [new StarePokerCardInfo(SINGLE_DRAGON, top, cards, used)];
  const [wild] = wilds;
  if (!wild || used) return plays;
  return [
    ...plays,
    ...cards.map((_, i) => new StarePokerCardInfo(SINGLE_DRAGON, top, cards.with(i, wild), 1)),
  ];
}

export function calcBigSingleDragons(hand: Hand, last: StarePokerCardInfo): StarePokerCardInfo[] {
  return [...calcSignleDragons(hand, last.value + 1, last.getCount()), ...calcBombs(hand)];
}

/** The pair straight of a top value and length, as a list of one or none. */
export function calcDoubleDragon(hand: Hand, top: number, length: number): StarePokerCardInfo[] {
  const { wilds, naturals } = split(hand);
  const bottom = top - length / 2 + 1;
  if (top > PA || bottom < P3) return [];
  const taken = naturals.filter(
    ({ value }, i) => value <= top && value >= bottom && naturals[i - 2]?.value !== value,
  );
  const missing = length - taken.length;
  if (!taken.length || missing > wilds.length) return [];
  return [new StarePokerCardInfo(DOUBLE_DRAGON, top, [...taken, ...wilds.slice(0, missing)], missing)];
}

export function calcBigDoubleDragons(hand: Hand, last: StarePokerCardInfo): StarePokerCardInfo[] {
  return [...calcDoubleDragon(hand, last.value + 1, last.getCount()), ...calcBombs(hand)];
}

export function calcBigBombs(hand: Hand, last: StarePokerCardInfo): StarePokerCardInfo[] {
  return calcBombs(hand).filter((bomb) => bomb.compare(last) > 0);
}
