import { isEqual, sortBy } from 'es-toolkit/compat';
import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import type { Point } from '../../src/engine/transform';
import { Button } from '../../src/engine/widgets/Button';
import { faultsOf } from '../screens/faultsOf';
import { bareTable } from './drawnAfresh';
import type { PlayedGame, Player } from './PlayedGame';
import { sightOf } from './TableStory';
import { touchable } from './touchable';
import { endTrust, trustPlate } from './trustPlate';

/** A player's finger on his cards. */
export interface CardTouch extends Player {
  /** From left to right. */
  readonly cards: readonly Node[];
  readonly raised: readonly number[];
  /** The table plays for him in a moment, as there is but one way. */
  readonly isFixed?: boolean;
  touch(from: Node, to?: Node): void;
}

/** By the games' names for them: what raises one play after the other, and what sends it. */
const HINTS = ['btnDiscardTip', 'btnPrompt'];
const FLUSHES = ['diamonds', 'clubs', 'hearts', 'spades'];
const PLAYS = ['btnDiscard', 'btnProduct', 'btn_put'];
const MOST_HINTS = 60;
const ARRANGES = 'btnQuickArrange';
/** It isn't arranged. */
const SMALL_HAND = 10;
/** He can only pass, and the table soon does it for him. */
const HOPELESS = /Cannot|NoBig/;
/** Effects, and what others say. */
const PASSING = /<|speek/;
const CLOCK = /clock|countDown/i;
const MOMENT = 250;

/**
 * Can't make up his mind: in each turn he tries something and takes it back, before he plays. He notes what isn't as
 * it was before, and what is in his way.
 */
export class WaveringPlayer {
  readonly complaints = new Set<string>();
  private turns = 0;

  constructor(
    private readonly player: CardTouch,
    private readonly h: Harness,
    private readonly game: PlayedGame,
    /** Lets the server play for him. */
    private readonly fallAsleep: () => void,
  ) {}

  get asked(): string | null {
    return this.player.asked;
  }

  async decide(): Promise<void> {
    if (!HOPELESS.test(this.asked!) && !this.player.isFixed) await this.waver();
    if (this.asked) await this.player.decide();
  }

  private async waver(): Promise<void> {
    const plain = [this.askForHints, this.tapCards, this.restThumb, this.swipe, this.lookAtPlayers];
    const trials = this.h.find(ARRANGES) ? [this.arrange, ...plain] : plain;
    const trial = trials[this.turns++ % trials.length]!;
    for (const fault of faultsOf(canvas)) this.complaints.add(fault);
    await this.letGo();
    const [before, stood] = [sightOf(canvas), this.places];
    await trial.call(this);
    await this.letGo();
    if (!this.asked) this.complaints.add(`${trial.name} ends the turn`);
    this.check(isEqual(this.places, stood), `${trial.name} moves the cards`);
    const after = sightOf(canvas);
    for (const [where, what] of after)
      if (before.get(where) !== what && !CLOCK.test(where))
        this.complaints.add(`${trial.name} leaves ${where}: ${what}`);
    for (const [where, what] of before)
      if (!after.has(where) && !CLOCK.test(where) && !PASSING.test(where + what))
        this.complaints.add(`${trial.name} takes ${where} away`);
  }

  private get places(): string[] {
    return this.player.cards.map(({ x, y }) => `${Math.round(x)}, ${Math.round(y)}`);
  }

  private check(isRight: boolean, complaint: string): void {
    if (!isRight) this.complaints.add(complaint);
  }

  /** A tap on the table lowers all cards. */
  private async letGo(): Promise<void> {
    this.h.tapAt(bareTable());
    await this.h.advance(MOMENT);
    this.check(this.player.raised.length === 0, 'a tap on the table leaves cards raised');
  }

  private async tapCards(): Promise<void> {
    const { player } = this;
    for (const card of [player.cards[0]!, player.cards.at(-1)!]) {
      player.touch(card);
      const { length } = player.raised;
      this.check(length > 0, "a tap doesn't raise a card");
      player.touch(card);
      this.check(player.raised.length === length - 1, "a second tap doesn't lower the card");
      await this.letGo();
    }
  }

  /** Whoever holds a phone lays a thumb on the table now and then. */
  private async restThumb(): Promise<void> {
    const { h, player } = this;
    player.touch(player.cards[0]!);
    const { raised } = player;
    const thumb = h.touch(2);
    for (const isTapping of [false, true]) {
      thumb.start(bareTable());
      await h.advance(3 * MOMENT);
      if (isTapping) player.touch(player.cards[0]!);
      thumb.end();
      const wanted = isTapping ? raised.length - 1 : raised.length;
      this.check(player.raised.length === wanted, 'a thumb that rests on the table changes the hand');
    }
  }

  private async swipe(): Promise<void> {
    const { player } = this;
    const [from, to] = [player.cards[0]!, player.cards.at(2)];
    if (!to) return;
    player.touch(from, to);
    const raised = sortBy(player.raised);
    this.check(raised.length > 0, 'a swipe raises nothing');
    if (raised.length === 3) {
      player.touch(from, to);
      this.check(player.raised.length === 0, "a second swipe doesn't lower the cards");
    }
    await this.letGo();
    player.touch(to, from);
    this.check(isEqual(sortBy(player.raised), raised), 'a swipe to the left raises other cards');
  }

  private isEnabled = (name: string) => this.h.find(name)?.getComponent(Button)?.interactable;

  private async askForHints(): Promise<void> {
    const { h, player } = this;
    for (const button of [...HINTS, ...FLUSHES].filter(this.isEnabled)) {
      await this.letGo();
      this.goThrough(button);
      await this.letGo();
      h.tap(button);
      this.check(player.raised.length > 0, `${button} raises nothing any more`);
    }
  }

  /** One after the other, and the first again after the last. */
  private goThrough(button: string): void {
    const { h, player } = this;
    const seen: string[] = [];
    for (let raised = ''; seen.length < MOST_HINTS; seen.push(raised)) {
      h.tap(button);
      raised = String(sortBy(player.raised));
      this.check(raised !== '', `${button} raises nothing`);
      this.check(FLUSHES.includes(button) || PLAYS.some(this.isEnabled), "a hint can't be played");
      if (raised === seen[0]) return;
    }
    this.complaints.add(`${button} never begins again`);
  }

  /** Puts his cards in groups, and back. */
  private async arrange(): Promise<void> {
    const { h, player } = this;
    const isArranged = [...sightOf(canvas).values()].includes('[guandan_btn_jiesuo]');
    if (!h.find(ARRANGES) || isArranged || player.cards.length <= SMALL_HAND) return;
    for (let i = 0; i < 2; i++) {
      h.tap(ARRANGES);
      await h.advance(2 * MOMENT);
    }
  }

  /** A tap on a head opens his card, the next one closes it. */
  private async lookAtPlayers(): Promise<void> {
    const { h } = this;
    for (const seat of this.game.sights.seats) {
      const [head] = touchable(h.get(seat));
      if (!head) continue;
      const place = head.toWorld({ x: 0, y: 0 });
      h.tap(head);
      await h.advance(MOMENT);
      const card = h.find('PlayerCard');
      this.check(card !== null, `a tap on ${seat} opens nothing`);
      if (!card || covers(card, place)) continue; // the next head closes it
      h.tapAt(place);
      await h.advance(MOMENT);
      this.check(!h.find('PlayerCard'), `a second tap on ${seat} leaves his card open`);
    }
  }

  /** While others think. */
  async nap(): Promise<void> {
    const { h } = this;
    this.fallAsleep();
    await h.advance(2 * MOMENT);
    if (!trustPlate(h)) return; // his last card is out
    endTrust(h);
    await h.advance(4 * MOMENT);
    this.check(!trustPlate(h), 'a tap leaves the hand to the server');
  }
}

function covers(card: Node, place: Point): boolean {
  const { x, y } = card.toLocal(place);
  return card.holds(x, y);
}
