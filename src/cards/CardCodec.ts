/**
 * A poker card is one integer, the same on the wire, in the records and on screen:
 * suit in bits 8 to 15, point in bits 4 to 7, flag in bits 0 to 3.
 */
export enum CardSuit {
  Undefined = -1,
  Diamond = 0,
  Club = 1,
  Heart = 2,
  Spade = 3,
  Joker = 4,
}

/** The point as stored. The two is the lowest here, but beats an ace: compare with `CardCodec.point`. */
export enum CardPoint {
  P2 = 0,
  P3 = 1,
  P4 = 2,
  P5 = 3,
  P6 = 4,
  P7 = 5,
  P8 = 6,
  P9 = 7,
  P10 = 8,
  J = 9,
  Q = 10,
  K = 11,
  A = 12,
  JokerSmall = 13,
  JokerBig = 14,
}

/** Names that the card pictures use for a point; the ace is "1". */
const faceKeys = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k', '1'];
const suitFrames = ['diamond', 'club', 'heart', 'spade'];
const suitSigns = ['♦', '♣', '♥', '♠'];

/** The size of the small faces that show the bottom cards. */
const MINI_FACE = 2;

const isJoker = (card: number) =>
  CardCodec.suit(card) === CardSuit.Joker || CardCodec.pointValue(card) >= CardPoint.JokerSmall;
const isBigJoker = (card: number) => CardCodec.pointValue(card) >= CardPoint.JokerBig;

export class CardCodec {
  static readonly FLAG_NORMAL = 1;
  static readonly SUIT_JOKER = CardSuit.Joker;

  static encode(suit: number, point: number, flag = CardCodec.FLAG_NORMAL): number {
    return ((suit & 255) << 8) | ((point & 15) << 4) | (flag & 15);
  }

  static suit(card: number): number {
    return (card >> 8) & 255;
  }

  static pointValue(card: number): number {
    return (card >> 4) & 15;
  }

  static rank(card: number): number {
    return CardCodec.pointValue(card);
  }

  static flag(card: number): number {
    return card & 15;
  }

  /** What the card is worth in a comparison: three 3 ... ace 14, two 15, jokers 16 and 17. */
  static point(card: number): number {
    const value = CardCodec.pointValue(card);
    if (value === CardPoint.JokerBig) return 17;
    if (value === CardPoint.JokerSmall) return 16;
    return value === CardPoint.P2 ? 15 : value + 2;
  }

  static compare(a: number, b: number): number {
    return CardCodec.point(a) - CardCodec.point(b) || CardCodec.suit(a) - CardCodec.suit(b);
  }

  static sortHand(cards: readonly number[]): number[] {
    return [...cards].sort(CardCodec.compare);
  }

  static sortHandDesc(cards: readonly number[]): number[] {
    return [...cards].sort((a, b) => CardCodec.compare(b, a));
  }

  static pointToFaceKey(point: number): string {
    return faceKeys[point] ?? '2';
  }

  /** The picture of the card's number, or of the whole joker. */
  static cardValueResPath(card: number, size = 0): string {
    if (isJoker(card)) {
      if (size === MINI_FACE) return `card_face_jok_mini_${isBigJoker(card) ? 'r' : 'b'}.png`;
      return `card_face_joker${isBigJoker(card) ? 1 : 2}.png`;
    }
    const suit = CardCodec.suit(card);
    const colour = suit === CardSuit.Diamond || suit === CardSuit.Heart ? 'r' : 'b';
    return `card_number_${colour}_${CardCodec.pointToFaceKey(CardCodec.pointValue(card))}.png`;
  }

  static cardColorResPath(card: number): string | null {
    if (isJoker(card)) return null;
    return `card_style_${suitFrames[CardCodec.suit(card)] ?? 'diamond'}.png`;
  }

  /** The pictures that make up a card's face. @others */
  static faceFrames(card: number): { holder: string; joker?: string; number?: string; suit?: string | null } {
    const holder = 'card_face_holder.png';
    if (isJoker(card)) return { holder, joker: CardCodec.cardValueResPath(card) };
    return { holder, number: CardCodec.cardValueResPath(card), suit: CardCodec.cardColorResPath(card) };
  }

  /** As in logs and tests: "♠1", "♥10", "大". @others */
  static shortLabel(card: number): string {
    if (isJoker(card)) return isBigJoker(card) ? '大' : '小';
    const sign = suitSigns[CardCodec.suit(card)] ?? '?';
    return sign + CardCodec.pointToFaceKey(CardCodec.pointValue(card)).toUpperCase();
  }
}
