import { AdState, compareVersion, ResultState } from '../../core/channel/SDKConst';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { RewardedVideoAd } from '../../host/native/weChat';
import { BaseAd } from '../base/BaseAd';
import { weChat } from './platform';

/** From this version on there can be several videos at once, each for its own ad unit. */
const MULTITON = '2.8.0';
/** So long a video may take to load and open. */
const PATIENCE = 20_000;

type Answer = (result: ResultState) => void;

/** Plays a video and says whether the player has seen it to the end. */
export class WXRewardVideo extends BaseAd {
  private readonly wx = weChat();
  protected override instance: RewardedVideoAd | null = null;
  protected override readonly instanceMap = new Map<string, RewardedVideoAd>();
  private callback: Answer | undefined;
  /** Of the current video: only the first load is for showing at once, later ones are for the next time. */
  private loadCount = 0;
  /** Their last try came to nothing: they must load anew before they can show anything. */
  private readonly failed = new Set<RewardedVideoAd>();
  private limit = 0;

  /** While a video is loading, another wish is passed over without an answer. */
  override open(adUnitId: string, answer?: Answer): void {
    if (this.state === AdState.loading) return;
    this.callback = answer;
    this.startLoading();
    try {
      if (adUnitId === this.adUnitID) this.show();
      else this.create(adUnitId);
    } catch (error) {
      this.onShowFailed(error);
    }
  }

  /** Fetches another video of the same ad unit, and plays it. @others */
  doLoad(): void {
    if (!this.instance) return;
    this.failed.add(this.instance);
    this.startLoading();
    this.show();
  }

  destroy(): void {
    this.instance?.destroy();
    this.instance = null;
    this.instanceMap.delete(this.adUnitID);
    this.adUnitID = '';
  }

  /** Once loaded it has yet to open. */
  override setState(state: AdState): void {
    if (state !== AdState.loadSucess) host.clearTimeout(this.limit);
    super.setState(state);
  }

  private startLoading(): void {
    this.setState(AdState.loading);
    this.limit = host.setTimeout(() => this.onShowFailed('no answer'), PATIENCE);
  }

  private create(adUnitId: string): void {
    const isMultiton = compareVersion(this.wx.getSystemInfoSync?.()?.SDKVersion ?? '', MULTITON) >= 0;
    if (!isMultiton) engine.console.log('WXRewardVideo', '不支持多例');
    const known = isMultiton ? this.instanceMap.get(adUnitId) : this.instance;
    const ad =
      known ?? this.wx.createRewardedVideoAd(isMultiton ? { adUnitId, multiton: true } : { adUnitId });
    this.instance = ad;
    this.adUnitID = adUnitId;
    if (known) {
      this.show();
      return;
    }
    // It loads by itself, and is shown when it has.
    this.loadCount = 0;
    if (isMultiton) this.instanceMap.set(adUnitId, ad);
    ad.onLoad(() => this.onLoad(ad));
    ad.onError((error) => this.onError(ad, error));
    ad.onClose((result) => this.onClose(result));
  }

  private show(): void {
    const ad = this.instance!;
    if (this.failed.delete(ad)) {
      this.loadCount = 0;
      ad.load().catch(() => {}); // the error comes on its own way
      return;
    }
    ad.show().then(
      () => this.setState(AdState.openSuccess),
      (error) => this.onShowFailed(error),
    );
  }

  /** The next video of another ad unit concerns nobody yet. */
  private onLoad(ad: RewardedVideoAd): void {
    if (ad !== this.instance) return;
    // One that comes late waits for the next wish: the player has gone on.
    const isWanted = this.state === AdState.loading && this.loadCount === 0;
    this.loadCount++;
    this.setState(AdState.loadSucess);
    if (isWanted) this.show();
  }

  private onError(ad: RewardedVideoAd, error: unknown): void {
    engine.console.warn('WXRewardVideo', error);
    this.failed.add(ad);
    if (ad !== this.instance) return;
    this.setState(AdState.loadFail);
    this.callback?.(ResultState.NO);
  }

  private onClose(result?: { isEnded: boolean }): void {
    this.setState(AdState.close);
    this.callback?.(!result || result.isEnded ? ResultState.YES : ResultState.NO);
  }

  private onShowFailed(error: unknown): void {
    engine.console.warn('WXRewardVideo', error);
    if (this.instance) this.failed.add(this.instance);
    this.setState(AdState.openFail);
    this.callback?.(ResultState.FAIL);
  }
}
