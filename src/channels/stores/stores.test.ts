/*
 * Runs the store logins of Honor and Huawei against a fake shell and a headless engine. `openUnit`
 * sets up a channel and hands over its login unit. The tests then play the store, the server and
 * the connection by calling that unit's methods in the order under test. What would go to the
 * server ends up in `requests`, what the loading screen would hear in `told`, and the tests
 * compare both with what they expect.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId } from '../../core/defs/EventDef';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { headless } from '../../engine/headless/headless';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { fakeShell } from '../../host/native/fakes/shell';
import { HUAWEI_LOGIN } from '../../host/native/huawei';
import { accountSystem } from '../../net/systems/AccountSystem';
import { registerChannels } from '../registerChannels';

/**
 * Carries the engine's updates over to the timer, so that advancing the headless engine also lets
 * timed work run.
 */
class Ticker extends Component {
  override update() {
    timer._update();
  }
}

installHost(headlessHost());
const h = await headless();
engine.scene.addComponent(Ticker);
registerChannels();

/**
 * The fields of each login request, one list per call, in place of sending them.
 */
const requests: unknown[][] = [];
for (const name of ['HonorLoginReq', 'HwLoginReq'] as const) {
  vi.spyOn(accountSystem, name).mockImplementation((...fields: unknown[]) => void requests.push(fields));
}
const told: object[] = [];
msgCenter.on(EventId.LOADING_STATE_CHANGE, null, (change: object) => told.push(change));
// Both arrays are emptied in place, because the mocks and the listener above go on pushing to them
// through all the tests.
beforeEach(() => {
  told.length = requests.length = 0;
});

/** Signs in on a phone of that company; the test gives its answers. */
function openUnit(id: ChannelID) {
  // Both companies' bridges lead to this one mock, so its count tells how often the store was
  // asked, whichever channel is open.
  const asked = vi.fn(() => 'OK');
  const polled = vi.fn(() => '');
  const HonorSDKBridge = { login: asked, isHonorChannel: () => true } as never;
  const harmony = { 'entry/startLogin': asked, 'entry/pollResult': polled };
  const native = fakeShell({ HonorSDKBridge, [HUAWEI_LOGIN]: harmony });
  installHost(headlessHost({ os: id === ChannelID.Huawei ? 'harmony' : 'android', native }));
  // The new host has to be in place by now, since the unit looks for its bridge there.
  sdkMgr.init(id);
  const unit = sdkMgr.channel!.getLogin();
  unit.prepareForLoginScene!();
  return { unit, asked, polled };
}

test('credentials that come before the handshake are sent after it, once', () => {
  const { unit, asked } = openUnit(ChannelID.Honor);
  unit.startEarlyLogin!();
  unit.handleLoginSuccess!('{"token":"t"}');
  // An answer without a token is passed over here, because the good one before it is still
  // pending.
  unit.handleLoginSuccess!('');
  expect(requests).toEqual([]);
  // The first call marks the handshake and sends the token. The second finds the unit waiting for
  // the server and does nothing.
  unit.login();
  unit.login();
  expect([requests, asked.mock.calls.length]).toEqual([[['t']], 1]);
});

test.each([
  ['the same credentials serve again', ChannelID.Honor, '{"union_token":"t"}', 1],
  ['a code that served once does not', ChannelID.Huawei, '{"code":"t"}', 2],
])('after a lost connection %s', (_, id, answer, times) => {
  const { unit, asked } = openUnit(id);
  unit.login();
  unit.handleLoginSuccess!(answer);
  // The credentials are still pending, so the next login sends them a second time without asking
  // the store.
  unit.onConnectionLost!(); // before the server has answered
  unit.login();
  expect(requests).toHaveLength(2);
  unit.onServerLoginSuccess!();
  // The server's success may be told twice, but only the first is reported.
  unit.onServerLoginSuccess!();
  expect(told).toEqual([{ state: 1 }]);
  unit.onConnectionLost!();
  unit.login();
  // Honor sends its kept token again: three requests, and the store asked once. Huawei keeps
  // nothing after a success, so it asks the store a second time and the requests stay at two.
  expect([requests.length, asked.mock.calls.length]).toEqual([4 - times, times]);
});

test('a player who is in stays who he is, whatever the store answers afterwards', () => {
  const { unit } = openUnit(ChannelID.Honor);
  unit.login();
  unit.handleLoginSuccess!('{"token":"anna"}');
  // Ignored because the server is still considering anna. The same answer after the success is
  // ignored because she is signed in.
  unit.handleLoginSuccess!('{"token":"ben"}');
  unit.onServerLoginSuccess!();
  unit.handleLoginSuccess!('{"token":"ben"}');
  unit.handleLoginFailure!('late', '', -1);
  expect(told).toEqual([{ state: 1 }]);
  unit.onConnectionLost!();
  unit.login();
  expect(requests).toEqual([['anna'], ['anna']]);
});

test('who has declined is asked again only when he wants it', () => {
  const { unit, asked } = openUnit(ChannelID.Honor);
  unit.login();
  unit.handleLoginFailure!('cancel', null, -1);
  expect(told).toMatchObject([{ stage: 'cancel', detail: '' }]);
  // Losing the connection doesn't lift the block that the failure has set, so the login that
  // follows asks nobody. Only `retryLogin` clears it.
  unit.onConnectionLost!();
  unit.login();
  expect(asked).toHaveBeenCalledTimes(1);
  unit.retryLogin!();
  expect(asked).toHaveBeenCalledTimes(2);
});

test('HarmonyOS is asked for three minutes', async () => {
  const { unit, polled } = openUnit(ChannelID.Huawei);
  unit.login();
  await h.advance(180_400);
  // No failure is reported yet shortly after three minutes. It comes within the next twenty
  // seconds, by when the shell has been polled 360 times.
  expect(told).toEqual([]);
  await h.advance(20_000);
  expect([told, polled.mock.calls.length]).toEqual([
    [{ state: 2, stage: 'timeout', detail: 'harmony login timeout', code: -1 }],
    360,
  ]);
});
