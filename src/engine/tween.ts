import { Component } from './component';
import type { Easing, EasingName } from './easing';
import { errors } from './errors';
import { frames } from './frame/frames';
import { Node } from './node';
import type { Point } from './transform';
import { Assign, Call, Chain, Curve, Delay, Move, Repeat, type Run, type Step, Together } from './tweenSteps';

type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

/**
 * Changes fields over time, step by step. Each step reads its start values when it begins, and the whole lasts
 * exactly the sum of its parts:
 *
 *     tween(node).to(0.3, { scale: 1, opacity: 255 }, 'backOut').call(done).start();
 *
 * It pauses while its node is hidden, and ends without a word when it is stopped or the node is destroyed.
 */
export class Tween<T extends object> implements Run, Step {
  starts = 0;
  isStarting = false;
  private readonly steps: Step[] = [];
  private readonly chain = new Chain(this.steps);
  private name = '';
  private isOver = true;
  private isListed = false;
  private born = 0;
  /** Whose place in the tree decides whether it runs; null for plain records. */
  private readonly node: Node | null;

  constructor(private readonly target: T | null) {
    this.node = target instanceof Node ? target : target instanceof Component ? target.node : null;
  }

  to(seconds: number, values: Numbers<T>, easing?: EasingName | Easing): this {
    return this.add(new Move(seconds, values as Record<string, number>, easing, false));
  }

  by(seconds: number, values: Numbers<T>, easing?: EasingName | Easing): this {
    return this.add(new Move(seconds, values as Record<string, number>, easing, true));
  }

  set(values: Partial<T>): this {
    return this.add(new Assign(values));
  }

  /** Along a cubic curve: two control points and the end, in the parent's space. */
  bezier(seconds: number, first: Point, second: Point, end: Point, easing?: EasingName | Easing): this {
    return this.add(new Curve(seconds, [first, second, end], easing));
  }

  delay(seconds: number): this {
    return this.add(new Delay(seconds));
  }

  call(run: () => void): this {
    return this.add(new Call(run));
  }

  /** Side by side. A tween without a target of its own takes this one's. */
  parallel<U extends object>(...tweens: Tween<U>[]): this {
    return this.add(new Together(tweens));
  }

  /** Another tween as the next step. Not called `then`, or an async function could never give a tween back. */
  append<U extends object>(next: Tween<U>): this {
    return this.add(next);
  }

  /** Everything before it, `times` times in all. */
  repeat(times: number): this {
    const round = new Chain(this.steps.splice(0));
    return this.add(new Repeat(round, times));
  }

  forever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  /** A name by which it can be stopped alone. */
  tag(name: string): this {
    this.name = name;
    return this;
  }

  private add(step: Step): this {
    this.steps.push(step);
    return this;
  }

  /** From the beginning, also when it runs already. What takes no time is done at once, up to the first call. */
  start(): this {
    if (!this.target) throw new Error('a tween needs a target to start');
    if (this.isListed) running[running.indexOf(this)] = null;
    running.push(this);
    this.isListed = true;
    this.isOver = false;
    this.starts++;
    this.born = frames.count;
    this.isStarting = true;
    this.begin(this.target, this);
    if (this.advance(0) >= 0) this.isOver = true;
    this.isStarting = false;
    return this;
  }

  stop(): void {
    this.isOver = true;
  }

  isOn(target: object, name?: string): boolean {
    return this.target === target && (name === undefined || this.name === name);
  }

  get isRunning(): boolean {
    if (this.isOver) return false;
    return this.isStarting || !this.node || (this.node.isValid && this.node.activeInHierarchy);
  }

  /** One frame. */
  run(dt: number): void {
    if (!this.isRunning || this.born === frames.count) return;
    const { starts } = this;
    if (this.advance(dt) >= 0 && starts === this.starts) this.isOver = true;
  }

  /** Whether it has to be looked at again in the next frame. */
  keepsOn(): boolean {
    this.isListed = !this.isOver && this.node?.isValid !== false;
    return this.isListed;
  }

  begin(target: object, run: Run): void {
    this.chain.begin(this.target ?? target, run);
  }

  advance(dt: number): number {
    return this.chain.advance(dt);
  }
}

/** In order of starting: where two write one field, the later wins. Null where one was started anew. */
const running: (Tween<object> | null)[] = [];

export function tween<T extends object = Node>(target: T | null = null): Tween<T> {
  return new Tween(target);
}

/** All tweens of a target, or only those with a tag. */
export function stopTweens(target: object, tag?: string): void {
  for (const one of running) {
    if (one?.isOn(target, tag)) one.stop();
  }
}

export function runTweens(dt: number): void {
  const present = running.length;
  for (let i = 0; i < present; i++) {
    const one = running[i];
    try {
      one?.run(dt);
    } catch (error) {
      one!.stop();
      errors.report(error, 'a tween');
    }
  }
  let kept = 0;
  for (const one of running) {
    if (one?.keepsOn()) running[kept++] = one;
  }
  running.length = kept;
}
