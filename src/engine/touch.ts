import type { Component } from './component';
import { endTap, isSecondHalf } from './doubleTap';
import { errors } from './errors';
import { afterLeaving } from './frame/life';
import type { Node } from './node';
import { ports, type TouchSink } from './ports';
import { scene } from './scene';
import { type TouchEvent, type TouchPhase, touchPhases } from './touchEvent';
import { applyInverse, type Point } from './transform';
import { view } from './view';

interface Touch {
  id: number;
  start: Point;
  previous: Point;
  now: Point;
  /** The nodes that it belongs to, the topmost first: more than one where some let it through. */
  owners: readonly Node[];
  /** The topmost of them when it began. */
  taker: Node | undefined;
  /** By `ports.now()`. */
  began: number;
  /** Units that it may go and still rests where it began; 0 once it has gone farther. */
  roll: number;
}

/** A finger on the glass whose touch hasn't begun. */
interface Arrival {
  location: Point;
  at: number;
  roll: number;
  /** What lay there when it came, if it had to wait. */
  meant?: Node | null;
}

/**
 * Pixels of the page, about 1.5 mm, that a finger rolls while it taps. Until it goes farther nobody hears of a move,
 * and it ends where it began: a `touch-move` is always meant, however small the phone.
 */
const ROLL = 10;

/** Milliseconds. A finger that stays for longer where it is rests there, and gives way to any other. */
const TAP_TIME = 500;

/** Those that are down, in the order in which they came. */
const touches = new Map<number, Touch>();

/**
 * With one touch at a time, the fingers that came while another was down. Thumbs that tap in turn overlap: each waits
 * until the one before it is lifted, or until it moves or is lifted itself.
 */
const waiting = new Map<number, Arrival>();

export const touchSettings = {
  /** False: one touch at a time, whoever else is on the glass. */
  multiTouch: true,
};

/** Places come in pixels of the page, from the upper left corner. */
export const touchSink: TouchSink = {
  touch(phase, id, x, y, at = ports.now(), isMouse = false) {
    const location = fromPage(x, y);
    if (phase === 'start') arrive(id, { location, at, roll: isMouse ? 0 : ROLL * unitsPerPixel() });
    else if (phase === 'move') move(id, location);
    else if (phase === 'end') end(id, location);
    else cancelTouch(id);
    while (touches.size === 0 && waiting.size > 0) begin(...[...waiting][0]!);
  },
  wheel(x, y, way) {
    for (let node: Node | null = nodesAt(fromPage(x, y))[0] ?? null; node; node = node.parent) {
      if (node.getComponents().some((each) => each.life.running && each.onWheel?.(way * unitsPerPixel())))
        return;
    }
  },
  /** The end of a touch can get lost; its id is then missing here. */
  stillDown(ids) {
    for (const id of [...touches.keys(), ...waiting.keys()]) {
      if (!ids.includes(id)) cancelTouch(id);
    }
  },
};

const unitsPerPixel = () => view.width / view.frameWidth;

const fromPage = (x: number, y: number): Point => ({
  x: x * unitsPerPixel(),
  y: view.height - y * unitsPerPixel(),
});

function arrive(id: number, arrival: Arrival): void {
  cancelTouch(id);
  const isAlone = !touchSettings.multiTouch;
  if (isAlone) for (const touch of touches.values()) if (isRest(touch)) cancelTouch(touch.id);
  if (!isAlone || touches.size === 0) begin(id, arrival);
  else waiting.set(id, { ...arrival, meant: nodesAt(arrival.location)[0] ?? null });
}

function begin(id: number, { location, at, roll, meant }: Arrival): void {
  waiting.delete(id);
  const owners = takersAt(location, at);
  const [taker] = owners;
  if (meant !== undefined && meant !== (taker ?? null)) return; // the finger before it has changed what lies there
  const touch = { id, start: location, previous: location, now: location, owners, taker, began: at, roll };
  touches.set(id, touch);
  tellOwners(touch, () => 'touch-start');
}

/** A finger that waits moves, or has tapped. */
function takeTurn(id: number, arrival: Arrival, hasTapped: boolean): void {
  for (const touch of touches.values()) {
    if (hasTapped && !isRest(touch)) end(touch.id, touch.now);
    else cancelTouch(touch.id);
  }
  begin(id, arrival);
}

const isRest = ({ roll, began }: Touch) => roll > 0 && ports.now() - began >= TAP_TIME;

function move(id: number, location: Point): void {
  const arrival = waiting.get(id);
  if (arrival && distance(location, arrival.location) >= arrival.roll) takeTurn(id, arrival, false);
  const touch = touches.get(id);
  if (touch && follow(touch, location)) tellOwners(touch, () => 'touch-move');
}

/** Let go inside the node it has ended there, else it is cancelled. */
function end(id: number, location: Point): void {
  const arrival = waiting.get(id);
  if (arrival) takeTurn(id, arrival, true);
  const touch = touches.get(id);
  if (!touch) return;
  follow(touch, location);
  touches.delete(id);
  const phaseFor = (owner: Node) => {
    const { x, y } = owner.toLocal(touch.now);
    const isInside = owner.activeInHierarchy && owner.holds(x, y, owner.releaseMargin);
    return isInside ? 'touch-end' : 'touch-cancel';
  };
  if (touch.taker) endTap(touch.start, touch.taker, () => tellOwners(touch, phaseFor));
}

/** False for a finger that only rolls. What follows one that goes on does so from there, without a jump. */
function follow(touch: Touch, location: Point): boolean {
  const { start, now, roll } = touch;
  const way = distance(location, start);
  if (way < roll) return false;
  const share = roll / way;
  touch.previous =
    roll > 0
      ? { x: start.x + (location.x - start.x) * share, y: start.y + (location.y - start.y) * share }
      : now;
  touch.now = location;
  touch.roll = 0;
  return true;
}

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

function cancelTouch(id: number): void {
  waiting.delete(id);
  const touch = touches.get(id);
  if (!touch) return;
  touches.delete(id);
  tellOwners(touch, () => 'touch-cancel');
}

export function cancelTouches(): void {
  waiting.clear();
  for (const id of [...touches.keys()]) cancelTouch(id);
}

/** Gives a touch to a node above its owners, as a scroll view takes over a drag. They get `touch-cancel`. */
export function takeTouch(id: number, taker: Node): void {
  const touch = touches.get(id);
  if (!touch || touch.owners.includes(taker)) return;
  const former = touch.owners;
  touch.owners = [taker];
  for (const owner of former) tell(touch, 'touch-cancel', owner, taker);
}

/** A node that has left the active tree loses its touches. */
afterLeaving.push(() => {
  for (const touch of touches.values()) {
    const gone = touch.owners.filter((owner) => !owner.activeInHierarchy);
    if (gone.length === 0) continue;
    touch.owners = touch.owners.filter((owner) => owner.activeInHierarchy);
    for (const owner of gone) tell(touch, 'touch-cancel', owner);
  }
});

function tellOwners(touch: Touch, phase: (owner: Node) => TouchPhase): void {
  for (const owner of touch.owners) {
    if (touch.owners.includes(owner)) tell(touch, phase(owner), owner);
  }
}

/** The capturing listeners from the root down, then the node, then the nodes above it, up to `below`. */
function tell(touch: Touch, type: TouchPhase, owner: Node, below: Node | null = null): void {
  const event: TouchEvent = {
    type,
    id: touch.id,
    location: touch.now,
    startLocation: touch.start,
    previousLocation: touch.previous,
    down: touches.size,
    target: owner,
    stopped: false,
    stop() {
      event.stopped = true;
    },
  };
  const path: Node[] = [];
  for (let node: Node | null = owner; node && node !== below; node = node.parent) path.push(node);
  const isWanted = (node: Node) =>
    type === 'touch-cancel' || (node.activeInHierarchy && touch.owners.includes(owner));
  for (const node of path.toReversed()) {
    if (!isWanted(node)) continue;
    node.dispatch(type, [event], true);
    callWidgets(node, 'onTouchCapture', event);
  }
  for (const node of path) {
    if (event.stopped && node !== owner) break;
    if (!isWanted(node)) continue;
    node.dispatch(type, [event], false);
    callWidgets(node, 'onTouch', event);
  }
}

/** After the listeners of the node, so that they hear a `touch-end` before the `click` that it makes. */
function callWidgets(node: Node, hook: 'onTouch' | 'onTouchCapture', event: TouchEvent): void {
  for (const component of node.getComponents()) {
    if (!component[hook] || !component.life.running) continue;
    try {
      component[hook](event);
    } catch (error) {
      errors.report(error, `${component.constructor.name}.${hook} of "${node.name}"`);
    }
  }
}

/** Who gets a touch that begins now: nobody if it's the rest of a double tap. */
export function takersAt(location: Point, at = ports.now()): Node[] {
  return isSecondHalf(location, at, (place) => nodesAt(place)[0]) ? [] : nodesAt(location);
}

/** Who lies at a point of the world and hears touches: the topmost node, and those below as long as it lets it through. */
export function nodesAt(location: Point): Node[] {
  const found: Node[] = [];
  search(scene, location.x, location.y, found);
  return found;
}

/** The reverse of the drawing order. Answers whether the touch goes no further. */
function search(node: Node, x: number, y: number, found: Node[]): boolean {
  const local = node.active ? applyInverse(node.getMatrix(), x, y) : null;
  if (!local) return false;
  if (!node.clips || node.clips(local.x, local.y)) {
    const { children } = node;
    for (let i = children.length - 1; i >= 0; i--) {
      if (search(children[i]!, local.x, local.y, found)) return true;
    }
  }
  const isHit = node.width > 0 && node.height > 0 && node.holds(local.x, local.y) && isTouchable(node);
  // What lies above an owner hears the touch from it.
  if (isHit && !found.some((owner) => isAbove(node, owner))) found.push(node);
  return isHit && node.swallowTouches;
}

function isAbove(node: Node, other: Node): boolean {
  for (let above = other.parent; above; above = above.parent) {
    if (above === node) return true;
  }
  return false;
}

function isTouchable(node: Node): boolean {
  return touchPhases.some((phase) => node.hears(phase)) || node.getComponents().some(takesTouches);
}

const takesTouches = (component: Component) =>
  component.life.running && (component.onTouch ?? component.onTouchCapture) !== undefined;
