import { isEqual, sortBy } from 'es-toolkit/compat';
import type { Onlooker } from '../../server/World';
import type { Message, Written } from '../../server/wire/messages';
import { without } from '../../src/cards/without';
import type { Reply, ReplyName } from '../../src/net/replies/Schema';
import type { PlayedTable } from './PlayedGame';

/** What the witness notes at each message, and the seat if it's for one alone; it runs after the common rows. */
export type Notes = { [Name in ReplyName]?: (fields: Written<Reply<Name>>, to?: number) => void };
/** By name: what the client's record says, and what the server has said. */
export type Facts = Record<string, [known: unknown, said: unknown]>;

interface CommonFields {
  seat: number;
  lead?: boolean;
  hand_cards: readonly number[];
  cards: readonly number[];
  scores: readonly number[];
  results: readonly { seat: number; cur_scores: number }[];
}

/**
 * Notes what the server says of a hand, to all seats, and compares it with what the client has made of it. A game adds
 * its own notes and facts.
 *
 *   server.onlookers.push(witness);
 */
export abstract class Witness<Data extends PlayedTable> implements Onlooker {
  /** By seat. */
  hands: (readonly number[])[] = [];
  scores: readonly number[] = [];
  /** The seat of the landlord, or the dealer. */
  leader = -1;
  /** The seats that have declared their hand ready; in mahjong only. */
  called: number[] = [];
  /** The seat that goes on; only where no clock tells it. */
  turn = -1;
  /** The cards that are to be beaten. */
  lastPlay: { seat: number; cards: readonly number[] } | null = null;
  /** The results of the hand have been told. */
  isOver = false;
  protected abstract readonly notes: Notes;

  /** What differs, in words; null when nothing does. */
  compare(table: Data): string | null {
    const players = this.hands.map((_, seat) => table.getPlayer(seat));
    const facts: Facts = {
      hand: [sortBy(table.getSelfPlayer()?.handCards), sortBy(this.hands[table.selfSeat])],
      counts: [players.map((player) => player?.handCount), this.hands.map(({ length }) => length)],
      scores: [players.map((player) => player?.curScores), this.scores],
      ...this.facts(table),
    };
    const wrong = Object.entries(facts).filter(([, [known, said]]) => !isEqual(known, said));
    return wrong.length > 0 ? JSON.stringify(Object.fromEntries(wrong)) : null;
  }

  /** What only this game's record holds. */
  protected abstract facts(table: Data): Facts;

  protected take(seat: number, cards: readonly number[]): void {
    this.hands[seat] = [...this.hands[seat]!, ...cards];
  }

  protected lay(seat: number, cards: readonly number[]): void {
    this.hands[seat] = without(this.hands[seat]!, cards);
  }

  onSaid({ name, fields }: Message, to?: number): void {
    const { seat, lead, hand_cards, cards, scores, results } = fields as CommonFields;
    if (name.endsWith('GameStartAck'))
      Object.assign(this, { hands: [], scores, isOver: false, leader: -1, lastPlay: null });
    // The server goes on with its own.
    else if (name.endsWith('DealAck')) this.hands[seat] = [...hand_cards];
    else if (name.endsWith('PlayAck')) {
      this.lay(seat, cards);
      if (cards.length > 0) this.lastPlay = { seat, cards };
    } else if (name.endsWith('GameOverAck')) {
      this.scores = sortBy(results, 'seat').map((result) => result.cur_scores);
      this.isOver = true;
    }
    if (lead) this.lastPlay = null;
    (this.notes[name as ReplyName] as ((fields: object, to?: number) => void) | undefined)?.(fields, to);
  }
}
