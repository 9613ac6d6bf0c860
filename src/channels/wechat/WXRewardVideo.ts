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
    this.setState(AdState.loading);
    this.limit = host.setTimeout(() => this.onShowFailed('no answer'), PATIENCE);
    try {
      if (adUnitId === this.adUnitID) this.show();
      else this.create(adUnitId);
    } catch (error) {
      this.onShowFailed(error);
    }
  }

  override setState(state: AdState): void {
    host.clearTimeout(this.limit);
    super.setState(state);
  }

  private create(adUnitId: string): void {
    const isMultiton = compareVersion(this.wx.getSystemInfoSync().SDKVersion, MULTITON) >= 0;
    const known = isMultiton ? this.instanceMap.get(adUnitId) : this.instance;
    this.adUnitID = adUnitId;
    if (known) {
      this.instance = known;
      this.show();
      return;
    }
    this.loadCount = 0;
    // It loads by itself, and is shown when it has.
    const ad = this.wx.createRewardedVideoAd(isMultiton ? { adUnitId, multiton: true } : { adUnitId });
    this.instance = ad;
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

  private onLoad(ad: RewardedVideoAd): void {
    // One that comes late waits for the next wish: the player has gone on.
    const isWanted = ad === this.instance && this.state === AdState.loading && this.loadCount === 0;
    this.loadCount++;
    this.setState(AdState.loadSucess);
    if (isWanted) this.show();
  }

  private onError(ad: RewardedVideoAd, error: unknown): void {
    engine.console.warn('WXRewardVideo', error);
    this.failed.add(ad);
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
