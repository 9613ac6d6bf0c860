import { CardCodec } from '../../../cards/CardCodec';
import { without } from '../../../cards/without';
import { DdzCardType as Type } from './DdzDef';
import { bodyLength, bodyTops, guessType, shapes } from './patterns';
import { countByPoint, takeRun } from './points';

/** Cards with a four that make no play are still laid out as one with kickers. */
function typeToShow(cards: readonly number[], type: Type): Type {
  const known = type || guessType(cards);
  if (known || !countByPoint(cards).includes(4)) return known;
  if (cards.length === 6) return Type.FOUR_TWO_SINGLE;
  return cards.length === 8 ? Type.FOUR_TWO_PAIR : Type.INVALID;
}

export class DdzOutCardSort {
  /** The cards as they lie on the table: the body before its kickers, each from the highest down. */
  static sortForDisplay(cards: readonly number[], type: Type): number[] {
    const sorted = CardCodec.sortHandDesc(cards);
    const shape = shapes[typeToShow(cards, type)];
    if (!shape?.kickers) return sorted;
    const length = Math.floor(bodyLength(shape, cards.length));
    const top = bodyTops(shape, length, countByPoint(cards)).at(-1) ?? 0;
    const body = takeRun(sorted, shape.width, length, top);
    return [...body, ...without(sorted, body)];
  }
}
