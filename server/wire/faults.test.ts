/*
 * Orders faults from a test server, lets the clock run, and compares what the client heard, in
 * order, and how its socket ended up. Faults are ordered just before the step they are to hit,
 * since the first matching message uses them up.
 */
import { expect, it } from 'vitest';
import { clock } from '../../src/engine/headless/clock';
import { connect, newServer, signIn } from '../testClient';
import type { Fault } from './faults';

const SIGNED_UP = ['SignupAck', 'ItemsAck', 'StartClientAck'];

// In the rows, `refuse` leaves only the error, because it throws out of the handler before the
// later messages are sent. `empty` and `brokenJson` replace the answer, while the stray frames
// come on top of it.
it.each<[Fault, string[], string]>([
  [{ drop: 'cproto.ItemsAck' }, ['SignupAck'], 'closed'],
  [{ lose: 'cproto.StartClientAck' }, ['SignupAck', 'ItemsAck'], 'open'],
  [{ stall: 'cproto.SignupAck', ms: 500 }, SIGNED_UP, 'open'],
  [{ delay: 'cproto.SignupAck', ms: 500 }, ['ItemsAck', 'StartClientAck', 'SignupAck'], 'open'],
  [{ delay: 'service', ms: 500 }, ['ItemsAck', 'StartClientAck', 'SignupAck'], 'open'],
  [{ repeat: 'cproto.SignupAck' }, ['SignupAck', ...SIGNED_UP], 'open'],
  [{ refuse: 'cproto.SignupAck', code: 2003 }, ['ErrorAck'], 'open'],
  [{ kick: 'cproto.SignupAck' }, ['kick'], 'closed'],
  [{ errorFrame: 'cproto.SignupAck' }, ['error', ...SIGNED_UP], 'open'],
  [{ empty: 'cproto.SignupAck' }, ['unreadable', 'ItemsAck', 'StartClientAck'], 'open'],
  [{ brokenJson: 'cproto.SignupAck' }, ['unreadable', 'ItemsAck', 'StartClientAck'], 'open'],
  [{ unknownRoute: 'cproto.SignupAck' }, ['unreadable', ...SIGNED_UP], 'open'],
  [{ badPacket: 'cproto.SignupAck' }, ['unreadable', ...SIGNED_UP], 'open'],
])('%o happens once', async (fault, heard, state) => {
  const server = newServer();
  const client = await signIn(server);
  client.heard = [];
  server.fault(fault);
  client.ask('island', 'SignupReq', {}, { matchid: 701 });
  // Outlasts the 500 ms of `stall` and `delay`, so what was held back has arrived.
  await clock.advance(1000);
  expect(client.names).toEqual(heard);
  expect(client.socket.state).toBe(state);
});

// Here `{}` is the answer to the heartbeat. A socket that never opens doesn't even deliver the
// heartbeat, so nothing is heard.
it.each<[Fault, string[], string]>([
  [{ drop: 'connect' }, [], 'closed'],
  [{ lose: 'connect' }, [], 'connecting'],
  [{ lose: 'handshake' }, ['{}'], 'open'],
  [{ brokenJson: 'handshake' }, ['unreadable', '{}'], 'open'],
  [{ lose: 'heartbeat' }, ['handshake'], 'open'],
  [{ empty: 'heartbeat' }, ['handshake', 'unreadable'], 'open'],
])('%o happens to a connection', async (fault, heard, state) => {
  const server = newServer();
  server.fault(fault);
  const client = await connect(server);
  client.heartbeat();
  await clock.advance(1000);
  expect(client.names).toEqual(heard);
  expect(client.socket.state).toBe(state);
});

it('has the services hear of a login later', async () => {
  const server = newServer();
  server.fault({ unheard: 'cproto.LoginAck', ms: 300 });
  const client = await signIn(server);
  const ask = async () => {
    client.heard = [];
    client.ask('account', 'BackpackReq');
    // The first wait also uses up the 300 ms of the fault, so the second question finds the login
    // known.
    await clock.advance(300);
    return client.names;
  };
  expect([await ask(), await ask()]).toEqual([['ErrorAck'], ['BackpackAck']]);
});

it('happens to everybody at once', async () => {
  const server = newServer();
  const clients = [await signIn(server, 'anna'), await signIn(server, 'ben')];
  server.fault({ drop: 'now' });
  // `now` acts within `fault`, but the sockets learn of it only on the next turn of the clock.
  await clock.advance(0);
  expect(clients.map(({ socket }) => socket.state)).toEqual(['closed', 'closed']);
});
