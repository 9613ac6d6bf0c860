import { vi } from 'vitest';
import type { Host } from '../../src/host/host';
import './client'; // read once before the first test, whose time it would take

/**
 * A client for one channel, by its name in `apps.ts`. Each has a program of its own: there is one in a process. `speak`:
 * what the app says before that has started.
 */
export async function openApp(name: string, on: Partial<Host> = {}, at?: Date, speak = () => {}) {
  vi.resetModules();
  const { clock } = await import('../../src/engine/headless/clock');
  if (at) clock.now = at.getTime();
  const { apps, hostOf } = await import('./apps');
  const { openClient } = await import('./client');
  const app = apps[name]!();
  if (app.shell) {
    (await import('../../src/host/native/shell')).keepAnswers();
    app.cashier.start?.();
    speak();
  }
  const client = await openClient({ on: { ...hostOf(app), ...on } });
  return { ...client, app };
}
