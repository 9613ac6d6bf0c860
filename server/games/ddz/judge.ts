import { DdzCardType } from '../../../src/games/ddz/rules/DdzDef';
import { isLegalPlay } from '../../../src/games/ddz/rules/isLegalPlay';
import { guessType } from '../../../src/games/ddz/rules/patterns';

export interface DdzServerTurn {
  handCards: readonly number[];
  /** There is nothing to beat, so the seat has to play. */
  lead: boolean;
  lastPlayCards: readonly number[];
  lastCardType: DdzCardType;
}

/** What the table is told of a legal play or pass (no cards); null when it's refused. */
export function judge(turn: DdzServerTurn, cards: readonly number[]): { cardType: DdzCardType } | null {
  const { handCards, lead, lastPlayCards, lastCardType } = turn;
  if (!cards.length) return lead ? null : { cardType: DdzCardType.INVALID };
  const areOwn = new Set(cards).size === cards.length && cards.every((card) => handCards.includes(card));
  if (!areOwn || !isLegalPlay(cards, lastPlayCards, lastCardType, lead)) return null;
  return { cardType: guessType(cards, lead ? DdzCardType.INVALID : lastCardType) };
}
