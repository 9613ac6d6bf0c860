/*
 * Gives the rest of the program one interface to the platform, with a default for what a platform
 * lacks. Units for login, sound and video are made when first asked for; the others stay null
 * until a subclass sets them. Calls about ads and recording go on to the part held in a public
 * field, and fall back to a default when that field is null. Much of the rest does nothing, logs
 * that the service is missing or returns an empty value, and a subclass overrides what its
 * platform can do.
 */
import type {
  Channel,
  CustomerServiceRequest,
  IShareData,
  LaunchOptions,
  LoginUnit,
  MiniProgramTarget,
  ModalOptions,
  ShareCard,
} from '../../core/channel/Channel';
import type { ChannelID } from '../../core/channel/ChannelID';
import { ResultState } from '../../core/channel/SDKConst';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { UIHelper } from '../../ui/UIHelper';
import type { BaseAd } from './BaseAd';
import { BaseAudio } from './BaseAudio';
import type { BaseBannerAd } from './BaseBannerAd';
import { BaseLogin } from './BaseLogin';
import type { BaseRecorder } from './BaseRecorder';
import type { BaseUpdater } from './BaseUpdater';
import { type BaseCloud, type BaseGameLive, type BaseImage, BaseVideo } from './units';

const missing = (service: string) => engine.console.log('BaseChannel', `no ${service} on this channel`);

/**
 * A platform without any service. Channels replace what theirs has; everything else has a harmless
 * answer.
 * @others
 */
export class BaseChannel implements Channel {
  _shareData: IShareData | null = null;
  isJumpGame = false;
  userInfo: { nickName?: string } | null = null;
  recorder: BaseRecorder | null = null;
  rewardAd: BaseAd | null = null;
  bannerAd: BaseBannerAd | null = null;
  updater: BaseUpdater | null = null;

  /**
   * The first three are made on first use with `??=`, so a subclass that assigns its own before
   * that decides which one callers get. The other four stay null unless a subclass fills them.
   */
  protected _loginUnit: LoginUnit | null = null;
  protected _audioUnit: BaseAudio | null = null;
  protected _videoUnit: BaseVideo | null = null;
  protected _imageUnit: BaseImage | null = null;
  protected _cloudUnit: BaseCloud | null = null;
  protected _gameAliveUnit: BaseGameLive | null = null;
  protected _channelsLive: object | null = null;

  constructor(readonly channelID: ChannelID) {}

  /**
   * A subclass that overrides this must call `super.init()`, as `AppChannel` does, or
   * `initErrorReport` doesn't run.
   */
  init(): void {
    this.initErrorReport();
  }
  initErrorReport(): void {}

  getChannelID(): ChannelID {
    return this.channelID;
  }

  // Units: the first three are always there.
  getLogin(): LoginUnit {
    this._loginUnit ??= new BaseLogin();
    return this._loginUnit;
  }
  /**
   * Calling `init` on each access is cheap, as it returns at once while the unit is listening.
   * After the unit's `clear`, the next access subscribes it to hide and show again.
   */
  get audioCtrl(): BaseAudio {
    this._audioUnit ??= new BaseAudio();
    this._audioUnit.init();
    return this._audioUnit;
  }
  get videoUnit(): BaseVideo {
    this._videoUnit ??= new BaseVideo();
    return this._videoUnit;
  }
  get imageUnit(): BaseImage | null {
    return this._imageUnit;
  }
  get cloudUnit(): BaseCloud | null {
    return this._cloudUnit;
  }
  get gameAliveUnit(): BaseGameLive | null {
    return this._gameAliveUnit;
  }
  get channelsLive(): object | null {
    return this._channelsLive;
  }
  get rewardVideo(): BaseAd | null {
    return this.rewardAd;
  }

  // Advertisements
  hasRewardAd(): boolean {
    return this.rewardAd !== null;
  }
  /**
   * Null is checked before the ad unit, so without ads even `showRewardAd('', answer)` answers
   * YES, before the call returns. With ads, the answer is left to `open`.
   */
  showRewardAd(adUnitId: string, answer?: (result: ResultState) => void): void {
    if (!this.rewardAd) answer?.(ResultState.YES);
    else if (adUnitId) this.rewardAd.open(adUnitId, answer);
  }
  /**
   * Without a banner unit the promise resolves to undefined instead of rejecting. With one, a
   * failure in its `show` reaches the caller.
   */
  async showBannerAd(adUnitId: string, ...place: unknown[]): Promise<unknown> {
    if (!this.bannerAd) missing('banner ad');
    return this.bannerAd?.show(adUnitId, ...place);
  }
  hideBannerAd(adUnitId: string): void {
    if (!this.bannerAd) missing('banner ad');
    this.bannerAd?.hide(adUnitId);
  }

  // Recording of the screen, and updates
  hasRecorder(): boolean {
    return this.recorder !== null;
  }
  getRecorder(): BaseRecorder | null {
    return this.recorder;
  }
  recorderStart(options?: object): void {
    this.recorder?.start(options);
  }
  recorderStop(options?: object): void {
    this.recorder?.stop(options);
  }
  /**
   * In milliseconds, as the recorder counts; 0 when there is no recorder.
   */
  getRecorderTime(): number {
    return this.recorder?.getRecorderTime() ?? 0;
  }
  hasUpdater(): boolean {
    return this.updater !== null;
  }
  getUpdater(): BaseUpdater | null {
    return this.updater;
  }

  // Sharing and other programs
  initShareData(data: IShareData): void {
    this._shareData = data;
  }
  shareAppMessage(_card: ShareCard): void {}
  screenshotShareMessage(_card: { title: string }): void {}
  setMessageToFriendQuery(_query: object): void {}
  async navigateToMiniProgram(_target: MiniProgramTarget): Promise<boolean> {
    return false;
  }
  showMoreGamesModal(): void {}
  /** Where the program can't be left, it begins anew. */
  exitMiniProgram(_options?: object): void {
    const { page } = host;
    if (page.close) page.close();
    else page.leaveTo(page.address);
  }
  exit(): void {}
  openPage(_link: string): void {}
  checkCanOpenPage(): boolean {
    return false;
  }

  // What the platform shows over the program
  showLoading(_options?: object): void {
    UIHelper.showLoading({ type: EnumLoadingType.LOADING });
  }
  hideLoading(): void {
    UIHelper.hideLoading();
  }
  showToast(_options: object): void {}
  showModal(_options: ModalOptions): void {}
  previewImage(_options: object): void {}
  playVideo(_options: object): void {}
  openCustomerService(_request: CustomerServiceRequest): void {}
  createContactButton(_options?: object): void {
    missing('contact button');
  }
  createGameClubButton(_options: object): object | null {
    return null;
  }
  getGameClubData(_options: object): void {}
  showFavoriteGuide(): void {}
  requestSubscribeMessage(_options?: object): void {
    missing('subscription');
  }
  requestVideoRankInfo(_options?: object): void {
    missing('video ranking');
  }
  initShortCutData(_data: object): void {}
  async checkShortcut(): Promise<boolean> {
    return false;
  }
  /**
   * Rejects without a reason, so a caller must catch it and finds undefined where an error would
   * be. The three methods below do the same, whereas `checkShortcut` resolves to false.
   */
  addShortcut(): Promise<unknown> {
    return Promise.reject();
  }
  openSetting(): Promise<unknown> {
    return Promise.reject();
  }
  checkFollowAwemeState(): Promise<unknown> {
    return Promise.reject();
  }
  openAwemeUserProfile(): Promise<unknown> {
    return Promise.reject();
  }

  // The device and who holds it
  callGC(): void {
    missing('garbage collection on request');
  }
  clearPool(): void {}
  update(): void {}
  vibrateShort(): void {}
  hideKeyboard(): void {}
  setClipboardData(_text: string): void {}
  /**
   * Calls `done` before it returns and hands over the same `data`, unconverted. Callers mustn't
   * count on the callback coming later.
   */
  readArrayBuffer(data: unknown, done: (error: Error | null, bytes: unknown) => void): void {
    done(null, data);
  }
  /** In design units, from the upper left corner. */
  getCapsulePos(): { x: number; y: number } {
    return { x: 0, y: 0 };
  }
  /**
   * Undefined means that nothing is known about the device, so callers need `?.` or a default.
   */
  getDeviceInfo(): { platform?: string } | undefined {
    return undefined;
  }
  getSystemInfoSync(): object | undefined {
    return undefined;
  }
  getLanchOption(): LaunchOptions | null | undefined {
    return undefined;
  }
  getVersionInfo(): string {
    return '';
  }
  getNickname(): string {
    return '';
  }
  getUserRiskLevel(): unknown {
    return undefined;
  }
}
