import { assetManager } from '../../assets/AssetManager';
import { timer } from '../../core/Timer';
import { assign } from '../../engine/assign';
import { instantiate } from '../../engine/instantiate';
import { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import type { Point } from '../../engine/transform';
import { stopTweens, tween } from '../../engine/tween';

/** Milliseconds from one burst of sparks to the next. */
const BETWEEN_PARTICLES = 100;

export interface RewardFlight {
  /** The caller's, for the icons between flights. */
  pool: Sprite[];
  num: number;
  /** Copied when the pool is empty. */
  clone?: Sprite | null;
  scale?: number;
  /** In the parent's space. */
  start: Point;
  end: Point;
  parent: Node;
  noParticle?: boolean;
}

/** Lets icons fly one after another across the screen, as coins do into the purse. One flight at a time. */
export class RewardEffectFlyUtil {
  private flying: Sprite[] = [];
  private particles: Node[] = [];
  private pool: Sprite[] = [];
  private nextParticle = 0;

  fly({ pool, num, clone, scale, start, end, parent, noParticle }: RewardFlight): void {
    this.pool = pool;
    for (let i = 0; i < num; i++) {
      const icon = pool.pop() ?? makeIcon(clone);
      // The original may be hidden.
      const node = assign(icon.node, { x: start.x, y: start.y, active: true });
      if (scale) node.scale = scale;
      if (node.parent !== parent) parent.addChild(node);
      this.flying.push(icon);
      const flight = tween(node)
        .delay(0.05 * i)
        .to(0.5, { x: end.x, y: end.y });
      if (!noParticle) flight.call(() => this.spark(parent, end));
      flight.to(0.5, { opacity: 0 });
      if (i === num - 1) flight.call(() => this.clear());
      flight.start();
    }
  }

  destroy(): void {
    this.clear();
    this.pool = [];
  }

  private spark(parent: Node, { x, y }: Point): void {
    if (!parent.activeInHierarchy || timer.currTimer < this.nextParticle) return;
    this.nextParticle = timer.currTimer + BETWEEN_PARTICLES;
    const prefab = assetManager.getAsset('RewardEffect.prefab', 'prefab');
    if (!prefab) return;
    const particle = assign(instantiate(prefab), { x, y });
    this.particles.push(particle);
    parent.addChild(particle);
  }

  private clear(): void {
    for (const icon of this.flying) {
      stopTweens(icon.node);
      icon.node.removeFromParent();
      icon.node.opacity = 255;
    }
    this.pool.push(...this.flying.splice(0).filter((icon) => icon.isValid));
    for (const particle of this.particles.splice(0)) particle.destroy();
  }
}

function makeIcon(clone: Sprite | null | undefined): Sprite {
  return clone ? instantiate(clone.node).requireComponent(Sprite) : new Node('icon').addComponent(Sprite);
}
