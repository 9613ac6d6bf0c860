/*
 * Keeps a separate account of a Guandan hand from the server's messages and pairs it with what the
 * client's GuandanData holds. The handlers in notes bring level, multiple, hands and finishing
 * order up to date, starting anew at each game start. In facts the client's value stands first in
 * each pair and the witness's own second.
 */
import type { GuandanData } from '../../src/games/guandan/state/GuandanData';
import { type Facts, type Notes, Witness } from './Witness';

export class GuandanWitness extends Witness<GuandanData> {
  private levelRank = 0;
  private multiple = 1;
  /** In the order in which they went out. */
  private finished: number[] = [];

  protected override readonly notes: Notes = {
    'pb.GuandanGameStartAck': ({ current_rank, multiple }) =>
      Object.assign(this, { levelRank: current_rank, multiple, finished: [] }),
    'pb.GuandanContributeAck': ({ seat, card }) => this.lay(seat, [card]),
    'pb.GuandanContributeResultAck': ({ items }) => this.move(items),
    'pb.GuandanReturnAck': ({ seat, card }) => this.lay(seat, [card]),
    'pb.GuandanReturnResultAck': ({ items }) => this.move(items),
    'pb.GuandanPlayAck': ({ seat, multiple }) => {
      this.multiple = multiple;
      // The Set keeps a seat at its first place, so a further message for a seat with no cards
      // left neither repeats nor moves it.
      if (this.hands[seat]!.length === 0) this.finished = [...new Set([...this.finished, seat])];
    },
    'pb.GuandanGameOverAck': ({ multiple }) => Object.assign(this, { multiple }),
  };

  private move(items: readonly { to_seat: number; card: number }[]): void {
    for (const { to_seat, card } of items) this.take(to_seat, [card]);
  }

  protected override facts({ levelRank, multiple, playerInfoMap }: GuandanData): Facts {
    const finished = playerInfoMap.filter(({ finishRank }) => finishRank > 0);
    // filter has made a new array, so sorting leaves the client's own player list in its order.
    finished.sort((a, b) => a.finishRank - b.finishRank);
    return {
      level: [levelRank, this.levelRank],
      multiple: [multiple, this.multiple],
      finished: [finished.map(({ seat }) => seat), this.finished],
    };
  }
}
