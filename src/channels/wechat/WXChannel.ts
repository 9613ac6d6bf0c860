/*
 * Translates the program's general channel calls into those of WeChat's `wx` object. The units for
 * login, sound, video and the like are made with the channel. The constructor then starts the
 * audio and offers the share menu, and `init` later reads what system it runs on. Many platform
 * functions are called only if they exist, so on a platform without them the call does nothing or
 * gives undefined. State is small: whether a loading sign is up, and whether the device counts as
 * mobile.
 */
import type {
  CustomerServiceRequest,
  LaunchOptions,
  MiniProgramTarget,
  ModalOptions,
  ShareCard,
} from '../../core/channel/Channel';
import type { ChannelID } from '../../core/channel/ChannelID';
import { compareVersion } from '../../core/channel/SDKConst';
import { engine } from '../../engine/engine';
import { asked, captureScreen, menuButton } from '../../host/native/weChat';
import { userinfo } from '../../net/records/UserInfo';
import { BaseChannel } from '../base/BaseChannel';
import { weChat } from './platform';
import { WechatAudio } from './WechatAudio';
import { WechatVideo } from './WechatVideo';
import { WXCloud } from './WXCloud';
import { WXGameLive } from './WXGameLive';
import { WXImage } from './WXImage';
import { WXLogin } from './WXLogin';
import { WXRecord } from './WXRecord';
import { WXReport } from './WXReport';
import { WXRewardVideo } from './WXRewardVideo';
import { WXUpdater } from './WXUpdater';
import { WXUploadFile } from './WXUploadFile';

/** The mini game: all that the platform around it offers. */
export class WXChannel extends BaseChannel {
  private readonly wx = weChat();
  /**
   * Stays undefined until `init` has read the system information, and also when the platform gives
   * none.
   */
  private _isMobile: boolean | undefined;
  /** The platform has one loading sign for everybody. */
  private isLoadingShown = false;

  protected override _loginUnit = new WXLogin();
  /**
   * The audio unit gets a function, so the login unit is asked about iOS only when the answer is
   * needed.
   */
  protected override _audioUnit = new WechatAudio(() => this._loginUnit.isIos());
  protected override _videoUnit = new WechatVideo();
  protected override _imageUnit = new WXImage();
  protected override _cloudUnit = new WXCloud('0');
  protected override _gameAliveUnit = new WXGameLive();
  protected override _channelsLive = {
    getChannelsLiveInfo: (options: object) => this.wx.getChannelsLiveInfo?.(options),
    openChannelsLive: (options: object) => this.wx.openChannelsLive?.(options),
  };
  override rewardAd = new WXRewardVideo(this);
  // @others
  readonly wxUploadFile = new WXUploadFile();
  readonly wxRecord = new WXRecord();

  constructor(id: ChannelID) {
    // The fields above get their values only when this call returns, so nothing in the base
    // constructor can count on `wx` or the units.
    super(id);
    const manager = this.wx.getUpdateManager?.();
    if (manager) this.updater = new WXUpdater(manager);
    this._audioUnit.init();
    this.offerShareMenu();
  }

  override init(): void {
    super.init();
    const { wx } = this;
    wx.setKeepScreenOn?.({ keepScreenOn: true });
    wx.onMemoryWarning?.(() => this.callGC());
    const system = wx.getSystemInfoSync?.();
    if (!system) return;
    engine.console.log(
      'WXChannel',
      system.model,
      system.language,
      system.version,
      system.system,
      system.platform,
    );
    // Whatever isn't Windows counts as mobile: "Windows" gives false, "ios" gives true, and so
    // does "mac".
    this._isMobile = system.platform.toLowerCase() !== 'windows';
  }
  override initErrorReport(): void {
    new WXReport();
  }

  // Sharing and other programs
  override shareAppMessage({ shareTitle, shareUrl, shareUrlId, query }: ShareCard): void {
    const card = { title: shareTitle, imageUrl: shareUrl, query };
    // Without an id the card has no `imageUrlId` field at all, rather than an undefined one.
    this.wx.shareAppMessage(shareUrlId ? { ...card, imageUrlId: shareUrlId } : card);
  }
  override screenshotShareMessage({ title }: { title: string }): void {
    // If the capture fails, nothing is shared and the reason only goes to the log.
    captureScreen(this.wx, { destWidth: 500, destHeight: 400 }).then(
      (imageUrl) => this.wx.shareAppMessage({ title, imageUrl }),
      (error) => engine.console.warn('WXChannel', error),
    );
  }
  override async navigateToMiniProgram(target: MiniProgramTarget): Promise<boolean> {
    const { wx } = this;
    const { appId, extraData, path, envVersion, title, content } = target;
    // A platform that can't open other programs shows the title and content in a dialog instead,
    // and the caller learns of it by false.
    if (!wx.navigateToMiniProgram) {
      wx.showModal({ title: title ?? '', content });
      return false;
    }
    // Should this reject, the caller gets the error and `isJumpGame` keeps its value.
    await asked((answer) => wx.navigateToMiniProgram!({ appId, extraData, path, envVersion, ...answer }));
    this.isJumpGame = true;
    return true;
  }
  override openPage(openlink: string): void {
    if (this.wx.openPage) this.wx.openPage({ openlink });
    else this.showToast({ title: '目前版本暂不支持，请升级微信版本！' });
  }
  override checkCanOpenPage(): boolean {
    return this.wx.openPage !== undefined;
  }
  override exitMiniProgram(options: object = {}): void {
    this.wx.exitMiniProgram(options);
  }

  // What the platform shows over the program
  override showLoading(options: object = {}): void {
    // An earlier sign is taken down first, so that there is never more than one to hide.
    this.hideLoading();
    this.isLoadingShown = true;
    this.wx.showLoading(options);
  }
  override hideLoading(): void {
    // Hides only a sign that this channel has put up, so a second call in a row doesn't reach the
    // platform.
    if (this.isLoadingShown) this.wx.hideLoading();
    this.isLoadingShown = false;
  }
  override showToast(options: object): void {
    // The caller's options come last and win: with a duration of 1000 the toast has that one, and
    // still no icon.
    this.wx.showToast({ duration: 3000, icon: 'none', ...options });
  }
  override showModal(options: ModalOptions): void {
    this.wx.showModal({ title: '提示', confirmText: '确定', cancelText: '取消', ...options });
  }
  override openCustomerService(request: CustomerServiceRequest): void {
    this.wx.openCustomerServiceConversation(request);
  }
  override createGameClubButton(options: object): object {
    return this.wx.createGameClubButton(options);
  }
  override getGameClubData(options: object): void {
    this.wx.getGameClubData?.(options);
  }
  override requestSubscribeMessage(options: object = {}): void {
    this.wx.requestSubscribeMessage(options);
  }
  override openSetting(): Promise<unknown> {
    return asked((answer) => this.wx.openSetting(answer));
  }
  /** @others */
  checkCanSubscribe(): boolean {
    return compareVersion(this.wx.getSystemInfoSync?.()?.SDKVersion ?? '', '2.32.1') >= 0;
  }

  // The device and who holds it
  override callGC(): void {
    engine.console.log('WXChannel', 'asks for a garbage collection');
    this.wx.triggerGC?.();
  }
  override hideKeyboard(): void {
    this.wx.hideKeyboard();
  }
  override setClipboardData(data: string): void {
    this.wx.setClipboardData?.({ data });
  }
  /**
   * Calls `done` with null and the bytes, or with an error alone. No encoding is given, so the
   * platform delivers raw bytes and not text.
   */
  override readArrayBuffer(filePath: unknown, done: (error: Error | null, bytes?: unknown) => void): void {
    this.wx.getFileSystemManager().readFile({
      filePath: String(filePath),
      success: ({ data }) => done(null, data),
      fail: ({ errMsg }) => {
        engine.console.error(`Read file failed: ${errMsg}`);
        done(new Error(errMsg));
      },
    });
  }
  /** Of the platform's button, which lies over the program. */
  override getCapsulePos(): { x: number; y: number } {
    const { width, height } = engine.view;
    // The button's place is a share of the screen, which the view's size turns into the program's
    // units: a left of 0.8 in a view 750 wide gives 600. Without a button the result is the corner
    // at 0, 0.
    const { left, top } = menuButton(this.wx) ?? { left: 0, top: 0 };
    return { x: left * width, y: top * height };
  }
  override getDeviceInfo(): { platform?: string } | undefined {
    return this.wx.getDeviceInfo?.();
  }
  override getSystemInfoSync(): object | undefined {
    return this.wx.getSystemInfoSync?.();
  }
  override getLanchOption(): LaunchOptions | undefined {
    return this.wx.getLaunchOptionsSync?.();
  }
  override getNickname(): string {
    // Falls back on the game's own record only when the platform's name is null or undefined; an
    // empty name is kept.
    return this.userInfo?.nickName ?? userinfo.nickName;
  }
  // @others
  isMobile(): boolean | undefined {
    return this._isMobile;
  }
  getMiniProgramVersion(): string {
    return this.readAccount('version', '获取小程序版本号失败:');
  }
  getMiniProgramEnvVersion(): string {
    return this.readAccount('envVersion', '获取小程序环境版本失败:');
  }

  /**
   * Gives a text in every case: an absent function or field gives an empty one, and so does an
   * error, which is logged with the caller's message.
   */
  private readAccount(field: 'version' | 'envVersion', failure: string): string {
    try {
      return this.wx.getAccountInfoSync?.().miniProgram?.[field] ?? '';
    } catch (error) {
      engine.console.error(failure, error);
      return '';
    }
  }

  /** Whoever wants to share puts what he has to say into `_shareData`. */
  private offerShareMenu(): void {
    const { wx } = this;
    wx.showShareMenu?.({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    // `_shareData` is looked up when the player shares, not now, so it may be set or changed long
    // after the constructor has run. What its callback returns goes to the platform.
    wx.onShareAppMessage?.(() => this._shareData?.onShareAppClickCb?.());
    wx.onShareTimeline?.(() => this._shareData?.onShareTimelineClickCb?.());
    // Sharing straight to a friend reports back, and the player is told how it went.
    wx.onShareMessageToFriend?.(({ success }) =>
      wx.showToast({ title: success ? '分享成功' : '分享失败', icon: 'none', duration: 2000 }),
    );
  }
}
