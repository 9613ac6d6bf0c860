import { minBy, range, sumBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { DdzHandWeight } from '../../../src/games/ddz/rules/DdzHandWeight';
import { playsAbove } from '../../../src/games/ddz/rules/followHints';
import { isLegalPlay } from '../../../src/games/ddz/rules/isLegalPlay';
import { isChain, mainPointOf, shapes } from '../../../src/games/ddz/rules/patterns';
import { BIG_JOKER, MAX_SEQ, SMALL_JOKER, TWO } from '../../../src/games/ddz/rules/points';
import { DdzPromptMode, findTips } from '../../../src/games/ddz/rules/rankTips';
import type { DdzServerTurn } from './judge';

export interface DdzBotTurn extends DdzServerTurn {
  seat: number;
  lordSeat: number;
  /** Who made the play to beat. */
  lastPlaySeat: number;
  /** Cards left, by seat. */
  handCounts: readonly number[];
}

/** With so few cards left an opponent is worth a bomb. */
const FEW_CARDS = 4;
/** The weight of a hand that goes out with one more play. */
const ONE_PLAY = 10;

/** What holding a card of the point is worth: jokers, twos and aces win the lead. */
const honours: { [point: number]: number | undefined } = {
  [BIG_JOKER]: 4,
  [SMALL_JOKER]: 3,
  [TWO]: 2,
  [MAX_SEQ]: 1,
};

/** How good a dealt hand is. Between these bots a landlord with -1 wins half the time, with 5 four times in five. */
function strengthOf(hand: readonly number[]): number {
  const honour = sumBy(hand, (card) => honours[CardCodec.point(card)] ?? 0);
  return honour - DdzHandWeight.calc(hand).weight / 10;
}

/** The score to call, one of those allowed; 0 is no call. */
export function chooseCall(hand: readonly number[], scores: readonly number[]): number {
  const strength = strengthOf(hand);
  const worth = [-1, 0.5, 2].filter((least) => strength >= least).length;
  return Math.max(0, ...scores.filter((score) => score <= worth));
}

export const chooseDouble = (hand: readonly number[]): boolean => strengthOf(hand) >= 4;

/** One play for each body that the hand can form, with its best kickers. */
export const findLeads = (hand: readonly number[]): number[][] =>
  Object.values(shapes).flatMap((shape) => {
    const lengths = isChain(shape!) ? range(shape!.shortest, MAX_SEQ - 1) : [1];
    return lengths.flatMap((length) => playsAbove(hand, shape!, length, 0));
  });

/** Many low cards that leave a good hand, but as few as an opponent holds only when they are high. */
function chooseLead(hand: readonly number[], opponentCounts: readonly number[]): number[] {
  const costOf = (play: readonly number[]) => {
    const point = mainPointOf(play);
    const isRisky = opponentCounts.includes(play.length);
    const { weight } = DdzHandWeight.calcAfterPlay(hand, play);
    return weight - play.length + (isRisky ? 100 - point : point);
  };
  return minBy(findLeads(hand), costOf)!;
}

/** The cards that answer the last play, none to pass. */
function chooseAnswer(turn: DdzBotTurn, isOpponent: (seat: number) => boolean): number[] {
  const { handCards, lastPlayCards, lastCardType, seat, lastPlaySeat, handCounts } = turn;
  const next = (seat + 1) % handCounts.length;
  if (lastPlayCards.length === 1 && isOpponent(next) && handCounts[next] === 1) {
    const [highest] = findTips(handCards, lastPlayCards, lastCardType, false, DdzPromptMode.BIG_FIRST);
    return highest?.getOriginValueList() ?? [];
  }

  const hints = findTips(handCards, lastPlayCards, lastCardType, false);
  const isBombWorthIt = handCounts.some((count, other) => isOpponent(other) && count <= FEW_CARDS);
  const best =
    hints.find((hint) => !hint.isBomb()) ?? hints.find((hint) => isBombWorthIt || hint.weight <= ONE_PLAY);
  // Over the teammate only with what is in the way.
  const isWelcome =
    isOpponent(lastPlaySeat) ||
    (best && best.value <= MAX_SEQ && best.weight < DdzHandWeight.calc(handCards).weight);
  return best && isWelcome ? best.getOriginValueList() : [];
}

/** The cards to play, none to pass. */
export function choosePlay(turn: DdzBotTurn): number[] {
  const { handCards, lead, lastPlayCards, lastCardType, seat, lordSeat, handCounts } = turn;
  if (isLegalPlay(handCards, lastPlayCards, lastCardType, lead)) return [...handCards];
  const isOpponent = (other: number) => (other === lordSeat) !== (seat === lordSeat);
  if (!lead) return chooseAnswer(turn, isOpponent);
  return chooseLead(
    handCards,
    handCounts.filter((_, other) => isOpponent(other)),
  );
}
