import type { Server } from '../../server/Server';
import type { Table } from '../../server/tables/Table';
import { message } from '../../server/wire/messages';
import { seededRandom } from '../../src/cards/deck';
import type { Harness } from '../../src/engine/headless/headless';
import { type Friend, Friends, type RoomGame } from './friends';

const SEED = 5;
/** What lasts longer is somebody's patience. */
const PATIENCE_MS = 8000;
/** Until a message is with everybody. */
const LINE_MS = 50;

/** Friends who do nothing but what a test has them do: time for their answers never runs out, and no bot comes. */
export class Company {
  readonly friends: Friends;
  /** In the order in which they came. */
  readonly all: Friend[] = [];
  /** The seats that have to answer something. */
  private asked: readonly number[] = [];

  constructor(
    private readonly h: Harness,
    private readonly server: Server,
  ) {
    this.friends = new Friends(h, server);
    const { later } = server;
    server.later = (ms, run) => (ms < PATIENCE_MS ? later.call(server, ms, run) : 0);
    server.onlookers.push({ onAsked: ({ seats }) => Object.assign(this, { asked: seats }) });
  }

  /** Where the player sits. */
  get table(): Table {
    return this.player.table as Table;
  }

  get player() {
    return this.server.accounts.get('10001');
  }

  get ownSeat(): number {
    return this.table.seatOf(this.player);
  }

  get isOwnTurn(): boolean {
    return this.asked.includes(this.ownSeat);
  }

  /** Everybody is dealt the same cards as in every other hand. */
  stackCards(): void {
    Object.assign(this.table, { random: seededRandom(SEED), kept: undefined });
  }

  async comeInto(room: number, game: RoomGame): Promise<Friend> {
    const friend = await this.friends.signIn();
    this.all.push(friend);
    await this.friends.join(friend, room, game);
    return friend;
  }

  /** The seat of a friend, who may have come on another line before. */
  seatOf(friend: Friend): number {
    return this.table.seatOf(this.accountOf(friend));
  }

  accountOf(friend: Friend) {
    return this.server.accounts.get(friend.last('LoginAck').player_info.uid);
  }

  /** The server plays for a friend, or no longer. It leaves the open question to him all the same. */
  sleep(friend: Friend, isAsleep: boolean): void {
    const seat = this.seatOf(friend);
    this.table.hand!.tell(message('pbbase.TrustAck', { seat, trust: isAsleep }));
  }

  /** Whoever is asked answers as the server would for him. */
  async answer(): Promise<void> {
    const { hand, seats } = this.table;
    for (const seat of this.asked) {
      seats[seat]!.isTrusted = true;
      hand!.decideSoon(seat);
    }
    await this.h.advance(LINE_MS);
    for (const seat of seats) seat!.isTrusted = false;
  }
}
