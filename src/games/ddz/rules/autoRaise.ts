import { CardCodec } from '../../../cards/CardCodec';
import { without } from '../../../cards/without';
import { DdzCardType as Type } from './DdzDef';
import { compareRatings, DdzHandWeight } from './DdzHandWeight';
import type { DdzTipUnit } from './DdzTipUnit';
import { guessType } from './patterns';
import { BIG_JOKER, isJoker, SMALL_JOKER, TWO } from './points';
import { DdzPromptMode, findTips } from './rankTips';
import type { DdzTurnTable } from './turnTable';

const holdsRocket = (hand: readonly number[]) => hand.filter(isJoker).length === 2;

/** With the rocket out of the way the rest of the hand goes out in one play. */
function winsAfterRocket(hand: readonly number[]): boolean {
  const rest = guessType(hand.filter((card) => !isJoker(card)));
  return holdsRocket(hand) && ![Type.INVALID, Type.FOUR_TWO_SINGLE, Type.FOUR_TWO_PAIR].includes(rest);
}

const cardsLeft = (table: DdzTurnTable, seat: number) => table.getPlayer(seat)?.handCount ?? 99;

function lowersWeight(hint: DdzTipUnit, hand: readonly number[]): boolean {
  const after = DdzHandWeight.calcAfterPlay(hand, hint.cards);
  return !hint.isSplitBomb && after.weight < DdzHandWeight.calc(hand).weight;
}

/** The landlord passed on the teammate's play, so only small cards that are in the way are worth playing. */
const isSmallRelief = (hint: DdzTipUnit, hand: readonly number[]) =>
  (hint.type === Type.SINGLE || hint.type === Type.PAIR) && hint.value < 10 && lowersWeight(hint, hand);

/** Whether to go over the teammate, who sits before the own seat, while the landlord plays next. */
function isWorthOverTeammate(
  hint: DdzTipUnit,
  hand: readonly number[],
  table: DdzTurnTable,
  teammate: number,
): boolean {
  // It beats no play of several cards, and a single one has been dealt with.
  if (cardsLeft(table, table.lordSeat) === 1) return false;
  if (hint.cards.some((card) => CardCodec.point(card) >= TWO)) {
    const rest = without(hand, hint.cards).filter((card) => !isJoker(card));
    if (!holdsRocket(hand) || guessType(rest) === Type.INVALID) return false;
  }
  if (hint.type === Type.BOMB || hint.cards.length >= 8 || cardsLeft(table, teammate) === 1) return false;
  return lowersWeight(hint, hand);
}

/** A single two or joker is answered with a joker, the big one only when nobody else can hold the small one. */
function jokerAnswer(hints: readonly DdzTipUnit[], table: DdzTurnTable): number {
  const indexOf = (joker: number) =>
    hints.findIndex((hint) => hint.type === Type.SINGLE && hint.value === joker);
  const small = indexOf(SMALL_JOKER);
  return small >= 0 || table.surplus.countByLordValue(SMALL_JOKER) ? small : indexOf(BIG_JOKER);
}

function indexVsOpponent(hints: readonly DdzTipUnit[], hand: readonly number[], table: DdzTurnTable): number {
  const [lastCard] = table.lastPlayCards;
  if (table.lastPlayCards.length === 1 && CardCodec.point(lastCard!) >= TWO) {
    if (holdsRocket(hand)) return -1;
    const answer = jokerAnswer(hints, table);
    if (answer >= 0) return answer;
  }
  const best = hints[0]!;
  if (best.type === Type.BOMB || (best.type === Type.SINGLE && best.value >= SMALL_JOKER)) return -1;
  const after = DdzHandWeight.calcAfterPlay(hand, best.cards);
  return !best.isSplitBomb && compareRatings(after, DdzHandWeight.calc(hand)) <= 0 ? 0 : -1;
}

/**
 * What to raise when a follow turn begins: -1 for nothing, the index of a hint, or a new list of hints whose
 * first is raised.
 */
export function getPrompCardIndex(hints: readonly DdzTipUnit[], table: DdzTurnTable): number | DdzTipUnit[] {
  const [best] = hints;
  if (!best) return -1;
  const hand = table.getSelfPlayer()?.handCards ?? [];
  if (winsAfterRocket(hand)) return hints.findIndex((hint) => hint.type === Type.JOKER_BOMB);
  if (best.type === Type.JOKER_BOMB) return -1;

  const { selfSeat, lordSeat, lastPlayCards, lastCardType, lastActionWasPass } = table;
  const seats = table.getPlayerCnt();
  const next = (selfSeat + 1) % seats;
  const previous = (selfSeat - 1 + seats) % seats;
  if (lastPlayCards.length === 1 && cardsLeft(table, next) === 1) {
    if (lordSeat === next) return findTips(hand, lastPlayCards, lastCardType, false, DdzPromptMode.BIG_FIRST);
    if (lordSeat === selfSeat)
      return findTips(hand, lastPlayCards, lastCardType, false, DdzPromptMode.SECOND_SINGLE_FIRST);
  }

  const isTeammates = lordSeat !== selfSeat && (lordSeat === previous) === lastActionWasPass;
  if (!isTeammates) return indexVsOpponent(hints, hand, table);
  const isWorthIt =
    lordSeat === previous ? isSmallRelief(best, hand) : isWorthOverTeammate(best, hand, table, previous);
  return isWorthIt ? 0 : -1;
}
