import type { TextStore } from './host';

/** Keeps texts as long as the program runs. */
export function memoryStore(): TextStore {
  const texts = new Map<string, string>();
  return {
    get: (key) => texts.get(key) ?? null,
    set: (key, value) => void texts.set(key, value),
    remove: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
}

/** Never throws: what a full or forbidden store doesn't take is kept as long as the program runs. */
export function patientStore(store: TextStore): TextStore {
  const unkept = memoryStore();
  const attempt = <T>(act: () => T): T | null => {
    try {
      return act();
    } catch {
      return null;
    }
  };
  return {
    get: (key) => unkept.get(key) ?? attempt(() => store.get(key)),
    set(key, value) {
      unkept.set(key, value);
      attempt(() => {
        store.set(key, value);
        unkept.remove(key);
      });
    },
    remove(key) {
      unkept.remove(key);
      attempt(() => store.remove(key));
    },
    clear() {
      unkept.clear();
      attempt(() => store.clear());
    },
  };
}
