import type { World } from '../World';
import type { Connection } from '../wire/Connection';
import type { Fields } from '../wire/Fields';
import type { Message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Account } from './Account';

/** One request, as its handler gets it. */
export class Call {
  constructor(
    readonly world: World,
    readonly connection: Connection,
    /** Who has signed in on that connection. */
    private readonly signedIn: Account | undefined,
    readonly sent: Fields,
    /** `matchid`, `serverid` and `tableid`, as far as the request has them. */
    readonly ids: Fields,
    private readonly requestId: number,
  ) {}

  /** Who asks. Only signing in works without. */
  get account(): Account {
    if (!this.signedIn) throw new Refusal(Code.SignInFirst, '请先进入账号');
    return this.signedIn;
  }

  readonly answer = (message: Message): void => this.connection.send(message, this.requestId);
}

export type Handler = (call: Call) => void;

/** What a service does with each request, by the full name of the request. */
export type Handlers = Record<string, Handler>;
