/*
 * Ranks five cards as a treasure from three facts: how often each point occurs, whether the suits
 * agree and whether the points run on. The checks go from special to general, so their order
 * matters.
 */
import { countBy } from 'es-toolkit';
import { CardCodec, CardPoint } from '../../../src/cards/CardCodec';
import { StareTreasureType as Treasure } from '../../../src/games/stare/rules/StareProtoCardType';

const KING = CardCodec.point(CardCodec.encode(0, CardPoint.K));
const ACE = CardCodec.point(CardCodec.encode(0, CardPoint.A));
const JOKER = CardCodec.point(CardCodec.encode(CardCodec.SUIT_JOKER, CardPoint.JokerSmall));

/** What five cards of the wall are worth: the better hands of five, jokers being alike. */
export function findTreasure(cards: readonly number[]): Treasure {
  // Capping at the small joker's point makes both kinds of joker equal.
  const points = cards.map((card) => Math.min(CardCodec.point(card), JOKER)).sort((a, b) => a - b);
  // Biggest group first: two kings, two threes and a joker give [2, 2, 1].
  const counts = Object.values(countBy(points, String)).sort((a, b) => b - a);
  const isFlush = cards.every((card) => CardCodec.suit(card) === CardCodec.suit(cards[0]!));
  // Five different points that span four are a run. The limit at the ace keeps out jack to two.
  const isStraight = counts.length === 5 && points[4]! - points[0]! === 4 && points[4]! <= ACE;
  if (counts[0] === 5) return Treasure.WEI_WO_DU_ZUN;
  // A king in fourth place means that the run ends with the ace.
  if (isStraight && isFlush) return points[3] === KING ? Treasure.WAN_GUO_LAI_CHAO : Treasure.YOU_FENG_LAI_YI;
  if (counts[0] === 4) return Treasure.LONG_TENG_SI_HAI;
  if (counts[0] === 3 && counts[1] === 2) return Treasure.FU_LU_SHUANG_QUAN;
  if (isFlush) return Treasure.FENG_HUA_XUE_YUE;
  if (isStraight) return Treasure.FENG_CHI_DIAN_CHE;
  if (counts[0] === 3) return Treasure.SAN_ZU_DING_LI;
  if (counts[1] === 2) return Treasure.SHUANG_LONG_XI_ZHU;
  // Points are sorted and jokers highest, so a joker in fourth place means that the fifth is one
  // too.
  return points[3] === JOKER ? Treasure.TIAN_SHENG_YI_DUI : Treasure.NONE;
}
