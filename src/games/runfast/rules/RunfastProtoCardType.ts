import { CardsType } from './RunfastDef';

/** Pattern types of the wire. They don't tell how many loose cards go with a triple, a four or a plane. */
export enum RunfastProtoCardType {
  INVALID = 0,
  SINGLE = 1,
  PAIR = 2,
  STRAIGHT = 3,
  DOUBLE_STRAIGHT = 4,
  TRIPLE = 5,
  TRIPLE_WITH_WING = 6,
  PLANE = 7,
  BOMB = 8,
  FOUR_WITH_WING = 9,
}

/** Of several patterns with one wire type, the first stands for it. */
const pairs: readonly (readonly [CardsType, RunfastProtoCardType])[] = [
  [CardsType.EUT_1, RunfastProtoCardType.SINGLE],
  [CardsType.EUT_2, RunfastProtoCardType.PAIR],
  [CardsType.EUT_1S, RunfastProtoCardType.STRAIGHT],
  [CardsType.EUT_2S, RunfastProtoCardType.DOUBLE_STRAIGHT],
  [CardsType.EUT_3, RunfastProtoCardType.TRIPLE],
  [CardsType.EUT_3D1, RunfastProtoCardType.TRIPLE_WITH_WING],
  [CardsType.EUT_3D2, RunfastProtoCardType.TRIPLE_WITH_WING],
  [CardsType.EUT_3S, RunfastProtoCardType.PLANE],
  [CardsType.EUT_3SD1, RunfastProtoCardType.PLANE],
  [CardsType.EUT_3SD2, RunfastProtoCardType.PLANE],
  [CardsType.SHUAI_WEI, RunfastProtoCardType.PLANE],
  [CardsType.EUT_4, RunfastProtoCardType.BOMB],
  [CardsType.EUT_4D1, RunfastProtoCardType.FOUR_WITH_WING],
  [CardsType.EUT_4D2, RunfastProtoCardType.FOUR_WITH_WING],
  [CardsType.EUT_4D3, RunfastProtoCardType.FOUR_WITH_WING],
];

export function lordCardsTypeToProto(type: CardsType): RunfastProtoCardType {
  return pairs.find(([own]) => own === type)?.[1] ?? RunfastProtoCardType.INVALID;
}

/** Null when no pattern can be told from the wire type. */
export function protoCardTypeToLord(type: RunfastProtoCardType): CardsType | null {
  return pairs.find(([, wire]) => wire === type)?.[0] ?? null;
}
