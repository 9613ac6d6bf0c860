import { partition, random } from 'es-toolkit';
import { timer } from '../../core/Timer';
import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { nodesOf } from '../cards/cardRows';
import type { PokerCardOps } from '../cards/PokerHandTouch';
import { holds } from '../holds';
import { buildLiveAiSelectPlan, type LiveAiSelectHint, type LiveAiSelectStep } from './LiveAiSelectPlan';

/** Milliseconds; no plan takes so long. */
const LIMIT = 4000;

export interface LiveAiPlayContext {
  /** The play view. */
  host: Component;
  /** The own seat has played. */
  isSelf: boolean;
  cards: readonly number[];
  /** Of the hand. */
  nodes: readonly Node[];
  cardOps: Pick<PokerCardOps, 'getCard' | 'isSelected' | 'setSelected'>;
  /** Cards that stand raised but are not played stay so. Without it they go down first. */
  keepsOthers?: boolean;
  hint: LiveAiSelectHint;
  /** Handles the play again, to draw it now. */
  play(): void;
}

let isOn = true;
export const isLiveAiAccount = (): boolean => isOn;
/** @others */
export function setLiveAiAccount(on: boolean): void {
  isOn = on;
}

/** By play view. */
const preludes = new WeakMap<Component, Prelude>();
const replays = new WeakSet<Component>();

/**
 * Raises the cards of an own play out of the hand, group by group as a player would, before the play is drawn. The
 * table's messages wait for it. False when there is nothing to raise, as when the player has raised the cards himself:
 * the play is then to be drawn at once.
 *
 *   if (!consumeLiveAiReplay(this) && deferLiveAiSelfPlay({ host: this, play: () => this.onPlay(payload), ... })) return;
 */
export function deferLiveAiSelfPlay(context: LiveAiPlayContext): boolean {
  const { host, isSelf, cards, nodes, cardOps, keepsOthers, hint } = context;
  if (!isOn || !isSelf) return false;
  const hand = nodes.map(cardOps.getCard).filter((card) => card !== undefined);
  const steps = buildLiveAiSelectPlan(cards, hand, hint);
  const raisedFirst = partition(nodes, cardOps.isSelected).flat(); // of equal cards, the raised one is played
  const played = nodesOf(cards, raisedFirst, cardOps.getCard);
  if (steps.length === 0 || played.length < cards.length) return false;
  if (!keepsOthers) for (const node of nodes) if (!played.includes(node)) cardOps.setSelected(node, false);
  if (played.every(cardOps.isSelected)) return false;
  cancelLiveAiPrelude(host);
  const prelude = new Prelude(context, steps);
  preludes.set(host, prelude);
  prelude.start();
  return true;
}

/** True once after a prelude has ended. */
export const consumeLiveAiReplay = (host: Component): boolean => replays.delete(host);

export function cancelLiveAiPrelude(host: Component): void {
  preludes.get(host)?.stop();
}

class Prelude {
  constructor(
    private readonly context: LiveAiPlayContext,
    private readonly steps: LiveAiSelectStep[],
  ) {}

  start(): void {
    holds.take('prelude', LIMIT);
    this.goOn();
  }

  stop(): void {
    timer.clearAll(this);
    if (preludes.delete(this.context.host)) holds.free('prelude');
  }

  private goOn(): void {
    const { host, play } = this.context;
    const step = this.steps.shift();
    if (step?.type === 'wait') {
      timer.once(random(step.minMs, step.maxMs), this, this.goOn);
    } else if (step) {
      const { nodes, cardOps } = this.context;
      const there = nodes.filter((node) => node.isValid);
      for (const node of nodesOf(step.cards, there, cardOps.getCard)) cardOps.setSelected(node, true);
      this.goOn();
    } else {
      this.stop();
      if (!host.isValid) return;
      replays.add(host);
      play();
    }
  }
}
