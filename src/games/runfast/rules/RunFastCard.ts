/*
 * A read-only card that is compared by its content, since the adapter makes a new object for each
 * card integer.
 */
import { CardColor, CardValue } from './RunfastDef';

export class RunFastCard {
  constructor(
    readonly color: CardColor,
    readonly value: CardValue,
  ) {}

  equals(other: RunFastCard): boolean {
    return this.color === other.color && this.value === other.value;
  }

  /**
   * One ERROR field is enough to fail.
   */
  isValid(): boolean {
    return this.color !== CardColor.ERROR && this.value !== CardValue.ERROR;
  }

  isHeart3(): boolean {
    return this.color === CardColor.HEART && this.value === CardValue.POINT_3;
  }
}
