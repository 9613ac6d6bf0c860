import { instantiate } from '../../engine/instantiate';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { loadFrom } from '../loads';

export enum PokerCardPrefabType {
  HAND = 0,
  DISCARD = 1,
  BOTTOM = 2,
  BACK = 3,
}

/** By kind. */
const files = ['handCard', 'disCard', 'bottomCard', 'backCard'];
const loaded = new Map<PokerCardPrefabType, Prefab>();

/** The four kinds of cards, from the bundle that all poker tables share. */
export class PokerCardPrefab {
  static get ready(): boolean {
    return loaded.size === files.length;
  }

  static async loadAll(): Promise<void> {
    if (PokerCardPrefab.ready) return;
    await Promise.all(
      files.map(async (file, kind) => {
        loaded.set(kind, await loadFrom('module_poker_common', `prefab/${file}`, 'prefab'));
      }),
    );
  }

  /** Null until it is loaded. */
  static instantiate(kind: PokerCardPrefabType): Node | null {
    const prefab = loaded.get(kind);
    return prefab ? instantiate(prefab) : null;
  }
}
