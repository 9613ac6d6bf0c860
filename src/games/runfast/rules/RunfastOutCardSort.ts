/*
 * Lays out a play for display, its main group ahead of the wings. The cards are sorted highest
 * first, the pattern is taken from the wire type or a fresh parse, and the main values found for
 * it move to the front. Where none is found, the descending order stands.
 */
import { CardCodec } from '../../../cards/CardCodec';
import { groupByValue } from './cardPool';
import type { RunFastCard } from './RunFastCard';
import { RunFastCardPattern } from './RunFastCardPattern';
import { RunfastCardAdapter } from './RunfastCardAdapter';
import { lordCardsTypeToProto, RunfastProtoCardType } from './RunfastProtoCardType';

/** The values whose triples or fours stand in front of the wings, highest first. */
function mainValues(type: RunfastProtoCardType, cards: readonly RunFastCard[]): number[] {
  const valuesWith = (same: number) =>
    groupByValue(cards)
      .filter((group) => group.length >= same)
      .map((group) => group[0].value)
      .reverse();
  if (type === RunfastProtoCardType.FOUR_WITH_WING) return valuesWith(4).slice(0, 1);
  if (type === RunfastProtoCardType.TRIPLE_WITH_WING) return valuesWith(3).slice(0, 1);
  if (type !== RunfastProtoCardType.PLANE) return [];
  const triples = valuesWith(3);
  for (const cardsPerTriple of [5, 4]) {
    const count = cards.length / cardsPerTriple;
    // Eight cards give 8 / 5 = 1.6, a fractional index that finds nothing, then 8 / 4 = 2: in
    // 4-4-4-3-3-3 with two wings the second triple lies one below the first.
    const first = triples.findIndex((value, i) => triples[i + count - 1] === value - count + 1);
    if (first >= 0) return triples.slice(first, first + count);
  }
  return [];
}

export class RunfastOutCardSort {
  /** A play as it is laid out: main group, then wings, each highest first. Wire type 0: not known. */
  static sortForDisplay(cards: readonly number[], wireType: RunfastProtoCardType): number[] {
    const sorted = CardCodec.sortHandDesc(cards);
    const own = RunfastCardAdapter.toRunFastCards(sorted);
    // Entry i of `own` describes entry i of `sorted`, so the parse gets a copy that it may
    // reorder.
    const type = wireType || lordCardsTypeToProto(RunFastCardPattern.parseCards([...own], false).type);
    const size = type === RunfastProtoCardType.FOUR_WITH_WING ? 4 : 3;
    const main = mainValues(type, own).flatMap((value) =>
      sorted.filter((_, i) => own[i]!.value === value).slice(0, size),
    );
    return [...main, ...sorted.filter((card) => !main.includes(card))];
  }
}
