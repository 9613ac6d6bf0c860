/*
 * Chooses a bot's play: the whole hand if that is legal, else one of the plays found for the turn.
 * Expensive plays may be held back for a pass while the hand is still big.
 */
import type { Random } from '../../../src/cards/deck';
import { checkPlay } from '../../../src/games/stare/rules/ownTurn';
import { StareCardAdapter } from '../../../src/games/stare/rules/StareCardAdapter';
import { StarePokerCardPattern } from '../../../src/games/stare/rules/StarePokerCardPattern';
import { StarePokerUtil } from '../../../src/games/stare/rules/StarePokerUtil';
import { canPass, type StareServerTurn } from './judge';

/** A hand of this size isn't yet worth a bomb or a wild card to win the round. */
const MANY_CARDS = 4;

/** The cards to play, none to pass. */
export function choosePlay(turn: StareServerTurn, random: Random): number[] {
  if (checkPlay(turn, turn.handCards)) return [...turn.handCards];
  const hand = StareCardAdapter.toStareCards(turn.handCards);
  const last = turn.lead ? [] : StareCardAdapter.toStareCards(turn.lastPlayCards);
  const plays = StarePokerUtil.sortSolution(StarePokerUtil.findCardInfos(hand, turn.lead ? undefined : last));
  // On an empty list the callback doesn't run, so `plays[0]` is read only when it exists.
  const cheap = plays.filter((play) => !play.isBomb && play.specialCount === plays[0]!.specialCount);
  // A leader falls back to all plays when each of them is a bomb; an answer may use any play.
  const choice = turn.lead && cheap.length ? cheap : plays;
  const lastType = turn.lead ? undefined : StarePokerCardPattern.parseCardInfoWithWild(last).type;
  const play = StarePokerCardPattern.getUpCardInfo(choice, hand, lastType);
  const isDear = play && (play.isBomb || play.hasWild()) && hand.length >= MANY_CARDS;
  // With four cards a bomb is held back half the time, with three it's played at once. Who may not
  // pass plays it anyway.
  if (!play || (isDear && canPass(turn) && random() < 0.5)) return [];
  return StareCardAdapter.fromStareCards(play.cards);
}
