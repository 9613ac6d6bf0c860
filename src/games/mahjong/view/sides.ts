import { range } from 'es-toolkit';
import type { Side } from '../../../core/defs/MahjongDef';

/** Around the table: left, opposite, right and the own one. */
export const sides = range(4) as Side[];
