import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { Widget } from '../../../../engine/widgets/Widget';
import type { SeatSlot } from '../../../../table/seats/slots';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { cardPlace, clearCards, holderOf, layPlay } from './layCards';

const LOOK = { scale: 0.7 };

/** Cards come down on the table from so near to the eye, and from their player's side. */
const LANDING = { scale: 1.18 * LOOK.scale, seconds: 0.14 };
const origins: Record<SeatSlot, Point> = {
  self: { x: 0, y: -110 },
  right: { x: 90, y: 0 },
  top: { x: -90, y: 30 },
  left: { x: -90, y: 0 },
};

/** From the table's upper edge; the partner's open hand needs room above his plays. */
export const TOP = 160;
const TOP_BELOW_HAND = 195;

/** What each seat has played last, or that it has passed. */
@component('GuandanTakeOutLayer')
export class GuandanTakeOutLayer extends Component {
  show(slot: SeatSlot, cards: readonly number[], levelRank: Rank): void {
    const origin = origins[slot];
    for (const node of layPlay(holderOf(this.node, slot), slot, cards, levelRank, LOOK)) {
      const { x, y } = node;
      assign(node, { x: x + origin.x, y: y + origin.y, scale: LANDING.scale });
      tween(node).to(LANDING.seconds, { x, y, scale: LOOK.scale }, 'quadOut').start();
    }
  }

  clear(slot: SeatSlot): void {
    holderOf(this.node, slot).destroyAllChildren();
  }

  clearAll(): void {
    clearCards(this.node);
  }

  setShuangMing(isOn: boolean): void {
    holderOf(this.node, 'top').requireComponent(Widget).top = isOn ? TOP_BELOW_HAND : TOP;
  }

  /** Where the cards will lie, also while they are still coming down. */
  getPatternCenterIn(slot: SeatSlot, target: Node): Point {
    const row = holderOf(this.node, slot);
    const count = row.children.length;
    const [first, last] = [0, count - 1].map((i) => cardPlace(slot, i, count, LOOK));
    const middle = count > 0 ? { x: (first!.x + last!.x) / 2, y: first!.y } : { x: 0, y: 0 };
    return target.toLocal(row.toWorld(middle));
  }
}
