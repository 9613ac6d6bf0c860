import { CardCodec } from '../../../cards/CardCodec';
import type { GuandanCard } from './GuandanCard';
import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';

/** In the tests the heart seven is wild unless they say otherwise. */
export const LEVEL = Rank.SEVEN;

const ranks = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A'];
const jokers: Record<string, number> = { BJ: 1233, RJ: 1249 };

/** '7♥ 10♠ BJ' as cards of the wire. */
export const wire = (text: string): number[] =>
  text
    .split(' ')
    .filter(Boolean)
    .map(
      (name) =>
        jokers[name] ?? CardCodec.encode('♦♣♥♠'.indexOf(name.at(-1)!), ranks.indexOf(name.slice(0, -1))),
    );

export const cards = (text: string, levelRank = LEVEL): GuandanCard[] =>
  GuandanCardAdapter.toGuanDanCards(wire(text), levelRank);

/** The cards as they physically are, back in the notation of `wire`. */
export const names = (list: readonly GuandanCard[]): string =>
  list
    .map((card) => {
      const rank = card.getActualRank();
      if (rank >= Rank.BLACKJOKER) return rank === Rank.REDJOKER ? 'RJ' : 'BJ';
      return ranks[rank]! + '♦♣♥♠'[card.getActualSuit()];
    })
    .join(' ');
