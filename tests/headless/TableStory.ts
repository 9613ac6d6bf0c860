import { meanBy, uniq } from 'es-toolkit';
import type { Harness } from '../../src/engine/headless/headless';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Skeleton } from '../../src/engine/skeleton';
import { Sprite } from '../../src/engine/sprite';
import { view } from '../../src/engine/view';
import { pictureNames } from '../screens/pictureNames';

const STEP_MS = 100;
/** What goes sooner may be gone before anybody looks. */
const BRIEF_STEPS = 4;

/** Cards and tiles, which are told a row at a time. */
const PIECE = /^card_\d+$|CardView$|Tile\w*Node$/;
/**
 * Left out: the ground of a card, the second of its signs; seconds, which `Truths` watches; and the card for sharing,
 * which only its own camera sees.
 */
const SKIPPED = /^(cardBg|colorSmall|clockTime|countdown|countDownLabel|share)$/;
/** Pictures that only lie under others. */
const GROUND = /^ui_(plate|box|sheet|panel|toast)|_bg$|^txk_m_01$/;
const PREFIX = /^(card|guandan_poker|lord_card|face_\d|mahjong)_((number|style|court|wz|huase|mahjong)_)?/;

/** Units by which a card may stand over the window's edge. */
const SLACK = 3;

/** What is seen, by its place and names. */
type Sight = Map<string, string>;

/** Writes down what a player sees and hears, from one moment to the next, as lines that a reader can follow. */
export class TableStory {
  private readonly lines: string[] = [];
  private former: Sight = new Map();
  /** What was seen since then, and in how many steps. */
  private readonly seen = new Map<string, number>();
  private heard: number;
  private music: string | undefined;

  constructor(private readonly h: Harness) {
    this.heard = h.sounds.length;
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

  /** Tells what is new since the last chapter, and what came and went meanwhile. */
  chapter(title: string): void {
    const { former, seen, h } = this;
    const now = sightOf(canvas);
    const stands = (line: string) =>
      [former, now].some((sight) => [...sight].some(([where, what]) => line === `${where}: ${what}`));
    const heard = h.sounds.slice(this.heard).map((address) => address.replace(/^art\/|\.\w+$/g, ''));
    const gone = [...former.keys()].filter((where) => !now.has(where));
    const passed = [...seen].filter(([line, steps]) => steps >= BRIEF_STEPS && !stands(line));
    this.lines.push(
      `\n== ${title}`,
      ...[...now].filter(([where, what]) => former.get(where) !== what).map((sight) => sight.join(': ')),
      ...(gone.length > 0 ? [`gone: ${gone.join(', ')}`] : []),
      ...passed.map(([line]) => `for a while ${line}`).sort(),
      ...(h.music === this.music ? [] : [`music: ${h.music}`]),
      ...(heard.length > 0 ? [`heard: ${uniq(heard).join(' ')}`] : []),
    );
    this.heard = h.sounds.length;
    this.music = h.music;
    this.seen.clear();
    this.former = now;
  }

  toString(): string {
    return this.lines.join('\n').trim();
  }
}

function sightOf(root: Node): Sight {
  const sight: Sight = new Map();
  const rows = new Map<string, Node[]>();
  const visit = (node: Node, shown: number) => {
    const opacity = (shown * node.opacity) / 255;
    if (!node.active || opacity < 0.1 || SKIPPED.test(node.name)) return;
    if (PIECE.test(node.name)) {
      const row = `${nameOf(node.parent!)} ${groundOf(node)}`.trim();
      rows.set(row, [...(rows.get(row) ?? []), node]);
      return;
    }
    const look = lookOf(node);
    if (look && !isBeyond(node, 0)) tell(sight, `${placeOf([node])} ${nameOf(node)}`, look);
    for (const child of node.children) visit(child, opacity);
  };
  visit(root, 1);
  for (const [row, pieces] of rows) {
    const words = pieces.map(wordOf).filter(Boolean);
    if (pieces.some((piece) => isBeyond(piece, piece.worldBox().width - SLACK))) words.push('(cut off)');
    tell(sight, `${placeOf(pieces)} ${row}`, words.join(' ') || `${pieces.length}`);
  }
  return sight;
}

function tell(sight: Sight, where: string, what: string): void {
  const others = sight.get(where);
  sight.set(where, others ? `${others} ${what}` : what);
}

/** Two names tell nodes apart. */
const nameOf = ({ name, parent }: Node) => `${parent?.name}/${name}`;

function lookOf(node: Node): string | null {
  const text = textOf(node);
  if (text) return text.replace(/\d+:\d\d(:\d\d)?/g, '0:00');
  const sprite = node.getComponent(Sprite);
  const picture = sprite?.enabled && sprite.frame && (pictureNames.get(sprite.frame) ?? 'a picture');
  if (picture) return GROUND.test(picture) ? null : `[${picture}]`;
  const animation = node.getComponent(Skeleton)?.state?.tracks[0]?.animation?.name;
  return animation ? `<${animation}>` : null;
}

const short = (look: string | null) => look?.replace(/[[\]]/g, '').replace(PREFIX, '') ?? '';

/** How a tile lies, "left_discard"; at the same table cards lie in one way. */
function groundOf(piece: Node): string {
  const ground = piece.getChildByName('tileBase');
  return ground ? short(lookOf(ground)).replace(/_\d+$/, '') : '';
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
  const x = meanBy(points, (point) => point.x);
  const y = meanBy(points, (point) => point.y);
  const side = x < 427 ? 'left' : x > 853 ? 'right' : '';
  const height = y > 480 ? 'top' : y < 240 ? 'bottom' : '';
  return [height, side].filter(Boolean).join(' ') || 'middle';
}
