/** Covers the widest window and a square one, and is never stretched, or the tiles don't lie on it. */
export const cloth = { width: 1600, height: 960 };
