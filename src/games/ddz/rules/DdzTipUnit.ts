import { DdzCardType } from './DdzDef';

/** One hint. @others */
export class DdzTipUnit {
  /** Rating of the hand once the hint is played. */
  weight = 9999;
  single = 0;

  constructor(
    readonly cards: readonly number[],
    readonly type: DdzCardType,
    /** Its point among hints of its type. */
    readonly value: number,
    /** It takes some of a four, but not all. */
    readonly isSplitBomb = false,
  ) {}

  getType() {
    return this.type;
  }
  getValue() {
    return this.value;
  }
  getLength() {
    return this.cards.length;
  }
  getOriginValueList() {
    return [...this.cards];
  }
  getWeight() {
    return this.weight;
  }
  getSingle() {
    return this.single;
  }
  isBomb() {
    return this.type === DdzCardType.BOMB || this.type === DdzCardType.JOKER_BOMB;
  }
}
