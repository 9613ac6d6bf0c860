import type { Account, Player } from '../accounts/Account';
import type { Connection } from '../wire/Connection';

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
  /** For the next hand, in a room. */
  isReady: boolean;
  /** How many questions in a row the player has let pass. */
  missed: number;
}

const newSeat = (player: Player, account: Account | null): Seat => ({
  player,
  account,
  line: null,
  hasLeft: false,
  isTrusted: false,
  isReady: false,
  missed: 0,
});

export const seatOfPlayer = (account: Account): Seat => newSeat(account, account);
export const seatOfBot = (player: Player): Seat => newSeat(player, null);

/** The server plays this seat. */
export const isAutomatic = ({ account, hasLeft, isTrusted }: Seat): boolean =>
  !account || hasLeft || isTrusted;
