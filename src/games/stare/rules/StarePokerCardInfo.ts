import type { StarePokerCard } from './StarePokerCard';
import { StarePokerCardType, StarePokerCardValue, StarePokerDefine } from './StarePokerDef';

/** Types in which the two beats everything below it; in a straight there is no two. */
const sameValueTypes = [StarePokerCardType.SINGLE_CARD, StarePokerCardType.DOUBLE_CARD];
const dragonTypes = [StarePokerCardType.SINGLE_DRAGON, StarePokerCardType.DOUBLE_DRAGON];

function sortClass(wilds: number | undefined, isBomb: boolean): StarePokerDefine {
  if (wilds === undefined) return StarePokerDefine.SORT_TYPE_Other;
  if (wilds === 0) return isBomb ? StarePokerDefine.SORT_TYPE_2 : StarePokerDefine.SORT_TYPE_1;
  if (wilds === 1) return isBomb ? StarePokerDefine.SORT_TYPE_3 : StarePokerDefine.SORT_TYPE_4;
  return isBomb ? StarePokerDefine.SORT_TYPE_5 : StarePokerDefine.SORT_TYPE_6;
}

/** One way to read a set of cards as a play. */
export class StarePokerCardInfo {
  readonly cards: readonly StarePokerCard[];
  /** Class by which plays are offered to the player. */
  readonly sortType1: StarePokerDefine;

  constructor(
    readonly type: StarePokerCardType,
    /** Ranks the play among its like; of a straight it's the highest value. */
    readonly value: number,
    cards: readonly StarePokerCard[] = [],
    /** How many wild cards this reading uses. */
    readonly specialCount?: number,
    readonly isBomb = false,
  ) {
    this.cards = [...cards];
    this.sortType1 = sortClass(specialCount, isBomb);
  }

  getCount(): number {
    return this.cards.length;
  }

  hasWild(): boolean {
    return this.cards.some((card) => card.isWild);
  }

  /** 1 when this play beats the other, 0 when they are equal, else -1. */
  compare(other: StarePokerCardInfo): 1 | 0 | -1 {
    if (this.isBomb !== other.isBomb) return this.isBomb ? 1 : -1;
    const more = this.getCount() - other.getCount();
    const higher = this.value - other.value;
    if (this.isBomb) {
      const rank = more || higher;
      return rank > 0 ? 1 : rank < 0 ? -1 : 0;
    }
    const isSameValue = sameValueTypes.includes(this.type);
    if (this.type !== other.type || more || !(isSameValue || dragonTypes.includes(this.type))) return -1;
    if (!higher) return 0;
    return higher === 1 || (isSameValue && this.value === StarePokerCardValue.P2) ? 1 : -1;
  }
}
