import { shortId } from '../../server/wire/dialect';
import { Truths } from '../headless/Truths';
import { isAway } from './line';
import { record } from './record';
import { account, game, h, server, tell, witness } from './session';

// Whether the client knows, and shows, what the server has said.

/** The longest for which one message holds up the next. */
const ANIMATION_MS = 3000;

/** False while the client is behind, as with a broken line. */
export function isUpToDate(): boolean {
  if (isAway()) return false;
  const known = game.system.gameData;
  const { lastRequest, isResting } = account.table!;
  if (known?.isResultStage() !== isResting) return false;
  return isResting || shortId(known.currentRequestId) === lastRequest;
}

/** Whether the client's record says what the server has said. A message may still wait behind an animation. */
export async function isRight(): Promise<boolean> {
  const compare = () => witness.compare(game.system.gameData!);
  if (!compare()) return true;
  await h.advance(ANIMATION_MS);
  const difference = isUpToDate() ? compare() : null;
  if (difference) tell(difference);
  return difference === null;
}

export function noteUntrue(what: string): void {
  record.untrue++;
  tell(what);
}

/** While the others think too, there is time to read the table. */
export const canWatch = () => server.pauses && account.table !== null && isUpToDate();
server.onlookers.push(new Truths(h, game, witness, account, canWatch, noteUntrue));
