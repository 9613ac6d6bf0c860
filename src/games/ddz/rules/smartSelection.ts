import { CardCodec } from '../../../cards/CardCodec';
import { DdzCardType as Type } from './DdzDef';
import { bodyTops, guessType, shapes } from './patterns';
import { countByPoint, isJoker, MAX_SEQ, takeRun } from './points';

/** The cards to raise after a tap on a lowered card, while following a play. */
export function repickClick(
  card: number,
  raised: readonly number[],
  hand: readonly number[],
  follow: readonly number[],
): number[] {
  const point = CardCodec.point(card);
  const equals = hand.filter((other) => CardCodec.point(other) === point);
  const jokers = hand.filter(isJoker);
  if (isJoker(card) && jokers.length === 2) return jokers;
  if (equals.length === 4) return equals;
  const type = guessType(follow);
  if (type === Type.SINGLE || type === Type.PAIR) {
    const isHigher = point > CardCodec.point(follow[0]!);
    if (isHigher && type === Type.SINGLE) return [card];
    if (isHigher && equals.length >= 2) return equals.slice(0, 2);
  }
  return raised.includes(card) ? [...raised] : [...raised, card];
}

/** Of equally long chains the widest comes first. */
const chains = [Type.PLANE, Type.DOUBLE_STRAIGHT, Type.STRAIGHT].map((type) => shapes[type]!);

/** The chain with the most points, or all cards when they hold none. */
function longestChain(cards: readonly number[]): number[] {
  const counts = countByPoint(cards);
  for (let length = MAX_SEQ - 2; length > 1; length--)
    for (const shape of chains) {
      const [top] = length >= shape.shortest ? bodyTops(shape, length, counts) : [];
      if (top) return takeRun(cards, shape.width, length, top);
    }
  return [...cards];
}

/** The cards to raise after a swipe: all of them when they make a play, else the longest chain among them. */
export function getSelectCards(swiped: readonly number[], raised: readonly number[]): number[] {
  const all = [...swiped, ...raised.filter((card) => !swiped.includes(card))];
  if (!swiped.length) return [];
  if (guessType(all) !== Type.INVALID) return all;
  return guessType(swiped) === Type.INVALID ? longestChain(swiped) : [...swiped];
}
