import { minBy, partition, range, sumBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { DdzHandWeight } from '../../../src/games/ddz/rules/DdzHandWeight';
import type { DdzTipUnit } from '../../../src/games/ddz/rules/DdzTipUnit';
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
/** Up to here the landlord beats a teammate's play easily. */
const LOW = 10;
/** The weight of a hand that goes out with one more play. */
const ONE_PLAY = 10;
/** What the lead may cost a hand: two plays more to go out. */
const LEAD_WORTH = 20;
/** What each point of honour costs that a play gives away. */
const HONOUR_COST = 5;

/** What holding a card of the point is worth: jokers, twos and aces win the lead. */
const honours: { [point: number]: number | undefined } = {
  [BIG_JOKER]: 4,
  [SMALL_JOKER]: 3,
  [TWO]: 2,
  [MAX_SEQ]: 1,
};
const honourOf = (cards: readonly number[]): number =>
  sumBy(cards, (card) => honours[CardCodec.point(card)] ?? 0);

/** How good a dealt hand is. Between these bots a landlord with 0 wins half the time, with 6 four times in five. */
const strengthOf = (hand: readonly number[]): number => honourOf(hand) - DdzHandWeight.calc(hand).weight / 10;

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
  const [bombs, plays] = partition(hints, (hint) => hint.isBomb());
  const costOf = ({ cards, weight }: DdzTipUnit) => weight + HONOUR_COST * honourOf(cards);
  const best = minBy(plays, costOf);
  const { weight } = DdzHandWeight.calc(handCards);
  if (!isOpponent(lastPlaySeat)) {
    // Over the teammate only with small cards that are in the way, and never when he is about to go out.
    const isBeatenAnyway = mainPointOf(lastPlayCards, lastCardType) <= LOW;
    const isWelcome = isBeatenAnyway && handCounts[lastPlaySeat]! > FEW_CARDS;
    const isRelief = best && best.weight < weight && honourOf(best.cards) === 0;
    return isWelcome && isRelief ? best.getOriginValueList() : [];
  }
  const isClose = handCounts.some((count, other) => isOpponent(other) && count <= FEW_CARDS);
  if (best && (isClose || costOf(best) <= weight + LEAD_WORTH)) return best.getOriginValueList();
  return bombs.find((bomb) => isClose || bomb.weight <= ONE_PLAY)?.getOriginValueList() ?? [];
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
