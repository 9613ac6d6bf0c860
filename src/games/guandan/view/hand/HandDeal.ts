import { shuffle } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import type { Component } from '../../../../engine/component';
import { Node } from '../../../../engine/node';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { GuandanHandCardNum } from '../../rules/GuandanDef';
import { makeHandCard } from '../cards/cardNodes';
import type { GuandanCardView } from '../cards/GuandanCardView';
import { columnX, LOWEST, ROW_GAP } from './columnPlaces';

/** Seconds of each way that a card goes. */
const FLIGHT = 0.2;
const ON_DECK = { scale: 0.75, opacity: 0 };
const IN_HAND = { scale: 1, opacity: 255 };
const AT_SEAT = { scale: 0.5, opacity: 0 };

/** Cards go out in groups of seven, with a pause after each. */
const delayOf = (card: number) => 0.05 * card + 0.2 * Math.floor(card / 7);

/**
 * Deals the own hand from the middle of the table, while cards fly to the other seats: it comes as it lies, is gathered
 * up and spread out into its columns.
 */
export class HandDeal {
  /** Null while no deal runs. */
  private onEnd: (() => void) | null = null;
  private spread: (seconds: number) => void = () => {};
  /** Holds the cards of the other seats. */
  private others: Node | null = null;

  /** `owner` is on the hand's layer. */
  constructor(private readonly owner: Component) {}

  get isRunning(): boolean {
    return this.onEnd !== null;
  }

  /** `spread` moves the cards to their columns; `onTick` hears how many each other seat has by now. */
  start(
    cards: readonly GuandanCardView[],
    onTick: (count: number) => void,
    spread: (seconds: number) => void,
    onEnd: () => void,
  ): void {
    this.spread = spread;
    this.onEnd = onEnd;
    const { width, height } = this.owner.node;
    const deck = { x: width / 2, y: height / 2 + 100 };
    for (const [i, view] of shuffle(cards).entries()) {
      const { node } = view;
      view.setPatternMark(null);
      assign(node, { ...deck, ...ON_DECK, zIndex: i });
      tween(node)
        .delay(delayOf(i))
        .to(FLIGHT, { ...IN_HAND, x: columnX(i, cards.length, width), y: LOWEST }, 'quadOut')
        .start();
    }
    this.dealOthers(deck, onTick);
    const gathered = { x: width / 2, y: LOWEST + ROW_GAP };
    tween(this.owner)
      .delay(delayOf(cards.length) + FLIGHT)
      .call(() => {
        for (const { node } of cards) tween(node).to(FLIGHT, gathered).start();
      })
      .delay(FLIGHT + 0.05)
      .call(() => spread(FLIGHT))
      .delay(FLIGHT)
      .call(() => this.finish())
      .start();
  }

  /** Ends at once, with the cards in their columns. */
  finish(): void {
    const { onEnd } = this;
    if (!onEnd) return;
    this.onEnd = null;
    stopTweens(this.owner);
    this.others?.destroy();
    this.spread(0);
    onEnd();
  }

  private dealOthers(deck: Point, onTick: (count: number) => void): void {
    const { width, height } = this.owner.node;
    const seats: Point[] = [
      { x: width - 65, y: height / 2 + 125 },
      { x: width / 2, y: height - 65 },
      { x: 65, y: height / 2 + 125 },
    ];
    const layer = assign(new Node('dealtCards'), { zIndex: -1 });
    this.others = layer;
    this.owner.node.addChild(layer);
    const deal = () => {
      for (const seat of seats) {
        const { node } = makeHandCard(null);
        assign(node, { ...deck, scale: ON_DECK.scale });
        layer.addChild(node);
        tween(node)
          .to(FLIGHT, { ...seat, ...AT_SEAT }, 'quadOut')
          .call(() => node.destroy())
          .start();
      }
    };
    for (let i = 0; i < GuandanHandCardNum; i++) {
      tween(layer)
        .delay(delayOf(i))
        .call(deal)
        .delay(FLIGHT)
        .call(() => onTick(i + 1))
        .start();
    }
  }
}
