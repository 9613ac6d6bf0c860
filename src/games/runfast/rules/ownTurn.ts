import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';
import type { RunFastCardGroup } from './RunFastCardGroup';
import { RunFastCardPattern } from './RunFastCardPattern';
import { RunfastCardAdapter } from './RunfastCardAdapter';
import { CardsType } from './RunfastDef';
import type { RunfastProtoCardType } from './RunfastProtoCardType';
import { RunfastTipBridge } from './RunfastTipBridge';

/** All that the decision of a seat depends on. */
export interface RunfastTurn {
  handCards: readonly number[];
  lead: boolean;
  /** The play to beat and its wire type. */
  lastPlayCards: readonly number[];
  lastCardType: RunfastProtoCardType;
  /** The opening lead has to hold the heart three. */
  mustHeart3: boolean;
  /** Three aces are a bomb. */
  isBomb3AEnabled: boolean;
  /** A whole last hand may go out short of wings. */
  isShuaiWeiEnabled: boolean;
}

export type PlayRefusal = 'lacks heart 3' | 'no pattern' | 'too low';

const HEART_3 = CardCodec.encode(CardSuit.Heart, CardPoint.P3);
const hasHeart3 = (cards: readonly number[]) => cards.some((card) => CardCodec.compare(card, HEART_3) === 0);

/** What the hint button pages through. */
export function hintsOf(turn: RunfastTurn): number[][] {
  return RunfastTipBridge.buildTips(
    turn.handCards,
    turn.lastPlayCards,
    turn.lastCardType,
    turn.lead,
    turn.isBomb3AEnabled,
    turn.isShuaiWeiEnabled,
    turn.mustHeart3,
  );
}

/** Whether the hand holds any play that beats the last one. Under the must-play rule it may not pass then. */
export const canBeat = (turn: RunfastTurn): boolean => hintsOf(turn).length > 0;

/** Reads the cards as the play of this turn and says why they can't be, if so. */
export function checkPlay(
  turn: RunfastTurn,
  cards: readonly number[],
): { group: RunFastCardGroup; refusal?: PlayRefusal } {
  const tail = turn.isShuaiWeiEnabled && cards.length === turn.handCards.length;
  const last = turn.lead
    ? null
    : RunfastTipBridge.resolveLastGroup(turn.lastPlayCards, turn.lastCardType, turn.isBomb3AEnabled);
  const own = RunfastCardAdapter.toRunFastCards(cards);
  const group = RunFastCardPattern.parseCardsForFollow(own, last, turn.isBomb3AEnabled, tail);
  if (turn.mustHeart3 && !hasHeart3(cards)) return { group, refusal: 'lacks heart 3' };
  if (group.type < CardsType.EUT_1 || (group.type === CardsType.SHUAI_WEI && !tail))
    return { group, refusal: 'no pattern' };
  if (last && !group.greaterThan(last, tail)) return { group, refusal: 'too low' };
  return { group };
}
