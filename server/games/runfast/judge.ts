import { canBeat, checkPlay, type RunfastTurn } from '../../../src/games/runfast/rules/ownTurn';
import {
  lordCardsTypeToProto,
  RunfastProtoCardType,
} from '../../../src/games/runfast/rules/RunfastProtoCardType';

export interface RunfastServerTurn extends RunfastTurn {
  /** Who can beat the last play has to. */
  mustPlay: boolean;
}

export const canPass = (turn: RunfastServerTurn): boolean => !turn.lead && !(turn.mustPlay && canBeat(turn));

/** What the table is told of a legal play or pass (no cards); null when it's refused. */
export function judge(
  turn: RunfastServerTurn,
  cards: readonly number[],
): { cardType: RunfastProtoCardType } | null {
  if (!cards.length) return canPass(turn) ? { cardType: RunfastProtoCardType.INVALID } : null;
  const areOwn = new Set(cards).size === cards.length && cards.every((card) => turn.handCards.includes(card));
  if (!areOwn) return null;
  const { group, refusal } = checkPlay(turn, cards);
  return refusal ? null : { cardType: lordCardsTypeToProto(group.type) };
}
