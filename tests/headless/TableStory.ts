import { groupBy, meanBy, uniq } from 'es-toolkit';
import type { Harness } from '../../src/engine/headless/headless';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import type { NodeSpec, Prefab } from '../../src/engine/prefab';
import { canvas } from '../../src/engine/scene';
import { Sprite } from '../../src/engine/sprite';
import type { Point } from '../../src/engine/transform';
import { view } from '../../src/engine/view';
import { Button } from '../../src/engine/widgets/Button';
import { playCaption } from '../../src/table/panel/actionButton';
import { steadyLookOf } from '../screens/lookOf';
import { drawnLook, GROUND, isFull, looksAsDrawn, missingIn, specOf } from './drawn';
import { onSound } from './onSound';

/** The end of a sound's name: which of several takes is heard is left to chance. */
const TAKE = /(_0\d|(?<=peng|hu)2)?(\.mp3)?$/;

const STEP_MS = 100;
/** What goes sooner may be gone before anybody looks. */
const BRIEF_STEPS = 4;

/** Cards and tiles, which are told a row at a time. */
export const PIECE = /^card_\d+$|CardView$|Tile\w*Node$/;
/**
 * Left out: the ground of a card, the second of its signs, and the card for sharing, which only its own camera sees.
 */
const SKIPPED = /^(cardBg|colorSmall|share)$/;
/** `Truths` watches their seconds. */
const CLOCK = /^(clockTime|countdown|countDownLabel|labCount|time)$/;
const PREFIX = /^(card|guandan_poker|lord_card|face_\d|mahjong)_((number|style|court|wz|huase|mahjong)_)?/;

/** So many are told by name. */
const MOST_GONE = 6;

/** Units by which a card may stand over the window's edge. */
const SLACK = 3;

/** What is seen, by its place and names. */
type Sight = Map<string, string>;
/** What a prefab says already, and a story only where it was otherwise before. */
const AS_DRAWN = '';

/** Writes down what a player sees and hears, from one moment to the next, as lines that a reader can follow. */
export class TableStory {
  private readonly lines: string[] = [];
  private former: Sight = new Map();
  /** What was seen since then, and in how many steps. */
  private readonly seen = new Map<string, number>();
  /** The names of the sounds that were asked for, and how many were heard before. */
  private readonly asked: string[] = [];
  private heard: number;
  private music: string | undefined;

  constructor(
    private readonly h: Harness,
    /** Whether each line is told only once. */
    private readonly isBrief = false,
  ) {
    this.heard = h.sounds.length;
    onSound((name) => this.asked.push(name.replace(TAKE, '')));
  }

  /** Looks on while time passes. */
  async watch(ms: number): Promise<void> {
    for (let passed = 0; passed < ms; passed += STEP_MS) {
      await this.h.advance(STEP_MS);
      for (const [where, what] of sightOf(canvas)) {
        const line = `${where}: ${what}`;
        this.seen.set(line, (this.seen.get(line) ?? 0) + 1);
      }
    }
  }

  /** Tells what is new since the last chapter or another moment, and what came and went meanwhile. */
  chapter(title: string, since = this.former): void {
    this.former = since;
    const news = this.news();
    this.note(
      `\n== ${title}`,
      this.isBrief ? news.filter((line) => !/^(gone|for a while)/.test(line)) : news,
    );
  }

  /** The same, for whoever tells it in his own way. */
  news(): string[] {
    const { former, seen, h } = this;
    const now = sightOf(canvas);
    const stood = new Set([...former, ...now].map((sight) => sight.join(': ')));
    const asked = uniq(this.asked.splice(0));
    const heard = h.sounds.length > this.heard ? 'heard' : 'not heard';
    const passed = [...seen]
      .filter(([line, steps]) => steps >= BRIEF_STEPS && !stood.has(line))
      .map(([line]) => line.split(/: (.*)/s) as [string, string]);
    /** Something that was there before, or isn't as it was drawn. */
    const isNews = ([where, what]: [string, string]) => what !== AS_DRAWN || former.has(where);
    const lines = [
      ...grouped([...now].filter(([where, what]) => former.get(where) !== what).filter(isNews)),
      ...goneSince(former, now),
      ...grouped(passed.filter(isNews))
        .map((line) => `for a while ${line}`)
        .sort(),
      ...(h.music === this.music ? [] : [`music: ${h.music}`]),
      ...(asked.length > 0 ? [`${heard}: ${asked.join(' ')}`] : []),
    ];
    this.heard = h.sounds.length;
    this.music = h.music;
    this.seen.clear();
    this.former = now;
    return lines;
  }

  /** Nothing, where all of it has been told and the story is a brief one. */
  note(title: string, news: readonly string[]): void {
    const lines = this.isBrief ? news.filter((line) => !this.lines.includes(line)) : news;
    if (lines.length > 0 || !this.isBrief) this.tell([title, ...lines]);
  }

  tell(lines: readonly string[]): void {
    this.lines.push(...lines);
  }

  toString(): string {
    return this.lines.join('\n').trim();
  }
}

/** "top completedSurplus: king 0, cardA 2", a line for each group of nodes. */
function grouped(sights: [where: string, what: string][]): string[] {
  const groups = groupBy(sights, ([where]) => groupOf(where));
  return Object.entries(groups).map(
    ([group, members]) => `${group}: ${uniq(members.map(wordsOf)).join(', ')}`,
  );
}

const groupOf = (where: string) => where.replace(/\/.*/, '');

/** A figure needs its name. */
function wordsOf([where, what]: [string, string]): string {
  const name = where.replace(/^.*?\//, '');
  if (what === AS_DRAWN) return `${name} as drawn`;
  return where.includes('/') && /^[-+\d ]+$/.test(what) ? `${name} ${what}` : what;
}

/** By groups, where nothing is left of them. */
function goneSince(former: Sight, now: Sight): string[] {
  const left = new Set([...now.keys()].map(groupOf));
  const gone = [...former].flatMap(([where, what]) => (what === AS_DRAWN || now.has(where) ? [] : [where]));
  const names = uniq(gone.map((where) => (left.has(groupOf(where)) ? where : groupOf(where))));
  const more = names.length > MOST_GONE ? `, and ${names.length - MOST_GONE} more` : '';
  return names.length > 0 ? [`gone: ${names.slice(0, MOST_GONE).join(', ')}${more}`] : [];
}

export function sightOf(root: Node): Sight {
  const sight: Sight = new Map();
  const rows = new Map<string, Node[]>();
  const visit = (node: Node, shown: number, above: NodeSpec | null) => {
    const opacity = (shown * node.opacity) / 255;
    if (!node.active || opacity < 0.1 || SKIPPED.test(node.name)) return;
    if (PIECE.test(node.name)) {
      const row = `${node.parent!.name} ${groundOf(node)}`.trim();
      rows.set(row, [...(rows.get(row) ?? []), node]);
      return;
    }
    const spec = specOf(node, above);
    const isOutside = isBeyond(node, 0);
    const look = isOutside ? null : lookOf(node);
    const where = `${isOutside ? 'outside' : placeOf([node])} ${nameOf(node)}`;
    if (look && !(spec && looksAsDrawn(node, spec))) tell(sight, where, look);
    else if (spec && isFull(spec)) tell(sight, where, isWhereDrawn(node, spec, above) ? AS_DRAWN : node.name);
    for (const name of spec ? missingIn(node, spec) : []) tell(sight, `without ${node.name}/${name}`, name);
    for (const child of node.children) visit(child, opacity, spec);
  };
  visit(root, 1, null);
  for (const [row, pieces] of rows) {
    const isCutOff = pieces.some((piece) => isBeyond(piece, piece.worldBox().width - SLACK));
    const words = [...pieces.map(wordOf), isCutOff ? '(cut off)' : ''].filter(Boolean);
    tell(sight, `${placeOf(pieces)} ${row}`, words.join(' ') || `${pieces.length}`);
    const raised = pieces.filter((piece) => isRaised(piece, pieces)).map(wordOf);
    if (raised.some(Boolean)) tell(sight, `${placeOf(pieces)} raised`, raised.join(' '));
  }
  return sight;
}

/** The root of a prefab has no place there, nor has what is drawn hidden. */
const isWhereDrawn = (node: Node, spec: NodeSpec, above: NodeSpec | null): boolean => {
  const { x = 0, y = 0, active = true } = spec.fields;
  const isPart = above?.children.includes(spec) ?? false;
  return isPart && active && Math.abs(node.x - x) < 1 && Math.abs(node.y - y) < 1;
};

/** What `sightOf` passes over, shown or hidden. */
export function drawnIn(prefab: Prefab): string {
  const sights: [string, string][] = [];
  const visit = (spec: NodeSpec, above: string, from: Point) => {
    const { x = 0, y = 0 } = spec.fields;
    const point = { x: from.x + x, y: from.y + y };
    const look = drawnLook(spec);
    if (look) sights.push([`${fieldOf(point)} ${above}/${spec.name}`, look]);
    for (const child of spec.children) visit(child, spec.name, point);
  };
  visit(prefab, '', { x: 640, y: 360 });
  return grouped(sights).join('\n');
}

function tell(sight: Sight, where: string, what: string): void {
  const others = sight.get(where);
  sight.set(where, others ? `${others} ${what}`.trim() : what);
}

/** Two names tell nodes apart. */
const nameOf = ({ name, parent }: Node) => `${parent?.name}/${name}`;

function lookOf(node: Node): string | null {
  const text = textOf(node);
  if (text && CLOCK.test(node.name)) return isRed(node.color) ? 'red' : null;
  if (text === playCaption(0)) return '(no cards chosen)';
  const frame = node.getComponent(Sprite)?.frame;
  const button = node.getComponent(Button) ?? node.parent?.getComponent(Button);
  if (frame && frame === button?.disabledFrame) return '(off)';
  const look = steadyLookOf(node);
  return look && GROUND.test(look) ? null : look;
}

const isRed = (color: number) => color >> 16 > 180 && ((color >> 8) & 255) < 100;

const short = (look: string | null) => look?.replace(/[[\]]/g, '').replace(PREFIX, '') ?? '';

/** How a tile lies, "left_discard"; at the same table cards lie in one way. */
function groundOf(piece: Node): string {
  const ground = piece.getChildByName('tileBase');
  return ground ? short(lookOf(ground)).replace(/_\d+$/, '') : '';
}

/** Over the others of its row, as far as a card or tile that has been chosen. */
function isRaised(piece: Node, row: readonly Node[]): boolean {
  const height = piece.y - Math.min(...row.map(({ y }) => y));
  return height > 8 && height < 50;
}

/** "heart+r_10"; nothing when it shows its back. */
function wordOf(piece: Node): string {
  const words: string[] = [];
  const visit = (node: Node) => {
    if (!node.active || node.opacity < 25 || SKIPPED.test(node.name)) return;
    if (node.name !== 'tileBase') words.push(short(lookOf(node)));
    node.children.forEach(visit);
  };
  visit(piece);
  return words.filter(Boolean).join('+');
}

/** Shows no more of its width than that, at the left or the right edge of the window. */
function isBeyond(node: Node, part: number): boolean {
  const { x, width } = node.worldBox();
  return x + width < part || x > view.width - part;
}

/** One of nine fields of the window. */
function placeOf(nodes: readonly Node[]): string {
  const points = nodes.map((node) => node.toWorld({ x: 0, y: 0 }));
  return fieldOf({ x: meanBy(points, (point) => point.x), y: meanBy(points, (point) => point.y) });
}

function fieldOf({ x, y }: Point): string {
  const side = x < 427 ? 'left' : x > 853 ? 'right' : '';
  const height = y > 480 ? 'top' : y < 240 ? 'bottom' : '';
  return [height, side].filter(Boolean).join(' ') || 'middle';
}
