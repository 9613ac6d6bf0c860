import { ConfigMJHAEB } from './mjhaeb/ConfigMJHAEB';
import { mjhaeb } from './mjhaeb/rows';

// The mahjong games of this build. Each is a folder here, which imports `index.ts` alone (its row for the hall:
// `start.ts`), and a name in both lists.

/** What the hall knows of them, also where their rules are missing. */
export const mahjongGames = [ConfigMJHAEB];

/** The bundles of their rules. The small set to try the table with is no part of a released client. */
export const ruleSets = import.meta.env.DEV ? [mjhaeb] : [];
