import { INVALID_ID, GUANDAN_CARD_RANK as Rank, GUANDAN_CARD_SUIT as Suit } from './GuandanCardDefine';

/** Names a card without holding the object. */
export interface GuandanCardData {
  color: Suit;
  point: Rank;
  faceID: number;
  actualID: number;
  /** Tells the two copies of a card apart, where the server does. */
  protoCard: number;
}

let lastUuid = 0;

/** 13 × suit + rank, jokers 52 and 53. The two copies of a card share one id. */
export function getCardIdBySuitAndRank(suit: Suit, rank: Rank): number {
  if (rank === Rank.BLACKJOKER) return 52;
  if (rank === Rank.REDJOKER) return 53;
  const plain = suit >= Suit.DIAMONDS && suit <= Suit.SPADES && rank >= Rank.TWO && rank <= Rank.ACE;
  return plain ? 13 * suit + rank : INVALID_ID;
}

/**
 * One physical card, and the face that it shows. The two differ only while a wild card, a heart of the level
 * rank, stands for another card; the server is always sent the physical one.
 */
export class GuandanCard {
  private faceId: number;
  private readonly actualId: number;
  private wild = false;
  private wildMatch = false;
  private level = false;
  private protoCard = 0;
  private onChanged: (() => void) | null = null;

  private constructor(
    private suit: Suit,
    private rank: Rank,
    private readonly actualSuit: Suit,
    private readonly actualRank: Rank,
    private readonly uuid: number,
  ) {
    this.faceId = getCardIdBySuitAndRank(suit, rank);
    this.actualId = getCardIdBySuitAndRank(actualSuit, actualRank);
  }

  static createWithSuitAndRank(suit: Suit, rank: Rank): GuandanCard {
    return new GuandanCard(suit, rank, suit, rank, ++lastUuid);
  }

  /** Another view of the same physical card: the copy keeps the uuid, but not the listener. */
  clone(): GuandanCard {
    const copy = new GuandanCard(this.suit, this.rank, this.actualSuit, this.actualRank, this.uuid);
    copy.wild = this.wild;
    copy.wildMatch = this.wildMatch;
    copy.level = this.level;
    copy.protoCard = this.protoCard;
    return copy;
  }

  getSuit(): Suit {
    return this.suit;
  }

  getRank(): Rank {
    return this.rank;
  }

  getActualSuit(): Suit {
    return this.actualSuit;
  }

  getActualRank(): Rank {
    return this.actualRank;
  }

  getActualId(): number {
    return this.actualId;
  }

  getUUID(): number {
    return this.uuid;
  }

  isWildFlag(): boolean {
    return this.wild;
  }

  setWildFlag(wild: boolean) {
    this.wild = wild;
  }

  /** Whether the card stands for another one now. */
  isWildMatch(): boolean {
    return this.wildMatch;
  }

  isLevelFlag(): boolean {
    return this.level;
  }

  setLevelFlag(level: boolean) {
    this.level = level;
  }

  /** The wire integer that the card was made from, or 0. */
  getProtoCard(): number {
    return this.protoCard;
  }

  setProtoCard(card: number) {
    this.protoCard = card;
  }

  setSuitAndRank(suit: Suit, rank: Rank, silent = false) {
    this.suit = suit;
    this.rank = rank;
    this.faceId = getCardIdBySuitAndRank(suit, rank);
    this.wildMatch = this.faceId !== this.actualId;
    if (this.wildMatch) this.wild = true;
    if (!silent) this.onChanged?.();
  }

  getData(): GuandanCardData {
    const { suit: color, rank: point, faceId: faceID, actualId: actualID, protoCard } = this;
    return { color, point, faceID, actualID, protoCard };
  }

  /** Whether there is such a card; the table shows no face for any other. */
  isValid(): boolean {
    const isJoker = this.rank === Rank.BLACKJOKER || this.rank === Rank.REDJOKER;
    return isJoker ? this.suit === Suit.SPECIALSUITS : this.faceId !== INVALID_ID;
  }

  /** @others */
  setOnChangedListener(listener: (() => void) | null) {
    this.onChanged = listener;
  }
}

/** Without a level rank the flags stay as they are. */
export function setCardLevelAndWildFlag(card: GuandanCard, levelRank?: Rank | null) {
  if (levelRank == null) return;
  const isLevel = card.getActualRank() === levelRank;
  card.setLevelFlag(isLevel);
  card.setWildFlag(isLevel && card.getActualSuit() === Suit.HEARTS);
}
