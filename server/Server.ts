import { type Random, seededRandom } from '../src/cards/deck';
import type { Account } from './accounts/Account';
import { Accounts } from './accounts/Accounts';
import { Call } from './accounts/Call';
import type { Items } from './accounts/Item';
import { setItems } from './accounts/purse';
import type { GameName, OrderOf } from './games/games';
import { plainHabits } from './habits';
import { Activities } from './lobby/activities/Activities';
import { Payments } from './lobby/payments';
import { findTourney } from './lobby/tourneys';
import { requestTable } from './requests';
import { CoinTable } from './tables/CoinTable';
import { Orders } from './tables/orders';
import type { House, Table } from './tables/Table';
import type { Clock, Onlooker } from './World';
import { Connection, type Link, type Listener } from './wire/Connection';
import { plain } from './wire/dialect';
import type { Fields } from './wire/Fields';
import { type Fault, Faults } from './wire/faults';
import { LocalSocket } from './wire/LocalSocket';

export interface ServerOptions {
  clock: Clock;
  /** The same seed and the same requests give the same hands. */
  seed: number;
  /** Ids of players come after this number. A service with many of them has ids of 64 bits. */
  uidsFrom?: bigint;
  /** Hears what should never happen. Without it, it is thrown, so that a test fails. */
  report?: (problem: unknown) => void;
}

/**
 * A stand-in for the game service, to develop and test the client with. It deals, judges and plays the other seats,
 * but keeps accounts in memory only and vouches for nobody.
 *
 *   const server = createServer({ clock, seed: 7 });
 *   host.openSocket = () => server.connect();
 *   server.next('ddz', { hands: [[17, 273, 529, 785]], firstCall: 0 });
 *   server.fault({ drop: 'pb.DdzLandlordAck' });
 */
export class Server implements House, Listener {
  readonly clock: Clock;
  readonly random: Random;
  readonly accounts: Accounts;
  readonly payments = new Payments();
  readonly activities = new Activities(this.payments);
  readonly tables = new Map<number, Table>();
  readonly connections = new Set<Connection>();
  readonly faults = new Faults(this, this.connections);
  readonly orders = new Orders();
  readonly onlookers: Onlooker[] = [];
  pauses = true;
  patience = 1;
  habits = plainHabits;
  private readonly requests: ReturnType<typeof requestTable>;
  private readonly uidsFrom: bigint;
  private lastNumber = 0;
  private readonly report: ServerOptions['report'];

  constructor({ clock, seed, uidsFrom = 0n, report }: ServerOptions) {
    this.clock = clock;
    this.random = seededRandom(seed);
    this.uidsFrom = uidsFrom;
    this.report = report;
    this.accounts = new Accounts(this);
    this.requests = requestTable(this, this.accounts, this.payments, this.activities);
  }

  /** The client's end of a new connection within this process. */
  connect(dialect = plain): LocalSocket {
    return new LocalSocket(this, (link, open) => this.accept(link, open, dialect));
  }

  // For tests

  /** Orders the next hand of a game; several orders are for several hands. */
  next<Name extends GameName>(game: Name, order: OrderOf<Name>): void {
    this.orders.addHand(game, order);
  }

  /** What the bot of a seat answers to the next questions, in place of its own ideas: `{ cards: [] }`. */
  bot(seat: number, ...answers: object[]): void {
    this.orders.addBotAnswers(seat, answers);
  }

  fault(fault: Fault): void {
    this.faults.order(fault);
  }

  setItems(uid: string, totals: Items): void {
    setItems(this.accounts.get(uid), totals);
  }

  /** Calls a player to a table of another match, whatever the player is doing. */
  callTo(uid: string, match: number): void {
    const account = this.accounts.get(uid);
    account.connection?.send(CoinTable.sitDown(this, account, findTourney(match)).startMessage(account));
  }

  // For the rest of the server

  accept(link: Link, open: () => void, dialect = plain): Connection {
    const connection = new Connection(this, link, dialect);
    this.connections.add(connection);
    this.later(0, () => this.faults.pass('connect', connection, () => open()));
    return connection;
  }

  handle(connection: Connection, route: string, body: Fields, requestId: number): void {
    const request = body.record('req');
    const name = request.messageName;
    const handler = this.requests.get(`${route} ${name}`);
    if (!handler) throw new Error(`nobody answers ${name || 'a request without a name'} on ${route}`);
    const signedIn = connection.isUnheard ? undefined : this.accounts.on(connection);
    handler(new Call(this, connection, signedIn, request, body, requestId));
  }

  onClosed(connection: Connection): void {
    this.connections.delete(connection);
  }

  onBankrupt(account: Account): void {
    this.activities.onBankrupt(account, this);
  }

  later(ms: number, run: () => void): number {
    return this.clock.setTimeout(() => this.guard(run), ms);
  }

  /** Everything that the server does begins here: a mistake must not end it. */
  guard(run: () => void): void {
    try {
      run();
    } catch (problem) {
      if (!this.report) throw problem;
      this.report(problem);
    }
  }

  uidOf(number: number): string {
    return String(this.uidsFrom + BigInt(number));
  }

  nextNumber(): number {
    return ++this.lastNumber;
  }
}

export const createServer = (options: ServerOptions): Server => new Server(options);
