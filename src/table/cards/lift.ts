import type { Node } from '../../engine/node';
import { stopTweens, tween } from '../../engine/tween';

const SECONDS = 0.08;

/** Whoever places the card meanwhile has the last word. */
class Lift {
  private at = 0;
  constructor(private readonly card: Node) {}

  moveTo(y: number): void {
    stopTweens(this);
    this.at = this.card.y;
    tween<Lift>(this).to(SECONDS, { y }, 'quadOut').start();
  }

  get y(): number {
    return this.at;
  }
  set y(value: number) {
    if (this.card.y !== this.at) return;
    this.at = value;
    this.card.y = value;
  }
}

const lifts = new WeakMap<Node, Lift>();

/** Lets a card slide up or down under the finger; one that isn't on screen is there at once. */
export function liftTo(card: Node, y: number): void {
  if (!card.activeInHierarchy) {
    card.y = y;
    return;
  }
  const lift = lifts.get(card) ?? new Lift(card);
  lifts.set(card, lift);
  lift.moveTo(y);
}
