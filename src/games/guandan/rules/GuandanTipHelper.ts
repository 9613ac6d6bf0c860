/*
 * Turns server card numbers into cards at the current level and reads them as one play, so the
 * level has to be set before a play is validated.
 */
import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_PATTERN as Kind, GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { recognizeFixedCards } from './recognizeFixedCards';

/** Reads played cards for the voice that announces them. */
export class GuandanTipHelper {
  private levelRank = Rank.TWO;

  setLevelRank(levelRank: Rank) {
    this.levelRank = levelRank;
  }

  validatePlay(protoCards: readonly number[]): { ok: boolean; pattern: GuandanCardPattern } {
    const cards = GuandanCardAdapter.toGuanDanCards(protoCards, this.levelRank);
    const pattern = recognizeFixedCards(cards, this.levelRank);
    // Relies on the enum's order: kinds numbered from EMPTY upwards don't count as plays.
    return { ok: pattern.getPattern() < Kind.EMPTY, pattern };
  }
}
