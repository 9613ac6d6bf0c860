import { ribbon } from './ribbon';

/** It goes as the players fly to their seats. */
export const matchStart = ribbon('开局', 'KaiJu', { leaves: 1.15 });
