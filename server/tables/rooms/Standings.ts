import { mapValues, zipObject } from 'es-toolkit';
import type { HandEnd, Tally } from '../../games/Game';
import { type Message, message } from '../../wire/messages';

/** What the seats of a room have won and achieved in whole hands. */
export class Standings {
  private tallies: Tally[];

  constructor(private scores: readonly number[]) {
    this.tallies = scores.map(() => ({}));
  }

  add(scores: readonly number[], tally: HandEnd['tally']): void {
    this.scores = scores;
    this.tallies = this.tallies.map((before, seat) => tally(seat, before));
  }

  /** After a hand, by the uids of the seats. */
  round(hand: number, uids: string[]): Message {
    const scores = zipObject(uids, [...this.scores]);
    return message('cproto.FDRoundResultAck', {
      cur_game_count: hand,
      scores,
      player_data: {},
      round_data: '',
    });
  }

  /** At the end. */
  result(
    room: { tableid: number; game_count: number; owner_id: string; desn: string },
    uids: string[],
  ): Message {
    return message('cproto.FDResultAck', {
      ...room,
      scores: zipObject(uids, [...this.scores]),
      player_data: mapValues(zipObject(uids, this.tallies), (tally) => JSON.stringify(tally)),
      rounds: [],
    });
  }
}
