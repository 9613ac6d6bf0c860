import { shuffle } from 'es-toolkit';
import { assign } from '../../engine/assign';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { stopTweens, tween } from '../../engine/tween';
import { PokerCardAtlas } from '../cards/PokerCardAtlas';

/** How fast a game deals; all but `wave` in seconds. */
export interface DealPace {
  /** So many cards leave the deck at once, ... */
  wave: number;
  /** ... the next ones so much later. */
  pause: number;
  /** On its way, by the card's place. */
  flight(place: number): number;
  /** Until all cards lie as they come. */
  deal: number;
  gather: number;
  spread: number;
  /** From one card to the next on the other seats' counters. */
  count: number;
}

const inHand = { y: 0, scale: 1, opacity: 255 };

/** Deals the own hand from the deck: the cards come as they lie, are gathered up and spread out in order. */
@component('DealAnimation')
export class DealAnimation extends Component {
  deck!: Node;
  pace!: DealPace;
  private onCount: (count: number) => void = () => {};
  private onEnd: (() => void) | null = null;
  /** In their order, and where each of them belongs. */
  private cards: readonly Node[] = [];
  private places: readonly number[] = [];
  private counted = 0;

  get isRunning(): boolean {
    return this.onEnd !== null;
  }

  /** The cards as they lie in the hand, from left to right. `onCount` hears how many each other seat has by now. */
  play(cards: readonly Node[], onCount: (count: number) => void, onEnd: () => void): void {
    this.cancel();
    this.places = cards.map(({ x }) => x);
    this.cards = cards;
    this.onCount = onCount;
    this.onEnd = onEnd;
    this.counted = 0;
    const { deal, gather, spread, count } = this.pace;
    this.schedule(this.count, count, cards.length);
    this.deck.active = true;
    const deck = this.deck.getComponent(Sprite);
    if (deck) deck.frame = PokerCardAtlas.getStackSF() ?? deck.frame;
    for (const [i, card] of shuffle(cards).entries()) this.fly(card, i);
    tween<DealAnimation>(this)
      .delay(deal)
      .call(() => this.moveAll(gather, () => 0))
      .delay(gather)
      .call(() => {
        // In one pile nobody sees the order change. After a long frame they aren't all there yet.
        for (const [i, card] of this.cards.entries()) assign(card, { ...inHand, x: 0, zIndex: i });
        this.moveAll(spread, (i) => this.places[i]!);
      })
      .delay(spread)
      .call(() => this.finish())
      .start();
  }

  /** Lays the cards out at once, as when the player has been away meanwhile. */
  finish(): void {
    const { onEnd } = this;
    this.cancel();
    onEnd?.();
  }

  /** The same without `onEnd`. */
  cancel(): void {
    stopTweens(this);
    this.unschedule(this.count);
    this.deck.active = false;
    this.onEnd = null;
    for (const [i, card] of this.cards.entries()) {
      stopTweens(card);
      assign(card, { ...inHand, x: this.places[i]!, zIndex: i, active: true });
    }
    this.cards = [];
  }

  /** From the deck to the next free place. Nobody sees a card before it leaves, so it isn't drawn before either. */
  private fly(card: Node, place: number): void {
    const { deck, cards, pace } = this;
    assign(card, { zIndex: place, active: false });
    tween<DealAnimation>(this)
      .delay(Math.floor(place / pace.wave) * pace.pause)
      .call(() => {
        assign(card, { x: deck.x, y: deck.y, scale: 0.1, opacity: 190, active: true });
        if (place === cards.length - 1) deck.active = false;
        tween(card)
          .to(pace.flight(place), { ...inHand, x: this.places[place] }, 'quadOut')
          .start();
      })
      .start();
  }

  private moveAll(seconds: number, placeOf: (i: number) => number): void {
    for (const [i, card] of this.cards.entries()) {
      stopTweens(card);
      tween(card)
        .to(seconds, { ...inHand, x: placeOf(i) })
        .start();
    }
  }

  private count(): void {
    this.onCount(++this.counted);
  }
}
