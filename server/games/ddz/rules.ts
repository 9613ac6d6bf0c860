import type { Fields } from '../../wire/Fields';

/** The rules of a table, in the order of the text that clients get. Times are seconds, switches 0 or 1. */
export interface DdzRules {
  follow: number;
  call: number;
  scoreType: number;
  /** The cards of the last hand are dealt on as they lie. */
  noShuffle: number;
  lead: number;
  /** For a turn on which nothing beats the last play. */
  passThink: number;
  /** Every seat may double, not only farmers who didn't call. */
  freeDoubling: number;
  cardRecorder: number;
  /** Highest multiplier; 0 for none. */
  cap: number;
  emotes: number;
}

export const coinTableRules: DdzRules = {
  follow: 15,
  call: 15,
  scoreType: 0,
  noShuffle: 0,
  lead: 20,
  passThink: 15,
  freeDoubling: 0,
  cardRecorder: 1,
  cap: 0,
  emotes: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): DdzRules => ({
  ...coinTableRules,
  noShuffle: asked.bit('playmode'),
  freeDoubling: asked.bit('allowdouble'),
  cardRecorder: asked.bit('cardrecorder'),
  cap: Math.max(0, asked.number('bombcap')),
  emotes: asked.bit('emote'),
});

/** After a bomb, a rocket or a spring. */
export const raise = (multiplier: number, { cap }: DdzRules): number =>
  cap ? Math.min(cap, multiplier * 2) : multiplier * 2;
