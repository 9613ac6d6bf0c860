/*
 * Shows and hides a platform's banners: a subclass makes the ad in `create`, and the base shows it
 * and hides it by its ad unit.
 */
import { engine } from '../../engine/engine';

export interface BannerAd {
  show(): Promise<unknown>;
  hide?(): void;
}

export abstract class BaseBannerAd {
  /** By ad unit. */
  protected readonly instanceMap = new Map<string, BannerAd>();

  /** Null when the platform has none to show. */
  protected abstract create(adUnitId: string, ...place: unknown[]): Promise<BannerAd | null>;

  async show(adUnitId: string, ...place: unknown[]): Promise<BannerAd | undefined> {
    const ad = await this.create(adUnitId, ...place);
    if (!ad) {
      engine.console.warn('BaseBannerAd', 'no ad for', adUnitId);
      return undefined;
    }
    await ad.show();
    engine.console.log('BaseBannerAd', 'shown', adUnitId);
    return ad;
  }

  /**
   * `show` stores nothing, so it is up to `create` to enter the ad in `instanceMap`.
   */
  hide(adUnitId: string): void {
    this.instanceMap.get(adUnitId)?.hide?.();
  }
}
