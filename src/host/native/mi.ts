import type { StoreAnswers, StoreShell } from './stores';

export interface MiShell extends StoreShell {
  isMiChannel(): boolean;
}

/** A login's result is JSON text with `uid` and `sessionId`. */
export type MiAnswers = StoreAnswers;
