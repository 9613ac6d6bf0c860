import type { Connection } from '../wire/Connection';
import type { Items } from './Item';

/** What the others at a table see of a player, bots included. */
export interface Player {
  /** Decimal text above 0. */
  uid: string;
  nickname: string;
  /** A picture of the client, "1" to "10", or a web address. */
  avatar: string;
  items: Items;
  /** The decoration worn in each category. */
  equipped: Record<string, number>;
}

/** A table, as far as others than the tables need to know. */
export interface Place {
  readonly id: number;
  readonly tourney: { readonly id: number };
  /** Between two hands. */
  readonly isResting: boolean;
  /** The number of the last question that was asked there. */
  readonly lastRequest: number;
  /** Tells who has signed in that he has a seat. His client enters when it has loaded its side of the game. */
  welcome(account: Account): void;
}

export interface Account extends Player {
  /** Signs the player in again without a password. */
  token: string;
  /** Empty where a channel vouches for the player. */
  passwordHash: string;
  /** The decorations owned in each category, and the second since 1970 until which they are: 0 is for good. */
  decorations: Record<string, Record<number, number>>;
  /** Tournaments that the player is signed up for. */
  signups: Set<number>;
  /** Hands played, by match. */
  handsPlayed: Map<number, number>;
  /** Who signed up by the player's invitation. */
  friends: Account[];
  /** The latest connection, which may have ended. */
  connection: Connection | null;
  /** Where the player sits, also between two hands. */
  table: Place | null;
}

export const isAvatar = (text: string): boolean => /^([1-9]|10|https?:\/\/\S+)$/.test(text);
