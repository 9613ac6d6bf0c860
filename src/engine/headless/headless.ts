import { forgetTap } from '../doubleTap';
import { engine } from '../engine';
import { NoAnswer } from '../errors';
import { loadSettings } from '../loads';
import type { Node } from '../node';
import type { FileKind, LoadedFile, TouchStep, WindowSize } from '../ports';
import type { ComponentClass } from '../registry';
import { nodesAt } from '../touch';
import type { Point } from '../transform';
import { clock, replaceGlobals, settle } from './clock';
import { describe, findOne, pathOf, readInFront, textOf, tree, type What } from './lookup';
import { blankFile, HeadlessPorts } from './ports';

export interface HeadlessOptions {
  seed?: number;
  /** Frames that each file takes. */
  latency?: number;
  /** The content of files that matter; null for a blank one. */
  readFile?(address: string, kind: FileKind): Promise<LoadedFile | null> | LoadedFile | null;
}

/**
 * The engine without a screen, on a clock of its own. Once in a process, as there is one engine.
 *
 *   const h = await headless();
 *   h.tap('btnDiscard');
 *   await h.advance(2600);
 *   expect(h.text('tipsLabel')).toBe('...');
 */
export async function headless(options: HeadlessOptions = {}): Promise<Harness> {
  const harness = new Harness(options);
  await harness.advance(0);
  return harness;
}

/** Pixels of the page that a finger rolls while it taps, each time another way. */
const ROLL = 10;

/** The other thumb. It lies on the rim, where no node hears it. */
const THUMB = { id: 9, place: { x: -1000, y: -1000 } };

/** Files on their way. */
interface Held {
  framesLeft: number;
  arrive(): Promise<void>;
}

export class Harness {
  readonly ports: HeadlessPorts;
  private held: Held[] = [];
  private readonly failing = new Map<string, number>();
  private readonly errors: Error[] = [];
  private readonly expected: RegExp[] = [];
  private lastTap: Point = { x: 0, y: 0 };
  private taps = 0;

  constructor({ seed = 1, latency = 1, readFile }: HeadlessOptions) {
    replaceGlobals(seed);
    this.ports = new HeadlessPorts(
      async (address, kind) => (await readFile?.(address, kind)) ?? blankFile(address, kind),
      () => this.deliverFiles(),
    );
    loadSettings.admit = (name) => this.failIfAsked(name);
    loadSettings.hold = (file) =>
      new Promise((resolve, reject) => {
        file.catch(() => {}); // who waits for it hears of a failure when it is delivered
        this.held.push({ framesLeft: latency, arrive: () => file.then(resolve, reject) });
      });
    engine.onError = (error, where) => this.note(error, where);
    engine.boot(this.ports);
    engine.multiTouch = false; // as the program has it
  }

  /** Lets virtual time pass, in milliseconds. Throws what went wrong in it. */
  async advance(ms: number): Promise<void> {
    await clock.advance(ms);
    this.check();
  }

  /** Advances frame by frame until the test answers something, and gives that back. */
  async until<T>(test: () => T, ms = 5000, what = String(test)): Promise<NonNullable<T>> {
    const end = clock.now + ms;
    for (;;) {
      const answer = test();
      if (answer) return answer;
      if (clock.now >= end)
        throw new Error(`still not after ${ms} ms: ${what}\nin front ${readInFront()}\n${this.tree()}`);
      await this.advance(Math.min(17, end - clock.now));
    }
  }

  /** By name, path or component; null when there is none. */
  find(what: string | ComponentClass, { hidden = false } = {}): Node | null {
    return findOne(what, hidden);
  }

  get(what: What, options?: { hidden?: boolean }): Node {
    if (typeof what === 'object') return what;
    const node = this.find(what, options);
    if (node) return node;
    const isHidden = this.find(what, { hidden: true });
    throw new Error(`${describe(what)} is ${isHidden ? 'hidden' : 'nowhere'}\n${this.tree()}`);
  }

  text(what: What): string {
    const node = this.get(what);
    const text = textOf(node);
    if (text === null) throw new Error(`${pathOf(node)} shows no text`);
    return text;
  }

  tree(node: Node = engine.scene): string {
    return tree(node);
  }

  /** A touch at the middle of a node, which must be the one to get it. */
  tap(what: What): void {
    this.lastTap = this.middle(what);
    forgetTap();
    this.tapAgain();
  }

  /** A tap at a place in world space, whatever lies there. */
  tapAt(point: Point): void {
    const finger = this.touch();
    finger.start(point);
    finger.end();
    this.check();
  }

  /** The second half of a double tap: on the place of the last one, whatever lies there now. */
  tapAgain(): void {
    this.withThumb(() => {
      this.send('start', 1, this.lastTap);
      this.lift(1, this.lastTap);
    });
    this.check();
  }

  /** A long press. */
  async press(what: What, ms = 1100): Promise<void> {
    const finger = this.touch();
    finger.start(this.middle(what));
    await this.advance(ms);
    finger.end();
    this.check();
  }

  /** From the first point or node to the last, over so many milliseconds. */
  async drag(way: (Point | What)[], ms = 200): Promise<void> {
    const points = way.map((stop) => (isPoint(stop) ? stop : this.middle(stop, false)));
    const finger = this.touch();
    finger.start(points[0]!);
    for (const [i, to] of points.slice(1).entries()) {
      const from = points[i]!;
      const steps = Math.max(1, Math.round(ms / (points.length - 1) / 17));
      for (let step = 1; step <= steps; step++) {
        await this.advance(17);
        const share = step / steps;
        finger.move({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
      }
    }
    finger.end();
    this.check();
  }

  /** Replaces the text of an edit box, as a player does. */
  type(what: What, text: string): void {
    this.tap(what);
    const { field } = this.ports;
    if (!field) throw new Error(`${pathOf(this.get(what))} opens no text field`);
    field.onChange(text);
    field.onEnd();
    this.check();
  }

  /**
   * One finger, for single phases, two at once and lost ends. Places are in world space. Its first touch is meant,
   * however soon it comes after another's.
   */
  touch(id = 1) {
    forgetTap();
    let start: Point = { x: 0, y: 0 };
    let at = start;
    const send = (phase: TouchStep, to: Point) => {
      at = to;
      this.send(phase, id, at);
    };
    return {
      start: (point: Point) => {
        start = point;
        this.withThumb(() => send('start', point));
      },
      move: (point: Point) => send('move', point),
      end: () => {
        if (at.x === start.x && at.y === start.y) this.lift(id, at);
        else send('end', at);
      },
      cancel: () => send('cancel', at),
      /** The finger is gone, and nobody has told the program. */
      lose: () => void this.ports.down.delete(id),
    };
  }

  /** Players tap with two thumbs: one comes before the other has left. */
  private withThumb(act: () => void): void {
    const isFree = !engine.multiTouch && this.ports.down.size === 0;
    if (isFree) this.send('start', THUMB.id, THUMB.place);
    act();
    if (isFree) this.send('end', THUMB.id, THUMB.place);
  }

  /** After a tap: no finger stands still on the glass. */
  private lift(id: number, { x, y }: Point): void {
    const angle = this.taps++ * 2.4;
    const reach = ROLL * engine.view.unitsPerPixel;
    const end = { x: x + Math.cos(angle) * reach, y: y + Math.sin(angle) * reach };
    this.send('move', id, end);
    this.send('end', id, end);
  }

  private send(phase: TouchStep, id: number, { x, y }: Point): void {
    const { height, unitsPerPixel } = engine.view;
    this.ports.touch(phase, id, x / unitsPerPixel, (height - y) / unitsPerPixel);
  }

  /** The middle of a node in world space, if a touch there reaches the node. */
  private middle(what: What, mustTake = true): Point {
    const node = this.get(what);
    const { anchorX, anchorY, width, height } = node;
    const point = node.toWorld({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
    if (!mustTake) return point;
    const { view } = engine;
    const name = pathOf(node);
    if (!node.activeInHierarchy) throw new Error(`${name} is hidden`);
    if (point.x < 0 || point.y < 0 || point.x > view.width || point.y > view.height) {
      throw new Error(`${name} is outside the window, at ${Math.round(point.x)}, ${Math.round(point.y)}`);
    }
    const takers = nodesAt(point);
    if (!takers.includes(node)) {
      throw new Error(`a touch on ${name} goes to ${takers.map(pathOf).join(' and ') || 'nobody'}`);
    }
    return point;
  }

  hide(): void {
    this.ports.isHidden = true;
    this.ports.window.hide();
    this.check();
  }

  show(options?: unknown): void {
    this.ports.isHidden = false;
    this.ports.window.show(options);
    this.check();
  }

  /** The window's size in pixels of the page. */
  resize(width: number, height: number, insets?: WindowSize['insets']): void {
    this.ports.window.resize({ width, height, pixelRatio: 1, insets });
    this.check();
  }

  /** The addresses of the sounds played, in order. */
  get sounds(): readonly string[] {
    return this.ports.played;
  }

  /** The address of what plays in the background. */
  get music(): string | undefined {
    return [...this.ports.looped][0];
  }

  /** Makes the next loads of a bundle, of an asset by the end of its path, or of a remote address fail. */
  fail(name: string, times = 1): void {
    this.failing.set(name, times);
  }

  /** Errors of this kind don't end the test. */
  expectError(pattern: RegExp): void {
    this.expected.push(pattern);
  }

  private failIfAsked(name: string): void {
    for (const [asked, left] of this.failing) {
      if (left <= 0 || !`/${name}`.endsWith(`/${asked}`)) continue;
      this.failing.set(asked, left - 1);
      throw new NoAnswer(`${name} fails as asked`);
    }
  }

  private async deliverFiles(): Promise<void> {
    const due = this.held.filter((file) => --file.framesLeft <= 0);
    if (due.length === 0) return;
    this.held = this.held.filter((file) => file.framesLeft > 0);
    for (const file of due) await file.arrive();
    await settle();
  }

  private note(thrown: unknown, where: string): void {
    const error = thrown instanceof Error ? thrown : new Error(String(thrown));
    if (this.expected.some((pattern) => pattern.test(error.message))) return;
    error.message = `${where}: ${error.message}`;
    this.errors.push(error);
  }

  /** Throws the first error that the engine has caught since the last time. */
  check(): void {
    const [first] = this.errors.splice(0);
    if (first) throw first;
  }
}

const isPoint = (stop: Point | What): stop is Point => typeof stop === 'object' && !('parent' in stop);
