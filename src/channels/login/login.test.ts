/*
 * Plays the way from the login scene to the lobby against a headless engine and a fake socket. The
 * tests write server messages as encoded packets, read the client's requests back from the socket,
 * and move time on by hand to reach the resend and reconnect delays. They share one engine, one
 * socket variable and one account system, and each goes on from the state that the one before left
 * behind, so their order matters.
 */
import art from 'virtual:art';
import { expect, test } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { Inject } from '../../assets/Inject';
import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { settings } from '../../core/settings';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { headless } from '../../engine/headless/headless';
import { Label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { ProgressBar } from '../../engine/widgets/ProgressBar';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import * as Message from '../../net/codec/Message';
import * as Packet from '../../net/codec/Packet';
import { RouteDictionary } from '../../net/codec/RouteDictionary';
import { decodeText, encodeJson } from '../../net/codec/text';
import { networkMgr } from '../../net/connection/NetworkManager';
import { msgQueue } from '../../net/queue/MsgQueue';
import { accountSystem } from '../../net/systems/AccountSystem';
import { errorSystem } from '../../net/systems/ErrorSystem';
import { TestSocket, typed } from '../../net/testClient';
import { BaseScene } from '../../ui/BaseScene';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { uiManager } from '../../ui/UIManagerEx';
import { blankSkeletons } from '../../ui/windows/testArt';
import { registerChannels } from '../registerChannels';
import { SAVE_ACCOUNT } from './events';

/**
 * Stands in for the hall: the tests only need a scene that can be opened and named.
 */
class Lobby extends BaseScene {}
/**
 * Moves the shared timer on with the engine's frames; the resend after REPLY_TIMEOUT hangs on it.
 */
class Ticker extends Component {
  override update() {
    timer._update();
  }
}

/**
 * The newest connection: each reconnect puts a new socket here, so helpers must read it at the
 * time of use.
 */
let socket: TestSocket;
const routes = new RouteDictionary();
installHost(
  headlessHost({
    openSocket: () => {
      // Tasks run at once, which lets a test look at the effect of a message on the very next
      // line.
      socket = new TestSocket((run) => run());
      return socket;
    },
  }),
);
const h = await headless({ latency: 3 });
engine.scene.addComponent(Ticker);
registerTable(
  {
    module_login_common: {
      'connectFailWindow.prefab': () => import('../../ui/windows/connectFailWindow.prefab'),
      'connectWaitWindow.prefab': () => import('../../ui/windows/connectWaitWindow.prefab'),
      'tipWindow.prefab': () => import('../../ui/windows/tipWindow.prefab'),
      'toastView.prefab': () => import('../../ui/windows/toastView.prefab'),
    },
    module_login_scene: {
      depends: ['module_login_common', 'resources'],
      'loginScene.prefab': () => import('./loginScene.prefab'),
    },
    resources: {},
    module_hall_common: {},
    skeletons: {},
    hall: {
      'startNode.prefab': async () => ({ default: prefab('startNode') }),
      'hallScene.prefab': async () => ({
        default: prefab('hallScene', {}, [comp(Lobby)], [node('bg', {}, [sprite('hall_common_bg.jpg')])]),
      }),
      'newHallScene.prefab': async () => ({ default: prefab('newHallScene', {}, [comp(Lobby)]) }),
    },
  },
  { ...art, skeletons: blankSkeletons('login_common_loading.json', 'login_scene_runner.json') },
);

// What the hub does at start-up.
accountSystem.subscribe();
errorSystem.subscribe();
assetManager.init();
Inject.init();
msgQueue.init();
registerChannels();
// Not the channel that LoginScene will detect, so the first test also goes through its re-init.
sdkMgr.init(ChannelID.Develop);
uiSystem.init();
networkMgr.init();
uiManager.isBackModel = true;

/**
 * Opens the newest socket and answers its handshake, after which the client may log in.
 */
function shakeHands(): void {
  socket.open();
  socket.onMessage(Packet.encode(Packet.PacketType.Handshake, encodeJson({})));
}

/** The answer to a request, or a message that nobody asked for. */
function push(ack: object, id = 0): void {
  const data = encodeJson({ ack });
  // Id 0 makes a push, any other id a response to the request with that number.
  const message = Message.encode(
    { type: id ? Message.MessageType.Response : Message.MessageType.Push, id, route: 'r', data, err: false },
    routes,
  );
  socket.onMessage(Packet.encode(Packet.PacketType.Data, message));
}

/** The requests that the server has got since the last call. */
function requests(): Record<string, unknown>[] {
  // The splice empties the list, so what one call has returned doesn't turn up in the next.
  const packets = socket.sent.splice(0).flatMap((frame) => Packet.decode(frame));
  return packets
    .filter(({ type }) => type === Packet.PacketType.Data)
    .map(({ data }) => JSON.parse(decodeText(Message.decode(data, routes).data)).req);
}

test('from the first picture to the lobby: refused once, signed in with another account', async () => {
  uiSystem.openUI('loginScene.prefab', { depsList: ['tipWindow.prefab', 'toastView.prefab'] });
  await h.until(() => h.find('loginScene'));
  // LoginScene has replaced the Develop channel from the start-up.
  expect(sdkMgr.channel?.getChannelID()).toBe(ChannelID.Web);
  const shares = new Set<number>();
  await h.until(() => {
    shares.add(h.get('progress_loading').requireComponent(ProgressBar).progress);
    return h.text('lb_progress') === '100%';
  });
  // The half step shows that progress is reported during the load and not just at its end.
  expect([...shares]).toEqual([0, 0.5, 1]);
  // The bar is 600 wide, and at a share of 1 the runner stands at trunc(600 * 1).
  expect(h.get('progress_loading/loading').x).toBe(600);
  expect(h.find('startNode')?.parent).toBe(engine.scene);

  settings.guestPassword = '';
  shakeHands();
  // Nothing is sent to the server; the scene asks for an account instead.
  expect([requests(), h.text('lb_info')]).toEqual([[], '请输入账号和密码']);
  settings.guestPassword = '123456';
  // A new line brings a new handshake, and with it a second chance to log in, now as a guest.
  socket.drop();
  await h.advance(100);

  shakeHands();
  const guest = { account: expect.stringMatching(/^user_\d{10}$/), password: '123456' };
  expect(requests()).toEqual([expect.objectContaining(guest)]);
  expect(h.text('accountEditBox')).toMatch(/^user_/);
  await h.advance(8100); // the server stays silent
  // The wait went past the 8000 of REPLY_TIMEOUT with the line still open, so askAgain has sent
  // the same login once more.
  expect(requests()).toEqual([expect.objectContaining(guest)]);

  push(typed('cproto.ErrorAck', { code: 1000, message: 'wrong', detail: '' }));
  await h.until(() => h.find('toastView'));
  expect([h.text('toastView/tipsLabel'), h.text('lb_info')]).toEqual([
    '登录失败，请重试',
    '登录失败，请重试',
  ]);
  await h.advance(8100);
  expect(requests()).toEqual([]); // who was refused isn't asked for again
  // The blank at the end is meant: signIn trims the account, and the request below has to carry it
  // without.
  h.type('accountEditBox', 'player1 ');
  h.type('passwordEditBox', 'secret');
  h.tap('btnLogin');
  expect(requests()).toEqual([expect.objectContaining({ account: 'player1', password: 'secret' })]);

  // The table that the player had left waits for the lobby.
  const entered: (string | undefined)[] = [];
  // Notes which scene is current when the table gets through, so the list shows both the time and
  // the number of deliveries.
  msgQueue.addMsgHandle('pb.Table', () => entered.push(sceneManager.getCurSceneData()?.prefabName));
  msgQueue.pushMsg({ data: { ack: typed('pb.Table') } });
  await h.advance(100);
  expect(entered).toEqual([]);
  push(typed('cproto.LoginAck', { player_info: { uid: '7', nickname: '小王' }, token: 't' }));
  await h.until(() => entered.length > 0);
  // Delivered once, and not before the lobby was the current scene.
  expect(entered).toEqual(['hallScene.prefab']);
  expect(h.find('loginScene')).toBeNull();

  socket.drop();
  await h.advance(2500); // in the lobby the next line may wait so long
  shakeHands();
  // The reconnect logs in by itself, with the account that the server accepted and not with the
  // guest.
  expect(requests()).toEqual([expect.objectContaining({ account: 'player1', password: 'secret' })]);
});

test('who was let in comes back after a lost line, not who was refused after him', async () => {
  // Settles the login that the previous test left open after its reconnect.
  push(typed('cproto.LoginAck', { player_info: { uid: '7' } }));
  accountSystem.LoginReq('player1', 'secret');
  // Kept now, because the next LoginReq puts its own number in accountSystem.loginRequest.
  const { loginRequest } = accountSystem;
  const mistyped = { account: 'player1', password: 'mistyped' };
  msgCenter.notify(SAVE_ACCOUNT, mistyped); // as the login scene does
  accountSystem.LoginReq(mistyped.account, mistyped.password);
  // The later request is refused before the earlier one is accepted; only the ids tell which
  // answer belongs to which account.
  push(typed('cproto.ErrorAck', { code: 2001, message: '密码不正确' }), accountSystem.loginRequest);
  push(typed('cproto.LoginAck', { player_info: { uid: '7' } }), loginRequest);
  socket.drop();
  await h.advance(2500); // in the lobby the next line may wait so long
  shakeHands();
  // The mistyped password was both sent and posted last, yet it must not be the one that is
  // remembered.
  expect(requests()).toEqual([expect.objectContaining({ account: 'player1', password: 'secret' })]);
});

test('a lobby that fails to load is asked for again, at last by the player', async () => {
  // Another name for the hall, as hallScene.prefab has already been loaded by the first test.
  uiSystem.bindCommonUI(YUX_COMMON_UI.UI_HallScene, 'newHallScene.prefab' as never);
  // Loads of the new hall fail until the 0 further down lifts this.
  h.fail('newHallScene', 1000);
  uiSystem.openUI('loginScene.prefab');
  await h.until(() => h.find('loginScene'));
  push(typed('cproto.LoginAck', { player_info: { uid: '7' } }));
  // Comes after the login was accepted, so it must not write a failure into the info line.
  push(typed('cproto.ErrorAck', { code: 1000, message: 'of another request', detail: '' }));
  expect(h.get('lb_info', { hidden: true }).requireComponent(Label).text).not.toContain('登录失败');
  await h.until(() => h.find('tipWindow'), 62_000);
  expect(h.text('tipWindow/tipsLabel')).toContain('资源加载失败');
  h.fail('newHallScene', 0);
  // OK runs _openUI again. The login still counts and isCanOpenLogin is only cleared by success,
  // so the hall opens without a new request.
  h.tap('tipWindow/okBtn');
  await h.until(() => h.find('newHallScene'));
  expect(h.find('startNode')).not.toBeNull();
});
