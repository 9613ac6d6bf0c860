import { compareCardPattern, getComparablePatterns } from './beatOrder';
import { enumeratePlays, type ReadingTable } from './enumeratePlays';
import { filterFixedCardsCardPatterns } from './filters';
import type { GuandanCard } from './GuandanCard';
import type { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { ALL_KINDS, getPossiblePatternsByCardCount } from './kinds';
import { sortCardPatterns, sortCards } from './order';

/** Finds the plays that cards can form under a level rank, with every use of the wild cards. */
export class GuandanCardPatternCalculator {
  constructor(private levelRank: Rank) {}

  setLevelRank(levelRank: Rank) {
    this.levelRank = levelRank;
  }

  /** Sorts the given list in place, strongest first. */
  calcAllPatternsCardPatterns(cards: GuandanCard[], kinds = ALL_KINDS, prompt = false): ReadingTable {
    sortCards(cards, this.levelRank);
    return enumeratePlays(cards, { kinds, prompt, levelRank: this.levelRank });
  }

  /** The readings that use all the cards, weakest first. */
  calcCardPatternsWithFixedCards(cards: readonly GuandanCard[]): GuandanCardPattern[] {
    const kinds = getPossiblePatternsByCardCount(cards.length);
    const table = this.calcAllPatternsCardPatterns([...cards], kinds);
    const plays = [...table.values()].flatMap((readings) => [...readings.values()]);
    filterFixedCardsCardPatterns(plays);
    sortCardPatterns(plays);
    return plays;
  }

  /** Every play that beats the target, weakest first. Sorts the given list in place, strongest first. */
  calcLargerCardPatterns(
    cards: GuandanCard[],
    target?: GuandanCardPattern | null,
    prompt = false,
  ): GuandanCardPattern[] {
    if (!target || cards.length === 0) return [];
    const kinds = getComparablePatterns(target.getPattern());
    const table = this.calcAllPatternsCardPatterns(cards, kinds, prompt);
    const plays = kinds
      .flatMap((kind) => [...(table.get(kind)?.values() ?? [])])
      .filter((play) => compareCardPattern(play, target) > 0);
    sortCardPatterns(plays);
    return plays;
  }

  /** Those of the larger plays that use all the cards. */
  calcLargerCardPatternsWithFixedCards(
    cards: readonly GuandanCard[],
    target?: GuandanCardPattern | null,
    prompt = false,
  ): GuandanCardPattern[] {
    const plays = this.calcLargerCardPatterns([...cards], target, prompt);
    return filterFixedCardsCardPatterns(plays.filter((play) => play.getCardCount() === cards.length));
  }
}
