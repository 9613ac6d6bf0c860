import type { RunFastCard } from './RunFastCard';
import { CardsType, CardValue } from './RunfastDef';

/** Patterns that answer a longer one with wings when a whole last hand goes out under the tail rule. */
const tailAnswers: Partial<Record<CardsType, readonly CardsType[]>> = {
  [CardsType.EUT_3D1]: [CardsType.EUT_3],
  [CardsType.EUT_3D2]: [CardsType.EUT_3, CardsType.EUT_3D1],
  [CardsType.EUT_4D2]: [CardsType.EUT_4D1],
  [CardsType.EUT_4D3]: [CardsType.EUT_4D1, CardsType.EUT_4D2],
  [CardsType.EUT_3SD1]: [CardsType.EUT_3S, CardsType.SHUAI_WEI],
  [CardsType.EUT_3SD2]: [CardsType.EUT_3S, CardsType.EUT_3SD1, CardsType.SHUAI_WEI],
};

/** Cards read as one play. */
export class RunFastCardGroup {
  readonly isBomb: boolean;

  constructor(
    readonly type: CardsType,
    /** Ranks the play among its like: the triple or four, the lowest value of a chain. */
    readonly value: number,
    /** Main group first, then the wings. */
    readonly cards: readonly RunFastCard[],
    tripleAce = false,
  ) {
    this.isBomb =
      type === CardsType.EUT_4 || (tripleAce && type === CardsType.EUT_3 && value === CardValue.POINT_A);
  }

  get length(): number {
    return this.cards.length;
  }

  /** Pass the tail flag only for a play that is the whole hand. */
  greaterThan(last: RunFastCardGroup, tail: boolean): boolean {
    if (this.isBomb) return !last.isBomb || this.value > last.value;
    if (tail && this.answersTail(last)) return true;
    return this.type === last.type && this.length === last.length && this.value > last.value;
  }

  answersTail(last: RunFastCardGroup): boolean {
    return (tailAnswers[last.type]?.includes(this.type) ?? false) && this.value > last.value;
  }
}
