import { msgCenter } from '../../core/bus/MsgCenter';
import { AdState, type ResultState } from '../../core/channel/SDKConst';
import { Event_ADState } from '../../core/channel/SDKDef';
import type { BaseChannel } from './BaseChannel';

/** Videos that the player watches for a reward. */
export class BaseAd {
  protected state = AdState.close;
  adUnitID = '';
  /** The platform's own objects: the present one, and all by ad unit. */
  protected instance: object | null = null;
  protected readonly instanceMap = new Map<string, object>();

  constructor(protected readonly channel: BaseChannel) {}

  getState(): AdState {
    return this.state;
  }

  setState(state: AdState): void {
    this.state = state;
    msgCenter.notify(Event_ADState, state);
  }

  open(_adUnitId: string, _answer?: (result: ResultState) => void): void {}
  close(): void {}
  // @others
  reportAdClick(): void {}
  reportAdShow(): void {}
}
