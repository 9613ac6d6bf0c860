import type { Account } from '../accounts/Account';
import type { Server } from '../Server';
import type { Connection } from './Connection';
import type { Fields } from './Fields';
import type { Message } from './messages';
import { Code, Refusal } from './Refusal';

/** One request, as its handler gets it. */
export class Call {
  constructor(
    readonly server: Server,
    readonly connection: Connection,
    readonly sent: Fields,
    /** `matchid`, `serverid` and `tableid`, as far as the request has them. */
    readonly ids: Fields,
    private readonly requestId: number,
  ) {}

  /** Who asks. Only signing in works without. */
  get account(): Account {
    if (!this.connection.account) throw new Refusal(Code.SignInFirst, '请先进入账号');
    return this.connection.account;
  }

  readonly answer = (message: Message): void => this.connection.send(message, this.requestId);
}

export type Handler = (call: Call) => void;

/** What a service does with each request, by the full name of the request. */
export type Handlers = Record<string, Handler>;
