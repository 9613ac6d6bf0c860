import { inject } from 'vitest';
import { type BuiltClient, type Mishap, serveFolder } from './serveFolder';

/** The client that was built for these tests. */
export const serveBuilt = (mishap?: Mishap): Promise<BuiltClient> => serveFolder(inject('built'), mishap);
