/*
 * Searches 10,000 shuffled Run Fast hands for the one whose hints take longest, and returns that
 * time in milliseconds. Each hand is timed twice over: once as the leader, and once answering a
 * play picked from other cards of the same deck. The hand and the play behind the worst time are
 * printed, so a slow case can be looked up.
 */
import { CardCodec } from '../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../src/cards/deck';
import { runfastDeck } from '../../src/games/runfast/rules/deck';
import { checkPlay, hintsOf, type RunfastTurn } from '../../src/games/runfast/rules/ownTurn';
import { RunfastCardNum } from '../../src/games/runfast/rules/RunfastDef';
import {
  lordCardsTypeToProto,
  RunfastProtoCardType,
} from '../../src/games/runfast/rules/RunfastProtoCardType';
import { selectBySwipe } from '../../src/games/runfast/rules/swipe';
import type { Figure } from './figure';

function timeOf(turn: RunfastTurn): number {
  const start = performance.now();
  hintsOf(turn);
  return performance.now() - start;
}

const labels = (cards: readonly number[]) => CardCodec.sortHand(cards).map(CardCodec.shortLabel).join(' ');

/** Each hand leads, and then answers what another hand would play. */
function slowestHints(): number {
  // A fixed seed, so that each run of the bench gets the same hands and its times can be compared.
  const random = seededRandom(1);
  let worst = { time: 0, hand: '', last: '' };
  for (let i = 0; i < 10_000; i++) {
    const cards = shuffled(runfastDeck, random);
    const lead: RunfastTurn = {
      handCards: cards.slice(0, RunfastCardNum),
      lead: true,
      lastPlayCards: [],
      lastCardType: RunfastProtoCardType.INVALID,
      mustHeart3: false,
      isBomb3AEnabled: true,
      isShuaiWeiEnabled: true,
    };
    // Starts behind the first hand, so no card is in both. As random() stays below 1, the count
    // asked for runs from 1 to RunfastCardNum.
    const others = cards.slice(RunfastCardNum, RunfastCardNum + 1 + Math.floor(random() * RunfastCardNum));
    const lastPlayCards = selectBySwipe({ ...lead, handCards: others }, others, []);
    // The answering turn needs the type of the play as well as its cards, so the play is first
    // judged as a lead.
    const lastCardType = lordCardsTypeToProto(checkPlay(lead, lastPlayCards).group.type);
    for (const turn of [lead, { ...lead, lead: false, lastPlayCards, lastCardType }]) {
      // The faster of two runs counts, so that a pause of the machine doesn't.
      const time = Math.min(timeOf(turn), timeOf(turn));
      if (time > worst.time)
        worst = { time, hand: labels(turn.handCards), last: turn.lead ? 'none' : labels(lastPlayCards) };
    }
  }
  console.log(`Run Fast, slowest hints: ${worst.hand}; last play: ${worst.last}`);
  return worst.time;
}

export const figures: Figure[] = [
  { name: 'Run Fast: hints for the worst of 10,000 hands', unit: 'ms', atMost: 16, measure: slowestHints },
];
