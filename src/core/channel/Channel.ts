import type { Node } from '../../engine/node';
import type { UserInfoButton, WeChatUser } from '../../host/native/weChat';
import type { ChannelID } from './ChannelID';
import type { ResultState } from './SDKConst';

/**
 * What the program asks of the platform that it runs on. Every operation has a harmless answer on a channel
 * that lacks the service, so nobody tests which channel it is.
 */
export interface Channel {
  /** Once, right after construction. */
  init(): void;
  getChannelID(): ChannelID;
  getLogin(): LoginUnit;
  readonly audioCtrl: AudioUnit;
  readonly imageUnit: ImageUnit | null;
  /** What the platform's own share menu sends; whoever wants to share puts callbacks here. */
  _shareData: IShareData | null;
  /** Set after a jump to another mini program: a kick is then no news to the player. */
  isJumpGame: boolean;

  /** Asks the platform to collect garbage. */
  callGC(): void;
  getDeviceInfo(): { platform?: string } | undefined;
  /** Absent where a link can't start the program. */
  getLanchOption(): LaunchOptions | null | undefined;
  showModal(options: ModalOptions): void;
  shareAppMessage(card: ShareCard): void;
  /** False when the platform can't. */
  navigateToMiniProgram(target: MiniProgramTarget): Promise<boolean>;
  openCustomerService(request: CustomerServiceRequest): void;
  exitMiniProgram(options?: object): void;
  hasRewardAd(): boolean;
  /** Without ads the answer is YES, within the call. */
  showRewardAd(adUnitId: string, answer?: (result: ResultState) => void): void;
}

export interface AudioUnit {
  /** In place of the music before it. All sounds go by their file name in the resource map. */
  playMusic(name: string, loop: boolean): void;
  pauseMusic(): void;
  resumeMusic(): void;
  /** The callback gets the effect's id once it plays. */
  playEffect(name: string, loop: boolean, started?: (effectId: number) => void): void;
  stopEffect(effectId: number): void;
  stopAllEffect(): void;
  clearPool(): void;
}

export interface ImageUnit {
  saveImageToPhotosAlbumAsync(
    filePath: string,
    onSuccess?: () => void,
    onFail?: (error: unknown) => void,
    onComplete?: () => void,
  ): Promise<unknown>;
  saveRemoteImageToPhotosAlbum(url: string): Promise<unknown>;
}

/** Signs the player in through the platform. */
export interface LoginUnit {
  /** After each handshake, when no stored token served. */
  login(): void;
  hasStoredLoginToken(): boolean;

  /** Where `kept` keeps its values. @others */
  getStorageSync(key: string): string | null;
  setStorageSync(key: string, value: string): void;
  removeStorageSync(key: string): void;

  /** Asked right before `login`; a unit without it always may. */
  shouldAutoLogin?(): boolean;
  onServerLoginSuccess?(): void;
  onServerLoginFailed?(detail?: string, code?: number): void;
  onConnectionLost?(): void;
  isWaitingServerAck?(): boolean;

  /** For the login scene: when it loads, when it is shown, and for its retry button. */
  prepareForLoginScene?(): void;
  startEarlyLogin?(): void;
  retryLogin?(): void;
  destroyUserInfoButton?(): void;
  /** The platform's own button, unseen over a node: a touch brings the player's name and picture, if he agrees. */
  createUserInfoButton?(
    node: Node,
    isCircular: boolean,
    onTap: (result: { userInfo?: WeChatUser }) => void,
  ): UserInfoButton | undefined;

  /** The platform's own answer, from a native callback. */
  handleLoginSuccess?(result: string): void;
  handleLoginFailure?(stage: string, message: string | null, code: number): void;
}

export interface ShareCard {
  shareTitle?: string;
  shareUrl?: string;
  /** The platform's review id of the picture. */
  shareUrlId?: string;
  query?: string;
  /** Most platforms don't tell how it ended. */
  success?(): void;
  fail?(error?: unknown): void;
}

export interface ShareContent {
  title?: string;
  imageUrl?: string;
  imageUrlId?: string;
  query?: string;
}

export interface IShareData {
  /** To a chat. */
  onShareAppClickCb?: () => ShareContent;
  onShareTimelineClickCb?: () => ShareContent;
}

export interface LaunchOptions {
  query?: Record<string, string>;
  scene?: number;
  shareTicket?: string;
  chatType?: number;
}

export interface ModalOptions {
  title?: string;
  content: string;
  confirmText?: string;
  cancelText?: string;
  success?: (answer: { confirm: boolean }) => void;
}

export interface MiniProgramTarget {
  appId: string;
  path?: string;
  extraData?: object;
  envVersion?: string;
  /** Shown instead where the platform can't jump. */
  title?: string;
  content?: string;
}

export interface CustomerServiceRequest {
  sessionFrom?: string;
  showMessageCard?: boolean;
  sendMessageTitle?: string;
  sendMessagePath?: string;
  sendMessageImg?: string;
  success?: () => void;
  fail?: (error: unknown) => void;
  cancel?: () => void;
}
