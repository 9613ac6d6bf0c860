import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { Point } from '../../../engine/transform';
import { stopTweens, tween } from '../../../engine/tween';
import type { SeatSlot } from '../../../table/seats/slots';
import type { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import type { DedicationRecord } from '../state/TributeStep';
import { makeCard } from './cards/cardNodes';

const marks = { contribute: 1, return: 2 } as const;
const SCALE = 0.7;
const FLIGHT = 0.8;

/** The cards that are paid as tribute and given back: they lie open before their players, then fly to their receivers. */
@component('TributeCards')
export class TributeCards extends Component {
  lay(kind: DedicationRecord['kind'], slot: SeatSlot, card: number, levelRank: Rank): void {
    this.take(slot)?.destroy();
    const node = makeCard(card, levelRank, marks[kind]);
    const { x, y } = this.placeOf(slot);
    assign(node, { name: slot, x, y, scale: SCALE });
    this.node.addChild(node);
  }

  /** From where the card lies to a head. */
  fly(slot: SeatSlot, head: Node): void {
    const card = this.take(slot);
    if (!card) return;
    const { x, y } = this.node.toLocal(head.toWorld({ x: 0, y: 0 }));
    tween(card)
      .to(FLIGHT, { x, y, scale: 0.4, opacity: 0 }, 'quadIn')
      .call(() => card.destroy())
      .start();
  }

  /** Runs it when all cards have arrived. */
  afterFlight(done: () => void): void {
    tween<TributeCards>(this).delay(FLIGHT).call(done).start();
  }

  clear(): void {
    stopTweens(this);
    this.node.destroyAllChildren();
  }

  /** Another card may lie there while it still flies. */
  private take(slot: SeatSlot): Node | null {
    const card = this.node.getChildByName(slot);
    if (card) card.name = '';
    return card;
  }

  /** The others' cards lie beside their heads, wherever the window puts those. */
  private placeOf(slot: SeatSlot): Point {
    const side = this.node.width / 2 - 204;
    return {
      self: { x: 0, y: 40 },
      right: { x: side, y: 123 },
      top: { x: 0, y: 200 },
      left: { x: -side, y: 123 },
    }[slot];
  }
}
