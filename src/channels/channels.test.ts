/*
 * Checks sound, sign-in, error logging and reward ads against a headless engine and host. The
 * engine, the asset table and the registered channels are set up once and shared by the tests.
 * `installHost` replaces the host for what follows too, so a test that depends on the address, the
 * clock or the storage installs its own. Login requests are caught by a spy, and the tests read
 * from it which account would have been sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { assetManager } from '../assets/AssetManager';
import { registerTable } from '../assets/bundleTable';
import { msgCenter } from '../core/bus/MsgCenter';
import { ChannelID } from '../core/channel/ChannelID';
import { sdkMgr } from '../core/channel/SDKManager';
import { headless } from '../engine/headless/headless';
import { headlessHost, memoryStore } from '../host/headless/host';
import { host, installHost } from '../host/host';
import { patientStore } from '../host/patientStore';
import { accountSystem } from '../net/systems/AccountSystem';
import { uiSystem } from '../ui/BaseUISystem';
import { BaseAudio } from './base/BaseAudio';
import { BaseLogin } from './base/BaseLogin';
import { OtherChannel } from './OtherChannel';
import official from './official/official';
import { registerChannels } from './registerChannels';
import { WebChannel } from './web/WebChannel';
import { WebLogin } from './web/WebLogin';

installHost(headlessHost());
const h = await headless({ latency: 2 });
const empty = { sheets: [], pictures: {}, atlases: {}, fonts: {}, skeletons: {}, texts: {} };
const names = ['lobby.mp3', 'table.mp3', 'late.mp3', 'click.mp3'];
const sounds = Object.fromEntries(names.map((file) => [file, { file }]));
registerTable({ sounds: {} }, { sounds: { ...empty, sounds } });
assetManager.init();
registerChannels();

// Each call raises the request count, even the one for 'nowhere.mp3', which has no entry in the
// table and so loads nothing. Only the fourth request still matches the count when its clip
// arrives, hence a single sound.
test('of two pieces of music the later one plays, whenever they arrive', async () => {
  const audio = new BaseAudio();
  audio.playMusic('lobby.mp3', true);
  audio.playMusic('table.mp3', true);
  audio.playMusic('nowhere.mp3', true);
  audio.playMusic('table.mp3', true);
  await h.advance(200);
  expect(h.sounds).toEqual(['art/table.mp3']);
});

test('music that arrives while it is switched off waits; in the background all is quiet', async () => {
  const audio = new BaseAudio();
  audio.init();
  audio.playMusic('late.mp3', true);
  h.hide();
  h.show();
  audio.pauseMusic();
  await h.advance(200);
  // Copied before resuming, so that the next check sees just what `resumeMusic` itself starts: the
  // clip that was put by while paused.
  const played = [...h.sounds];
  audio.resumeMusic();
  expect(h.sounds.slice(played.length)).toEqual(['art/late.mp3']);
  const started = vi.fn();
  audio.playEffect('click.mp3', false, started);
  await h.advance(200);
  expect(started).toHaveBeenCalledOnce();
  expect(h.sounds.at(-1)).toBe('art/click.mp3');
});

test('the server gets no second login within 1200 ms', () => {
  let now = 1_000_000;
  installHost(headlessHost({ uptime: () => now }));
  const unit = new BaseLogin();
  const after = (ms: number) => {
    now += ms;
    return unit.beginServerLoginIfAllowed('test');
  };
  // The first request passes because the last login starts at minus infinity. At 1199 ms one is
  // refused, and the refusal doesn't move the mark, so 1 ms later exactly 1200 have passed and the
  // next goes through.
  expect([after(0), after(1199), after(1)]).toEqual([true, false, true]);
  unit.resetServerLoginThrottle();
  expect(after(0)).toBe(true);
});

const loginReq = vi.spyOn(accountSystem, 'LoginReq').mockImplementation(() => {});
// The spy lasts for the whole run; without clearing, the calls of earlier tests would be compared
// as well.
beforeEach(() => loginReq.mockClear());

const page = (query: string) => ({ address: `http://localhost/${query}`, leaveTo: () => {}, open: () => {} });
const guest = expect.stringMatching(/^user_\d{10}$/);

// The names in the address count in any case. An empty password is still a given one, but with no
// password at all the account is ignored and a guest signs in.
test.each([
  ['?account=me&password=', 'me', ''],
  ['?ACCOUNT=me&Password=secret', 'me', 'secret'],
  ['?account=me', guest, '123456'],
])('a page opened with "%s" signs in as %s', (query, account, password) => {
  installHost(headlessHost({ page: page(query) }));
  new WebLogin().login();
  expect(loginReq).toHaveBeenCalledWith(account, password);
});

test('who has signed in otherwise than the address says stays who he is on the next line', () => {
  installHost(headlessHost({ page: page('?account=me&password=secret') }));
  const unit = new WebLogin();
  // The acknowledgement carries just the id 5; the account and password that belong to it are
  // found in `asked`.
  accountSystem.asked.set(5, { account: 'ben', password: 'other' });
  msgCenter.notify('cproto.LoginAck', { id: 5 } as never);
  unit.login();
  expect(loginReq).toHaveBeenCalledWith('ben', 'other');
});

test('a guest keeps his account: over restarts, and without room to store it over reconnections', () => {
  installHost(headlessHost());
  new WebLogin().login();
  new WebLogin().login();
  const full = () => {
    throw new Error('no room');
  };
  installHost(headlessHost({ storage: patientStore({ ...memoryStore(), set: full }) }));
  const unit = new WebLogin();
  unit.login();
  unit.login();
  const [a, b, c, d] = loginReq.mock.calls.map(([account]) => account);
  // a and b share one storage, though they come from two units. c has a new host with nothing
  // stored, so it differs. d equals c because the same unit asks again, although storing fails.
  expect([a === b, b === c, c === d]).toEqual([true, false, true]);
});

test('outside its app the official client finds the guest that it has kept', () => {
  installHost(headlessHost());
  host.storage.set('official_account_unique_id', 'official_0123456789');
  new official.Channel(ChannelID.Official).getLogin().login();
  expect(loginReq).toHaveBeenCalledWith('official_0123456789', '123456');
});

test('what goes wrong on the page, and nobody catches, is logged as an error', () => {
  const error = vi.spyOn(h.ports.console, 'error');
  new WebChannel(ChannelID.Web).init();
  const page = globalThis as unknown as Window;
  // The handlers are called by hand, as a browser would on an uncaught error and an unhandled
  // rejection; of the latter just the reason is logged.
  page.onerror!('thrown');
  page.onunhandledrejection!({ reason: 'refused' } as PromiseRejectionEvent);
  expect(error.mock.calls).toEqual([
    ['WebReport', 'thrown'],
    ['WebReport', 'refused'],
  ]);
});

test('a platform that the build was not made for runs, and says so', () => {
  const openUI = vi.spyOn(uiSystem, 'openUI').mockImplementation(() => {});
  new OtherChannel(ChannelID.Oppo).getLogin().login();
  expect(openUI.mock.calls[0]![1]!.data).toMatchObject({ tips: expect.stringContaining('不支持 Oppo') });
  openUI.mockRestore();
});

test('a channel without ads grants the reward at once', () => {
  sdkMgr.init(ChannelID.Web);
  const answer = vi.fn();
  sdkMgr.channel!.showRewardAd('', answer);
  // 1 is `ResultState.YES`, given although the ad unit is empty.
  expect(answer).toHaveBeenCalledWith(1);
});
