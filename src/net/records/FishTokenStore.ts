/*
 * Keeps the fishing game's token in memory and in lasting storage, under a key made of player and
 * currency. `isFresh` loads the stored token when the one in memory is another player's, so it has
 * to run before `get`, which reads memory alone.
 */
import { LocalStorageKey } from '../../core/defs/StorageKeyDef';
import { GameConfig } from '../../core/GameConfig';
import { kept } from '../../core/kept';
import { host } from '../../host/host';
import type { Reply } from '../replies/Schema';

export interface FishToken {
  token: string;
  uid: string;
  currency: string;
  /** Seconds since 1970; 0 when nobody knows. */
  expireAt: number;
}

/** A token counts as stale so long before its end, in seconds. */
const reserve = 3600;

const isToken = (stored: unknown): stored is FishToken => Boolean((stored as FishToken | null)?.token);
const stored = (uid: string, currency: string) =>
  kept<FishToken | null>(`${LocalStorageKey.FISH_TOKEN}_${uid}_${currency}`, null, isToken);

/** The token for the fishing game, by player and currency. */
class FishTokenStore {
  private cached: FishToken | null = null;

  save({ token, uid, currency, expire_at, expireAt }: Partial<Reply<'cproto.FishTokenAck'>>): FishToken {
    // The end may come under either name; missing, zero or not a number, it becomes 0.
    const record = {
      token: token ?? '',
      uid: String(uid ?? ''),
      currency: currency || GameConfig.FishCurrency,
      expireAt: Number(expire_at || expireAt) || 0,
    };
    this.cached = record;
    // Without a player or a token there is no proper key or value, so such a record stays in
    // memory only.
    if (record.uid && record.token) stored(record.uid, record.currency).value = record;
    return record;
  }

  get(): FishToken | null {
    return this.cached;
  }

  load(uid: string, currency: string): FishToken | null {
    this.cached = stored(uid, currency).value;
    return this.cached;
  }

  isFresh(uid: string, currency: string): boolean {
    const record = this.cached?.uid === uid ? this.cached : this.load(uid, currency);
    if (!record?.token) return false;
    // With an end at 10,000 the token is fresh until 6400; an unknown end counts as fresh.
    return record.expireAt === 0 || record.expireAt - reserve > host.now() / 1000;
  }

  /** Without a player, that of the token at hand. */
  clear(uid: string, currency: string): void {
    // Read before the cache is emptied, which happens even when no owner is found.
    const owner = uid || this.cached?.uid;
    if (owner) stored(owner, currency).forget();
    this.cached = null;
  }
}

export const fishTokenStore = new FishTokenStore();
