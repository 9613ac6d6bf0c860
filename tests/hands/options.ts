/*
 * Parses the command line once, on import, where an unknown flag throws.
 */
import { parseArgs } from 'node:util';

/**
 * `count` and `seed` stay strings for their readers to convert; `habit` gathers repeated flags,
 * and is undefined without one.
 */
export const { values: options } = parseArgs({
  options: {
    game: { type: 'string', default: 'ddz' },
    count: { type: 'string', default: '40' },
    seed: { type: 'string', default: '1' },
    tournament: { type: 'boolean', default: false },
    wheel: { type: 'boolean', default: false },
    room: { type: 'boolean', default: false },
    away: { type: 'boolean', default: false },
    habit: { type: 'string', multiple: true },
  },
});
