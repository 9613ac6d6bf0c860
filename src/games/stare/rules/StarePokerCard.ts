import { type StarePokerCardColor, StarePokerCardValue, StarePokerDef } from './StarePokerDef';

const suitNames = ['diamond', 'club', 'heart', 'spade'];
/** Indexed by value. */
const faceKeys = ['', '', '', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k', '1', '2'];

/** A card never changes: a wild card that comes to stand for a value is a new one (`standingFor`). */
export class StarePokerCard {
  /** 3 to 15; 0 for a wild card that stands for nothing. */
  readonly value: number;
  /** The wire integer of the card that was dealt, which it keeps whatever it stands for. */
  readonly original: number;

  constructor(
    readonly color: StarePokerCardColor,
    /** Value less 3; 14 for a joker. */
    readonly point: number,
    readonly wildValue: number = StarePokerDef.NOTWILD,
    /** The point that a wild card stands for. */
    readonly wildPoint: number = StarePokerDef.WILD_NIL,
    original = 0,
  ) {
    const standsFor = wildPoint === StarePokerDef.WILD_NIL ? -StarePokerCardValue.DIFF : wildPoint;
    this.value = (this.isWild ? standsFor : point) + StarePokerCardValue.DIFF;
    this.original = original || (this.isWild ? -1 : 13 * color + point);
  }

  get isWild(): boolean {
    return this.wildValue === StarePokerDef.WILD;
  }

  /** A wild card as a card of the value; any other card as it is. */
  standingFor(value: number): StarePokerCard {
    if (!this.isWild) return this;
    const wildPoint = value - StarePokerCardValue.DIFF;
    return new StarePokerCard(this.color, this.point, this.wildValue, wildPoint, this.original);
  }

  isP2(): boolean {
    return this.value === StarePokerCardValue.P2;
  }

  equals(other: StarePokerCard): boolean {
    return this.color === other.color && this.point === other.point;
  }

  /** Any two wild cards have the same point. */
  equalsPoint(other: StarePokerCard): boolean {
    return this.point === other.point;
  }

  /** The same dealt card, but for jokers, which share their integers. */
  origEqual(other: StarePokerCard): boolean {
    return this.original === other.original;
  }

  /** The same card of a hand. @others */
  isEquals(other: StarePokerCard): boolean {
    if (!this.isWild || !other.isWild) return this.equals(other);
    return this.origEqual(other) && (this.original > 0 || this.wildPoint === other.wildPoint);
  }

  getImg(): string {
    return `${this.faceName()}.png`;
  }

  getSmallImg(): string {
    return `${this.faceName()}_small.png`;
  }

  private faceName(): string {
    const key = faceKeys[this.value];
    if (this.isWild) return key ? `card_laizi_${key}` : 'card_laizi';
    return `lord_card_${suitNames[this.color]}_${key}`;
  }
}
