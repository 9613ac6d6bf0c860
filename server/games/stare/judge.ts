import { canBeat, checkPlay, type StareTurn } from '../../../src/games/stare/rules/ownTurn';
import { StareProtoCardType, toProtoCardType } from '../../../src/games/stare/rules/StareProtoCardType';

export interface StareServerTurn extends StareTurn {
  /** Who can beat the last play has to. */
  mustPlay: boolean;
}

export const canPass = (turn: StareServerTurn): boolean => !turn.lead && !(turn.mustPlay && canBeat(turn));

/** Jokers share their integers, so a play may hold one several times: as often as the hand does. */
function holds(hand: readonly number[], cards: readonly number[]): boolean {
  const rest = [...hand];
  return cards.every((card) => rest.includes(card) && rest.splice(rest.indexOf(card), 1));
}

/** What the table is told of a legal play or pass (no cards); null when it's refused. */
export function judge(
  turn: StareServerTurn,
  cards: readonly number[],
): { cardType: StareProtoCardType } | null {
  if (!cards.length) return canPass(turn) ? { cardType: StareProtoCardType.INVALID } : null;
  const play = holds(turn.handCards, cards) ? checkPlay(turn, cards) : null;
  return play && { cardType: toProtoCardType(play.type, play.getCount()) };
}
