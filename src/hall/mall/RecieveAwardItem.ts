/*
 * Draws one reward on its plate and keeps the flag by which a pool knows whether the cell is free.
 * Data that was there before the cell was enabled is drawn on enabling.
 */
import type { Poolable } from '../../assets/pools/Pool';
import { component } from '../../engine/registry';
import type { Reward } from '../../net/rewardList';
import { BaseView } from '../../ui/BaseView';
import { showReward } from './showReward';

/** A reward in light, for lists that use their cells again. */
@component('RecieveAwardItem')
export class RecieveAwardItem extends BaseView<Reward> implements Poolable {
  private isFree = true;

  override onEnable(): void {
    super.onEnable();
    if (this._data) this.setData(this._data);
  }

  override setData(reward: Reward): void {
    showReward(this.node.child('plate'), reward);
  }

  setIsRecycled(isFree: boolean): void {
    this.isFree = isFree;
  }

  getIsRecycled(): boolean {
    return this.isFree;
  }

  /**
   * A cell back in the pool must not go on answering events.
   */
  onRecycled(): void {
    this.removeEvent();
  }
}
