import type { Answers, NativeBridge } from '../../host/native/shell';
import type { ReplyName } from '../../net/replies/Schema';
import type { StoreLogin } from './StoreLogin';

/** What players bring from a company's own sign-in. */
export interface Credential {
  /** Where the answer may have it. */
  names: readonly string[];
  /** Without it there is no login, and this is why. */
  ifMissing?: string;
}

/** Who vouches for the players of an app: a store, or another company. `StoreLogin` does the rest. */
export interface Store {
  /** Who takes the answers. */
  bridge: Exclude<keyof Answers, 'AppleIAPBridge'>;
  /** Where it can be asked. */
  channel: string;
  isHere(): boolean;
  /** Has the player asked. May throw. */
  signIn(shell: NativeBridge, unit: StoreLogin): void;
  credentials: readonly Credential[];
  /** Sends them to the game server, in that order. */
  request(...credentials: string[]): void;
  reply: ReplyName;
  /** Why the server refused, when it doesn't say. */
  refusal: string;
  /** The server wants no two requests in quick succession. */
  isThrottled?: boolean;
  /** The credentials are good for one login: the next connection needs new ones. */
  isOneTime?: boolean;
  /** For whoever needs them beside the server; none when they have come to nothing. */
  onCredentials?(...credentials: string[]): void;
}
