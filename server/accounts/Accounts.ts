import { randomUUID, scryptSync } from 'node:crypto';
import type { World } from '../World';
import type { Connection } from '../wire/Connection';
import { Code, Refusal } from '../wire/Refusal';
import type { Account } from './Account';
import { Item } from './Item';

const decorationCategories = [1, 2, 3, 4, 5];

const newItems = () => ({
  [Item.coin]: 10_000,
  [Item.sycee]: 100,
  [Item.dragonBall]: 1000,
  [Item.honour]: 0,
  [Item.vipPoints]: 0,
  [Item.vipTaken]: 0,
  // A prize to claim.
  2001: 1,
});

/** Everybody who has signed in since the server started. Nothing is stored. */
export class Accounts {
  private readonly byKey = new Map<string, Account>();

  constructor(private readonly world: Pick<World, 'uidOf'>) {}

  get all(): Account[] {
    return [...this.byKey.values()];
  }

  /** `server.accounts.get('10001')`: the first who signed in, also where ids are long. */
  get(uid: string): Account {
    const account = this.all.find((known) => [uid, this.world.uidOf(Number(uid))].includes(known.uid));
    if (!account) throw new Error(`nobody has the uid ${uid}`);
    return account;
  }

  byToken(token: string): Account | undefined {
    return this.all.find((account) => account.token === token);
  }

  /** Who has signed in on that connection. */
  on(connection: Connection): Account | undefined {
    return this.all.find((account) => account.connection === connection);
  }

  /** The account of that name or channel id. An unknown one is opened: this server vouches for nobody. */
  enter(key: string, password = '', avatar?: string): { account: Account; isNew: boolean } {
    const known = this.byKey.get(key);
    if (known) {
      if (known.passwordHash !== hash(password, known.uid))
        throw new Refusal(Code.WrongPassword, '密码不正确');
      return { account: known, isNew: false };
    }
    const number = 10_001 + this.byKey.size;
    const uid = this.world.uidOf(number);
    const account: Account = {
      uid,
      nickname: `新手${number}`,
      avatar: avatar ?? String(1 + (number % 10)),
      items: newItems(),
      equipped: Object.fromEntries(decorationCategories.map((category) => [category, 1])),
      token: randomUUID(),
      passwordHash: hash(password, uid),
      decorations: Object.fromEntries(decorationCategories.map((category) => [category, { 1: 0, 2: 0 }])),
      signups: new Set(),
      handsPlayed: new Map(),
      friends: [],
      connection: null,
      table: null,
    };
    this.byKey.set(key, account);
    return { account, isNew: true };
  }
}

/** Cheap: nothing is stored, and tests sign in a thousand times. */
const hash = (password: string, salt: string) =>
  password && scryptSync(password, salt, 32, { cost: 1024 }).toString('hex');
