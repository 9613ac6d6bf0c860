import { isEqual } from 'es-toolkit';
import type { Harness } from '../../src/engine/headless/headless';
import type { ComponentClass } from '../../src/engine/registry';
import type { Point } from '../../src/engine/transform';
import { view as screen } from '../../src/engine/view';
import { nonsenseIn, seenIn } from './seen';

/** Most of what moves on a table has come to rest after so many milliseconds; the rest is waited for. */
const REST_MS = 700;
const STEP_MS = 150;
/** In the window, beside all cards and buttons. */
export const bareTable = (): Point => ({ x: screen.width / 2, y: 450 });

/**
 * A table is drawn step by step as messages come, or at once from the record. Both have to give the same: this does
 * the second, and gives what differs, "-" before it and "+" after, and what nobody should read. Null when the table
 * has gone on meanwhile.
 */
export async function drawnAfresh(
  h: Harness,
  table: ComponentClass,
  isWaiting: () => boolean,
): Promise<string[] | null> {
  const view = h.find(table)?.getComponent(table);
  if (!view) return null;
  const look = async () => {
    await h.advance(REST_MS);
    for (let former: string[] = []; ; ) {
      h.tapAt(bareTable()); // puts raised cards back
      await h.advance(STEP_MS);
      const seen = seenIn(view.node);
      if (isEqual(seen, former) || !isWaiting()) return seen;
      former = seen;
    }
  };
  const before = await look();
  if (!isWaiting()) return null;
  view.enabled = false;
  view.enabled = true;
  const after = await look();
  if (!isWaiting()) return null;
  return [
    ...minus(before, after).map((line) => `- ${line}`),
    ...minus(after, before).map((line) => `+ ${line}`),
    ...nonsenseIn(view.node),
  ];
}

const minus = (lines: readonly string[], others: readonly string[]) =>
  lines.filter((line) => !others.includes(line));
