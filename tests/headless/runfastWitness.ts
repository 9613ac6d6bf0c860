/*
 * Keeps its own account of a Runfast hand from the server's messages, to be held against the
 * client's table. A game start resets multiplier and plays; score changes are added up by seat.
 */
import type { RunfastData } from '../../src/games/runfast/state/RunfastData';
import { type Facts, type Notes, Witness } from './Witness';

export class RunfastWitness extends Witness<RunfastData> {
  private multiplier = 1;
  /** By seat. */
  private plays: number[] = [];

  protected override readonly notes: Notes = {
    'pb.RunfastGameStartAck': () => Object.assign(this, { multiplier: 1, plays: [0, 0, 0] }),
    'pb.RunfastAdventureAck': ({ multiplier }) => Object.assign(this, { multiplier }),
    'pb.RunfastPlayAck': ({ seat }) => this.plays[seat]!++,
    'pb.RunfastScoreChangeAck': ({ scores }) => {
      this.scores = this.scores.map((score, seat) => score + scores[seat]!);
    },
  };

  /**
   * In each pair the table's value comes first, the counted one second.
   */
  protected override facts(table: RunfastData): Facts {
    return {
      multiplier: [table.adventureMultiplier, this.multiplier],
      plays: [this.plays.map((_, seat) => table.getPlayer(seat)?.putCardCount), this.plays],
    };
  }
}
