import { layersOf, sortCards } from './cardPool';
import { findAnswers } from './followHints';
import { findLeads, pickLead } from './leadHints';
import type { RunFastCard } from './RunFastCard';
import type { RunFastCardGroup } from './RunFastCardGroup';
import { RunFastCardPattern } from './RunFastCardPattern';

/** The hint engine. A hint is a list of cards, and the order of the hints is the order of the hint button. */
export class RunfastUtil {
  /**
   * Whether three aces are a bomb: one switch for the whole process. The searches that are told set it;
   * `firstFindBomb` and `firstSlidePrompt` aren't told, so set it before each call of them.
   */
  static isBomb3A = false;

  /** The answers to the last play. Sorts the given list. */
  static prompt(
    cards: RunFastCard[],
    last: RunFastCardGroup | null,
    tripleAce: boolean,
    tail: boolean,
  ): RunFastCard[][] {
    RunfastUtil.isBomb3A = tripleAce;
    sortCards(cards);
    if (!last) return [];
    const hints = findAnswers(cards, last, tripleAce);
    if (tail && cards.length < last.length) {
      const whole = RunFastCardPattern.parseCards([...cards], tripleAce);
      if (!whole.isBomb && whole.answersTail(last)) hints.push([...cards]);
    }
    return hints;
  }

  /** The first answer among the cards of a swipe, as a list of one or none. */
  static slidePrompt(
    cards: RunFastCard[],
    last: RunFastCardGroup | null,
    tripleAce: boolean,
    tail: boolean,
  ): RunFastCard[][] {
    return RunfastUtil.prompt(cards, last, tripleAce, tail).slice(0, 1);
  }

  /** The leads that shed the most cards; the opening one has to hold the heart three. */
  static firstPrompt(hand: readonly RunFastCard[], tripleAce: boolean, mustHeart3 = false): RunFastCard[][] {
    RunfastUtil.isBomb3A = tripleAce;
    return findLeads(hand, tripleAce, (play) => !mustHeart3 || play.some((card) => card.isHeart3()));
  }

  /** The lead that a swipe over these cards means, as a list of one or none. */
  static firstSlidePrompt(swept: readonly RunFastCard[]): RunFastCard[][] {
    const pick = pickLead(swept, RunfastUtil.isBomb3A);
    return pick ? [pick] : [];
  }

  /** Every four of a kind from the lowest up, then the three aces when they count. */
  static firstFindBomb(cards: readonly RunFastCard[]): RunFastCard[][] {
    return layersOf(cards, RunfastUtil.isBomb3A).bombs;
  }
}
