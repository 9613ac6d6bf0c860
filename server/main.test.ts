/*
 * Runs the game server on a real HTTP server, with a free port for each test, and talks to it
 * through WebSocket clients. One test checks which origins may connect; the other plays up to the
 * deal, then closes the server while one socket is open and another still waits for its handshake.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { serveGames } from './main';
import { TestClient } from './testClient';

/** On a busy machine that takes its time. */
const soon = (test: () => unknown) => vi.waitFor(test, 60_000);

// Without a host of its own a case sends the real one, localhost with the port. Ports don't count,
// only host names, and matching names aren't enough: the fourth case has the same name twice and
// is refused because it's neither localhost nor an IP address.
it.each<[from: string, host: string | undefined, isWelcome: boolean]>([
  ['http://localhost:5000', undefined, true],
  ['http://192.168.1.7:5173', '192.168.1.7:5173', true],
  ['https://elsewhere.example', undefined, false],
  ['http://elsewhere.example', 'elsewhere.example', false], // a name that its owner has led to this machine
  ['null', undefined, false],
])('a page of %s may open a socket to %s: %s', async (origin, host, isWelcome) => {
  const http = createServer();
  const served = serveGames(http);
  http.listen(0, 'localhost');
  await once(http, 'listening');
  const { port } = http.address() as AddressInfo;
  const socket = new WebSocket(`ws://localhost:${port}/ws`, { origin, headers: host ? { host } : {} });
  // A refusal arrives as an error event; it resolves too, so that both outcomes can be compared
  // below.
  const answer = await new Promise((resolve) => {
    socket.on('open', () => resolve('open'));
    socket.on('error', ({ message }) => resolve(message));
  });
  expect(answer).toBe(isWelcome ? 'open' : 'Unexpected server response: 403');
  await served.close();
  http.close();
});

it('serves players over real sockets, and leaves other upgrades alone', async () => {
  const http = createServer();
  const served = serveGames(http);
  // Bots then answer without thinking time.
  served.games.pauses = false;
  const otherUpgrade = vi.fn((_, stream) => stream.destroy());
  http.on('upgrade', (request, stream) => request.url === '/other' && otherUpgrade(request, stream));
  http.listen(0, 'localhost');
  await once(http, 'listening');
  const address = `ws://localhost:${(http.address() as AddressInfo).port}`;

  const socket = new WebSocket(`${address}/ws`);
  const client = new TestClient(socket);
  socket.on('message', (frame: Buffer) => client.receive(frame));
  await once(socket, 'open');
  client.shakeHands();
  client.ask('account', 'LoginReq', { account: 'anna' });
  // The last figure of the match id chooses the offer: 701 is offer 1, a coin table, of the game
  // with type 7.
  client.ask('island', 'SignupReq', {}, { matchid: 701 });
  await soon(() => client.last('StartClientAck'));
  client.atTable('EnterGameReq');
  await soon(() => expect(client.last('DdzDealAck').hand_cards).toHaveLength(17));

  // The next upgrade is accepted as a connection but its handshake is never finished, so the
  // client stays at CONNECTING.
  served.games.fault({ lose: 'connect' });
  const waiting = new WebSocket(`${address}/ws`);
  const other = new WebSocket(`${address}/other`);
  await once(other, 'error');
  expect(otherUpgrade).toHaveBeenCalledOnce();
  await soon(() => expect(served.games.connections.size).toBe(2));
  expect(waiting.readyState).toBe(WebSocket.CONNECTING);

  // Both listeners have to be there before the server closes, or the events could pass unheard.
  const hungUp = once(waiting, 'error');
  const closed = once(socket, 'close');
  await served.close();
  await Promise.all([hungUp, closed]);
  http.close();
});
