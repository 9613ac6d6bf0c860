export const frames = {
  /** How many have begun. What starts inside a frame counts time from the next one on. */
  count: 0,
  /** When the present one began, by `ports.now()`. */
  began: 0,
  /** Milliseconds of it, or between two, after which whatever can waits for the next. */
  share: 5,
};

/** Sums of frame times miss their target by a hair; nothing may wait another frame for that. Seconds. */
export const HAIR = 1e-6;
