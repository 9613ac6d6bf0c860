/*
 * Plays the dealer animation once when the window is enabled, waits a second after its end and
 * then hides the window.
 */
import { timer } from '../../../../core/Timer';
import { component } from '../../../../engine/registry';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';

const STAY_MS = 1000;

/** Tells the own player that he deals, and is to begin. */
@component('DealerView')
export class DealerView extends BaseWindow {
  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    const spine = this.node.child('spine_dealer', Spine);
    playOnce(spine, { file: 'mahjong_dealer.json', animation: 'animation' }, () =>
      timer.once(STAY_MS, this, this.hide),
    );
  }

  override onDisable(): void {
    super.onDisable();
    // If the window is disabled during that second, the pending `hide` must not run any more.
    timer.clearAll(this);
  }
}
