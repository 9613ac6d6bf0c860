import { StareCardAdapter } from './StareCardAdapter';
import type { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardPattern } from './StarePokerCardPattern';
import { StarePokerCardType } from './StarePokerDef';
import { StarePokerUtil } from './StarePokerUtil';

/** All that the decision of a seat depends on. */
export interface StareTurn {
  handCards: readonly number[];
  lead: boolean;
  /** The play to beat. */
  lastPlayCards: readonly number[];
}

/** Wild cards alone are led only as the last play of a hand. */
const canBeLed = ({ cards }: StarePokerCardInfo, { handCards }: StareTurn) =>
  cards.length === handCards.length || cards.some((card) => !card.isWild);

/** The plays that the hand offers in this turn. */
export function playsOf(turn: StareTurn): StarePokerCardInfo[] {
  const hand = StareCardAdapter.toStareCards(turn.handCards);
  if (turn.lead) return StarePokerUtil.calcCardInfos(hand).filter((play) => canBeLed(play, turn));
  return StarePokerUtil.calcBigerCardInfos(hand, StareCardAdapter.toStareCards(turn.lastPlayCards));
}

/** Whether the hand holds any play that beats the last one. */
export const canBeat = (turn: StareTurn): boolean => playsOf(turn).length > 0;

/**
 * The reading by which the cards are a legal play of this turn, or null. Wild cards may stand for whatever
 * makes the play beat the last one; where they leave a choice, the reading that counts on the table goes first.
 */
export function checkPlay(turn: StareTurn, cards: readonly number[]): StarePokerCardInfo | null {
  const own = StareCardAdapter.toStareCards(cards);
  const reading = StarePokerCardPattern.parseCardInfoWithWild(own);
  if (reading.type === StarePokerCardType.ILLEGAL_CARDS) return null;
  if (turn.lead) return canBeLed(reading, turn) ? reading : null;
  // One or two wild cards alone are no answer to anything.
  if (reading.type === StarePokerCardType.ALL_WILD) return null;
  const last = StarePokerCardPattern.parseCardInfoWithWild(StareCardAdapter.toStareCards(turn.lastPlayCards));
  const readings = [reading, ...StarePokerCardPattern.calcCardInfosEx(own)];
  return readings.find((play) => play.compare(last) > 0) ?? null;
}
