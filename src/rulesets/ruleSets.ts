import { mjhaeb } from './mjhaeb/rows';

/**
 * The mahjong games of this build: each is a folder here, which imports `index.ts` alone, and a name in this list.
 * The small one to try the table with is no part of a released client.
 */
export const ruleSets = import.meta.env.DEV ? [mjhaeb] : [];
