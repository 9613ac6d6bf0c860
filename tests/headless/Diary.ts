import { groupBy, partition, uniq } from 'es-toolkit';
import type { Server } from '../../server/Server';
import type { Harness } from '../../src/engine/headless/headless';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Button } from '../../src/engine/widgets/Button';
import { sceneManager } from '../../src/ui/SceneManager';
import type { UIData } from '../../src/ui/UIData';
import { uiManager } from '../../src/ui/UIManagerEx';
import { contentOf } from '../screens/contentOf';
import { isAsDrawn, missingBelow } from './drawn';
import { namesOfSounds } from './onSound';

const TOAST = /toast/i;
/** They hold the player's finger until something has come. */
const WAITING = /[lL]oading|block|connectWait/;
/** Requests that only ask how things stand, which is on the screen then, and the one that says that the player is back. */
const LOOKS = /ActEvent|List|Panel|Info|Config|Query|Backpack|Shop|Rate|Meta/;
/** Parts of a request that say nothing to a reader, or count up. */
const NOISE =
  /@type:type.googleapis.com\/cproto\.|,?\b(server_type|server_id|session_id|session_key|pay_channel|openid|order_id|sender_uid):[^,}]*/g;
/** Where a hand is played, which goes on by itself. */
const TABLE = /(?<!hall|login)Scene$/;
/** In milliseconds, as the next ones. */
const STEP = 500;
const ABSENCE = 5000;
const LONG_ABSENCE = 20_000;
/** Without a change for so long, nothing more comes of a tap. */
const MOMENT = 1000;
/** Of an answer more may come: a wheel turns, coins fly. */
const CELEBRATION = 8000;
/** A view that never comes to rest isn't waited for any longer. */
const PATIENCE = 30_000;
/** A window that opens, or a page that turns, is told in full up to so many lines, and a text up to so many letters. */
const SMALL = 9;
const SHORT = 300;

/** In each open view a line for each group and button. */
export type Sight = Map<string, string[]>;

const short = ({ prefabName }: UIData) => prefabName.replace('.prefab', '');
const nodeOf = ({ prefabName }: UIData) => uiManager.getNodeByName(prefabName);
const isOpen = (name: string) => uiManager.getViewStack().some((view) => short(view) === name);
const isLasting = ({ prefabName }: UIData) => !TOAST.test(prefabName) && !WAITING.test(prefabName);

/** The view that lies over all others: in the lobby, the lobby. */
export const topView = (): string => short(uiManager.getViewStack().findLast(isLasting)!);

const isButton = (node: Node) =>
  node.getComponent(Button) !== null || node.hears('click') || node.hears('touch-end');

export function see(): Sight {
  return new Map(
    uiManager
      .getViewStack()
      .filter(isLasting)
      .map((view) => [short(view), linesOf(view)]),
  );
}

function linesOf(view: UIData, isTold?: (node: Node) => boolean): string[] {
  const node = nodeOf(view);
  if (!node) return [];
  return [...contentOf(node, isButton, isTold)]
    .map((entry) => [entry[0], tidy(entry)] as const)
    .filter(([each, line]) => isButton(each) || !line.endsWith(':'))
    .map(([, line]) => line);
}

/** Of an open view, what is otherwise than it was drawn. */
export function ownLinesOf(name: string): string[] {
  const view = uiManager.getViewStack().find((each) => short(each) === name)!;
  const lines = linesOf(view, (node) => !isAsDrawn(node)).filter((line) => !line.endsWith(':'));
  const missing = uniq(missingBelow(nodeOf(view)!));
  return [...lines, ...(missing.length > 0 ? [`without ${missing.join(', ')}`] : [])];
}

/** What a player reads on a button. */
export const lineOf = (button: Node): string => tidy([...contentOf(button, isButton)][0]!);

function tidy([node, line]: [Node, string]): string {
  const text = line.replace(ANIMATION, '').replace(DATE, daysFromNow).replace(NUMBER, '$1…').trim();
  return node.getComponent(Button)?.interactable === false ? `${text} (off)` : text;
}

/** They pass by themselves. */
const ANIMATION = / <[^>]+>/g;
/** Of an order. */
const NUMBER = /(订单 o-)\d+/g;
/** Dates to come, as they are others for each player. */
const DAY = 24 * 3_600_000;
const DATE = /(\d{4})[年/.-](\d+)[月/.-](\d+)日?/g;
function daysFromNow(date: string, year: string, month: string, day: string): string {
  const days = Math.floor((new Date(`${year}-${month}-${day}`).getTime() - Date.now()) / DAY) + 1;
  return days >= 0 ? `(in ${days} days)` : date;
}

/** What a player notices between two moments, a line each. Those of the screen he is at don't name it. */
export function difference(before: Sight, after: Sight, screen = ''): string[] {
  const closed = [...before.keys()].filter((view) => !after.has(view)).map((view) => `closes ${view}`);
  const others = [...after].flatMap(([view, lines]) => {
    const old = before.get(view);
    if (!old) {
      const own = lines.length > SMALL ? [] : looksOf(isOpen(view) ? ownLinesOf(view) : lines);
      return own.length > 0 ? `opens ${view}: ${own.join(' | ').slice(0, SHORT)}` : `opens ${view}`;
    }
    if (lines.length === 0) return old.length > 0 ? `covers ${view}` : [];
    if (old.length === 0 || (view !== screen && TABLE.test(view))) return [];
    return changes(old, lines).map((line) => (view === screen ? line : `${view}, ${line}`));
  });
  return [...closed, ...others];
}

const looksOf = (lines: string[]) => lines.map((line) => line.replace(/^[^:]*: ?/, '')).filter(Boolean);

function changes(before: string[], after: string[]): string[] {
  const byName = (lines: string[]) => groupBy(lines, (line) => line.split(':')[0]!);
  const [gone, come] = [byName(without(before, after)), byName(without(after, before))];
  const all = Object.keys({ ...gone, ...come }).flatMap((name) => {
    const [old = [], now = []] = [gone[name], come[name]];
    return Array.from({ length: Math.max(old.length, now.length) }, (_, i) => {
      if (!old[i]) return `new ${now[i]}`;
      if (!now[i]) return `no more ${old[i]}`;
      return `${name}: ${change(old[i], now[i])}`;
    });
  });
  const [whole, parts] = partition(all, (line) => /^(new|no more) /.test(line));
  return whole.length > SMALL ? [...parts, 'shows another page'] : all;
}

function without(lines: string[], others: string[]): string[] {
  const left = [...others];
  return lines.filter((line) => {
    const place = left.indexOf(line);
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/** Without the words that both begin and end with. */
function change(old: string, now: string): string {
  const [a, b] = [old.split(' ').slice(1), now.split(' ').slice(1)];
  while (a.length > 0 && a[0] === b[0]) for (const words of [a, b]) words.shift();
  while (a.length > 0 && a.at(-1) === b.at(-1)) for (const words of [a, b]) words.pop();
  if (a.length === 0) return `+ ${b.join(' ')}`;
  if (b.length === 0) return `− ${a.join(' ')}`;
  const gain = Number(b.join()) - Number(a.join());
  return `${a.join(' ')} → ${b.join(' ')}${gain ? ` (${gain > 0 ? '+' : ''}${gain})` : ''}`;
}

/** What came of a tap. */
export interface Outcome {
  /** What it had others do, the server above all. */
  deeds: string[];
  seen: string[];
}

/** Writes down what comes of each tap of a player. */
export class Diary {
  /** Whose lines don't name it. */
  screen = '';
  readonly deeds: string[] = [];
  private readonly heard = new Set<number>();

  constructor(
    private readonly h: Harness,
    /** Whose requests count as deeds. */
    server?: Server,
  ) {
    if (!server) return;
    const { handle } = server;
    server.handle = (line, route, body, id) => {
      const { '@type': type, ...fields } = body.record('req').sent;
      const name = String(type).split('.').at(-1)!;
      const told = JSON.stringify(fields).replaceAll('"', '').replace(NOISE, '').replace('{,', '{');
      if (!LOOKS.test(name)) this.deeds.push(`asks ${name} ${told}`.replace(' {}', ''));
      handle.call(server, line, route, body, id);
    };
  }

  /** The scene. */
  get place(): string {
    return scene();
  }

  async tap(button: Node): Promise<Outcome> {
    const { sounds } = this.h;
    const [before, place, first] = [see(), scene(), sounds.length];
    this.deeds.length = 0;
    this.h.tap(button);
    const isTable = TABLE.test(place);
    const last = isTable ? sounds.length : undefined;
    const said = await this.rest(() => (this.deeds.length > 0 && !isTable ? CELEBRATION : MOMENT));
    const deeds = [...this.deeds];
    if (scene() !== place) return { deeds, seen: [...said, `leads to ${scene()}`] };
    const played = namesOfSounds(sounds.slice(first, last));
    const news = difference(before, see(), this.screen);
    return { deeds, seen: [...said, ...news, ...(played.length > 0 ? [played.join(' ')] : [])] };
  }

  /** To another program or page for a moment. Gives what is otherwise than before: nothing should be. */
  async lookAway(): Promise<string[]> {
    const { h, deeds } = this;
    const [before, music, place] = [see(), h.music, scene()];
    deeds.length = 0;
    h.hide();
    await h.advance(ABSENCE);
    const heard = h.music;
    h.show();
    const said = await this.rest();
    const news = TABLE.test(place) ? [] : difference(before, see(), this.screen);
    return [
      ...(heard ? [`hears ${heard} from elsewhere`] : []),
      ...(h.music === music ? [] : [`hears ${h.music} in place of ${music}`]),
      ...[...deeds, ...said, ...news].map((line) => `back from elsewhere: ${line}`),
    ];
  }

  /** Those that run go on while the player is elsewhere. */
  async wrongClocks(): Promise<string[]> {
    const { h } = this;
    const first = clocks();
    if (first.size === 0) return [];
    await h.advance(2000);
    const then = clocks();
    const running = [...then].filter(([node, time]) => time !== (first.get(node) ?? time));
    if (running.length === 0) return [];
    h.hide();
    await h.advance(LONG_ABSENCE);
    h.show();
    await h.advance(500);
    const now = clocks();
    return running.flatMap(([node, time]) => {
      const pace = Math.sign(time - first.get(node)!);
      const late = Math.abs((now.get(node) ?? time) - time - (pace * LONG_ABSENCE) / 1000);
      return now.has(node) && late > 2 ? [`${node.name} is ${late} seconds late after a break`] : [];
    });
  }

  /** Until nothing changes any more, or another scene has come. Gives what toasts have said meanwhile. */
  async rest(wanted = () => MOMENT): Promise<string[]> {
    const said: string[] = [];
    const place = scene();
    let last = '';
    for (let calm = 0, ms = 0; calm < wanted() && ms < PATIENCE && scene() === place; ms += STEP) {
      await this.h.advance(STEP);
      const views = uiManager.getViewStack();
      const toasts = views.filter(({ uid, prefabName }) => TOAST.test(prefabName) && !this.heard.has(uid));
      for (const toast of toasts) {
        this.heard.add(toast.uid);
        said.push(`says ${looksOf(linesOf(toast)).join(' ')}`);
      }
      const now = JSON.stringify([...see()].filter(([view]) => !TABLE.test(view)));
      const isWaiting = views.some(({ prefabName }) => WAITING.test(prefabName));
      calm = now === last && !isWaiting ? calm + STEP : 0;
      last = now;
    }
    return said;
  }
}

/** What is shown as 2:05, 0:02:05 or 2分05秒, in seconds. */
function clocks(): Map<Node, number> {
  const below = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(below)] : []);
  const views = uiManager.getViewStack().flatMap((view) => nodeOf(view) ?? []);
  return new Map(
    views.flatMap(below).flatMap((node) => {
      const [time] = /\d+(:\d\d)+|\d+分\d+秒/.exec(textOf(node) ?? '') ?? [];
      const parts = time?.match(/\d+/g)?.map(Number);
      return parts ? [[node, parts.reduce((sum, part) => 60 * sum + part)]] : [];
    }),
  );
}

const scene = (): string => sceneManager.getCurSceneData()?.prefabName.replace('.prefab', '') ?? '';
