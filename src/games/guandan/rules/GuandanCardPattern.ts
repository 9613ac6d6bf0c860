import { cardsContainsAnyCardByUUID, cardsContainsCardByUUID, isSameMultiset } from './cardLists';
import type { GuandanCard, GuandanCardData } from './GuandanCard';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import { getCardPatternKey, getCardPatternMainNumber, getCardPatternStraightLength } from './kinds';

export interface GuandanCardPatternOptions {
  pattern?: Kind;
  /** What decides between two plays of one kind: LEVEL for the level rank where that counts above the ace. */
  mainRank?: Rank;
  /** The same rank as the cards show it. */
  mainActualRank?: Rank;
  cards?: GuandanCard[];
  wildCount?: number;
}

/** A play as the hand model remembers it and the table confirms it. */
export interface TakeOutCardsData {
  type: Kind;
  rank: Rank;
  cards: GuandanCardData[];
}

export const calcCardsWildCount = (cards: readonly GuandanCard[]) =>
  cards.reduce((count, card) => count + (card.isWildFlag() ? 1 : 0), 0);

/** One play: cards read as one kind with one main rank. */
export class GuandanCardPattern {
  private readonly pattern: Kind;
  private readonly mainRank: Rank;
  private readonly mainActualRank: Rank;
  private cards: GuandanCard[];
  private wildCount: number;
  private locked = false;

  constructor(options: GuandanCardPatternOptions = {}) {
    this.pattern = options.pattern ?? Kind.OTHER;
    this.mainRank = options.mainRank ?? Rank.INVALID;
    this.mainActualRank = options.mainActualRank ?? this.mainRank;
    this.cards = options.cards ?? [];
    this.wildCount = options.wildCount ?? calcCardsWildCount(this.cards);
  }

  getPattern(): Kind {
    return this.pattern;
  }

  getMainRank(): Rank {
    return this.mainRank;
  }

  getMainActualRank(): Rank {
    return this.mainActualRank;
  }

  /** Cards of each main rank. */
  getMainNumber(): number {
    return getCardPatternMainNumber(this.pattern);
  }

  getWildCount(): number {
    return this.wildCount;
  }

  setWildCount(count: number) {
    this.wildCount = count;
  }

  getCards(): GuandanCard[] {
    return this.cards;
  }

  setCards(cards: GuandanCard[]) {
    this.cards = cards;
  }

  getCardCount(): number {
    return this.cards.length;
  }

  /** Whether the play is a locked group of the hand. */
  getLockFlag(): boolean {
    return this.locked;
  }

  setLockFlag(locked: boolean) {
    this.locked = locked;
  }

  /** The top card of a straight, the third of a triple with pair; none when the play has fewer cards. */
  getLastMainCard(): GuandanCard | undefined {
    return this.getCardByIndex(this.getMainNumber() * getCardPatternStraightLength(this.pattern));
  }

  /** Counted from 1. */
  getCardByIndex(index: number): GuandanCard | undefined {
    return this.cards[index - 1];
  }

  getCardDatas(): GuandanCardData[] {
    return this.cards.map((card) => card.getData());
  }

  getTakeOutCardsData(): TakeOutCardsData {
    return { type: this.pattern, rank: this.mainRank, cards: this.getCardDatas() };
  }

  containsCardByUUID(card: GuandanCard): boolean {
    return cardsContainsCardByUUID(this.cards, card);
  }

  containsAnyCardByUUID(cards: readonly GuandanCard[]): boolean {
    return cardsContainsAnyCardByUUID(this.cards, cards);
  }

  isSameCardPattern(other?: GuandanCardPattern | null): boolean {
    return (
      !!other &&
      other.pattern === this.pattern &&
      other.mainRank === this.mainRank &&
      this.isSameCardDatas(other.getCardDatas())
    );
  }

  /** Whether the play consists of these physical cards, in any order. */
  isSameCardDatas(datas: readonly GuandanCardData[]): boolean {
    return isSameMultiset(
      this.cards.map((card) => card.getActualId()),
      datas.map((data) => data.actualID),
    );
  }

  existWildCard(): boolean {
    return this.cards.some((card) => card.isWildFlag());
  }

  /** The same for two triples with pair that differ only in the pair. */
  getKey(): string {
    return getCardPatternKey(this.pattern, this.mainRank, this.getLastMainCard()?.getSuit() ?? Suit.INVALID);
  }
}
