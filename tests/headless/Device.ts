import { vi } from 'vitest';
import type { Server } from '../../server/Server';
import type { Harness } from '../../src/engine/headless/headless';
import { memoryStore } from '../../src/host/headless/host';
import './client'; // read once before the first test, whose time it would take

/** What the program keeps on it outlives the program, and so does the server. */
export class Device {
  private readonly storage = memoryStore();
  private readonly secrets = memoryStore();
  h!: Harness;
  server!: Server;

  constructor(private now: number) {}

  /** Ends the program that runs, and starts another, with modules of its own, so many milliseconds later. */
  async start(later = 0): Promise<void> {
    await this.end();
    this.now += later;
    vi.resetModules();
    const { clock } = await import('../../src/engine/headless/clock');
    clock.now = this.now;
    const { openClient } = await import('./client');
    const { storage, secrets } = this;
    const openSocket = () => this.server.connect();
    const client = await openClient({ on: { storage, secrets, openSocket }, hasPopups: true });
    this.server ??= client.server;
    Object.assign(this.server, { clock });
    this.h = client.h;
  }

  private async end(): Promise<void> {
    const { h, server } = this;
    if (!h) return;
    h.hide();
    for (const { connection } of server.accounts.all) connection?.close();
    await h.advance(100);
    this.now = server.clock.now;
  }
}
