/*
 * Turns a finished hand into coins and the closing message. The winner and a possible spring are
 * read from the hands and play counts left by the play, the multiplier follows from them, and each
 * farmer settles with the landlord alone. A hand without a landlord uses the same result rows but
 * settles nothing.
 */
import { DdzOverType, DdzSpringType, DdzWinnerRole } from '../../../src/games/ddz/rules/DdzDef';
import { type Message, message } from '../../wire/messages';
import type { Hand } from '../Game';
import type { Playing } from './playing';
import { type DdzRules, raise } from './rules';

/**
 * A landlord's win is a spring only when neither farmer played a card. The landlord leads first,
 * so his count is at least 1, and exactly 1 means that he never played again.
 */
function springOf({ lord, plays }: Playing, hasLordWon: boolean): DdzSpringType {
  if (hasLordWon)
    return plays.every((count, seat) => seat === lord || count === 0)
      ? DdzSpringType.Spring
      : DdzSpringType.None;
  return plays[lord] === 1 ? DdzSpringType.AntiSpring : DdzSpringType.None;
}

/** The landlord settles with each farmer. */
export function score(hand: Hand, playing: Playing, doubled: readonly boolean[], rules: DdzRules): Message {
  const { hands, lord } = playing;
  const hasLordWon = hands[lord]!.length === 0;
  const spring = springOf(playing, hasLordWon);
  const multiplier = spring ? raise(playing.multiplier, rules) : playing.multiplier;
  const farmers = hands.map((_, seat) => seat).filter((seat) => seat !== lord);
  const won = hand.settle(
    farmers.map((farmer) => {
      // Each of the two who doubled adds a factor of 2: base 10 and multiplier 6 make 240 coins
      // when both did, 120 when one did, 60 when neither.
      const doublings = [lord, farmer].filter((seat) => doubled[seat]).length;
      const coins = hand.base * multiplier * 2 ** doublings;
      return hasLordWon ? { from: farmer, to: lord, coins } : { from: lord, to: farmer, coins };
    }),
  );
  return message('pb.DdzGameOverAck', {
    over_type: DdzOverType.Normal,
    winner_role: hasLordWon ? DdzWinnerRole.Landlord : DdzWinnerRole.Farmer,
    spring_type: spring,
    multiplier,
    results: resultsOf(hand, hands, won, doubled),
  });
}

/** Nobody wanted to be the landlord. */
export const drawnHand = (hand: Hand, hands: number[][]): Message =>
  message('pb.DdzGameOverAck', {
    over_type: DdzOverType.NoCall,
    winner_role: 0,
    spring_type: DdzSpringType.None,
    multiplier: 1,
    results: resultsOf(hand, hands, [], []),
  });

/**
 * drawnHand passes empty arrays, which fall back to 0 coins and not doubled.
 */
const resultsOf = (hand: Hand, hands: number[][], won: readonly number[], doubled: readonly boolean[]) =>
  hand.scores.map((score, seat) => ({
    seat,
    win_scores: won[seat] ?? 0,
    cur_scores: score,
    cards: hands[seat]!,
    doubled: doubled[seat] ?? false,
  }));
