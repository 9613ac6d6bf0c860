/*
 * Drives a second account on the server, one random deed for each call of `act`. Whether that
 * account has a table decides which deeds are on offer: those at a table, or the ways to the
 * friend's. A deed's reply isn't awaited, so its effect shows in a later call at the earliest.
 */
import type { Account } from '../../server/accounts/Account';
import type { Server } from '../../server/Server';
import { CoinTable } from '../../server/tables/CoinTable';
import { Room } from '../../server/tables/rooms/Room';
import { signIn } from '../../server/testClient';
import type { Random } from '../../src/cards/deck';

/**
 * What goes into the note, with the deed itself; nothing is sent until the chosen one is called.
 */
type Deeds = Record<string, () => unknown>;

/** Another player on the same server, who sits down beside a friend, plays or dawdles, and goes when he likes. */
export class Companion {
  private line: Awaited<ReturnType<typeof signIn>> | null = null;

  constructor(
    private readonly server: Server,
    private readonly random: Random,
    private readonly note: (what: string) => void,
  ) {}

  async act(friend: Account): Promise<void> {
    // After a lost line the next call signs in again under the same name, and then chooses a deed
    // at once.
    if (this.line?.socket.state !== 'open') this.line = await signIn(this.server, 'companion');
    const deeds = this.account?.table ? this.atTable() : this.waysTo(friend);
    const names = Object.keys(deeds);
    const name = names[Math.floor(this.random() * names.length)];
    // Without deeds the index is 0 in an empty list, and there is no name.
    if (!name) return;
    this.note(`the friend ${name}`);
    deeds[name]!();
  }

  /** None while the server hasn't let him in. */
  private get account(): Account | undefined {
    // The latest login counts; before one has come, the uid is undefined.
    const uid = this.line!.all('LoginAck').at(-1)?.player_info?.uid;
    return this.server.accounts.all.find((account) => account.uid === uid);
  }

  private waysTo({ table }: Account): Deeds {
    const line = this.line!;
    const matchid = table?.tourney.id;
    if (table instanceof Room)
      return {
        'comes into the room': () => line.ask('fdtable', 'JoinRoomReq', { tableid: table.id }, { matchid }),
      };
    if (table instanceof CoinTable && table.isAssembling)
      return { 'sits down too': () => line.ask('island', 'SignupReq', {}, { matchid }) };
    return {};
  }

  private atTable(): Deeds {
    const line = this.line!;
    const { table } = this.account!;
    const matchid = table!.tourney.id;
    const kind = table instanceof Room ? 'fdtable' : 'island';
    // Drawn once, so that the noted vote and the one sent are the same.
    const agree = this.random() < 0.5;
    const lose = { 'loses his line': () => line.socket.close() };
    if (!line.names.includes('StartClientAck')) return lose; // nobody has told him the way
    return {
      ...lose,
      enters: () => line.atTable('EnterGameReq'),
      'lets the server play': () => line.play('pbbase.TrustReq', { trust: true }),
      'is ready': () => line.atTable('GameReadyReq', { ready: true }),
      'goes on': () => line.ask(kind, 'ContinueReq', {}, { matchid }),
      [`votes ${agree}`]: () => line.atTable('GameDissolveReq', { agree }),
      leaves: () => line.ask(kind, 'ExitMatchReq', {}, { matchid }),
    };
  }
}
