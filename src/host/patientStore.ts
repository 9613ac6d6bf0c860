import { engine } from '../engine/engine';
import type { TextStore } from './host';

/**
 * Never throws. What a full or forbidden store doesn't take is kept as long as the program runs, and offered again at
 * each change: there may be room by then. Until then an older text stays in it, as the next start is better off with
 * that than with none.
 */
export function patientStore(store: TextStore): TextStore {
  /** Null: it couldn't be removed. */
  const unkept = new Map<string, string | null>();
  const told = new Set<string>();
  const attempt = <T>(failure: string, act: () => T): T | null => {
    try {
      return act();
    } catch (error) {
      if (!told.has(failure)) engine.console.error(failure, error);
      told.add(failure);
      return null;
    }
  };
  const offer = (key: string, text: string | null) =>
    attempt('保存 localStorage 失败:', () => {
      if (text === null) store.remove(key);
      else store.set(key, text);
      unkept.delete(key);
    });
  const change = (key: string, text: string | null) => {
    unkept.set(key, text);
    offer(key, text);
    for (const [other, older] of unkept) offer(other, older);
  };
  return {
    get(key) {
      const text = unkept.get(key);
      return text === undefined ? attempt('读取 localStorage 失败:', () => store.get(key)) : text;
    },
    set: change,
    remove: (key) => change(key, null),
    clear() {
      unkept.clear();
      attempt('清除 localStorage 失败:', () => store.clear());
    },
  };
}
