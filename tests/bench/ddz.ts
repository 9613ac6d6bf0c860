/*
 * Measures how long the hints and the leads of Dou Di Zhu take for the worst of 10,000 random
 * hands. Both figures give their task to the same loop, which starts from the same seed, so they
 * meet the same hands in every run.
 */
import { findLeads } from '../../server/games/ddz/bot';
import { CardCodec } from '../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../src/cards/deck';
import { canBeat } from '../../src/games/ddz/rules/canBeat';
import { DdzCardType } from '../../src/games/ddz/rules/DdzDef';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { findTips } from '../../src/games/ddz/rules/rankTips';
import type { Figure } from './figure';

type Task = (hand: readonly number[], lowCard: number) => void;

/** All that the table works out for a follow turn. A low single has the most answers to rank. */
const follow: Task = (hand, lowCard) => {
  findTips(hand, [lowCard], DdzCardType.SINGLE, false);
  canBeat(hand, [lowCard], DdzCardType.SINGLE);
};

const labels = (cards: readonly number[]) => cards.map(CardCodec.shortLabel).join(' ');

function slowest(name: string, task: Task): number {
  const random = seededRandom(1);
  let worst = { time: 0, text: '' };
  const timeOf = (hand: readonly number[], lowCard: number) => {
    const start = performance.now();
    task(hand, lowCard);
    return performance.now() - start;
  };
  for (let i = 0; i < 10_000; i++) {
    const cards = shuffled(ddzDeck, random);
    // Twenty cards are the most that a player holds: the landlord's 17 and the three from the
    // bottom.
    const hand = CardCodec.sortHand(cards.slice(0, 20));
    // Of the 54 cards 34 remain, and the first of them after sorting serves as the low single to
    // beat.
    const [lowCard] = CardCodec.sortHand(cards.slice(20));
    // The faster of two runs counts, so that a pause of the machine doesn't.
    const time = Math.min(timeOf(hand, lowCard!), timeOf(hand, lowCard!));
    // The text is made after the timing and for a new worst alone, so it costs the figure nothing.
    if (time > worst.time)
      worst = { time, text: `${labels(hand)}; lowest card elsewhere ${labels([lowCard!])}` };
  }
  console.log(`Dou Di Zhu, slowest ${name}: ${worst.text}`);
  return worst.time;
}

export const figures: Figure[] = [
  {
    name: 'Dou Di Zhu: hints for the worst of 10,000 hands',
    unit: 'ms',
    atMost: 16,
    measure: () => slowest('hints', follow),
  },
  {
    name: 'Dou Di Zhu: all leads for the worst of 10,000 hands',
    unit: 'ms',
    atMost: 16,
    measure: () => slowest('leads', findLeads),
  },
];
