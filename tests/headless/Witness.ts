import { isEqual, sortBy } from 'es-toolkit/compat';
import { Hand } from '../../server/tables/Hand';
import type { Written } from '../../server/wire/messages';
import { without } from '../../src/cards/without';
import type { Reply, ReplyName } from '../../src/net/replies/Schema';
import type { PlayedTable } from './PlayedGame';

/** What the witness notes at each message, and the seat if it's for one alone; it runs after the common rows. */
export type Notes = { [Name in ReplyName]?: (fields: Written<Reply<Name>>, to?: number) => void };
/** By name: what the client's record says, and what the server has said. */
export type Facts = Record<string, [known: unknown, said: unknown]>;

interface CommonFields {
  seat: number;
  hand_cards: readonly number[];
  cards: readonly number[];
  scores: readonly number[];
  results: readonly { seat: number; cur_scores: number }[];
}

/**
 * Notes what the server says of a hand, to all seats, and compares it with what the client has made of it. A game adds
 * its own notes and facts.
 */
export abstract class Witness<Data extends PlayedTable> {
  /** By seat. */
  protected hands: (readonly number[])[] = [];
  scores: readonly number[] = [];
  /** The results of the hand have been told. */
  isOver = false;
  protected abstract readonly notes: Notes;

  constructor() {
    const witness = this;
    const { tell } = Hand.prototype;
    Hand.prototype.tell = function (this: Hand, said, to) {
      witness.hear(said.name, said.fields as never, to);
      tell.call(this, said, to);
    };
  }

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

  private hear(name: ReplyName, fields: CommonFields, to?: number): void {
    const { seat, hand_cards, cards, scores, results } = fields;
    if (name.endsWith('GameStartAck')) Object.assign(this, { hands: [], scores, isOver: false });
    else if (name.endsWith('DealAck'))
      this.hands[seat] = [...hand_cards]; // the server goes on with its own
    else if (name.endsWith('PlayAck')) this.lay(seat, cards);
    else if (name.endsWith('GameOverAck')) {
      this.scores = sortBy(results, 'seat').map((result) => result.cur_scores);
      this.isOver = true;
    }
    (this.notes[name] as ((fields: object, to?: number) => void) | undefined)?.(fields, to);
  }
}
