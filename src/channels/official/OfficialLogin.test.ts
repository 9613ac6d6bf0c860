/*
 * Runs the login unit on a headless engine with a fake iOS shell. Both bridges share one login
 * mock, so its count covers WeChat and Apple together. The two account requests are replaced by
 * spies that do nothing, and the tests feed in the stores' answers by hand, which lets them choose
 * the moment at which an answer arrives.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { headless } from '../../engine/headless/headless';
import { headlessHost } from '../../host/headless/host';
import { host, installHost } from '../../host/host';
import { answersOf, fakeShell } from '../../host/native/fakes/shell';
import { accountSystem } from '../../net/systems/AccountSystem';
import { OfficialLogin } from './OfficialLogin';

const login = vi.fn();
const bridge = { login } as never;
const native = fakeShell({ WeChatSDKBridge: bridge, AppleAuthBridge: bridge });
installHost(headlessHost({ os: 'ios', native }));
await headless();
const byWeChat = vi.spyOn(accountSystem, 'WxAppLoginReq').mockImplementation(() => {});
const byApple = vi.spyOn(accountSystem, 'AppleLoginReq').mockImplementation(() => {});
// Clears the recorded calls only: the empty implementations of the two spies stay in place for the
// next test.
beforeEach(() => vi.clearAllMocks());

const weChatAnswers = (code: string) => answersOf('WeChatSDKBridge').onLoginSuccess(JSON.stringify({ code }));

test('nothing is asked before the player has chosen; a code waits for the line, and serves once', () => {
  const unit = new OfficialLogin();
  // Without a choice, login only goes on to the handshake, so no bridge is called.
  unit.login();
  unit.onConnectionLost();
  expect(login).not.toHaveBeenCalled();
  unit.startWechatLogin();
  weChatAnswers('one');
  // The code hasn't gone to the server yet, so this loss must leave it for the login that follows.
  unit.onConnectionLost(); // another try to connect has failed
  unit.login();
  expect(byWeChat.mock.calls).toEqual([['one']]);
  // Now the code has been sent and counts as used. The next login has to ask WeChat again: still
  // one request to the server, but two calls of the bridge.
  unit.onConnectionLost();
  unit.login();
  expect([byWeChat.mock.calls.length, login.mock.calls.length]).toEqual([1, 2]);
});

test('who changes his mind signs in with the last one that he chose', () => {
  const failed = vi.fn();
  msgCenter.on(EventId.LOADING_STATE_CHANGE, null, failed);
  host.storage.set('invite_code', 'i-7'); // by whom he has found the app
  host.storage.set('main_game_type', 'ddz');
  const unit = new OfficialLogin();
  unit.login();
  unit.startWechatLogin();
  unit.startAppleLogin();
  // Apple has been chosen since, so this answer must lead neither to a request nor to a reported
  // failure.
  weChatAnswers('late');
  answersOf('AppleAuthBridge').onLoginSuccess('{"identityToken":"t","nonce":"n"}');
  expect([byWeChat.mock.calls, byApple.mock.calls, failed.mock.calls]).toEqual([
    [],
    [['t', 'n', 'i-7', 'ddz']],
    [],
  ]);
});

test('who is refused by the server reads why, and of which login', () => {
  const failed = vi.fn();
  msgCenter.on(EventId.LOADING_STATE_CHANGE, null, failed);
  const unit = new OfficialLogin();
  unit.login();
  unit.startAppleLogin();
  unit.onServerLoginFailed('账号已停用', 7);
  const refusal = { provider: 'apple', stage: 'server', detail: '账号已停用', code: 7 };
  // Other fields of the change, such as its state, are left open, but there must be exactly one
  // report. The provider is added by the unit's own report method.
  expect(failed.mock.calls).toMatchObject([[refusal]]);
});
