import { sum } from 'es-toolkit';
import { options } from './options';

/** What `npm run hands` prints at its end. */
export const record = {
  asked: Number(options.count),
  finished: 0,
  /** Hands in which the client's record differed from the server's. */
  differing: 0,
  /** Looks at a table at rest, and those that differed from the table drawn afresh. */
  looks: 0,
  unlike: 0,
  /** What the table has told a player that the server would deny. */
  untrue: 0,
  /** Requests that the server refused; answers for which it didn't wait. */
  refused: 0,
  vain: 0,
  /** Own turns in which the table left the player without a way to answer. */
  silent: 0,
  /** Answers that the rules allow, and the table didn't take. */
  stubborn: 0,
  /** Holds of the message queue; those left behind, or ended by their limit only. */
  taken: 0,
  held: 0,
  /** Broken lines, or absences. */
  losses: 0,
  msPerHand: 0,
  /** The client's own work for a frame in milliseconds: half of all frames, and 99 of 100, take no longer. */
  frame: { median: 0, slow: 0 },
};

export function countFaults(): number {
  const { asked, finished, differing, unlike, untrue, refused, vain, silent, stubborn, held } = record;
  return asked - finished + sum([differing, unlike, untrue, refused, vain, silent, stubborn, held]);
}
