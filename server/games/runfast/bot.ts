import { CardCodec } from '../../../src/cards/CardCodec';
import type { Random } from '../../../src/cards/deck';
import { checkPlay, hintsOf } from '../../../src/games/runfast/rules/ownTurn';
import { canPass, type RunfastServerTurn } from './judge';

const without = (hand: readonly number[], cards: readonly number[]) =>
  hand.filter((card) => !cards.includes(card));

/** How many leads would empty the hand if nobody stood in the way. */
function leadsToGo(turn: RunfastServerTurn, hand: readonly number[]): number {
  if (!hand.length) return 0;
  const [longest = []] = hintsOf({ ...turn, handCards: hand, lead: true, mustHeart3: false });
  return 1 + leadsToGo(turn, without(hand, longest));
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
  if (!hints.length) return [];
  const costs = hints.map((hint) => leadsToGo(turn, without(turn.handCards, hint)));
  const best = Math.min(...costs);
  // Where passing is allowed, a bot won't always break up its hand to answer.
  if (canPass(turn) && best >= leadsToGo(turn, turn.handCards) && random() < 0.5) return [];
  return hints[costs.indexOf(best)]!;
}
