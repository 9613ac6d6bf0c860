import { TableView } from '../../src/table/TableView';
import { drawnAfresh } from '../headless/drawnAfresh';
import { unmeasured } from './frameTimes';
import { isAway } from './line';
import { record } from './record';
import { game, h, server, tell } from './session';

/** What draws the table. */
export const { view = TableView } = game;

/** For one decision, in the hands in which the others think too. */
const THINKING_MS = 2500;

/** Whether a table at rest looks as if it were drawn afresh. */
export async function lookAgain(isWaiting: () => boolean): Promise<void> {
  if (server.pauses) {
    await h.advance(THINKING_MS); // drawn afresh, the table would start its clock again
    return;
  }
  const differences = await unmeasured(() => drawnAfresh(h, view, () => !isAway() && isWaiting()));
  if (differences) noteLook('drawn afresh, the table looks different:\n', differences.join('\n'));
}

/** `wrong`: what differs, or is missing; mostly nothing. */
export function noteLook(complaint: string, wrong: string): void {
  record.looks++;
  if (!wrong) return;
  record.unlike++;
  tell(complaint + wrong);
}
