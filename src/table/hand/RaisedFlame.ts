import { assign } from '../../engine/assign';
import { Node } from '../../engine/node';
import { Skeleton } from '../../engine/skeleton';
import { PokerAnimLayer } from '../effects/PokerAnimLayer';

/** Burns on a bomb that stands raised in the hand. There is one at most. */
export class RaisedFlame {
  private flame: Node | null = null;

  /** On one of the bomb's cards, with which it moves. */
  async burn(card: Node, animation: string): Promise<void> {
    this.clear();
    const flame = new Node('flameNode');
    assign(flame, { x: -30, y: -10, zIndex: 50 });
    card.addChild(flame);
    this.flame = flame;
    const data = await PokerAnimLayer.loadSpineData('shoupaihuoyan');
    if (!data || !flame.isValid) return;
    const skeleton = flame.addComponent(Skeleton);
    skeleton.data = data;
    skeleton.setAnimation(1, animation, true);
  }

  clear(): void {
    this.flame?.destroy();
    this.flame = null;
  }
}
