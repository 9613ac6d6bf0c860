import { assign } from '../../../../engine/assign';
import { component } from '../../../../engine/registry';
import { stopTweens, tween } from '../../../../engine/tween';
import { FanPaiItem } from '../deal/FanPaiItem';

const DIM = 125;

/** A tile that lies face down until it is turned over. One that doesn't count is dimmed then. */
@component('OpenTileView')
export class OpenTileView extends FanPaiItem {
  setHasLight(isLit: boolean): void {
    this.node.child('light').active = isLit;
  }

  playOpenAnim(tileId: number): void {
    this.playAnimation({ tileId, animation: 'open' });
  }

  showMask(): void {
    const mask = this.node.child('mask');
    assign(mask, { active: true, opacity: 0 });
    tween(mask).to(0.2, { opacity: DIM }).start();
  }

  override onDisable(): void {
    super.onDisable();
    stopTweens(this.node.child('mask'));
  }
}
