import { drop } from './cardLists';
import type { GuandanCard } from './GuandanCard';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { groupByRank } from './groupByRank';
import { getSinglePatternRank, isBombPattern } from './kinds';

const unlockable = [Kind.SINGLE, Kind.PAIR, Kind.TRIPLE, Kind.BOMB_10, Kind.BOMB_9];

/** Whether a play of this kind may become a locked group when the hand is laid out from groups. */
export const canLockPattern = (pattern: Kind) => !unlockable.includes(pattern);

export const canLockCardPattern = (play?: GuandanCardPattern | null): play is GuandanCardPattern =>
  !!play && canLockPattern(play.getPattern());

const naturalsOf = (play: GuandanCardPattern) => play.getCards().filter((card) => !card.isWildFlag());

const isAllOne = <T>(cards: GuandanCard[], trait: (card: GuandanCard) => T) =>
  new Set(cards.map(trait)).size === 1;

/** Such a straight is better played a rank higher, with the wild cards on top. Nothing is higher than the ace. */
function startsWithWilds(play: GuandanCardPattern): boolean {
  const kinds = [Kind.SINGLE_STRAIGHT, Kind.DOUBLE_STRAIGHT, Kind.STRAIGHT_FLUSH];
  const top = play.getLastMainCard();
  if (!top || top.getRank() === Rank.ACE || !kinds.includes(play.getPattern())) return false;
  return play
    .getCards()
    .slice(0, play.getMainNumber())
    .every((card) => card.isWildFlag());
}

/** Three naturals of a rank that carry two wild cards. */
const carriesTwoWilds = (play: GuandanCardPattern) =>
  play.getPattern() === Kind.TRIPLE_CARRY_PAIR &&
  play.getWildCount() === 2 &&
  isAllOne(naturalsOf(play), (card) => card.getRank());

export const filterStraightAllStartWithWildCard = (plays: GuandanCardPattern[]) =>
  drop(plays, startsWithWilds);

/** Of the readings of the same cards, the weaker name goes: a straight flush is never offered as a straight. */
export function filterFixedCardsCardPatterns(plays: GuandanCardPattern[]): GuandanCardPattern[] {
  const has = (kind: Kind) => plays.some((play) => play.getPattern() === kind);
  const hidden = [
    ...(has(Kind.STRAIGHT_FLUSH) ? [Kind.SINGLE_STRAIGHT] : []),
    ...(has(Kind.BOMB_5) ? [Kind.TRIPLE_CARRY_PAIR] : []),
  ];
  return drop(plays, (play) => hidden.includes(play.getPattern()));
}

/** Leaves out what no player wants to be offered. */
export function filterCardPatternsForPrompt(plays: GuandanCardPattern[]): GuandanCardPattern[] {
  const isNaturalBomb = (play: GuandanCardPattern) =>
    isBombPattern(play.getPattern()) && !play.existWildCard();
  const longest = new Map<Rank, number>();
  for (const play of plays.filter(isNaturalBomb)) {
    const rank = play.getMainRank();
    longest.set(rank, Math.max(longest.get(rank) ?? 0, play.getMainNumber()));
  }
  const isUnwanted = (play: GuandanCardPattern) =>
    startsWithWilds(play) ||
    carriesTwoWilds(play) ||
    (isNaturalBomb(play) && play.getMainNumber() !== longest.get(play.getMainRank())) ||
    (play.getPattern() === Kind.SINGLE_STRAIGHT && isAllOne(naturalsOf(play), (card) => card.getSuit()));
  return drop(plays, isUnwanted);
}

/**
 * Gives a triple that carries two wild cards another pair from the hand: the lowest natural one, else the lowest
 * single with one wild. Without either the play stays, for the prompt filter to remove.
 */
export function reselectCardsOfCardPatterns(
  plays: GuandanCardPattern[],
  handCards: readonly GuandanCard[],
  levelRank: Rank,
): GuandanCardPattern[] {
  const ranks = groupByRank(handCards.filter((card) => !card.isWildFlag()));
  for (const play of plays.filter(carriesTwoWilds)) {
    const triple = naturalsOf(play);
    const wild = play.getCards().find((card) => card.isWildFlag())!;
    const pairs = [...ranks]
      .filter(([rank, { length }]) => rank !== triple[0]!.getRank() && (length > 1 || rank <= Rank.ACE))
      .map(([rank, cards]) => ({
        strength: getSinglePatternRank(rank, levelRank),
        wildCount: cards.length > 1 ? 0 : 1,
        cards: cards.length > 1 ? cards.slice(0, 2) : [cards[0]!, standIn(wild, rank)],
      }))
      .sort((a, b) => a.wildCount - b.wildCount || a.strength - b.strength);
    if (!pairs[0]) continue;
    play.setCards([...triple, ...pairs[0].cards]);
    play.setWildCount(pairs[0].wildCount);
  }
  return plays;
}

function standIn(wild: GuandanCard, rank: Rank): GuandanCard {
  const copy = wild.clone();
  copy.setSuitAndRank(Suit.HEARTS, rank, true);
  return copy;
}
