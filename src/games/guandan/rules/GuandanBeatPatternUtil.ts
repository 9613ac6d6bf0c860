import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { GuandanCardPatternCalculator } from './GuandanCardPatternCalculator';
import { GuandanProtoCardType as ProtoType } from './GuandanDef';
import { protoCardTypeToLord } from './GuandanProtoCardType';
import { sortCardPatterns, sortCardsForTakeOut } from './order';

/**
 * The play that the next player has to beat: the strongest reading of the kind that the server named, or of any
 * kind when the cards don't have that one.
 */
export function resolveBeatPatternFromLastPlay(
  protoCards: readonly number[],
  type: ProtoType = ProtoType.INVALID,
  levelRank: Rank = Rank.TWO,
): GuandanCardPattern | null {
  if (protoCards.length === 0) return null;
  const cards = GuandanCardAdapter.toGuanDanCards(protoCards, levelRank);
  const expected = protoCardTypeToLord(type, cards.length);
  const readings = new GuandanCardPatternCalculator(levelRank).calcCardPatternsWithFixedCards(cards);
  const named = readings.filter((play) => play.getPattern() === expected);
  sortCardPatterns(named);
  return named.at(-1) ?? readings.at(-1) ?? null;
}

/** The same cards in the order in which they lie on the table. */
export function sortProtoCardsForTakeOutDisplay(
  protoCards: readonly number[],
  type: ProtoType = ProtoType.INVALID,
  levelRank: Rank = Rank.TWO,
): number[] {
  const play = protoCards.length > 1 ? resolveBeatPatternFromLastPlay(protoCards, type, levelRank) : null;
  if (play?.getCardCount() !== protoCards.length) return [...protoCards];
  const cards = sortCardsForTakeOut([...play.getCards()], play.getPattern(), play.getMainRank(), levelRank);
  return GuandanCardAdapter.fromGuanDanCards(cards);
}
