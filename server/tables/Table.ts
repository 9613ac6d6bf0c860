import { type Random, seededRandom } from '../../src/cards/deck';
import type { Account, Player } from '../accounts/Account';
import type { Game } from '../games/Game';
import type { Tourney } from '../lobby/tourneys';
import type { Server } from '../Server';
import type { Connection } from '../wire/Connection';
import { type Message, message } from '../wire/messages';
import type { Hand } from './Hand';

export interface Seat {
  player: Player;
  /** Whose coins are at stake; null for a bot. */
  account: Account | null;
  /** The line on which the player has entered. On a new one, the client has to enter again. */
  line: Connection | null;
  /** The player has left in mid-hand, and the coins are still at stake. */
  hasLeft: boolean;
  /** The player lets the server play. */
  isTrusted: boolean;
}

/** The seats of one table and the way to speak to them. */
export class Table {
  readonly seats: (Seat | null)[];
  readonly random: Random;
  /** The running hand, or the last one. */
  hand: Hand | null = null;
  /** Everybody is there: nobody else can sit down. */
  isComplete = false;
  /** What the game keeps from hand to hand. */
  kept: unknown;
  lastRequest = 0;

  constructor(
    readonly server: Server,
    readonly id: number,
    readonly tourney: Tourney,
    readonly game: Game,
  ) {
    this.seats = Array.from({ length: game.seats }, () => null);
    this.random = seededRandom(Math.floor(server.random() * 2 ** 32));
  }

  /** -1 when the account has no seat. */
  seatOf(account: Account): number {
    return this.seats.findIndex((seat) => seat?.account === account && !seat.hasLeft);
  }

  /** A hand is over, and the player may go on or leave. */
  get isResting(): boolean {
    return this.hand?.isOver === true;
  }

  /** Speaks to everybody who has entered, or to one seat. */
  tell(said: Message, to?: number): void {
    this.seats.forEach((seat, index) => {
      if (to === undefined || to === index) seat?.line?.send(said);
    });
  }

  /** Each seat in a message of its own. */
  playerMessages(): Message[] {
    return this.seats.flatMap((seat, index) => {
      if (!seat) return [];
      const { uid, nickname, avatar, items, equipped } = seat.player;
      return message('cproto.TablePlayerAck', {
        uid,
        nickname,
        avatar,
        seat: index,
        ready: false,
        items,
        equipped,
      });
    });
  }
}
