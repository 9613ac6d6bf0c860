import { CardCodec } from '../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../src/cards/deck';
import { stareDeck } from '../../src/games/stare/rules/deck';
import { playsOf, type StareTurn } from '../../src/games/stare/rules/ownTurn';
import { StareCardAdapter } from '../../src/games/stare/rules/StareCardAdapter';
import { StarePokerUtil } from '../../src/games/stare/rules/StarePokerUtil';
import type { Figure } from './figure';

/** More than a seat ever holds in a usual hand: five cards and seventeen draws. */
const MOST_CARDS = 22;

/** All that the table works out for a turn: the usable plays and the choices for the raised one. */
function timeOf(turn: StareTurn): number {
  const start = performance.now();
  playsOf(turn);
  const last = turn.lead ? undefined : StareCardAdapter.toStareCards(turn.lastPlayCards);
  StarePokerUtil.findCardInfos(StareCardAdapter.toStareCards(turn.handCards), last);
  return performance.now() - start;
}

const labels = (cards: readonly number[]) => CardCodec.sortHand(cards).map(CardCodec.shortLabel).join(' ');

/** Each hand leads, and then answers what another hand would play. */
function slowestPlays(): number {
  const random = seededRandom(1);
  let worst = { time: 0, hand: '', last: '' };
  for (let i = 0; i < 10_000; i++) {
    const cards = shuffled(stareDeck, random);
    const lead = { handCards: cards.splice(0, 5 + (i % (MOST_CARDS - 4))), lead: true, lastPlayCards: [] };
    const leads = playsOf({ ...lead, handCards: cards.slice(0, 10) });
    const lastPlay = leads[Math.floor(random() * leads.length)]!.cards;
    const lastPlayCards = StareCardAdapter.fromStareCards(lastPlay);
    for (const turn of [lead, { ...lead, lead: false, lastPlayCards }]) {
      // The faster of two runs counts, so that a pause of the machine doesn't.
      const time = Math.min(timeOf(turn), timeOf(turn));
      if (time > worst.time)
        worst = { time, hand: labels(turn.handCards), last: turn.lead ? 'none' : labels(lastPlayCards) };
    }
  }
  console.log(`Stare, slowest plays: ${worst.hand}; last play: ${worst.last}`);
  return worst.time;
}

export const figures: Figure[] = [
  { name: 'Stare: plays for the worst of 10,000 hands', unit: 'ms', atMost: 16, measure: slowestPlays },
];
