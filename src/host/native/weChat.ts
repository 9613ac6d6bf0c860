import { engine } from '../../engine/engine';

/** How most operations answer: one of the first two, then always the last. */
export interface Callbacks<Result = object> {
  success?(result: Result): void;
  fail?(error: PlatformError): void;
  complete?(): void;
}

export interface PlatformError {
  errMsg?: string;
  errCode?: number;
}

/** How the program was opened, or brought back to the front. */
export interface EnterOptions {
  query?: Record<string, string>;
  scene?: number;
  shareTicket?: string;
  chatType?: number;
}

export interface Card {
  title?: string;
  /** An address or a file. */
  imageUrl?: string;
  /** Given to the picture when it was reviewed. */
  imageUrlId?: string;
  /** Comes back in the options of whoever opens the card: `a=1&b=2`. */
  query?: string;
}

export interface WeChatUser {
  nickName: string;
  avatarUrl: string;
}

export interface UserInfoButton {
  show(): void;
  hide(): void;
  destroy(): void;
  onTap(listener: (result: { userInfo?: WeChatUser }) => void): void;
}

/** Loads its first video by itself, and the next one after each close. */
export interface RewardedVideoAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
  onLoad(listener: () => void): void;
  onError(listener: (error: PlatformError) => void): void;
  /** Old versions tell nothing, and don't let the player out before the end. */
  onClose(listener: (result?: { isEnded: boolean }) => void): void;
}

/** Plays one sound. */
export interface InnerAudioContext {
  src: string;
  loop: boolean;
  playbackRate: number;
  /** In seconds; 0 until it is known. */
  readonly duration: number;
  play(): void;
  stop(): void;
  destroy(): void;
  onCanplay(listener: () => void): void;
  offCanplay(listener?: () => void): void;
  onEnded(listener: () => void): void;
  offEnded(listener?: () => void): void;
  onStop(listener: () => void): void;
  offStop(listener?: () => void): void;
  onError(listener: (error: PlatformError) => void): void;
  offError(listener?: (error: PlatformError) => void): void;
}

export interface RecorderManager {
  start(options: object): void;
  stop(): void;
  onStart(listener: () => void): void;
  onPause(listener: () => void): void;
  onStop(listener: (result: { tempFilePath: string }) => void): void;
  onError(listener: (error: PlatformError) => void): void;
  onFrameRecorded(listener: (frame: object) => void): void;
}

export interface UpdateManager {
  applyUpdate(): void;
  onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(listener: () => void): void;
  onUpdateFailed(listener: () => void): void;
}

/**
 * The mini-game platform: all that the client calls of it, as it is called. Older versions lack what is optional here.
 */
export interface WeChat {
  // The device and the program
  getSystemInfoSync?():
    | {
        SDKVersion: string;
        /** "ios", "android", "windows", "mac", "devtools". */
        platform: string;
        model: string;
        version: string;
        language: string;
        system: string;
        screenWidth: number;
        screenHeight: number;
      }
    | undefined;
  getDeviceInfo?(): { platform: string };
  getAccountInfoSync?(): { miniProgram?: { version?: string; envVersion?: string } };
  /** The platform's own button over the program, in its screen units. */
  getMenuButtonBoundingClientRect?(): MenuButton | undefined;
  getLaunchOptionsSync?(): EnterOptions | undefined;
  /** As of the last return, not only of the start. */
  getEnterOptionsSync?(): EnterOptions | undefined;
  onShow(listener: (options: EnterOptions) => void): void;
  onHide(listener: () => void): void;
  getBatteryInfo?(options: Callbacks<{ level: number }>): void;
  onError?(listener: (error: { message?: string }) => void): void;
  onMemoryWarning?(listener: () => void): void;
  triggerGC?(): void;
  setKeepScreenOn?(options: { keepScreenOn: boolean } & Callbacks): void;
  exitMiniProgram(options: Callbacks): void;
  getUpdateManager?(): UpdateManager | undefined;
  loadSubpackage(options: { name: string } & Callbacks): void;

  // Who plays
  login(options: Callbacks<{ code?: string }>): void;
  getUserInfo(options: Callbacks<{ userInfo: WeChatUser }>): void;
  createUserInfoButton(options: {
    type: 'text';
    text: string;
    /** In the screen units of the platform. */
    style: { left: number; top: number; width: number; height: number };
  }): UserInfoButton;
  getPrivacySetting?(options: Callbacks<{ needAuthorization?: boolean }>): void;
  requirePrivacyAuthorize?(options: Callbacks): void;
  /** What the player has allowed or forbidden, by scope. */
  getSetting(options: Callbacks<{ authSetting: Record<string, boolean> }>): void;
  openSetting(options: Callbacks<{ authSetting: Record<string, boolean> }>): void;
  authorize(options: { scope: string } & Callbacks): void;
  requestSubscribeMessage(options: object): void;

  // Payment. The server learns of it from the platform.
  requestMidasPaymentGameItem(
    options: { signData: string; paySig: string; signature: string } & Callbacks,
  ): void;

  // Sharing and other programs
  shareAppMessage(card: Card): void;
  showShareMenu?(options: { withShareTicket?: boolean; menus?: string[] }): void;
  /** The last listener answers. */
  onShareAppMessage?(answer: () => Card | undefined): void;
  onShareTimeline?(answer: () => Card | undefined): void;
  onShareMessageToFriend?(listener: (result: { success: boolean }) => void): void;
  /** Whether a shared card goes on showing what happens in the room, and what it shows at first. */
  updateShareMenu?(options: object & Callbacks): void;
  navigateToMiniProgram?(
    options: { appId: string; path?: string; extraData?: object; envVersion?: string } & Callbacks,
  ): void;
  openPage?(options: { openlink: string }): void;
  openCustomerServiceConversation(options: object): void;
  createGameClubButton(options: object): object;
  getGameClubData?(options: object): void;

  // Advertisements
  createRewardedVideoAd(options: { adUnitId: string; multiton?: boolean }): RewardedVideoAd;

  // What it shows over the program
  showLoading(options: object): void;
  hideLoading(): void;
  showToast(options: { title?: string; icon?: string; duration?: number }): void;
  showModal(
    options: {
      title: string;
      content?: string;
      confirmText?: string;
      cancelText?: string;
      showCancel?: boolean;
    } & Callbacks<{ confirm: boolean }>,
  ): void;
  hideKeyboard(options?: object): void;
  setClipboardData?(options: { data: string } & Callbacks): void;

  // Sound and film
  createInnerAudioContext(): InnerAudioContext;
  onAudioInterruptionBegin?(listener: () => void): void;
  onAudioInterruptionEnd?(listener: () => void): void;
  getRecorderManager(): RecorderManager;
  createVideo?(options: object): { destroy?(): void };

  // Storage, which the program's settings share, and files
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, data: unknown): void;
  removeStorageSync(key: string): void;
  clearStorageSync?(): void;
  getStorage(options: { key: string } & Callbacks<{ data: unknown }>): void;
  setStorage(options: { key: string; data: unknown } & Callbacks): void;
  /** The global `canvas`, which is the program's screen. Saves a part of it, in its pixels from the upper left corner. */
  canvas: {
    toTempFilePath(
      options: {
        x?: number;
        y?: number;
        width?: number;
        height?: number;
        destWidth?: number;
        destHeight?: number;
      } & Callbacks<{ tempFilePath: string }>,
    ): void;
  };
  /** After the first, which is the screen: a canvas that nobody sees. */
  createCanvas?(): {
    width: number;
    height: number;
    getContext(type: '2d'): CanvasRenderingContext2D;
    toTempFilePath(
      options: { fileType?: 'jpg'; quality?: number } & Callbacks<{ tempFilePath: string }>,
    ): void;
  };
  /** Where the program may keep files. */
  env?: { USER_DATA_PATH: string };
  getFileSystemManager(): {
    readFile(options: { filePath: string } & Callbacks<{ data: ArrayBuffer }>): void;
    rmdir(options: { dirPath: string; recursive: boolean } & Callbacks): void;
  };
  saveImageToPhotosAlbum?(options: { filePath: string } & Callbacks): unknown;
  downloadFile(options: { url: string } & Callbacks<{ tempFilePath: string }>): void;
  uploadFile(options: { url: string; filePath: string; name: string } & Callbacks): void;

  // Cloud functions
  cloud?: {
    init(options?: { env: string }): void;
    callFunction(options: { name: string; data?: object }): Promise<{ result: unknown }>;
  };

  // Live broadcasts
  getChannelsLiveInfo?(options: object): void;
  openChannelsLive?(options: object): void;
  startGameLive?(options: { query: string } & Callbacks): void;
  checkGameLiveEnabled?(options: Callbacks<{ isEnabled: boolean }>): void;
  onGameLiveStateChange?(listener: (state: unknown) => void): void;
  offGameLiveStateChange?(): void;
  getGameLiveState?(): unknown;
  getUserCurrentGameliveInfo?(options: Callbacks<{ feedId: string }>): void;
  getUserRecentGameLiveInfo?(options: Callbacks<{ feedIdList: string[] }>): void;
  getUserGameLiveDetails?(options: { feedIdList: string[] } & Callbacks): void;
  openChannelsLiveCollection?(options: { openIds: string[] }): void;
}

/**
 * A platform whose functions don't throw. One that does has failed, and gives nothing: what an old version can't do, or a
 * new one forbids, is no reason to keep the player out.
 */
export const forgiving = <Platform extends object>(platform: Platform): Platform =>
  new Proxy(platform, {
    get(_, name) {
      const member = Reflect.get(platform, name);
      if (typeof member !== 'function') return member;
      return (...args: unknown[]) => {
        try {
          return member.apply(platform, args);
        } catch (error) {
          engine.console.warn('the platform', name, error);
          const { fail, complete } = (args[0] ?? {}) as Callbacks;
          fail?.({ errMsg: String(error) });
          complete?.();
        }
      };
    },
  });

/** An operation that answers through callbacks, as a promise: `await asked((answer) => platform.login(answer))`. */
export const asked = <Result>(ask: (answer: Callbacks<Result>) => void): Promise<Result> =>
  new Promise((success, fail) => ask({ success, fail }));

interface MenuButton {
  left: number;
  top: number;
  bottom: number;
}

/** Where the platform's own button lies, in shares of the screen from its upper left corner; null where there is none. */
export function menuButton(platform: WeChat | undefined): MenuButton | null {
  const box = platform?.getMenuButtonBoundingClientRect?.();
  const screen = platform?.getSystemInfoSync?.();
  if (!box || !screen) return null;
  const { screenWidth, screenHeight } = screen;
  return { left: box.left / screenWidth, top: box.top / screenHeight, bottom: box.bottom / screenHeight };
}

/** Saves a part of the screen, or all of it, and gives the file's path. */
export const captureScreen = async ({ canvas }: WeChat, area: object = {}): Promise<string> =>
  (await asked<{ tempFilePath: string }>((answer) => canvas.toTempFilePath({ ...area, ...answer })))
    .tempFilePath;

/** Whether the player allows what the scope names. Asks him where he hasn't decided yet. */
export const isAllowed = (platform: WeChat, scope: string): Promise<boolean> =>
  asked((answer) => platform.authorize({ scope, ...answer })).then(
    () => true,
    () => false,
  );
