import { StareCardAdapter } from './StareCardAdapter';
import type { StarePokerCard } from './StarePokerCard';
import { StarePokerCardPattern } from './StarePokerCardPattern';
import { StarePokerCardType } from './StarePokerDef';
import { StarePokerSort } from './StarePokerSort';
import { StareProtoCardType, toProtoCardType } from './StareProtoCardType';

const { SINGLE_DRAGON, DOUBLE_DRAGON, ILLEGAL_CARDS, PASS } = StarePokerCardType;

/**
 * A play as it lies on the table: the highest card first, wild cards as what they stand for. In a straight they
 * lie in their place, else at the end.
 */
export function laidOut(cards: readonly number[]): StarePokerCard[] {
  const own = StareCardAdapter.toStareCards(cards);
  const play = StarePokerCardPattern.parseCardInfoWithWild(own);
  if (play.type === SINGLE_DRAGON || play.type === DOUBLE_DRAGON)
    return StarePokerSort.sortCards2([...play.cards]);
  const isMixed = play.type !== ILLEGAL_CARDS && own.some((card) => !card.isWild);
  const ordered = StarePokerSort.sortCards2(own);
  return isMixed ? ordered.map((card) => card.standingFor(play.value)) : ordered;
}

export const orderPlayCards = (cards: readonly number[]): number[] =>
  StareCardAdapter.fromStareCards(laidOut(cards));

/** What was played, also when the message doesn't say it. */
export function typeOfPlay(type: StareProtoCardType, cards: readonly number[]): StareProtoCardType {
  if (type !== StareProtoCardType.INVALID || cards.length === 0) return type;
  const play = StarePokerCardPattern.parseCardInfoWithWild(StareCardAdapter.toStareCards(cards));
  return play.type > PASS ? toProtoCardType(play.type, cards.length) : type;
}
