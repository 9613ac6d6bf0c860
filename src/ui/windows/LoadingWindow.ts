import { UILayerType } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';
import { WaitWindow } from './WaitWindow';

/** Something is being loaded. It closes by itself, lest a load that nobody ends should lock the player out. */
@component('LoadingWindow')
export class LoadingWindow extends WaitWindow {
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_200;
  }

  override onEnable(): void {
    super.onEnable();
    // What is there in a moment leaves no flash.
    stopTweens(this.node);
    this.node.opacity = 0;
    tween(this.node).delay(0.15).to(0.15, { opacity: 255 }).start();
    timer.once(this._data?.delayTime || 6000, this, this.hide);
  }

  override onDisable(): void {
    super.onDisable();
    timer.clear(this, this.hide);
  }
}
