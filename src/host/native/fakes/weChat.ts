/*
 * Stands in for the mini-game platform with state that a test can set and read. Most calls answer
 * through `later`, on the host's timer, so a test has to let time pass before a callback comes;
 * storage and the records of cards, toasts and orders change at once. Payments wait until the test
 * calls `answer` or `say`. Videos take their endings from a queue, one for each load.
 */
import { host } from '../../host';
import type {
  Callbacks,
  Card,
  EnterOptions,
  InnerAudioContext,
  PlatformError,
  RecorderManager,
  RewardedVideoAd,
  UserInfoButton,
  WeChat,
  WeChatUser,
} from '../weChat';
import type { FakeCashier, PayOutcome } from './cashier';
import { twice } from './shell';
import { FakeSignIn } from './signIn';

/** How long it takes over most things. */
const PACE = 300;

/**
 * The host is looked up at each call, so it only has to be installed before the first wait.
 */
const later = (run: () => void) => host.setTimeout(run, PACE);
const nothing = () => {};

/** Answers as if all went well, with nothing to tell. */
const agree = (options: Callbacks) => {
  // `success` comes before `complete`, in the same tick.
  later(() => {
    options.success?.({});
    options.complete?.();
  });
};

/** A result that tests give as text, or what stands in its place. */
function read(text: string | null): object {
  try {
    return JSON.parse(text!);
  } catch {
    // Text that isn't JSON is passed on as it is, so a test can hand the client something
    // malformed. Null doesn't get here: it parses to null.
    return text as never;
  }
}

/** The mini-game platform as a player uses it. What he does next is told beforehand, or else he agrees. */
export class FakeWeChat implements WeChat, FakeCashier {
  readonly signIn = new FakeSignIn({ code: 'anna' });
  /** How the next videos end. */
  readonly videos: VideoEnd[] = [];
  /** What was shared. */
  readonly cards: Card[] = [];
  readonly toasts: string[] = [];
  /** The link that brought the player. */
  enterOptions: EnterOptions = { query: {} };
  system = { platform: 'android', SDKVersion: '3.0.0', screenWidth: 667, screenHeight: 375 };
  user: WeChatUser = { nickName: '安娜', avatarUrl: 'https://heads.example/anna.jpg' };
  readonly orders: string[] = [];
  /**
   * Callbacks by order. They are kept after an answer, so an order can be answered again.
   */
  private readonly payments = new Map<string, Callbacks>();
  private readonly store = new Map<string, unknown>();
  /**
   * Offers nothing until the client registers a card with `onShareAppMessage`.
   */
  private menuCard: () => Card | undefined = () => undefined;

  // What the player does

  /** Sends a friend what the platform's own menu offers. */
  useShareMenu(): Card | undefined {
    const card = this.menuCard();
    if (card) this.cards.push(card);
    return card;
  }
  say(text: string | null, outcome: PayOutcome = 'paid'): void {
    // Speaks for the latest order only; without any order nothing happens.
    const payment = this.payments.get(this.orders.at(-1)!);
    if (outcome === 'paid') payment?.success?.(read(text));
    else payment?.fail?.(read(text));
  }
  answer(outcome: PayOutcome, orderId = this.orders.at(-1)!): void {
    const payment = this.payments.get(orderId);
    // Both tellings use the callbacks found above, even if the first leads the client to order
    // anew.
    twice(() => {
      if (outcome === 'paid') payment?.success?.({});
      else payment?.fail?.({ errCode: outcome === 'cancelled' ? -2 : 7 });
    });
  }

  // The platform

  getSystemInfoSync = () => ({ model: '', version: '8.0', language: 'zh_CN', system: '', ...this.system });
  getDeviceInfo = () => this.system;
  getMenuButtonBoundingClientRect = () => ({ left: 570, top: 20, bottom: 52 });
  /**
   * Read at each call, so a test can change the link while the program runs.
   */
  getLaunchOptionsSync = () => this.enterOptions;
  getEnterOptionsSync = () => this.enterOptions;
  onShow(_listener: (options: EnterOptions) => void): void {}
  onHide(_listener: () => void): void {}
  setKeepScreenOn = nothing;
  exitMiniProgram = nothing;
  loadSubpackage = agree;

  login({ success, fail }: Callbacks<{ code?: string }>): void {
    this.signIn.open({
      onLoginSuccess: (result) => success?.(read(result)),
      // Only the code gets through; the stage and the message are dropped.
      onLoginFailure: (_, __, errCode) => fail?.({ errCode }),
    });
  }
  getUserInfo({ success }: Callbacks<{ userInfo: WeChatUser }>): void {
    // The user is read when the wait is over, so a change made meanwhile still counts.
    later(() => success?.({ userInfo: this.user }));
  }
  createUserInfoButton(_options: Parameters<WeChat['createUserInfoButton']>[0]): UserInfoButton {
    return { show: nothing, hide: nothing, destroy: nothing, onTap: nothing };
  }
  getPrivacySetting = agree;
  getSetting({ success }: Callbacks<{ authSetting: Record<string, boolean> }>): void {
    later(() => success?.({ authSetting: {} }));
  }
  /**
   * Can share the method as it is, since that doesn't use `this`.
   */
  openSetting = this.getSetting;
  authorize = agree;
  requestSubscribeMessage = nothing;

  requestMidasPaymentGameItem(options: { signData: string } & Callbacks): void {
    // The whole signed text serves as the order's id, so `answer` needs exactly that text to find
    // an order.
    this.orders.push(options.signData);
    this.payments.set(options.signData, options);
  }

  shareAppMessage(card: Card): void {
    this.cards.push(card);
  }
  showShareMenu = nothing;
  updateShareMenu = agree;
  onShareAppMessage(answer: () => Card | undefined): void {
    // A later registration replaces the earlier one.
    this.menuCard = answer;
  }
  navigateToMiniProgram = agree;
  openCustomerServiceConversation = nothing;
  createGameClubButton = () => ({});

  createRewardedVideoAd(): RewardedVideoAd {
    // The queue is read at each load, not when the ad is created; once it is empty, videos are
    // watched to the end.
    return new FakeVideo(() => this.videos.shift() ?? 'watched');
  }

  showLoading = nothing;
  hideLoading = nothing;
  showToast({ title = '' }: { title?: string }): void {
    this.toasts.push(title);
  }
  showModal({ success }: Callbacks<{ confirm: boolean }>): void {
    // The player always confirms.
    later(() => success?.({ confirm: true }));
  }
  hideKeyboard = nothing;
  setClipboardData = agree;

  createInnerAudioContext(): InnerAudioContext {
    // Listeners aren't kept, so a sound never reports that it is ready, has ended or has failed.
    const listen = { onCanplay: nothing, onEnded: nothing, onStop: nothing, onError: nothing };
    const forget = { offCanplay: nothing, offEnded: nothing, offStop: nothing, offError: nothing };
    const use = { play: nothing, stop: nothing, destroy: nothing };
    return { src: '', loop: false, playbackRate: 1, duration: 1, ...use, ...listen, ...forget };
  }
  getRecorderManager(): RecorderManager {
    const listen = { onStart: nothing, onPause: nothing, onStop: nothing, onError: nothing };
    return { start: nothing, stop: nothing, ...listen, onFrameRecorded: nothing };
  }

  /**
   * Falls back only for null or undefined: a stored 0 or false comes back as it is.
   */
  getStorageSync = (key: string) => this.store.get(key) ?? '';
  setStorageSync(key: string, data: unknown): void {
    this.store.set(key, data);
  }
  removeStorageSync(key: string): void {
    this.store.delete(key);
  }
  clearStorageSync(): void {
    this.store.clear();
  }
  getStorage({ key, success, fail }: { key: string } & Callbacks<{ data: unknown }>): void {
    // Looked up after the wait, so a key removed meanwhile counts as missing. `has` lets a stored
    // null succeed.
    later(() => (this.store.has(key) ? success?.({ data: this.store.get(key) }) : fail?.({})));
  }
  setStorage({ key, data }: { key: string; data: unknown }): void {
    // Written at once, so a `getStorage` that follows finds it.
    this.store.set(key, data);
  }

  canvas = {
    toTempFilePath: ({ success }: Callbacks<{ tempFilePath: string }>) =>
      void later(() => success?.({ tempFilePath: 'screen.png' })),
  };
  env = { USER_DATA_PATH: 'user' };
  getFileSystemManager = () => ({ readFile: agree, rmdir: agree }) as never;
  saveImageToPhotosAlbum = agree;
  downloadFile({ success }: Callbacks<{ tempFilePath: string }>): void {
    later(() => success?.({ tempFilePath: 'download.png' }));
  }
  uploadFile = agree;
}

/** The player sees a video to its end, closes it before, or there is none, or it doesn't open, or nothing happens. */
export type VideoEnd = 'watched' | 'closed' | 'none' | 'broken' | 'silence';

/**
 * Milliseconds that a video takes when it is watched to the end.
 */
const LENGTH = 15_000;

class FakeVideo implements RewardedVideoAd {
  /**
   * How the loaded video will end; null while none is ready.
   */
  private loaded: VideoEnd | null = null;
  private readonly loads = new Set<() => void>();
  private readonly errors = new Set<(error: PlatformError) => void>();
  private readonly closes = new Set<(result: { isEnded: boolean }) => void>();

  constructor(private readonly next: () => VideoEnd) {
    // The first load starts by itself after a pause, which leaves the client time to add its
    // listeners. A failure has been told to them by then, and the catch keeps it from becoming an
    // unhandled rejection.
    later(() => this.load().catch(nothing));
  }

  async load(): Promise<void> {
    const end = this.next();
    // Resolves without telling any listener, and nothing becomes ready to show.
    if (end === 'silence') return;
    if (end === 'none') {
      const error = { errCode: 1004, errMsg: 'no ad' };
      // A failed load is reported twice over: to the listeners, and by rejecting the promise.
      for (const tell of this.errors) tell(error);
      throw error;
    }
    // A broken video loads like a good one and fails only in `show`.
    this.loaded = end;
    for (const tell of this.loads) tell();
  }

  async show(): Promise<void> {
    const end = this.loaded;
    // Each load is good for one show: a second call before the next load rejects.
    this.loaded = null;
    if (!end || end === 'broken') throw new Error('nothing to show');
    // A watched video closes after 15000 ms, one closed early after 300.
    const length = end === 'watched' ? LENGTH : PACE;
    host.setTimeout(() => {
      for (const tell of this.closes) tell({ isEnded: end === 'watched' });
      // The next video loads by itself after the close, 15300 ms after the start of a watched one.
      // A failed `show` never gets this far, so then the client has to call `load`.
      later(() => this.load().catch(nothing));
    }, length);
  }

  destroy = nothing;
  /**
   * Listeners are held in sets, so adding the same function twice still calls it once.
   */
  onLoad = (listener: () => void) => void this.loads.add(listener);
  onError = (listener: (error: PlatformError) => void) => void this.errors.add(listener);
  onClose = (listener: (result: { isEnded: boolean }) => void) => void this.closes.add(listener);
}
