import { CardCodec } from '../../../cards/CardCodec';
import { DdzCardType as Type } from './DdzDef';
import type { DdzSurplusTracker } from './DdzSurplusTracker';
import { guessType, isChain, mainPointOf, shapes } from './patterns';
import { MAX_SEQ, SMALL_JOKER, TWO } from './points';
import type { DdzTurnTable } from './turnTable';

/** Whether no opponent can hold so many cards of a higher point. The counter takes the jokers as one rank. */
function isHighest(point: number, width: number, surplus: DdzSurplusTracker): boolean {
  if (width === 1 && surplus.getDisplay().King) return point >= SMALL_JOKER;
  for (let higher = TWO; higher > point; higher--)
    if (surplus.countByLordValue(higher) >= width) return false;
  return true;
}

/** Whether the cards still unseen hold no run from the eight to above the point. */
function isHighestRun(top: number, surplus: DdzSurplusTracker): boolean {
  let reached = 7;
  while (reached < MAX_SEQ && surplus.countByLordValue(reached + 1)) reached++;
  return reached > 7 && top >= reached;
}

/**
 * On a turn on which nothing beats the last play: whether to pass at once. That is right where everybody
 * knows it anyway; elsewhere a pass without thought would tell the others about the hand.
 */
export function isAutoPass(lastCards: readonly number[], table: DdzTurnTable): boolean {
  if (!lastCards.length) return false;
  const { surplus } = table;
  const type = table.lastCardType || guessType(lastCards);
  const point = mainPointOf(lastCards, type);
  const hand = table.getSelfPlayer()?.handCards ?? [];
  const isLonger = lastCards.length > hand.length;
  const { King: jokers, Boom: isBombLeft } = surplus.getDisplay();

  const isBomb = type === Type.BOMB || type === Type.JOKER_BOMB;
  if (isBombLeft && isBomb && jokers < 2 && isHighest(point, 4, surplus)) return true;
  if (hand.length === 1) return isLonger || CardCodec.point(hand[0]!) <= point;
  if (!surplus.isReady()) return isLonger;
  if (isBombLeft && (hand.length > 3 || jokers === 2)) return false;
  if (isLonger) return true;

  if (type === Type.STRAIGHT || type === Type.DOUBLE_STRAIGHT) return isHighestRun(point, surplus);
  const shape = shapes[type];
  return !!shape && !isChain(shape) && shape.width < 4 && isHighest(point, shape.width, surplus);
}
