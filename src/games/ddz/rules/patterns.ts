import { CardCodec } from '../../../cards/CardCodec';
import { DdzCardType as Type } from './DdzDef';
import { BIG_JOKER, countByPoint, isJoker, MAX_SEQ, SMALL_JOKER } from './points';

/** A play is a body, one point or a run of them with `width` cards each, and its kickers. */
export interface Shape {
  width: number;
  /** Fewest points of the body. More than one makes it a chain, which may be longer but ends at the ace. */
  shortest: number;
  /** For each point of the body. */
  kickers: number;
  kickerWidth: number;
}

const shape = (width: number, shortest = 1, kickers = 0, kickerWidth = 0): Shape => ({
  width,
  shortest,
  kickers,
  kickerWidth,
});

/** Every type but the rocket. */
export const shapes: { [type: number]: Shape | undefined } = {
  [Type.SINGLE]: shape(1),
  [Type.PAIR]: shape(2),
  [Type.TRIPLE]: shape(3),
  [Type.TRIPLE_ONE]: shape(3, 1, 1, 1),
  [Type.TRIPLE_TWO]: shape(3, 1, 1, 2),
  [Type.STRAIGHT]: shape(1, 5),
  [Type.DOUBLE_STRAIGHT]: shape(2, 3),
  [Type.PLANE]: shape(3, 2),
  [Type.PLANE_WING_SINGLE]: shape(3, 2, 1, 1),
  [Type.PLANE_WING_PAIR]: shape(3, 2, 1, 2),
  [Type.BOMB]: shape(4),
  [Type.FOUR_TWO_SINGLE]: shape(4, 1, 2, 1),
  [Type.FOUR_TWO_PAIR]: shape(4, 1, 2, 2),
};
const types = Object.keys(shapes).map(Number) as Type[];

export const isChain = ({ shortest }: Shape) => shortest > 1;

/** How many points the body has when the whole play has so many cards; a fraction when it can't. */
export const bodyLength = ({ width, kickers, kickerWidth }: Shape, cardCount: number) =>
  cardCount / (width + kickers * kickerWidth);

/** The highest point of each body of so many points that the cards hold, the lowest first. */
export function bodyTops(shape: Shape, length: number, counts: readonly number[]): number[] {
  const tops: number[] = [];
  let run = 0;
  for (let point = 3; point <= (isChain(shape) ? MAX_SEQ : BIG_JOKER); point++) {
    run = counts[point]! >= shape.width ? run + 1 : 0;
    if (run >= length) tops.push(point);
  }
  return tops;
}

/** Kickers are any cards that make no bomb, or pairs of different points. */
function fits(shape: Shape, counts: readonly number[], cardCount: number): boolean {
  const length = bodyLength(shape, cardCount);
  if (!Number.isInteger(length) || length < shape.shortest || (length > 1 && !isChain(shape))) return false;
  if (shape.kickers && counts[SMALL_JOKER] && counts[BIG_JOKER]) return false;
  const isKicker = (count: number) => (shape.kickerWidth === 2 ? count === 0 || count === 2 : count < 4);
  return bodyTops(shape, length, counts).some((top) => {
    const others = [...counts];
    const body = others.splice(top - length + 1, length);
    return body.every((count) => count === shape.width) && others.every(isKicker);
  });
}

/**
 * What the cards are when played together. Four triples in a row are a plane, but also three with single
 * wings: they are read so when `following`, the type of the play to beat, is anything but a bare plane.
 */
export function guessType(cards: readonly number[], following = Type.INVALID): Type {
  const counts = countByPoint(cards);
  if (cards.length === 2 && cards.every(isJoker)) return Type.JOKER_BOMB;
  const type = types.find((each) => fits(shapes[each]!, counts, cards.length)) ?? Type.INVALID;
  const hasTwoReadings = type === Type.PLANE && cards.length === 12;
  return hasTwoReadings && following && following !== Type.PLANE ? Type.PLANE_WING_SINGLE : type;
}

/**
 * The point by which two plays of one type are compared: of the points with enough cards for the body the
 * one with the most, then the highest. So three equal single wings count as a triple of the plane.
 */
export function mainPointOf(cards: readonly number[], type = guessType(cards)): number {
  const counts = countByPoint(cards);
  const most = Math.max(...counts);
  const width = shapes[type]?.width ?? 1;
  return most >= width ? counts.lastIndexOf(most) : Math.max(0, ...cards.map(CardCodec.point));
}
