import type { EnumLoadingType } from '../../../core/defs/EnumLoadingType';
import type { RecvMessage } from '../../connection/envelope';

/** What the player waits for between the lobby and a hand of cards. */
export enum Phase {
  /** Nothing that he has asked for: he is in the lobby, or at his table, which says itself how far it is. */
  There,
  /** What his table is made of, without which he doesn't sign up. */
  Fetching,
  /** The answer to his sign-up. */
  SigningUp,
  /** The answer to what he asked about a friend room: to make or find one, or to leave it. */
  AskingRoom,
  /** The server has agreed, and names his table next. */
  Promised,
  /** He no longer wants it, and the server has to agree. */
  SigningOut,
  /** The code of his table, and its scene. */
  Loading,
  /** The table's own word that he has his seat. */
  Entering,
  /** The same, back in the lobby: it has come too late, or may never come. */
  ShutOut,
  /** At a coin table: the answer to whether he may play on. Its result stays open until then, with its way out. */
  Staying,
  /** He may, and the server looks for opponents. */
  Searching,
  /** He has left his table, and the server may deal to him, or name the next one, before it hears of that. */
  Leaving,
}

/** How long nothing may come, in milliseconds, and what is done then. Without it he has a button that leads on. */
export interface Clock {
  limit?: number;
  onLate?(): void;
  /** His hand goes on, and the line may have died unseen: only a heartbeat tells that it's the table that is silent. */
  isHand?: boolean;
  /** It begins anew with each of these words: who says them hasn't forgotten him. */
  heardBy?: RegExp;
}

export interface Wait extends Clock {
  /** From the lobby, or a friend room, to a table. A card says so and covers that: a second tap would cost him again. */
  card?: EnumLoadingType;
  /** What comes of a message. */
  on?: Readonly<Record<string, (message: RecvMessage) => void>>;
  /** What he has asked for is refused, with a word for him. */
  onRefused?(reason: string): void;
  /** The server may have heard it before the line broke, and names his table on the next one. */
  outlastsLine?: boolean;
  /** He is signed in on that, and the server may have yet to name it. */
  onReturn?(): void;
}

export type Waits = Readonly<Record<Phase, Wait>>;
