import { mapValues, zipObject } from 'es-toolkit';
import type { HandEnd, Tally } from '../../games/Game';
import { type Message, message } from '../../wire/messages';

/** What the seats of a room have won and achieved in whole hands. */
export class Standings {
  private tallies: Tally[];
  /** Of those whose seat somebody else has taken. */
  private readonly former = { scores: {} as Record<string, number>, tallies: {} as Record<string, Tally> };

  constructor(private scores: readonly number[]) {
    this.tallies = scores.map(() => ({}));
  }

  add(scores: readonly number[], tally: HandEnd['tally']): void {
    this.scores = scores;
    this.tallies = this.tallies.map((before, seat) => tally(seat, before));
  }

  /** Who sits there goes, and the seat begins anew. Gives the scores of all. */
  leave(seat: number, uid: string): readonly number[] {
    this.former.scores[uid] = this.scores[seat]!;
    this.former.tallies[uid] = this.tallies[seat]!;
    this.tallies[seat] = {};
    this.scores = this.scores.map((score, other) => (other === seat ? 0 : score));
    return this.scores;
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
    const { scores, tallies } = this.former;
    return message('cproto.FDResultAck', {
      ...room,
      scores: { ...scores, ...zipObject(uids, [...this.scores]) },
      player_data: mapValues({ ...tallies, ...zipObject(uids, this.tallies) }, (tally) =>
        JSON.stringify(tally),
      ),
      rounds: [],
    });
  }
}
