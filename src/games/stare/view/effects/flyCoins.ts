import { range } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';

const COINS = 10;
/** Seconds: from one coin to the next, and in the air. */
const EVERY = 0.04;
const FLIGHT = 0.55;

/** A handful of coins from one head to another, in an arc. Places are those of the layer. */
export function flyCoins(layer: Node, from: Point, to: Point): void {
  const arc = { x: (from.x + to.x) / 2, y: Math.max(from.y, to.y) + 90 };
  for (const i of range(COINS)) {
    const coin = new Node('coin');
    coin.addComponent(Sprite).setSFAsync('stare_coin.png');
    const scatter = { x: 22 * Math.sin(i * 2.4), y: 22 * Math.cos(i * 2.4) };
    assign(coin, { x: from.x + scatter.x, y: from.y + scatter.y, opacity: 0 });
    layer.addChild(coin);
    tween(coin)
      .delay(i * EVERY)
      .set({ opacity: 255 })
      .bezier(FLIGHT, arc, arc, { x: to.x + scatter.x, y: to.y + scatter.y }, 'sineInOut')
      .call(() => coin.destroy())
      .start();
  }
}
