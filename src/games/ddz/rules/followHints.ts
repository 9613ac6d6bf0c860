import { groupBy, sumBy } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { DdzCardType as Type } from './DdzDef';
import { compareRatings, DdzHandWeight } from './DdzHandWeight';
import { bodyLength, bodyTops, guessType, mainPointOf, type Shape, shapes } from './patterns';
import { countByPoint, isJoker, TWO, takeRun } from './points';

/** Each set of kickers costs a rating of the hand, so only the first, made of the lowest cards, are compared. */
const MOST_KICKER_SETS = 32;

/** Every choice of so many groups, in their order. */
function choose(groups: readonly number[][], count: number, limit = MOST_KICKER_SETS): number[][] {
  if (!count) return [[]];
  const sets: number[][] = [];
  for (let i = 0; i < groups.length && sets.length < limit; i++)
    for (const others of choose(groups.slice(i + 1), count - 1, limit - sets.length))
      sets.push([...groups[i]!, ...others]);
  return sets;
}

/** The play with the kickers that leave the best hand, or none when the hand lacks kickers. */
function withKickers(hand: readonly number[], body: number[], sets: number[][]): number[][] {
  const rated = sets.map((kickers) => ({
    play: [...body, ...kickers],
    rating: DdzHandWeight.calcAfterPlay(hand, [...body, ...kickers]),
    sum: sumBy(kickers, CardCodec.point),
  }));
  rated.sort((a, b) => compareRatings(a.rating, b.rating) || a.sum - b.sum);
  return rated.slice(0, 1).map(({ play }) => play);
}

/**
 * The plays of a shape whose body has `length` points and ends above `above`: one for each body, the lowest
 * first. Jokers are never spent as kickers.
 */
export function playsAbove(hand: readonly number[], shape: Shape, length: number, above: number): number[][] {
  const sorted = CardCodec.sortHand(hand);
  const groups = Object.values(groupBy(sorted, CardCodec.point));
  const tops = bodyTops(shape, length, countByPoint(hand)).filter((top) => top > above);
  return tops.flatMap((top) => {
    const body = takeRun(sorted, shape.width, length, top);
    if (!shape.kickers) return [body];
    const kickers = groups
      .filter(([card]) => CardCodec.point(card!) <= TWO && !body.includes(card!))
      .filter((group) => group.length >= shape.kickerWidth)
      .map((group) => group.slice(0, shape.kickerWidth));
    return withKickers(hand, body, choose(kickers, shape.kickers * length));
  });
}

/** Plays of the hand that beat the last one: those of its type, then bombs, then the rocket. None on a lead. */
export function buildTips(
  hand: readonly number[],
  lastCards: readonly number[],
  lastType: Type,
  lead: boolean,
): number[][] {
  if (lead || !lastCards.length) return [];
  const type = lastType || guessType(lastCards);
  if (type === Type.JOKER_BOMB) return [];
  // Cards that make no play are answered by as many of one point.
  const shape = shapes[type] ?? { width: lastCards.length, shortest: 1, kickers: 0, kickerWidth: 0 };
  const length = Math.floor(bodyLength(shape, lastCards.length));
  const hints = playsAbove(hand, shape, length, mainPointOf(lastCards, type));
  const bombs = type === Type.BOMB ? [] : playsAbove(hand, shapes[Type.BOMB]!, 1, 0);
  const jokers = CardCodec.sortHand(hand).filter(isJoker);
  return [...hints, ...bombs, ...(jokers.length === 2 ? [jokers] : [])];
}
