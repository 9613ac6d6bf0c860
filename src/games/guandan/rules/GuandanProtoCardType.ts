/*
 * Translates the server's name for a play into the kind used by the rules. Bombs of all sizes
 * share one server type, so they are told apart by card count; the other types go through a table.
 */
import { GUANDAN_CARD_PATTERN as Kind } from './GuandanCardDefine';
import { GuandanProtoCardType as ProtoType } from './GuandanDef';
import { getSameRankPattern, isBombPattern } from './kinds';

/**
 * INVALID has no entry and so ends as null.
 */
const kinds: Partial<Record<ProtoType, Kind>> = {
  [ProtoType.SINGLE]: Kind.SINGLE,
  [ProtoType.PAIR]: Kind.PAIR,
  [ProtoType.TRIPLE]: Kind.TRIPLE,
  [ProtoType.TRIPLE_PAIR]: Kind.TRIPLE_CARRY_PAIR,
  [ProtoType.SEQUENCE]: Kind.SINGLE_STRAIGHT,
  [ProtoType.FLUSH]: Kind.STRAIGHT_FLUSH,
  [ProtoType.TRIPLE_CHAIN]: Kind.TRIPLE_STRAIGHT,
  [ProtoType.THREE_PAIRS]: Kind.DOUBLE_STRAIGHT,
  [ProtoType.KING_BOMB]: Kind.BOMB_JOKER,
};

/** The bomb of so many cards, or null. */
export function protoBombToLord(cardCount = 0): Kind | null {
  const kind = getSameRankPattern(cardCount);
  // A count may also give a kind that is no bomb, hence the check.
  return isBombPattern(kind) ? kind : null;
}

/** The kind that the server names, or null. */
export function protoCardTypeToLord(type: ProtoType, cardCount?: number): Kind | null {
  return type === ProtoType.BOMB ? protoBombToLord(cardCount) : (kinds[type] ?? null);
}
