import type { Server as HttpServer, IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import type { Duplex } from 'node:stream';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import { createServer, type Server } from './Server';
import type { Clock } from './World';

export interface GameServer {
  /** The server itself, for tests that order hands and faults. */
  games: Server;
  close(): Promise<void>;
}

const realClock: Clock = {
  get now() {
    return Date.now();
  },
  setTimeout: (run, ms) => Number(setTimeout(run, ms)),
  clearTimeout: (id) => clearTimeout(id),
};

const PATH = '/ws';
/** No request of a client comes near it. */
const MAX_FRAME_BYTES = 64 * 1024;

const hostIn = (address: string) => (URL.canParse(address) ? new URL(address).hostname : '');

/**
 * Browsers let any page open a socket to this machine, and say whose page it is. A name that isn't the machine's own
 * may have been led here by its owner.
 */
function isFromOurPage({ headers: { origin, host } }: IncomingMessage): boolean {
  if (!origin) return true; // no browser
  const name = hostIn(origin);
  const isOwn = /(^|\.)localhost$/.test(name) || isIP(name.replace(/[[\]]/g, '')) > 0;
  return isOwn && name === hostIn(`http://${host}`);
}

/** Puts the stand-in game server on an HTTP server. Other upgrades than those of its path are left to others. */
export function serveGames(httpServer: HttpServer, seed = Date.now()): GameServer {
  const games = createServer({ clock: realClock, seed, report: console.error });
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });

  const onUpgrade = (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    if (request.url?.split('?')[0] !== PATH) return;
    if (!isFromOurPage(request)) {
      stream.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      return;
    }
    let socket: WebSocket | null = null;
    stream.on('error', () => stream.destroy());
    const connection = games.accept(
      {
        send: (frame) => socket?.send(frame),
        close: () => (socket ? socket.close() : stream.destroy()),
      },
      () =>
        sockets.handleUpgrade(request, stream, head, (opened) => {
          socket = opened;
          opened.on('message', (data: RawData, isBinary) => {
            if (isBinary) games.guard(() => connection.receive(data as Buffer));
          });
          opened.on('close', () => connection.closed());
          opened.on('error', () => opened.terminate());
        }),
    );
  };
  httpServer.on('upgrade', onUpgrade);

  return {
    games,
    async close() {
      httpServer.off('upgrade', onUpgrade);
      for (const connection of [...games.connections]) connection.close();
      for (const { hand } of games.tables.values()) hand?.stop();
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
    },
  };
}
