import { resolveBeatPatternFromLastPlay } from '../../../src/games/guandan/rules/GuandanBeatPatternUtil';
import { GuandanCardAdapter } from '../../../src/games/guandan/rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../../src/games/guandan/rules/GuandanCardDefine';
import { GuandanCardPatternCalculator } from '../../../src/games/guandan/rules/GuandanCardPatternCalculator';
import { GuandanProtoCardType as ProtoType } from '../../../src/games/guandan/rules/GuandanDef';
import { protoCardTypeToLord } from '../../../src/games/guandan/rules/GuandanProtoCardType';
import { canReturn, findTributeCards } from '../../../src/games/guandan/rules/tribute';

export interface Turn {
  hand: readonly number[];
  levelRank: Rank;
  /** What has to be beaten; null for a lead. */
  lastPlay: { cards: readonly number[]; cardType: ProtoType } | null;
}

const cardTypes = Object.values(ProtoType).filter((type) => typeof type === 'number');

/**
 * The card type under which the play counts, INVALID for a pass, or null when it is not allowed. Of all that wild
 * cards can make of a play it is the strongest that fits, which is also what the player's client chose.
 */
export function judgePlay({ hand, levelRank, lastPlay }: Turn, cards: readonly number[]): ProtoType | null {
  if (cards.length === 0) return lastPlay ? ProtoType.INVALID : null;
  if (!isHeld(hand, cards)) return null;
  const calculator = new GuandanCardPatternCalculator(levelRank);
  const played = GuandanCardAdapter.toGuanDanCards(cards, levelRank);
  const readings = lastPlay
    ? calculator.calcLargerCardPatternsWithFixedCards(
        played,
        resolveBeatPatternFromLastPlay(lastPlay.cards, lastPlay.cardType, levelRank),
      )
    : calculator.calcCardPatternsWithFixedCards(played);
  const kind = readings.at(-1)?.getPattern();
  return cardTypes.find((type) => protoCardTypeToLord(type, cards.length) === kind) ?? null;
}

export const isLegalTribute = (hand: readonly number[], card: number, levelRank: Rank) =>
  findTributeCards(GuandanCardAdapter.toGuanDanCards(hand, levelRank), levelRank).some(
    (possible) => possible.getProtoCard() === card,
  );

export const isLegalReturn = (hand: readonly number[], card: number, levelRank: Rank) =>
  hand.includes(card) && canReturn(GuandanCardAdapter.toGuanDanCard(card, levelRank), levelRank);

/** Two decks are in play, so a card can be there twice. */
function isHeld(hand: readonly number[], cards: readonly number[]): boolean {
  const left = [...hand];
  return cards.every((card) => {
    const index = left.indexOf(card);
    if (index >= 0) left.splice(index, 1);
    return index >= 0;
  });
}
