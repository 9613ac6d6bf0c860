import type { GameConfig } from './GameConfig';

/**
 * What start-up hands to modules that must not load the configuration themselves. Both are empty until the
 * hub's `init` has run its first steps.
 */
export const appDelegate: { resmap: object | null; gameConfig: typeof GameConfig | null } = {
  resmap: null,
  gameConfig: null,
};
