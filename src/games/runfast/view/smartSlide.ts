import type { PokerSmartFollow } from '../../../table/cards/PokerHandTouch';
import { runfastSystem } from '../flow/RunfastSystem';
import { selectBySwipe } from '../rules/swipe';
import { turnOf } from './RunfastTurn';

/** Lets a swipe raise the play that it most likely means. A tap raises its card alone. */
export const RF_SMART_SLIDE: PokerSmartFollow = {
  getSelectCards: (swept, raised) => selectBySwipe(turnOf(runfastSystem.rfData!), swept, raised),
};
