/*
 * Loading this module sets the globals `wx` and `canvas`, built on `FakeWeChat` with the parts
 * that need a page put over it. What the platform would show, such as a video, a card or a
 * cashier, becomes a box from `ask`, whose buttons decide how it goes on. A return to the game, by
 * an opened card or by the page becoming visible, runs through `comeBack`, which hands over the
 * current `enterOptions`. The account is read from the address instead, so a card can't change it.
 */
import { FakeWeChat } from '../native/fakes/weChat';
import type {
  Callbacks,
  Card,
  EnterOptions,
  RewardedVideoAd,
  UserInfoButton,
  WeChat,
} from '../native/weChat';

// The mini-game platform played by a page, for development: `npm start -- --mini-game`. The page's address says who
// plays and what link brought him: "?account=bob&invite_code=10001".

const GROUP_CHAT = 3;
const VIDEO_SECONDS = 5;

/** A box over the game; every button takes it away. */
function ask(text: string, buttons: Record<string, () => void>): { say(text: string): void; close(): void } {
  const box = document.createElement('div');
  box.style.cssText =
    'position:fixed;left:16px;bottom:16px;z-index:9;max-width:340px;padding:14px 18px;border-radius:12px;background:#fff;color:#222;font-size:16px;box-shadow:0 4px 24px #0008';
  const words = box.appendChild(document.createElement('p'));
  words.textContent = text;
  for (const [name, run] of Object.entries(buttons)) {
    const button = box.appendChild(document.createElement('button'));
    button.textContent = name;
    button.style.cssText = 'font-size:16px;margin:0 8px 4px 0;padding:6px 14px';
    // The box goes first, so it is gone even if `run` throws or opens another.
    button.onclick = () => {
      box.remove();
      run();
    };
  }
  document.body.append(box);
  return {
    say: (now) => {
      words.textContent = now;
    },
    close: () => box.remove(),
  };
}

/**
 * A leading "?" is dropped, and of a repeated name the last value counts.
 */
const readQuery = (text: string) => Object.fromEntries(new URLSearchParams(text));

/** The player may leave it before its end. */
class Video implements RewardedVideoAd {
  private readonly loads = new Set<() => void>();
  private readonly closes = new Set<(result: { isEnded: boolean }) => void>();

  constructor() {
    // The delay leaves the caller time to add its `onLoad` listener, since `load` tells only those
    // already there.
    setTimeout(() => this.load(), 300);
  }

  async load(): Promise<void> {
    for (const tell of this.loads) tell();
  }

  /**
   * Resolves as soon as the box is up; how the video ended is told to the `onClose` listeners.
   */
  async show(): Promise<void> {
    let left = VIDEO_SECONDS;
    // Shared by the button and the clock. Stopping the clock keeps the end from being told a
    // second time.
    const end = () => {
      clearInterval(clock);
      box.close();
      // Closed after 3 of the 5 seconds, `left` is 2 and `isEnded` false; run down to 0, it is
      // true.
      for (const tell of this.closes) tell({ isEnded: left <= 0 });
    };
    const box = ask(`视频广告，还剩 ${left} 秒`, { 关闭: end });
    const clock = setInterval(() => {
      left--;
      box.say(`视频广告，还剩 ${left} 秒`);
      if (left <= 0) end();
    }, 1000);
  }

  destroy = () => {};
  onLoad = (listener: () => void) => void this.loads.add(listener);
  onError = () => {};
  onClose = (listener: (result: { isEnded: boolean }) => void) => void this.closes.add(listener);
}

/** The button with which the player leaves the game: it lies over the upper right corner, as on a phone. */
function addMenuButton(): HTMLElement {
  const button = document.createElement('div');
  button.textContent = '•••  ◎';
  button.style.cssText =
    'position:fixed;right:10px;top:20px;width:87px;height:32px;z-index:9;box-sizing:border-box;border:1px solid #fff6;border-radius:16px;background:#0006;color:#fff;font:16px/30px sans-serif;text-align:center;white-space:pre';
  return document.body.appendChild(button);
}

class MiniGamePage extends FakeWeChat {
  override enterOptions: EnterOptions = { query: readQuery(location.search), chatType: GROUP_CHAT };
  override system = {
    platform: 'android',
    SDKVersion: '3.0.0',
    // A getter, so that a resized window is measured as it is now.
    get screenWidth() {
      return innerWidth;
    },
    get screenHeight() {
      return innerHeight;
    },
  };
  private readonly menuButton = addMenuButton();
  /**
   * Does nothing until `onShow` is called, so a card may be opened before that.
   */
  private comeBack = () => {};

  /**
   * In the same CSS pixels as `innerWidth` and `innerHeight`, as the client divides one by the
   * other: in a page 400 wide, left is 400 - 10 - 87 = 303, a share of about 0.76.
   */
  override getMenuButtonBoundingClientRect = () => this.menuButton.getBoundingClientRect();

  /** A card that he opens later says nothing of who he is. */
  override login({ success }: Callbacks<{ code?: string }>): void {
    // 'anna' stands in only where the address has no `account`; an empty one stays empty.
    setTimeout(() => success?.({ code: readQuery(location.search).account ?? 'anna' }), 100);
  }

  override onShow(listener: (options: EnterOptions) => void): void {
    // Reads `enterOptions` at the time of the return, not of the registration, so the listener
    // learns of the card opened last.
    this.comeBack = () => listener(this.enterOptions);
    document.addEventListener('visibilitychange', () => document.hidden || this.comeBack());
  }
  override onHide(listener: () => void): void {
    document.addEventListener('visibilitychange', () => document.hidden && listener());
  }

  override createRewardedVideoAd = () => new Video();

  /** Whoever opens the card comes back to the game by its link. */
  override shareAppMessage(card: Card): void {
    super.shareAppMessage(card);
    const open = () => {
      // Must be set before `comeBack`, which passes it on. A card without a query gives an empty
      // one, and the former link is forgotten.
      this.enterOptions = { query: readQuery(card.query ?? ''), chatType: GROUP_CHAT };
      this.comeBack();
    };
    ask(`群聊里的卡片：${card.title}`, { 打开卡片: open, 关闭: () => {} });
  }

  /** Unseen, over one of the program's buttons. */
  override createUserInfoButton({ style }: Parameters<WeChat['createUserInfoButton']>[0]): UserInfoButton {
    const { left, top, width, height } = style;
    const button = document.body.appendChild(document.createElement('button'));
    // Opacity 0 hides the button but still lets it take clicks, which a hidden element would not.
    button.style.cssText = `position:fixed;opacity:0;left:${left}px;top:${top}px;width:${width}px;height:${height}px`;
    return {
      show: () => {},
      hide: () => {},
      destroy: () => button.remove(),
      onTap: (listener) => button.addEventListener('click', () => listener({ userInfo: this.user })),
    };
  }

  override requestMidasPaymentGameItem(options: Parameters<WeChat['requestMidasPaymentGameItem']>[0]): void {
    super.requestMidasPaymentGameItem(options);
    // The cancellation is told at the press of the button, not within the call.
    ask('这里没有收银台，支付已取消。', { 知道了: () => this.answer('cancelled') });
  }
}

// The menu button is added while the instance is built, so `document.body` must exist when this
// module loads.
Object.assign(globalThis, { wx: new MiniGamePage(), canvas: document.createElement('canvas') });
