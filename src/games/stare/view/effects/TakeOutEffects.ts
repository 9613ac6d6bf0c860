import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { PokerAnimLayer } from '../../../../table/effects/PokerAnimLayer';
import type { Slot } from '../../../../table/seats/slots';
import { StareProtoCardType as Type } from '../../rules/StareProtoCardType';

/** Where a bomb is thrown from, and the seconds that it flies to the middle. */
const throws: Record<Slot, Point> = {
  self: { x: -550, y: -100 },
  left: { x: -550, y: 230 },
  right: { x: 550, y: 230 },
};
const FLIGHT = 0.42;

/** By type: the shared effect, and where it lies from the cards for each card of the play and for all of them. */
const series = {
  [Type.STRAIGHT]: { effect: { json: 'shunzi', anim: 'animation' }, each: 0, start: 80, y: -20 },
  [Type.DOUBLE_STRAIGHT]: { effect: { json: 'liandui', anim: 'liandui' }, each: 15, start: 55, y: -30 },
};
const SHARED = 'module_poker_common';

export const isBigPlay = (type: Type): boolean =>
  [Type.BOMB, Type.STRAIGHT, Type.DOUBLE_STRAIGHT].includes(type);

/** What the table shows of a bomb or a straight. */
export class TakeOutEffects {
  private readonly layer: PokerAnimLayer;

  /** `plays`: the nodes in which the cards lie. */
  constructor(
    table: Node,
    private readonly plays: Record<Slot, Node>,
  ) {
    this.layer = new PokerAnimLayer(table);
  }

  /** Resolves when it is over; for other plays at once. */
  play(type: Type, slot: Slot, count: number): Promise<void> {
    return new Promise((resolve) => {
      if (type === Type.BOMB) this.throwBomb(throws[slot], () => this.layer.playBomb(resolve));
      else if (type === Type.STRAIGHT || type === Type.DOUBLE_STRAIGHT) {
        const { effect, each, start, y } = series[type];
        const inwards = { self: 0, left: 1, right: -1 }[slot];
        const anchor = this.plays[slot];
        const at = { x: anchor.x + inwards * (start + each * (count - 1)), y: anchor.y + y };
        this.layer.spawnExternalSpine(SHARED, effect, at, 1, () => resolve());
      } else resolve();
    });
  }

  private throwBomb(from: Point, onLanded: () => void): void {
    const bomb = new Node('boom');
    bomb.addComponent(Sprite).setSFAsync('stare_bomb.png');
    assign(bomb, from);
    this.layer.root.addChild(bomb);
    tween(bomb)
      .to(FLIGHT, { x: 0, y: 0, angle: 360 })
      .call(() => {
        bomb.destroy();
        onLanded();
      })
      .start();
  }

  clear(): void {
    this.layer.clear();
  }
}
