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

/** A finger on the glass, or one that has been lifted before its turn came. */
interface Touch {
  id: number;
  /** In pixels of the page, which may change its size meanwhile, as above a phone's keyboard: no finger has moved then. */
  startOnPage: Point;
  start: Point;
  previous: Point;
  now: Point;
  hasMoved: boolean;
  /** Pixels of the page that it may roll and still rests where it began. */
  roll: number;
  /** By `ports.now()`: when it came, and when it has last moved. */
  at: number;
  movedAt: number;
  /** The topmost node that lay there when it came. */
  taker: Node | undefined;
  /** Its turn has come, and the nodes hear of it. */
  hasBegun: boolean;
  isLifted: boolean;
  hasRested: boolean;
  /** The nodes that it belongs to, the topmost first: more than one where some let it through. */
  owners: readonly Node[];
}

/**
 * Pixels of the page. Fingers roll 8 to 10 of them while they tap. Until one goes this far nobody hears of a move, and
 * it ends where it began: a `touch-move` is always meant, however small the phone.
 */
const ROLL = 11;

/**
 * Milliseconds. A finger that stays for longer where it is rests there, and gives way to any other; to one that has
 * tapped meanwhile after half the time.
 */
const TAP_TIME = 500;

/** In the order in which they came. */
let touches: readonly Touch[] = [];

export const touchSettings = {
  /** False: one touch at a time, whoever else is on the glass. */
  multiTouch: true,
};

/** Places come in pixels of the page, from the upper left corner. */
export const touchSink: TouchSink = {
  touch(phase, id, x, y, at = ports.now(), isMouse = false) {
    const known = touches.find((touch) => touch.id === id && !touch.isLifted);
    if (phase === 'start') {
      if (known) cancel(known);
      arrive(id, { x, y }, at, isMouse ? 0 : ROLL);
    } else if (known) {
      if (phase === 'move') move(known, { x, y }, at);
      else if (phase === 'end') lift(known, { x, y }, at);
      else cancel(known);
    }
    takeTurns(at);
  },
  wheel(x, y, way) {
    for (let node: Node | null = nodesAt(fromPage({ x, y }))[0] ?? null; node; node = node.parent) {
      if (node.getComponents().some((each) => each.life.running && each.onWheel?.(way * view.unitsPerPixel)))
        return;
    }
  },
  /** The end of a touch can get lost; its id is then missing here. */
  stillDown(ids) {
    for (const touch of touches) if (!touch.isLifted && !ids.includes(touch.id)) cancel(touch);
  },
};

const fromPage = ({ x, y }: Point): Point => ({
  x: x * view.unitsPerPixel,
  y: view.height - y * view.unitsPerPixel,
});

function arrive(id: number, startOnPage: Point, at: number, roll: number): void {
  const start = fromPage(startOnPage);
  const touch: Touch = {
    id,
    startOnPage,
    start,
    previous: start,
    now: start,
    hasMoved: false,
    roll,
    at,
    movedAt: at,
    taker: nodesAt(start)[0],
    hasBegun: false,
    isLifted: false,
    hasRested: false,
    owners: [],
  };
  touches = [...touches, touch];
}

const isDue = ({ hasBegun, isLifted }: Touch) => !hasBegun || isLifted;

/**
 * With one touch at a time each waits for its turn, as thumbs that tap one after the other overlap. What it does
 * meanwhile is told then. Called after each touch and in each frame.
 */
export function takeTurns(now = ports.now()): void {
  for (;;) {
    const touch = touchSettings.multiTouch ? touches.find(isDue) : touches[0];
    if (!touch) return;
    if (!touch.hasBegun) begin(touch);
    else if (touch.isLifted) end(touch);
    else if (isInTheWay(touch, now)) cancel(touch);
    else return;
  }
}

function isInTheWay({ movedAt }: Touch, now: number): boolean {
  const next = touches[1];
  return next !== undefined && now - movedAt >= (next.isLifted ? TAP_TIME / 2 : TAP_TIME);
}

/** Nobody gets it where something else lies by now: the player hasn't meant that. */
function begin(touch: Touch): void {
  touch.hasBegun = true;
  const owners = takersAt(touch.start, touch.at);
  if (owners[0] === touch.taker) touch.owners = owners;
  else touch.taker = undefined;
  tellOwners(touch, () => 'touch-start');
  if (touch.hasMoved) tellOwners(touch, () => 'touch-move');
}

function move(touch: Touch, place: Point, at: number): void {
  if (!follow(touch, place, at)) return;
  const [first] = touches;
  if (touch.hasBegun) tellOwners(touch, () => 'touch-move');
  else if (!first!.hasMoved) cancel(first!); // of the two this one is meant
}

/** False for a finger that only rolls. Who follows one that goes on does so from there, without a jump. */
function follow(touch: Touch, place: Point, at: number): boolean {
  const { startOnPage, now, roll, hasMoved } = touch;
  const [x, y] = [place.x - startOnPage.x, place.y - startOnPage.y];
  const share = roll / Math.hypot(x, y);
  if (!hasMoved && !(share < 1)) return false;
  touch.previous = hasMoved ? now : fromPage({ x: startOnPage.x + x * share, y: startOnPage.y + y * share });
  touch.now = fromPage(place);
  touch.hasMoved = true;
  touch.movedAt = at;
  return true;
}

function lift(touch: Touch, place: Point, at: number): void {
  follow(touch, place, at);
  touch.isLifted = true;
  touch.hasRested = touch.roll > 0 && at - touch.at >= TAP_TIME;
}

/** Let go inside the node, or without a move, it has ended there, else it is cancelled. */
function end(touch: Touch): void {
  forget(touch);
  const phaseFor = (owner: Node) => {
    const { x, y } = owner.toLocal(touch.now);
    const isInside = !touch.hasMoved || owner.holds(x, y, owner.releaseMargin);
    return isInside && owner.activeInHierarchy ? 'touch-end' : 'touch-cancel';
  };
  if (touch.taker) endTap(touch.start, touch.taker, () => tellOwners(touch, phaseFor));
}

function cancel(touch: Touch): void {
  forget(touch);
  tellOwners(touch, () => 'touch-cancel');
}

function forget(touch: Touch): void {
  touches = touches.filter((other) => other !== touch);
}

export function cancelTouches(): void {
  for (const touch of touches) cancel(touch);
}

/** Gives a touch to a node above its owners, as a scroll view takes over a drag. They get `touch-cancel`. */
export function takeTouch(id: number, taker: Node): void {
  const touch = touches.find((each) => each.id === id);
  if (!touch || touch.owners.includes(taker)) return;
  const former = touch.owners;
  touch.owners = [taker];
  for (const owner of former) tell(touch, 'touch-cancel', owner, taker);
}

/** A node that has left the active tree loses its touches. */
afterLeaving.push(() => {
  for (const touch of touches) {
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
    location: type === 'touch-start' ? touch.start : touch.now,
    startLocation: touch.start,
    previousLocation: touch.previous,
    down: touches.filter(({ hasBegun }) => hasBegun).length,
    hasRested: touch.hasRested,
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

export function isAbove(node: Node, other: Node): boolean {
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
