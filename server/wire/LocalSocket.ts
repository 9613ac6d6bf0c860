/*
 * Joins a client to its server-side connection without a network: frames either way, and each
 * ending, wait in the world's timer with zero delay, and `state` decides what still gets through.
 */
import type { Socket } from '../../src/host/host';
import type { World } from '../World';
import type { Connection, Link } from './Connection';

/** A client's socket to a server in the same process. Every byte takes one turn of the clock. */
export class LocalSocket implements Socket {
  state: Socket['state'] = 'connecting';
  onOpen = () => {};
  onMessage: Socket['onMessage'] = () => {};
  onError: Socket['onError'] = () => {};
  onClose: Socket['onClose'] = () => {};
  private readonly connection: Connection;

  constructor(
    private readonly world: World,
    accept: (link: Link, open: () => void) => Connection,
  ) {
    this.connection = accept(
      {
        send: (frame) => this.whileOpen(() => this.onMessage(frame)),
        close: () => world.later(0, () => this.end(1006)),
      },
      () => {
        this.state = 'open';
        this.onOpen();
      },
    );
  }

  send(frame: Uint8Array): void {
    this.whileOpen(() => this.connection.receive(frame));
  }

  close(): void {
    if (this.state === 'closing' || this.state === 'closed') return;
    this.state = 'closing';
    // Not `close()`, which would go through the link and queue an ending with 1006 before this one
    // with 1000.
    this.connection.closed();
    this.world.later(0, () => this.end(1000));
  }

  private whileOpen(deliver: () => void): void {
    this.world.later(0, () => {
      // Checked on arrival, so a frame under way when the client closes is lost.
      if (this.state === 'open') deliver();
    });
  }

  private end(code: number): void {
    // When both sides close, the first ending gives the code.
    if (this.state === 'closed') return;
    this.state = 'closed';
    this.onClose(code, '');
  }
}
