import { assign } from '../../../engine/assign';
import type { Node } from '../../../engine/node';
import { stopTweens, tween } from '../../../engine/tween';
import { PokerCardPrefabType } from '../../../table/cards/PokerCardPrefab';
import { placeOver } from '../../../table/placeOver';
import type { Slot } from '../../../table/seats/slots';
import { StareCardNode } from './cards/StareCardNode';

/** The cards lie this high above the middle of the table, and are so large when they are turned. */
const PACK = { x: 0, y: 35 };
const TURNED = 0.72;
/** The dealer gets so many, and on the counters a card takes so many seconds. */
const MOST = 6;
const COUNT_SECONDS = 0.08;
/** Backs that fly to each other player, whatever he gets. */
const BACKS = 5;

/** How a back leaves the pack, and how it turns on its way. */
const ways: Record<Slot, { x: number; y: number; angle: number }> = {
  self: { x: 0, y: -20, angle: 0 },
  left: { x: -35, y: 0, angle: -90 },
  right: { x: 35, y: 0, angle: 90 },
};

/** Cards leave the pack in the middle of the table: the own ones are turned on their way into the hand. */
export class DealAnimation {
  isRunning = false;

  constructor(private readonly pack: Node) {}

  /**
   * `own`: the cards as they lie in the hand. `others`: where the others sit. `onCount` hears how many each of them
   * has by now.
   */
  play(
    own: readonly Node[],
    others: Partial<Record<Slot, Node>>,
    onCount: (count: number) => void,
    onEnd: () => void,
  ): void {
    this.clear();
    this.isRunning = true;
    this.pack.active = true;
    for (const [i, card] of own.entries()) this.dealOwn(card, i);
    for (const [k, [slot, seat]] of Object.entries(others).entries())
      for (let i = 0; i < BACKS; i++) this.dealAway(slot as Slot, seat, k * BACKS + i);
    let count = 0;
    tween<DealAnimation>(this)
      .delay(COUNT_SECONDS)
      .call(() => onCount(++count))
      .repeat(MOST)
      .delay(1.1 + 0.02 * own.length - MOST * COUNT_SECONDS)
      .call(() => {
        this.clear();
        onEnd();
      })
      .start();
  }

  clear(): void {
    stopTweens(this);
    this.isRunning = false;
    this.pack.destroyAllChildren();
    this.pack.active = false;
  }

  private dealOwn(card: Node, i: number): void {
    const home = { x: card.x, y: card.y };
    StareCardNode.setBack(card, true);
    assign(card, { ...placeOver(card, this.pack, PACK), scale: 0.05 });
    stopTweens(card);
    tween(card)
      .delay(0.02 * i)
      .by(0.05, { y: -20 })
      .delay(0.15)
      .parallel(tween<Node>().by(0.03, { y: -100 }), tween<Node>().to(0.03, { scale: TURNED }))
      .to(0.2, { scaleX: 0 })
      .call(() => StareCardNode.setBack(card, false))
      .to(0.2, { scaleX: TURNED })
      .delay(0.2)
      .to(0.2, { ...home, scale: 1 })
      .start();
  }

  private dealAway(slot: Slot, seat: Node, i: number): void {
    const { x, y, angle } = ways[slot];
    const back = StareCardNode.create(0, 0.5, PokerCardPrefabType.BACK);
    assign(back, { ...PACK, angle });
    this.pack.addChild(back);
    tween(back)
      .delay(0.02 + 0.03 * i)
      .by(0.05, { x, y })
      .delay(0.15)
      .to(0.5, {
        ...this.pack.toLocal(seat.toWorld({ x: 0, y: 0 })),
        angle: -angle,
        scale: 0.4,
        opacity: 120,
      })
      .call(() => back.destroy())
      .start();
  }
}
