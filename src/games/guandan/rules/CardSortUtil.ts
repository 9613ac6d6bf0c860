import { ArrangeSearch } from './ArrangeSearch';
import type { ArrangeGroup } from './arrangement';
import { type GuandanCard, getCardIdBySuitAndRank } from './GuandanCard';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import { GuandanCardPattern } from './GuandanCardPattern';
import {
  getCardPatternMainNumber,
  getCardPatternStraightLength,
  getPatternRank,
  getSameRankPattern,
} from './kinds';
import { sortCardsForTakeOut } from './order';
import { straightWindow } from './straights';

/**
 * The one-key arrange: the whole hand as plays. They hold copies of the cards, so that a wild card can show what it
 * stands for. Empty when the hand holds a card that the game doesn't know.
 */
export function quickArrangeCards(cards: readonly GuandanCard[], levelRank: Rank): GuandanCardPattern[] {
  const plainIds = cards.map((card) => card.getActualId()).filter((id) => id >= 0 && id < 52);
  const groups = new ArrangeSearch().start(plainIds, getCardIdBySuitAndRank(Suit.HEARTS, levelRank));

  const pile = new CardPile(cards);
  const plays: GuandanCardPattern[] = [];
  const addPlay = (kind: Kind, rank: Rank, taken: GuandanCard[]) => {
    const mainRank = getPatternRank(kind, rank, levelRank);
    const sorted = sortCardsForTakeOut(taken, kind, mainRank, levelRank);
    plays.push(new GuandanCardPattern({ pattern: kind, mainRank, mainActualRank: rank, cards: sorted }));
  };
  const addRest = (rank: Rank) => {
    const rest = pile.takeAll(rank);
    if (rest.length > 0) addPlay(getSameRankPattern(rest.length), rank, rest);
  };

  addRest(Rank.REDJOKER);
  addRest(Rank.BLACKJOKER);
  for (const group of groups) {
    const taken = takeGroup(pile, group);
    const isBomb = group.kind === Kind.BOMB_4;
    addPlay(isBomb ? getSameRankPattern(taken.length) : group.kind, group.top % 13, taken);
  }
  // Only the wild cards that no group could use are left of the level rank.
  addRest(levelRank);
  return pile.isEmpty() ? plays : [];
}

function takeGroup(pile: CardPile, { kind, top, cards, wildCount }: ArrangeGroup): GuandanCard[] {
  if (kind === Kind.STRAIGHT_FLUSH) {
    return straightWindow(top % 13, 5).map((rank) => pile.takeCard(Math.floor(top / 13), rank));
  }
  const length = getCardPatternStraightLength(kind);
  if (length > 1) {
    const size = getCardPatternMainNumber(kind);
    return straightWindow(top, length).flatMap((rank) =>
      Array.from({ length: size }, () => pile.takeRank(rank)),
    );
  }
  return [
    ...cards.map((rank) => pile.takeRank(rank)),
    ...Array.from({ length: wildCount }, () => pile.takeWild(top)),
  ];
}

/** Copies of the hand's cards that lie in no play yet. The search has made sure that each one asked for is there. */
class CardPile {
  private readonly cards: GuandanCard[];

  constructor(cards: readonly GuandanCard[]) {
    this.cards = cards.map((card) => card.clone());
  }

  isEmpty(): boolean {
    return this.cards.length === 0;
  }

  takeAll(rank: Rank): GuandanCard[] {
    const taken = this.cards.filter((card) => card.getActualRank() === rank);
    for (const card of taken) this.cards.splice(this.cards.indexOf(card), 1);
    return taken;
  }

  /** That very card, or a wild in its place. */
  takeCard(suit: Suit, rank: Rank): GuandanCard {
    const id = getCardIdBySuitAndRank(suit, rank);
    return this.take((card) => card.getActualId() === id) ?? this.takeWild(rank, suit);
  }

  /** A natural card of the rank, or a wild in its place. */
  takeRank(rank: Rank): GuandanCard {
    return this.take((card) => !card.isWildFlag() && card.getActualRank() === rank) ?? this.takeWild(rank);
  }

  takeWild(rank: Rank, suit = Suit.HEARTS): GuandanCard {
    const wild = this.take((card) => card.isWildFlag())!;
    wild.setSuitAndRank(suit, rank, true);
    return wild;
  }

  private take(test: (card: GuandanCard) => boolean): GuandanCard | undefined {
    const index = this.cards.findIndex(test);
    return index < 0 ? undefined : this.cards.splice(index, 1)[0];
  }
}
