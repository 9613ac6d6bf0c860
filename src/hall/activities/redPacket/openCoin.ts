import { Component } from '../../../engine/component';
import { particles } from '../../../engine/particles';
import { comp, type NodeSpec, node } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { sprite } from '../../../engine/sprite';
import { stopTweens, tween } from '../../../engine/tween';
import { button } from '../../../engine/widgets/Button';

/** The coin that seals a packet: it turns while the server looks inside, and bursts when the packet is open. */
@component('OpenCoin')
export class OpenCoin extends Component {
  set isTurning(isTurning: boolean) {
    stopTweens(this.node);
    this.node.scale = 1;
    if (isTurning)
      tween(this.node)
        .to(0.25, { scaleX: -1 }, 'sineInOut')
        .to(0.25, { scaleX: 1 }, 'sineInOut')
        .forever()
        .start();
  }
}

export const openCoin: NodeSpec = node('btnOpen', { y: 20, width: 190, height: 196 }, [
  sprite('red_packet_open.png'),
  button(),
  comp(OpenCoin),
]);

/** What leaps out. */
export const prize: NodeSpec = node(
  'prize',
  { y: 20, active: false },
  [particles('hall_common_RewardEffect.png', { count: 24, speed: 800, spread: 300 })],
  [node('heap', {}, [sprite('act_heap.png')])],
);
