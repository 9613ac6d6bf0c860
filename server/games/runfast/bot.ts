import { minBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import type { Random } from '../../../src/cards/deck';
import { checkPlay, hintsOf } from '../../../src/games/runfast/rules/ownTurn';
import { CardValue } from '../../../src/games/runfast/rules/RunfastDef';
import { canPass, type RunfastServerTurn } from './judge';

/** From these values on a play of one, two, or more cards mostly keeps the lead. */
const HIGH = [CardValue.POINT_A, CardValue.POINT_K, CardValue.POINT_Q];
/** Next to a lead that's needed to go out. */
const WORTH_OF_HIGH_PLAY = 0.5;

const without = (hand: readonly number[], cards: readonly number[]) =>
  hand.filter((card) => !cards.includes(card));

/** Low for a hand that goes out soon: how many leads would empty it, less for those that nobody beats. */
function costOf(turn: RunfastServerTurn, handCards: readonly number[]): number {
  if (!handCards.length) return 0;
  const lead = { ...turn, handCards, lead: true, mustHeart3: false };
  const [longest = []] = hintsOf(lead);
  const { group } = checkPlay(lead, longest);
  const isHigh = group.isBomb || group.value >= HIGH[Math.min(longest.length, HIGH.length) - 1]!;
  return 1 - (isHigh ? WORTH_OF_HIGH_PLAY : 0) + costOf(turn, without(handCards, longest));
}

/**
 * The cards to play, none to pass. `nextCount` is how many cards the next seat holds: whoever lets it go out
 * with a single that a higher card would have stopped pays for both losers.
 */
export function choosePlay(turn: RunfastServerTurn, nextCount: number, random: Random): number[] {
  if (!checkPlay(turn, turn.handCards).refusal) return [...turn.handCards];
  const hints = hintsOf(turn);
  const singles = CardCodec.sortHandDesc(hints.filter((hint) => hint.length === 1).flat());
  if (nextCount === 1 && singles.length) return singles.slice(0, 1);
  const costAfter = (hint: readonly number[]) => costOf(turn, without(turn.handCards, hint));
  const best = minBy(hints, costAfter);
  if (!best) return [];
  // Where passing is allowed, a bot won't always break up its hand to answer.
  if (canPass(turn) && costAfter(best) >= costOf(turn, turn.handCards) && random() < 0.5) return [];
  return best;
}
