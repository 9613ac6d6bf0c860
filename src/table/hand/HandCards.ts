import { partition } from 'es-toolkit';
import { CardCodec } from '../../cards/CardCodec';
import { without } from '../../cards/without';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';
import { cardNodesIn, nodesOf } from '../cards/cardRows';
import { type CardMaker, PokerCardNode } from '../cards/PokerCardNode';
import { PokerHandTouch, type PokerHandTouchContext } from '../cards/PokerHandTouch';

/** In which the other cards close up after a play. */
const CLOSE_UP_SECONDS = 0.12;

/** The own hand, in one row along the lower edge. */
@component('HandCards')
export class HandCards extends Component {
  maker: CardMaker = PokerCardNode;
  private ownGap = 60;
  private readonly touch = new PokerHandTouch();
  private onSelectionChange: () => void = () => {};

  /** Lets taps and swipes raise the cards. `onSelectionChange` also hears of those that the code raises. */
  bind(canSelect: () => boolean, context: PokerHandTouchContext & { onSelectionChange(): void }): void {
    this.onSelectionChange = () => {
      this.tidy();
      context.onSelectionChange();
    };
    const { onSelectionChange, maker: cardOps } = this;
    this.touch.bind(this.node, this.gap, canSelect, { cardOps, ...context, onSelectionChange });
  }

  override onDestroy(): void {
    this.touch.unbind();
  }

  /** Units between the middles of neighbouring cards. */
  get gap(): number {
    return this.ownGap;
  }
  set gap(gap: number) {
    this.ownGap = gap;
    this.touch.setGap(gap);
  }

  /** From left to right. */
  get nodes(): Node[] {
    return cardNodesIn(this.node);
  }

  get raised(): number[] {
    return this.cardsOf(this.nodes.filter(this.maker.isSelected));
  }
  private cardsOf(nodes: readonly Node[]): number[] {
    return nodes.map((node) => this.maker.getCard(node)!);
  }

  /** Shows these cards, the highest first, and gives the nodes of those that weren't there. */
  show(cards: readonly number[]): Node[] {
    const gone = this.goneFrom(cards);
    const held = this.nodes.filter((node) => !gone.includes(node));
    const come: Node[] = [];
    for (const [i, card] of CardCodec.sortHandDesc(cards).entries()) {
      const x = (i - (cards.length - 1) / 2) * this.gap;
      const former = held.findIndex((node) => this.maker.getCard(node) === card);
      const node = held.splice(former, former < 0 ? 0 : 1)[0] ?? this.add(card, x);
      node.zIndex = i;
      if (former < 0) come.push(node);
      else slide(node, x);
    }
    if (gone.length > 0 || come.length > 0) this.touch.cancel();
    for (const node of gone) node.destroy();
    this.tidy();
    return come;
  }

  /** What goes when these cards are shown: of equal ones those that stand raised. */
  private goneFrom(cards: readonly number[]): Node[] {
    const raisedFirst = partition(this.nodes, this.maker.isSelected).flat();
    return nodesOf(without(this.cardsOf(raisedFirst), cards), raisedFirst);
  }

  /** Below a raised card only paper shows, and no piece of the large picture on the card beneath. */
  private tidy(): void {
    const { nodes } = this;
    for (const [i, node] of nodes.entries()) {
      const next = nodes[i + 1];
      this.maker.showPicture?.(node, !next || !this.maker.isSelected(next));
    }
  }

  /** Raises these cards and lowers all others. */
  raise(cards: readonly number[]): void {
    const { nodes } = this;
    const raised = nodesOf(cards, nodes);
    for (const node of nodes) this.maker.setSelected(node, raised.includes(node));
    this.onSelectionChange();
  }

  private add(card: number, x: number): Node {
    const node = this.maker.create(card);
    node.x = x;
    this.node.addChild(node);
    return node;
  }
}

function slide(card: Node, x: number): void {
  stopTweens(card);
  if (card.x !== x) tween(card).to(CLOSE_UP_SECONDS, { x }, 'quadOut').start();
}
