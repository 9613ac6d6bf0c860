import type { StareTurn } from './ownTurn';
import { StareCardAdapter } from './StareCardAdapter';
import type { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardPattern } from './StarePokerCardPattern';
import { StarePokerCardType as Type, StarePokerCardValue as Value } from './StarePokerDef';
import { StarePokerUtil } from './StarePokerUtil';

export interface AutoRaise {
  cards: number[];
  /** There is nothing to choose. */
  isOnly: boolean;
}

/** Two single cards of one value are as good as one. */
const areTwins = ([one, other]: readonly StarePokerCardInfo[]) =>
  one?.type === Type.SINGLE_CARD && other?.type === Type.SINGLE_CARD && one.value === other.value;

/** The cards that are raised for a player who has to beat a play. `plays` are all that do. */
export function autoRaise(turn: StareTurn, plays: readonly StarePokerCardInfo[]): AutoRaise {
  const toIntegers = StareCardAdapter.fromStareCards;
  if (plays.length === 1) return { cards: toIntegers(plays[0]!.cards), isOnly: true };
  const [hand, last] = [turn.handCards, turn.lastPlayCards].map(StareCardAdapter.toStareCards);
  const { enCards } = StarePokerCardPattern.findDisableCards(hand!, plays);
  const choices = StarePokerUtil.findCardInfos(enCards, last);
  const { type, value } = StarePokerCardPattern.parseCardInfoWithWild(last!);
  const best = StarePokerCardPattern.getUpCardInfo(choices, enCards, type);
  if (!best) return { cards: [], isOnly: false };

  // Of three twos, one or two do it.
  const isBombOfTwos = best.type === Type.BOMB_CARDS && best.value === Value.P2;
  const isWaste = isBombOfTwos && value !== Value.P2 && best.getCount() < hand!.length;
  const needed =
    isWaste && type === Type.SINGLE_CARD ? 1 : isWaste && type === Type.DOUBLE_CARD ? 2 : undefined;
  return { cards: toIntegers(best.cards.slice(0, needed)), isOnly: plays.length === 2 && areTwins(plays) };
}
