import { EnumItem } from '../../core/defs/ItemDef';
import { type Id, idOf } from '../../core/utils/sameId';

/** How many of each item, by item id. Counts may come as text. */
export type ItemCounts = Readonly<Record<string, number | string>>;

const balances = new Map([
  [EnumItem.COIN, 'coin'],
  [EnumItem.SYCEE, 'sycee'],
  [EnumItem.DRAGONBALL, 'dragonball'],
  [EnumItem.EXP, 'exp'],
  [EnumItem.VIP, 'vip'],
  [EnumItem.VIP_MARK, 'vipMark'],
] as const);

/**
 * The player who is signed in. Another login overwrites what it carries. Nothing is posted from here: whoever
 * writes says so with the message that brought the change.
 */
export class UserInfo {
  /** Decimal text; 0 until the first login. */
  userId: Id = 0;
  nickName = '';
  /** Of a picture from outside; then `figureId` is 0. */
  avatarUrl = '';
  /** Number of a built-in picture. */
  figureId = 0;
  coin = 0;
  sycee = 0;
  dragonball = 0;
  /** The honour level follows from it. */
  exp = 0;
  /** Experience too: the VIP level follows from it. */
  vip = 0;
  /** The VIP rewards that were claimed, one bit a level. */
  vipMark = 0;
  /** Decoration ids by `DecoCategory`. */
  equipped: Record<string, number> = {};
  /** Of the mini game's login; each order names it. */
  sessionKey = '';
  /** The player's id at the store that the app came from; each order names it. */
  channelOpenId = '';

  get isSignedIn(): boolean {
    return idOf(this.userId) !== 0;
  }

  /** Another player signs in, who may be told only what he has. */
  forget(): void {
    this.nickName = '';
    for (const balance of balances.values()) this[balance] = 0;
  }

  /** Takes new totals. */
  Update(items: ItemCounts): void {
    for (const [id, count] of Object.entries(items)) {
      const balance = balances.get(Number(id));
      if (balance) this[balance] = Number(count);
    }
  }

  /** Adds what was won. The VIP mark is no count: it is taken as it comes. */
  Add(items: ItemCounts): void {
    for (const [id, count] of Object.entries(items)) {
      const balance = balances.get(Number(id));
      if (balance === 'vipMark') this.vipMark = Number(count);
      else if (balance) this[balance] += Number(count);
    }
  }
}

export const userinfo = new UserInfo();

/** Lets `kept` keep a value for each player by himself. What is written before the login is nobody's. */
export const ofPlayer = (key: string | number) => (): string => `${userinfo.userId || 0}_${key}`;
