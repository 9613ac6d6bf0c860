import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { cardNodesIn } from '../../../table/cards/cardRows';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { PokerCardPrefabType } from '../../../table/cards/PokerCardPrefab';

/** What another seat has played last. */
export interface LastPlay {
  /** The seat's "lastOutCard". */
  place: Node;
  cards: readonly number[];
  /** The cards of the right seat run to the left. */
  isRight: boolean;
}

const HOLD_SECONDS = 0.5;
const GAP = 30;
const SCALE = 1.2;
/** From the last card's edge to the middle of the sign on it. */
const SIGN = 9;

/** Who holds a finger on the bare table sees what the others have played last. */
@component('LastPlays')
export class LastPlays extends Component {
  find: () => LastPlay[] = () => [];
  private shown: LastPlay[] = [];

  override onLoad(): void {
    this.node.on('touch-start', this.press, this);
    this.node.on('touch-end', this.hide, this);
    this.node.on('touch-cancel', this.hide, this);
  }

  override onDisable(): void {
    this.hide();
  }

  hide(): void {
    this.unschedule(this.show);
    for (const { place } of this.shown) {
      for (const card of cardNodesIn(place)) card.destroy();
      place.active = false;
    }
    this.shown = [];
  }

  private press(): void {
    this.hide();
    this.scheduleOnce(this.show, HOLD_SECONDS);
  }

  private show(): void {
    this.shown = this.find();
    for (const play of this.shown) draw(play);
  }
}

function draw({ place, cards, isRight }: LastPlay): void {
  const nodes = cards.map((card) => PokerCardNode.create(card, SCALE, PokerCardPrefabType.BOTTOM));
  const side = isRight ? -1 : 1;
  const half = (nodes[0]!.width * SCALE) / 2;
  for (const [i, node] of nodes.entries()) {
    node.x = side * half + GAP * (isRight ? i - nodes.length + 1 : i);
    place.addChild(node);
  }
  const inner = isRight ? nodes[0]! : nodes.at(-1)!;
  const sign = place.child('sign');
  assign(sign, { x: inner.x + side * (half - SIGN), zIndex: 1 });
  place.active = true;
}
