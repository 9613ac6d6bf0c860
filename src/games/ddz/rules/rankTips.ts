import { partition } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { DdzCardType as Type } from './DdzDef';
import { DdzHandWeight } from './DdzHandWeight';
import { DdzTipUnit } from './DdzTipUnit';
import { buildTips } from './followHints';
import { guessType, isChain, mainPointOf, shapes } from './patterns';
import { countByPoint, MAX_SEQ, TWO } from './points';

/** The order of the hints. */
export enum DdzPromptMode {
  /** What leaves the best hand comes first. */
  NORMAL = 0,
  /** To stop a landlord with one card left. */
  BIG_FIRST = 3,
  /** To get past a farmer with one card left, and still keep the highest cards. */
  SECOND_SINGLE_FIRST = 4,
}

const lowFirst = (a: DdzTipUnit, b: DdzTipUnit) => a.value - b.value;

function toUnit(hand: readonly number[], cards: readonly number[]): DdzTipUnit {
  const type = guessType(cards);
  const shape = shapes[type];
  const chainPoints = cards.map(CardCodec.point).filter((point) => point <= MAX_SEQ);
  const value = shape && isChain(shape) ? Math.min(...chainPoints) : mainPointOf(cards, type);
  const held = countByPoint(hand);
  const isSplitBomb = countByPoint(cards).some((count, point) => count > 0 && count < 4 && held[point] === 4);
  return new DdzTipUnit(cards, type, value, isSplitBomb);
}

/** A single that breaks a pair of twos rates worse. */
function rate(hint: DdzTipUnit, hand: readonly number[], type: Type) {
  const { weight, single } = DdzHandWeight.calcAfterPlay(hand, hint.cards);
  const breaksTwos = countByPoint(hand)[TWO] === 2 && countByPoint(hint.cards)[TWO] === 1;
  hint.weight = type === Type.SINGLE && breaksTwos ? weight + 5 : weight;
  hint.single = single;
}

/** Of single cards that leave no other single the highest goes first. */
const bestFirst = (lastType: Type) => (a: DdzTipUnit, b: DdzTipUnit) =>
  a.weight - b.weight ||
  Number(b.isBomb()) - Number(a.isBomb()) ||
  a.single - b.single ||
  (lastType === Type.SINGLE && a.type === Type.SINGLE && !a.single ? lowFirst(b, a) : lowFirst(a, b));

/** The hints against the last play in the order in which the hint button raises them. None on a lead. */
export function findTips(
  hand: readonly number[],
  lastCards: readonly number[],
  lastType: Type,
  lead: boolean,
  mode = DdzPromptMode.NORMAL,
): DdzTipUnit[] {
  const hints = buildTips(hand, lastCards, lastType, lead).map((cards) => toUnit(hand, cards));
  if (mode === DdzPromptMode.BIG_FIRST) {
    const [bombs, others] = partition(hints, (hint) => hint.isBomb());
    return [...others.sort((a, b) => lowFirst(b, a)), ...bombs];
  }
  if (mode === DdzPromptMode.SECOND_SINGLE_FIRST && lastCards.length === 1) {
    const [singles, others] = partition(hints, (hint) => hint.type === Type.SINGLE);
    const [lowest, second, ...higher] = singles;
    return [second, lowest, ...higher, ...others].filter((hint) => hint !== undefined);
  }
  const type = lastType || guessType(lastCards);
  for (const hint of hints) rate(hint, hand, type);
  return hints.sort(bestFirst(lastType));
}
