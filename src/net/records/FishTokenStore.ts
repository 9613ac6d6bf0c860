import { LocalStorageKey } from '../../core/defs/StorageKeyDef';
import { GameConfig } from '../../core/GameConfig';
import { StorageUtil } from '../../core/StorageUtil';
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

const keyOf = (uid: string, currency: string) => `${LocalStorageKey.FISH_TOKEN}_${uid}_${currency}`;

/** The token for the fishing game, by player and currency. */
class FishTokenStore {
  private cached: FishToken | null = null;

  save({ token, uid, currency, expire_at, expireAt }: Partial<Reply<'cproto.FishTokenAck'>>): FishToken {
    const record = {
      token: token ?? '',
      uid: String(uid ?? ''),
      currency: currency || GameConfig.FishCurrency,
      expireAt: Number(expire_at || expireAt) || 0,
    };
    this.cached = record;
    if (record.uid && record.token) StorageUtil.setLocalData_Json(keyOf(record.uid, record.currency), record);
    return record;
  }

  get(): FishToken | null {
    return this.cached;
  }

  load(uid: string, currency: string): FishToken | null {
    const stored = StorageUtil.getLocalData_Json(keyOf(uid, currency)) as FishToken | null;
    this.cached = stored?.token ? stored : null;
    return this.cached;
  }

  isFresh(uid: string, currency: string): boolean {
    const record = this.cached?.uid === uid ? this.cached : this.load(uid, currency);
    if (!record?.token) return false;
    return record.expireAt === 0 || record.expireAt - reserve > host.now() / 1000;
  }

  /** Without a player, that of the token at hand. */
  clear(uid: string, currency: string): void {
    const owner = uid || this.cached?.uid;
    if (owner) StorageUtil.delLocalData(keyOf(owner, currency));
    this.cached = null;
  }
}

export const fishTokenStore = new FishTokenStore();
