/*
 * Signs further accounts in to the test server and lets them make or enter rooms by sending
 * requests directly, without a client of their own. A `Friend` from `signIn` is needed first, and
 * the number that `open` gives is what `join` takes. Clock steps between the requests let the
 * server's answers come in.
 */
import type { Server } from '../../server/Server';
import { signIn } from '../../server/testClient';
import type { Harness } from '../../src/engine/headless/headless';

export type Friend = Awaited<ReturnType<typeof signIn>>;

const matches = { ddz: 709, runfast: 909, guandan: 1009, mjhaeb: 509 };
export type RoomGame = keyof typeof matches;

/** Other players, who make friend rooms and come into them. */
export class Friends {
  /**
   * Numbers the names, so that no two friends of one instance share one: "friend 1", "friend 2".
   */
  private count = 0;

  constructor(
    private readonly h: Harness,
    private readonly server: Server,
  ) {}

  async signIn(): Promise<Friend> {
    const friend = await signIn(this.server, `friend ${++this.count}`);
    await this.h.advance(20);
    return friend;
  }

  /** Makes a room, and gives its number. */
  async open(owner: Friend, game: RoomGame, game_count = 3, properties = {}): Promise<number> {
    const plan = { game_count, desn: '', properties, match_config: {} };
    owner.ask('fdtable', 'CreateRoomReq', plan, { matchid: matches[game] });
    await this.h.advance(20);
    owner.atTable('EnterGameReq');
    return owner.last('StartClientAck').table_id;
  }

  async join(guest: Friend, tableid: number, game: RoomGame): Promise<void> {
    guest.ask('fdtable', 'JoinRoomReq', { tableid }, { matchid: matches[game] });
    await this.h.advance(20);
    guest.atTable('EnterGameReq');
    await this.h.advance(20);
  }
}
