/*
 * Builds the fakes for each kind of client: who signs the player in, who takes his money, and what
 * a test has to know about both. Each entry is a function, so each call gives new fakes, and tests
 * share no state through them. The fakes in the record are the same objects that the client meets
 * in its shell or as its mini game, so a test can steer them from outside. At the end, `hostOf`
 * turns such a record into the part of the host that a client is opened with.
 */
import type { Host } from '../../src/host/host';
import { FakeAppleStore } from '../../src/host/native/fakes/apple';
import type { FakeCashier } from '../../src/host/native/fakes/cashier';
import { FakeHuaweiPay, fakeHuaweiLogin } from '../../src/host/native/fakes/huawei';
import { answersOf, fakeShell } from '../../src/host/native/fakes/shell';
import { FakeSignIn } from '../../src/host/native/fakes/signIn';
import { FakeStore } from '../../src/host/native/fakes/store';
import { FakeWeChat } from '../../src/host/native/fakes/weChat';
import { FakeWeChatApp } from '../../src/host/native/fakes/weChatApp';
import { HUAWEI_LOGIN, HUAWEI_PAY } from '../../src/host/native/huawei';
import type { Answers, Shell } from '../../src/host/native/shell';
import { forgiving } from '../../src/host/native/weChat';

/** The client as an app on a phone of that company, or as a mini game. */
interface App {
  /**
   * Decides the host's platform. The entries here fill either `shell` or `miniGame`, not both.
   */
  os: Host['os'];
  shell?: Partial<Shell>;
  miniGame?: FakeWeChat;
  signIn: FakeSignIn;
  /** Where its app tells of that, also unasked. */
  bridge?: Exclude<keyof Answers, 'AppleIAPBridge'>;
  cashier: FakeCashier;
  /** The server hears of payments from the company. Else the client brings it the proof. */
  tellsServer?: true;
  /** What the server answers to its logins. */
  reply: `cproto.${string}`;
  /** What the player touches to sign in, where he has to. */
  button?: string;
}

const nothing = () => {};

/**
 * The part that both official apps with WeChat have in common. `app` comes back by itself as well,
 * because on Android it is also the cashier, while on iOS Apple's store takes that place.
 */
function weChat(): Pick<App, 'signIn' | 'shell'> & { app: FakeWeChatApp } {
  const signIn = new FakeSignIn({ code: 'anna' });
  const app = new FakeWeChatApp(signIn);
  const ChannelHelper = { getPackageName: () => 'com.brelvant.poker', isOfficialChannel: () => true };
  return { signIn, app, shell: { ChannelHelper, WeChatSDKBridge: app } };
}

export const apps: Record<string, () => App> = {
  oppo() {
    const store = new FakeStore('OppoSDKBridge', { token: 't', ssoid: 'anna' }, 'cards.nearme.gamecenter');
    // `Object.assign` adds to the store and returns that same object. What the client does over
    // the bridge therefore happens to the very store that is listed as `cashier`. A copy would cut
    // that tie.
    const OppoSDKBridge = Object.assign(store, { isOppoChannel: () => true, reportRole: nothing });
    return {
      os: 'android',
      shell: { OppoSDKBridge },
      signIn: store.signIn,
      bridge: 'OppoSDKBridge',
      cashier: store,
      tellsServer: true,
      reply: 'cproto.OppoLoginAck',
    };
  },
  vivo() {
    const store = new FakeStore('VivoSDKBridge', { openid: 'anna', authToken: 't' }, 'cards.vivo');
    // Again one object with the store, as for oppo.
    const VivoSDKBridge = Object.assign(store, { isVivoChannel: () => true });
    return {
      os: 'android',
      shell: { VivoSDKBridge },
      signIn: store.signIn,
      bridge: 'VivoSDKBridge',
      cashier: store,
      tellsServer: true,
      reply: 'cproto.VivoLoginAck',
    };
  },
  honor() {
    const store = new FakeStore('HonorSDKBridge', { unionToken: 'anna' }, 'cards.honor');
    const HonorSDKBridge = Object.assign(store, { isHonorChannel: () => true, reportRole: nothing });
    // `tellsServer` is absent, unlike for oppo, vivo and mi: here the client has to bring the
    // server the proof of a payment.
    return {
      os: 'android',
      shell: { HonorSDKBridge },
      signIn: store.signIn,
      bridge: 'HonorSDKBridge',
      cashier: store,
      reply: 'cproto.HonorLoginAck',
    };
  },
  mi() {
    const store = new FakeStore('MiSDKBridge', { uid: 'anna', sessionId: 's' }, 'cards.mi');
    const MiSDKBridge = Object.assign(store, { isMiChannel: () => true });
    return {
      os: 'android',
      shell: { MiSDKBridge },
      signIn: store.signIn,
      bridge: 'MiSDKBridge',
      cashier: store,
      tellsServer: true,
      reply: 'cproto.MiLoginAck',
    };
  },
  huawei() {
    const signIn = new FakeSignIn({ authorizationCode: 'c', gamePlayerId: 'anna' });
    const cashier = new FakeHuaweiPay();
    // Sign-in and payment are two objects under two keys of the shell, whereas the stores above
    // have one bridge for both. The name in `bridge` is a third one, under which answers arrive.
    return {
      os: 'harmony',
      shell: { [HUAWEI_LOGIN]: fakeHuaweiLogin(signIn), [HUAWEI_PAY]: cashier },
      signIn,
      bridge: 'HuaweiSDKBridge',
      cashier,
      reply: 'cproto.HwLoginAck',
    };
  },
  'mini game'() {
    const miniGame = new FakeWeChat();
    // The mini game brings its own sign-in. Taking it from there, rather than making a new one,
    // keeps the record and the platform on the same object.
    const { signIn } = miniGame;
    return {
      os: 'wechat',
      miniGame,
      signIn,
      cashier: miniGame,
      tellsServer: true,
      reply: 'cproto.WxLoginAck',
    };
  },
  'official on Android'() {
    // `app` is taken out so that `rest` holds just `signIn` and `shell`, which can be spread into
    // the record. It then goes in as `cashier`.
    const { app, ...rest } = weChat();
    return {
      os: 'android',
      ...rest,
      bridge: 'WeChatSDKBridge',
      cashier: app,
      tellsServer: true,
      reply: 'cproto.WxAppLoginAck',
      button: 'btnWechat',
    };
  },
  'official on iOS, with WeChat'() {
    // `app` is left aside as cashier, but stays in the shell as the bridge for signing in. Payment
    // goes through Apple's store, so `tellsServer` is absent too.
    const { signIn, shell } = weChat();
    const cashier = new FakeAppleStore();
    return {
      os: 'ios',
      shell: { ...shell, AppleIAPBridge: cashier },
      signIn,
      bridge: 'WeChatSDKBridge',
      cashier,
      reply: 'cproto.WxAppLoginAck',
      button: 'btnWechat',
    };
  },
  'official on iOS, with Apple'() {
    const signIn = new FakeSignIn({ identityToken: 'anna', nonce: 'n' });
    const cashier = new FakeAppleStore();
    // A login opens the same `signIn` that the record names, and its answers go out under
    // 'AppleAuthBridge', the name given in `bridge`.
    const AppleAuthBridge = { login: () => signIn.open(answersOf('AppleAuthBridge')) };
    return {
      os: 'ios',
      shell: { AppleAuthBridge, AppleIAPBridge: cashier },
      signIn,
      bridge: 'AppleAuthBridge',
      cashier,
      reply: 'cproto.AppleLoginAck',
      button: 'btnApple',
    };
  },
};

/**
 * A missing shell or mini game stays undefined instead of being wrapped. The wrapped mini game
 * goes to the client, while the test keeps the bare one in its record.
 */
export const hostOf = ({ os, shell, miniGame }: App): Partial<Host> => ({
  os,
  native: shell && fakeShell(shell),
  miniGame: miniGame && forgiving(miniGame),
});
