import { shuffle } from 'es-toolkit';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { HAND_SIZE } from '../rules/deck';

/** So many cards are dealt at once, with a pause between. */
const WAVE = 6;
const WAVE_SECONDS = 0.5;

/** From one card to the next on the other seats' counters. */
const COUNT_SECONDS = 0.06;

const inHand = { y: 0, scale: 1, opacity: 255 };

/** Deals the own hand from the deck: the cards come as they lie, are gathered up and spread out in order. */
@component('DealAnimation')
export class DealAnimation extends Component {
  deck!: Node;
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
    Object.assign(this, { cards, onCount, onEnd, counted: 0 });
    this.schedule(this.count, COUNT_SECONDS, HAND_SIZE);
    this.deck.active = true;
    for (const [i, card] of shuffle(cards).entries()) this.fly(card, i);
    tween<DealAnimation>(this)
      .delay(1.5)
      .call(() => this.moveAll(0.15, () => 0))
      .delay(0.15)
      .call(() => {
        // In one pile nobody sees the order change.
        for (const [i, card] of this.cards.entries()) card.zIndex = i;
        this.moveAll(0.25, (i) => this.places[i]!);
      })
      .delay(0.25)
      .call(() => this.finish())
      .start();
  }

  /** Lays the cards out at once, as when the player has been away meanwhile. */
  finish(): void {
    const { onEnd } = this;
    if (!onEnd) return;
    this.cancel();
    for (const [i, card] of this.cards.entries()) {
      stopTweens(card);
      PokerCardNode.setBack(card, false);
      Object.assign(card, { ...inHand, x: this.places[i], zIndex: i });
    }
    onEnd();
  }

  /** Ends without `onEnd`. */
  cancel(): void {
    stopTweens(this);
    this.unschedule(this.count);
    this.deck.active = false;
    this.onEnd = null;
  }

  /** From the deck to the next free place. */
  private fly(card: Node, place: number): void {
    const { deck, cards } = this;
    PokerCardNode.setBack(card, true);
    Object.assign(card, { x: deck.x, y: deck.y, scale: 0.1, opacity: 190, zIndex: place });
    tween(card)
      .delay(Math.min(2, Math.floor(place / WAVE)) * WAVE_SECONDS)
      .call(() => {
        PokerCardNode.setBack(card, false);
        if (place === cards.length - 1) deck.active = false;
      })
      .to(0.05 + 0.03 * place, { ...inHand, x: this.places[place] }, 'quadOut')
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
