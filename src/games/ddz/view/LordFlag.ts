import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';
import { placeOver } from '../../../table/placeOver';

/** The landlord's mark on its way from the bottom cards to the seat that has won the calling. */
@component('LordFlag')
export class LordFlag extends Component {
  /** To another node of the same size. */
  fly(from: Node, to: Node, onEnd: () => void): void {
    const { node } = this;
    const placeOf = (place: Node) => placeOver(node, place);
    stopTweens(node);
    assign(node, { ...placeOf(from), scale: 1.35, active: true });
    tween(node)
      .delay(0.35)
      .to(0.55, { ...placeOf(to), scale: 1 }, 'quadOut')
      .call(() => {
        node.active = false;
        onEnd();
      })
      .start();
  }

  cancel(): void {
    stopTweens(this.node);
    this.node.active = false;
  }
}
