import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { CardValueName } from '../rules/RunfastDef';

/** How many cards of each rank the player has not seen: a picture under each rank. */
@component('RunfastJpqBar')
export class RunfastJpqBar extends Component {
  private drawn: readonly number[] = [];

  draw(counts: readonly number[]): void {
    for (const [value, count] of counts.entries()) {
      if (count === this.drawn[value]) continue;
      const digit = this.node.getChildByName(CardValueName[value]!);
      digit?.getComponent(Sprite)?.setSFAsync(`runfast_jpq_num_${count}.png`);
    }
    this.drawn = counts;
  }
}
