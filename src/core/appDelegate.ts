import type { GameConfig } from './GameConfig';
import type { Id } from './utils/sameId';

/** What start-up hands to modules that must not load it themselves. Empty until the hub's `init` has run its first steps. */
export const appDelegate: {
  resmap: object | null;
  gameConfig: typeof GameConfig | null;
  player: { readonly userId: Id } | null;
} = {
  resmap: null,
  gameConfig: null,
  player: null,
};
