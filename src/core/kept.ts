import { engine } from '../engine/engine';
import { host, type TextStore } from '../host/host';
import { AppLoginToken, GuestAccountKey, LocalStorageKey, PendingPurchases } from './defs/StorageKeyDef';

/** A value that the device keeps when the program ends. */
export interface Kept<Value> {
  value: Value;
  forget(): void;
}

/** A function names the key anew each time, as `ofPlayer` does for what each player has for himself. */
type Key = string | (() => string);

/** Another version may have kept something else: of a list or record, the owner says whether he can read it. */
type Check<Value> = [Value] extends [string | number | boolean]
  ? []
  : [isReadable: (stored: unknown) => stored is Value];

/**
 * A value to be kept by the device, and what it is before it's first set, or when what lies there can't be read:
 *
 *   const lastGame = kept('last_game', GameType.UNKNOWN);
 *   const handsPlayed = kept(ofPlayer('hands_played'), 0);
 *   handsPlayed.value++;
 */
export function kept<Value>(key: Key, first: Value, ...[isReadable]: Check<Value>): Kept<Value> {
  const place = () => (typeof key === 'string' ? key : key());
  const isRight = isReadable ?? ((stored: unknown): stored is Value => typeof stored === typeof first);
  return {
    get value() {
      const text = storeOf(place()).get(place());
      if (!text) return first;
      const stored = typeof first === 'string' ? text : parse(text);
      if (isRight(stored)) return stored;
      engine.console.warn('kept', 'what is stored is not readable:', place());
      return first;
    },
    set value(value) {
      storeOf(place()).set(place(), typeof value === 'string' ? value : JSON.stringify(value));
    },
    forget: () => storeOf(place()).remove(place()),
  };
}

/** A switch for which devices have two texts of its own. With any other text, it has been turned. */
export function keptSwitch(key: Key, first: boolean, texts: { on: string; off: string }): Kept<boolean> {
  const textOf = (isOn: boolean) => (isOn ? texts.on : texts.off);
  const text = kept(key, textOf(first));
  return {
    get value() {
      return (text.value === textOf(first)) === first;
    },
    set value(isOn) {
      text.value = textOf(isOn);
    },
    forget: text.forget,
  };
}

/** Its error would quote the text, which may be a token. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Credentials lie in the platform's keystore, where there is one. */
const isSecret = (key: string) =>
  key === AppLoginToken || key === PendingPurchases || key.startsWith(LocalStorageKey.FISH_TOKEN);

export const storeOf = (key: string): TextStore => (isSecret(key) ? host.secrets : host.storage);

/** What the server may owe, and who a guest is: nobody could give him either back. */
const irreplaceable = [PendingPurchases, ...Object.values(GuestAccountKey)];

/** Everything, credentials included, but what is irreplaceable. */
export function forgetAll(): void {
  const left = irreplaceable.map((key) => [key, storeOf(key).get(key)] as const);
  host.storage.clear();
  host.secrets.clear();
  for (const [key, text] of left) if (text) storeOf(key).set(key, text);
}
