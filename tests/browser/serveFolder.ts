import { readFile } from 'node:fs/promises';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type GameServer, serveGames } from '../../server/main';
import type { RunningClient } from '../../tools/startClient.mjs';

const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'application/octet-stream', // some servers know no better
  '.png': 'image/png',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
};

/** The client may lie in any folder of a web server. */
const PLACE = '/games/cards/';

interface Asked {
  /** How often the file was asked for, this time included. */
  times: number;
  /** The first script, picture ... of all, asked for the first time. */
  isFirstOfKind: boolean;
  /** Milliseconds since the page was first asked for. */
  time: number;
  reply: ServerResponse;
  answer(isCut?: boolean): void;
}

/** A bad day of the web server, by what happens to a file. */
const mishaps = {
  'comes late': ({ times, answer }: Asked) => (times > 1 ? answer() : setTimeout(answer, 200)),
  'fails twice': ({ times, answer, reply }: Asked) => (times > 2 ? answer() : reply.writeHead(503).end()),
  // Many servers have that kept as long as their files.
  'is missing at first': ({ times, answer, reply }: Asked) =>
    times > 1 ? answer() : reply.writeHead(404, { 'cache-control': 'max-age=3600' }).end(),
  'is cut off at first': ({ times, answer }: Asked) => answer(times === 1),
  'is away for two seconds': ({ time, answer, reply }: Asked) =>
    time > 2000 ? answer() : reply.writeHead(503).end(),
  // One of each kind: a browser waits for six answers at once, and asks for nothing else meanwhile.
  'never comes at first': ({ isFirstOfKind, answer }: Asked) => isFirstOfKind || answer(),
};
export type Mishap = keyof typeof mishaps;

export interface BuiltClient extends RunningClient {
  /** A new game server in place of the one that has stopped: it knows nobody. */
  restartGames(): void;
  /** What the web server says with every file. */
  headers: Record<string, string>;
  /** Another release in the place of the one that was served: its files are gone. */
  release(folder: string): void;
}

/** Serves a built client as a plain web server does, and a game server with it. */
export async function serveFolder(folder: string, mishap?: Mishap): Promise<BuiltClient> {
  const page = await readFile(join(folder, 'index.html'), 'utf8');
  const asked = new Map<string, number>();
  const count = (what: string) => asked.set(what, (asked.get(what) ?? 0) + 1).get(what)!;

  let opened = 0;
  let seed = 0;
  /** It deals the same hands in every run, and waits for players on a busy machine. */
  const startGames = (): GameServer => {
    const server = serveGames(http, ++seed);
    server.games.patience = 4;
    return server;
  };

  const http = createServer((request, reply) => {
    const isOpening = opened === 0;
    opened ||= performance.now();
    const path = new URL(request.url!, 'http://localhost').pathname.replace(PLACE, '/');
    const kind = extname(path);
    const answer = async (isCut = false) => {
      const file = join(folder, path === '/' ? 'index.html' : path);
      const whole = await readFile(file).catch(() => null);
      const data = isCut && whole ? whole.subarray(0, whole.length / 2) : whole;
      const headers = { 'content-type': types[kind] ?? 'text/html', 'cache-control': 'max-age=3600' };
      Object.assign(headers, client.headers);
      if (!data || kind === '.mp3') reply.writeHead(data ? 200 : 404, headers).end(data);
      else
        reply
          .writeHead(200, { ...headers, 'content-encoding': 'gzip' })
          .end(isCut ? gzipSync(data) : await readFile(`${file}.gz`).catch(() => gzipSync(data)));
    };
    // A page that doesn't open is the browser's affair, and so are scripts that it names or imports and that hang.
    const isAway = mishap === 'is away for two seconds' && !isOpening;
    const isFirst = page.includes(`=".${path}"`) && !/^(fails|is missing|is cut)/.test(mishap ?? '');
    if (!mishap || (!isAway && (path === '/' || isFirst))) return answer();
    const isFirstOfKind = request.headers['sec-fetch-dest'] === 'empty' && count(kind) === 1;
    const time = performance.now() - opened;
    return mishaps[mishap]({ times: count(path), isFirstOfKind, time, reply, answer });
  });
  await new Promise<void>((listening) => http.listen(0, 'localhost', listening));
  const client: BuiltClient = {
    address: `http://localhost:${(http.address() as AddressInfo).port}${PLACE}`,
    server: startGames(),
    headers: {},
    restartGames() {
      client.server = startGames();
    },
    release(next) {
      folder = next;
    },
    async close() {
      await client.server.close();
      http.closeAllConnections();
      http.close();
    },
  };
  return client;
}
