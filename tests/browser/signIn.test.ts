/*
 * Tests the ways into the lobby: as a guest, with an account, inside another site's frame, after a
 * lost connection and above a phone's keyboard. Each test serves the built client anew, with a
 * game server of its own, so the number of accounts tells who was taken for a new player. The
 * server and client are kept in two shared variables, and after each test the client must have met
 * no errors before it's closed.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, expect, test } from 'vitest';
import { type Client, openClient } from './client';
import { serveBuilt } from './serveBuilt';
import type { BuiltClient } from './serveFolder';

let served: BuiltClient;
let client: Client;

/**
 * For tests that need nothing prepared on the server before the page opens.
 */
async function open(query?: string): Promise<void> {
  served = await serveBuilt();
  client = await openClient({ served, query });
}
afterEach(async () => {
  expect(client.errors).toEqual([]);
  await client.close();
});

/** By name, as edit boxes become fields of the page while they have the focus. */
async function type(field: string, text: string): Promise<void> {
  // The field may hold text already; with all of it selected, typing replaces it.
  await client.tap(field);
  await client.page.keyboard.press('Control+A');
  await client.page.keyboard.type(text);
}

test('a new player gets to the lobby without typing, and is the same one after a reload', async () => {
  served = await serveBuilt();
  // Set before the page opens: without the answer to its login the client stays at the login
  // screen, long enough to be looked at. Clearing the faults below lets it in.
  served.server.games.fault({ lose: 'cproto.LoginAck', times: 1000 });
  client = await openClient({ served });
  await client.find('100%');
  await client.find('正在登录中，请稍后...');
  await client.shot('login');
  served.server.games.faults.clear();
  await client.find('hallScene');
  const name = await client.text('TextName');
  expect(name).toMatch(/^新手/);

  await client.page.reload();
  await client.find('hallScene');
  expect(await client.text('TextName')).toBe(name);
  // Neither the lost answers nor the reload has made a second account.
  expect(served.server.games.accounts.all).toHaveLength(1);
});

test.each([
  [
    'lets him store nothing',
    "Object.defineProperty(window, 'localStorage', { get() { throw new Error(); } })",
  ],
  ['has no room left', 'Storage.prototype.setItem = () => { throw new Error(); }'],
])('a guest inside a portal that %s is the same one after its reload', async (_, before) => {
  served = await serveBuilt();
  client = await openClient({ served, before });
  const portal = createServer((_, reply) => {
    reply.setHeader('content-type', 'text/html').end(`<iframe src="${served.address}?draw=canvas"></iframe>`);
  });
  await new Promise<void>((listening) => portal.listen(0, '127.0.0.1', listening));
  const nameShown = async () => {
    // The first frame is the page of the portal itself, the second the client.
    const frame = client.page.frames()[1]!;
    // Waits through the time when the client hasn't loaded yet or shows no name: both give
    // undefined.
    return (await frame.waitForFunction("window.whereIs?.('TextName')?.text")).jsonValue();
  };
  await client.page.goto(`http://127.0.0.1:${(portal.address() as AddressInfo).port}`);
  const name = await nameShown();
  expect(name).toMatch(/^新手/);
  await client.page.reload();
  expect(await nameShown()).toBe(name);
  portal.close();
});

test('a server that stops is waited for, then asked for again by the player', async () => {
  await open();
  await client.find('hallScene');
  // The client first waits by itself, and only when that has failed does it leave the next try to
  // the player.
  await served.server.close();
  await client.find('connectWaitWindow');
  await client.shot('connectWait');
  await client.find('connectFailWindow');
  await client.shot('connectFail');
  served.restartGames();
  await client.tap('connectFailWindow/okBtn');
  // The new server starts without accounts, so one account means that the client has signed in
  // again, not just connected.
  await expect.poll(() => served.server.games.accounts.all.length).toBe(1);
  await client.gone('connectFailWindow');
  await client.find('hallScene');
});

test('who is refused is told so, and can try another account at once', async () => {
  served = await serveBuilt();
  // Anna has to exist with another password beforehand, or the wrong one would simply make her
  // account.
  served.server.games.accounts.enter('account:anna', 'secret');
  client = await openClient({ served, query: 'account=anna&password=wrong' });
  expect(await client.text('tipWindow/tipsLabel')).toMatch('密码');
  await client.shot('loginRefused');
  await client.tap('tipWindow/okBtn');
  await type('accountEditBox', 'berta');
  await type('passwordEditBox', 'secret');
  await client.page.keyboard.press('Enter');
  await client.tap('btnLogin');
  await client.find('hallScene');
  // Anna, and Berta, who was unknown and got an account by signing in.
  expect(served.server.games.accounts.all).toHaveLength(2);
});

test('above a phone’s keyboard, which leaves little of the page, the next field can be touched', async () => {
  served = await serveBuilt();
  const { accounts } = served.server.games;
  accounts.enter('account:anna', 'secret');
  client = await openClient({ served, query: 'account=anna&password=wrong', touch: true });
  /** With one finger, which browsers also tell as a mouse. */
  const tap = async (name: string) => {
    // Asked anew for each touch, as things move when the page gets smaller.
    const { x, y } = await client.ask(`window.whereToTouch?.('${name}')`);
    await client.page.touchscreen.tap(x, y);
  };
  await tap('tipWindow/okBtn');
  await tap('accountEditBox');
  // Stands for the keyboard that opens while the first field is being edited: 160 pixels of height
  // are left.
  await client.page.setViewportSize({ width: 800, height: 160 });
  await tap('passwordEditBox');
  await client.page.keyboard.press('Control+A');
  await client.page.keyboard.type('secret');
  await client.shot('loginAboveKeyboard');
  await tap('btnLogin');
  await client.find('hallScene');
  expect(accounts.all).toHaveLength(1); // a password in the other field would have made a new one
});
