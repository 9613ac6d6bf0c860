/*
 * Turns the cards under a swipe into a play to raise. The swept cards, together with those raised
 * before, are searched for a legal lead or for something that beats the last play. If nothing is
 * found, the swept cards alone stay raised.
 */
import type { RunfastTurn } from './ownTurn';
import type { RunFastCard } from './RunFastCard';
import { RunFastCardPattern } from './RunFastCardPattern';
import { RunfastCardAdapter } from './RunfastCardAdapter';
import { CardsType } from './RunfastDef';
import { RunfastTipBridge } from './RunfastTipBridge';
import { RunfastUtil } from './RunfastUtil';

function pickPlay(turn: RunfastTurn, cards: RunFastCard[]): RunFastCard[] | undefined {
  const { lastPlayCards, lastCardType, isBomb3AEnabled, isShuaiWeiEnabled } = turn;
  if (turn.lead || !lastPlayCards.length) {
    if (RunFastCardPattern.parseCards([...cards], isBomb3AEnabled).type >= CardsType.EUT_1) return cards;
    // `firstSlidePrompt` takes nothing but the cards, so the rule is set on the shared class
    // before the call.
    RunfastUtil.isBomb3A = isBomb3AEnabled;
    return RunfastUtil.firstSlidePrompt(cards)[0];
  }
  const last = RunfastTipBridge.resolveLastGroup(lastPlayCards, lastCardType, isBomb3AEnabled);
  return RunfastUtil.slidePrompt(cards, last, isBomb3AEnabled, isShuaiWeiEnabled)[0];
}

/** Which cards a swipe leaves raised: the play that it most likely means, or just what was swept. */
export function selectBySwipe(
  turn: RunfastTurn,
  swept: readonly number[],
  raised: readonly number[],
): readonly number[] {
  if (!swept.length) return swept;
  // A card both swept and raised must count once.
  const union = [...swept, ...raised.filter((card) => !swept.includes(card))];
  const play = pickPlay(turn, RunfastCardAdapter.toRunFastCards(union));
  return play ? RunfastTipBridge.mapToHand(turn.handCards, play) : swept;
}
