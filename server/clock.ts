/** Time as the server knows it: the machine's, or one that a test moves. */
export interface Clock {
  /** Milliseconds since 1970. */
  readonly now: number;
  setTimeout(run: () => void, ms: number): number;
  clearTimeout(id: number): void;
}

export const realClock: Clock = {
  get now() {
    return Date.now();
  },
  setTimeout: (run, ms) => Number(setTimeout(run, ms)),
  clearTimeout: (id) => clearTimeout(id),
};
