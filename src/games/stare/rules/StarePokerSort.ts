import type { StarePokerCard } from './StarePokerCard';
import type { StarePokerCardInfo } from './StarePokerCardInfo';

const highestFirst = (a: StarePokerCard, b: StarePokerCard) => b.value - a.value || b.color - a.color;

/** Orders that sort the given list. */
export class StarePokerSort {
  /** Wild cards in front, then the highest; the readers of plays count on it. */
  static sortCards1(cards: StarePokerCard[]): StarePokerCard[] {
    return cards.sort((a, b) => b.wildValue - a.wildValue || highestFirst(a, b));
  }

  /** The highest first; a wild card that stands for nothing goes last. */
  static sortCards2(cards: StarePokerCard[]): StarePokerCard[] {
    return cards.sort(highestFirst);
  }

  /** The strongest play first. */
  static sortCardInfos1(plays: StarePokerCardInfo[]): StarePokerCardInfo[] {
    return plays.sort((a, b) => b.type - a.type || b.getCount() - a.getCount() || b.value - a.value);
  }
}
