import { DdzCardType as Type } from './DdzDef';
import { buildTips } from './followHints';
import { bodyLength, bodyTops, guessType, mainPointOf, shapes } from './patterns';
import { countByPoint } from './points';

/**
 * Whether a hand without hints can beat the last play all the same. Hints spend no joker as a kicker and take
 * each wing from another point; the rules allow both: 5-5-5 with a joker beats 4-4-4 with a 3.
 */
export function hasUnhintedPlay(
  hand: readonly number[],
  lastCards: readonly number[],
  lastType: Type,
): boolean {
  const type = lastType || guessType(lastCards);
  if (type !== Type.TRIPLE_ONE && type !== Type.PLANE_WING_SINGLE) return false;
  if (hand.length < lastCards.length) return false;
  const shape = shapes[type]!;
  const length = bodyLength(shape, lastCards.length);
  const above = mainPointOf(lastCards, type);
  const counts = countByPoint(hand);
  // Three equal wings lift a plane to their own point, however low its body is.
  const hasHighWings = length >= 3 && counts.some((count, point) => count >= 3 && point > above);
  return bodyTops(shape, length, counts).some((top) => top > above || hasHighWings);
}

/** Whether any cards of the hand beat the last play. */
export const canBeat = (hand: readonly number[], lastCards: readonly number[], lastType: Type): boolean =>
  buildTips(hand, lastCards, lastType, false).length > 0 || hasUnhintedPlay(hand, lastCards, lastType);
