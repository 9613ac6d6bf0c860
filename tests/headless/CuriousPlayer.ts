import { minBy, sortBy } from 'es-toolkit';
import { engine } from '../../src/engine/engine';
import type { Harness } from '../../src/engine/headless/headless';
import { pathOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { nodesAt } from '../../src/engine/touch';
import type { Point } from '../../src/engine/transform';
import type { Player } from './PlayedGame';
import { PIECE, type TableStory } from './TableStory';
import { touchable } from './touchable';

/** The buttons and cards of the own turn. */
const DECISIONS = /btnLayer\/|operationView\/|actionPanel\/|btn_put$/;
const CARDS = /[cC]ardLayer|handView_3|touchNode|node_bg|tableBackground/;
/** What ends the hand or leads away from it. */
const LEFT_ALONE = /exit|leave|dissolve|tuisai|continue/i;
const CLOSES = /CardHost|close|back$|mask|return/i;
/** What leads to windows, which he opens first. */
const WINDOWS = /menu|flow/i;
/** Of the things in a window he touches so many at a time. */
const AT_ONCE = 3;
/** Of things that are alike he touches so many. */
const ALIKE = 2;
/** In milliseconds. */
const LOOK = 900;
/** For so long he forgets his cards. */
const PATIENCE = 3500;
const HANDS = ['cardLayer', 'handCardLayer', 'touchNode', 'handView_3'];

/**
 * Touches whatever is new to him at a table, one thing after the other, and comes back to his cards each time.
 */
export class CuriousPlayer implements Player {
  private readonly touches = new Map<string, number>();
  /** The same by kind. */
  private readonly alike = new Map<string, number>();
  /** Where he has seen more than he has touched. */
  private readonly unfinished = new Set<string>();
  private turned = '';
  private gestures = 0;

  constructor(
    private readonly player: Player,
    private readonly h: Harness,
    private readonly story: TableStory,
  ) {}

  get asked(): string | null {
    return this.player.asked;
  }

  /** After all that he finds to do he still has to be able to play. */
  async decide(): Promise<void> {
    const { h, player, story } = this;
    const began = h.ports.now();
    while (this.asked && h.ports.now() - began < PATIENCE && (await this.tryThing()));
    await this.fiddle();
    await this.press();
    if (this.asked) await player.decide();
    await story.watch(1000);
    if (!this.asked && !this.isOver) await this.tryThing();
    if (!this.asked && !this.isOver) await this.fiddle(); // for the next turn
  }

  /** A thing at the table that is new to him, and what it leads to. False when there is none. */
  private async tryThing(): Promise<boolean> {
    const table = shown();
    // A window that's open when his turn comes is closed by the table.
    const things = touchable().filter(({ name }) => this.asked || !WINDOWS.test(name));
    const thing = this.newest(
      sortBy(
        things.filter((node) => !isOfTurn(node)),
        [({ name }) => WINDOWS.test(name)],
      ),
    );
    if (!thing) return false;
    await this.explore(thing);
    await this.close(table);
    return true;
  }

  /** Touches it, and what comes of that. True when he has seen enough for now. */
  private async explore(thing: Node, found = new Set<string>()): Promise<boolean> {
    const path = pathOf(thing); // a closed window's nodes have none
    const outside = shown();
    await this.touch(thing);
    if (!thing.active && thing.parent?.activeInHierarchy) return this.turns(thing);
    const seen = new Set<string>();
    let hasEnough = false;
    for (let i = 0; i < AT_ONCE && !hasEnough; i++) {
      const inside = touchable().filter(
        (node) => !outside.has(node) && !CLOSES.test(node.name) && !isOfTurn(node),
      );
      for (const node of inside) if (!LEFT_ALONE.test(node.name)) seen.add(pathOf(node));
      const next = this.newest(inside);
      if (!next) break;
      hasEnough = await this.explore(next, seen);
    }
    this.unfinished[[...seen].some(this.isUntouched) ? 'add' : 'delete'](path);
    for (const each of seen) found.add(each);
    return hasEnough;
  }

  /** One switch at a time stays otherwise while he plays on; next time he first turns it back. */
  private turns({ parent }: Node): boolean {
    const isBack = this.turned === pathOf(parent!);
    this.turned = isBack ? '' : pathOf(parent!);
    return !isBack;
  }

  /** One of the buttons that the table offers him now. */
  private async press(): Promise<void> {
    const button = minBy(
      touchable().filter((node) => DECISIONS.test(pathOf(node))),
      (node) => this.touches.get(pathOf(node)) ?? 0,
    );
    if (button) await this.touch(button, 300);
  }

  /** Touches his cards in one of many ways. */
  private async fiddle(): Promise<void> {
    const cards = this.cards;
    const [first, third] = [cards[1], cards[3]];
    if (!first || !third) return;
    const [from, to] = [pointOf(first), pointOf(third)];
    const ways: Record<string, Point[]> = {
      'taps his second card': [from],
      'swipes over three cards': [from, to],
      'drags a card sideways': [to, { x: to.x + 45, y: to.y }],
      'drags a card down': [from, { x: from.x, y: from.y - 40 }],
      'taps the table': [{ x: 640, y: 430 }],
    };
    const [title, way] = Object.entries(ways)[this.gestures++ % Object.keys(ways).length]!;
    const finger = this.h.touch();
    finger.start(way[0]!);
    for (const point of way.slice(1)) {
      await this.h.advance(150);
      finger.move(point);
      await this.h.advance(50);
    }
    finger.end();
    this.h.check();
    await this.look(title, 300);
  }

  /** His own, from left to right. */
  private get cards(): Node[] {
    const row = HANDS.map((name) => this.h.find(name)).find(Boolean);
    const cards = row?.children.filter(({ name, active }) => active && PIECE.test(name)) ?? [];
    return cards.sort((a, b) => a.x - b.x);
  }

  private get isFree(): boolean {
    const [card] = this.cards;
    return (
      !card || this.isOver || nodesAt(pointOf(card)).some((node) => node === card.parent || node === card)
    );
  }

  /** The result lies over the table. */
  private get isOver(): boolean {
    return this.h.find('landResult') !== null;
  }

  private isUntouched = (path: string) =>
    !this.touches.has(path) && (this.alike.get(kindOf(path)) ?? 0) < ALIKE;

  /** In which there is more to find, or else what he hasn't touched. The nearest first. */
  private newest(nodes: Node[]): Node | undefined {
    const things = nodes.filter(({ name }) => !LEFT_ALONE.test(name)).reverse();
    return (
      things.find((node) => this.unfinished.has(pathOf(node))) ??
      things.find((node) => this.isUntouched(pathOf(node)))
    );
  }

  private async touch(node: Node, ms = LOOK): Promise<void> {
    const path = pathOf(node);
    this.touches.set(path, (this.touches.get(path) ?? 0) + 1);
    this.alike.set(kindOf(path), (this.alike.get(kindOf(path)) ?? 0) + 1);
    this.h.tap(node);
    await this.look(`touches ${node.parent!.name}/${node.name}`, ms);
  }

  private async look(title: string, ms: number): Promise<void> {
    await this.story.watch(ms);
    const news = this.story.news();
    this.story.note(
      `- ${title}`,
      news.map((line) => `  ${line}`),
    );
  }

  /** As long as anything can be touched that wasn't there before, his cards may not be free. */
  private async close(table: ReadonlySet<Node>): Promise<void> {
    for (let i = 0; i < 3; i++) {
      const rest = touchable().filter((node) => !table.has(node) && !isOfTurn(node));
      if ((rest.length === 0 && this.isFree) || this.isOver) return;
      const button = rest.findLast(({ name }) => CLOSES.test(name));
      if (button) this.h.tap(button);
      else this.h.tapAt({ x: 640, y: 430 });
      await this.look(`closes ${button?.parent?.name ?? 'it by a tap on the table'}`, 500);
    }
    if (!this.isFree) throw new Error(`${touchable().map(pathOf)} can't be closed`);
  }
}

/** "word3" and "word7" are alike. */
const kindOf = (path: string) => path.replace(/(?<=[a-z])\d+$/, '');

/** All that is there, covered or not. */
function shown(root: Node = engine.scene, all = new Set<Node>()): Set<Node> {
  for (const node of root.children) if (node.active) shown(node, all.add(node));
  return all;
}

const isOfTurn = (node: Node) => DECISIONS.test(pathOf(node)) || CARDS.test(pathOf(node));

/** On its upper left corner, which no other card covers. */
function pointOf(card: Node): Point {
  const { x, y, height } = card.worldBox();
  return { x: x + 14, y: y + height - 14 };
}
