import { UILayerType } from '../../core/defs/UIEnum';
import { Statistic } from '../../core/Statistic';
import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { BaseView } from '../BaseView';

/** Whoever waits for a table must not wait for ever. */
const LIMIT = 10_000;

/** Covers the way into a game until its table is ready. */
@component('GameLoading')
export class GameLoading extends BaseView {
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_100;
  }
  override get closeByUser(): boolean {
    return true;
  }
  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    Statistic.record('gameloading_enable');
    timer.once(LIMIT, this, this.hide);
  }

  override onDisable(): void {
    super.onDisable();
    Statistic.record('gameloading_disable');
    timer.clearAll(this);
  }
}
