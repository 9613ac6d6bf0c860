import { keptSwitch } from '../../core/kept';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { userinfo } from '../../net/records/UserInfo';

/** Of the player, for the tables of all games. */
const isWanted = keptSwitch(() => `save_jpq_flag${userinfo.userId}`, true, { on: '1', off: '2' });

/**
 * The bar at the upper edge: the table's facts, or in their place the count of the cards that are still out. A tap
 * changes between them, and what the player has chosen stays for the next hand.
 */
@component('CounterStrip')
export class CounterStrip extends Component {
  facts!: Node;
  /** Null where the game counts none. */
  counter: Node | null = null;
  /** Whether there is anything to count, and the rules allow it. */
  canShow: () => boolean = () => false;

  override onLoad(): void {
    this.node.on('click', this.toggle, this);
  }

  show(): void {
    this.setShown(isWanted.value && this.canShow());
  }

  hide(): void {
    this.setShown(false);
  }

  private toggle(): void {
    if (!this.canShow()) return;
    isWanted.value = this.facts.active;
    this.show();
  }

  private setShown(isShown: boolean): void {
    if (this.counter) this.counter.active = isShown;
    this.facts.active = !isShown;
  }
}
