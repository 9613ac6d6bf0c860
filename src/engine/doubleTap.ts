import type { Node } from './node';
import { ports } from './ports';
import type { Point } from './transform';
import { view } from './view';

// Whatever the first half of a double tap has done, its second half must not press what lies there then: the player
// hasn't seen it yet. A touch elsewhere, and one on what is still there, as the cards of a hand, is never held up.

/** Between the two, in milliseconds. */
const PAUSE = 400;
/** Between their places, in pixels of the page. */
const REACH = 50;
/** What a tap opens asks for its contents within so many milliseconds, also where its files come first. */
const WAIT = 5000;

let last: { place: Point; taker: Node; endedAt: number; isSpent: boolean } | null = null;
let isTelling = false;

/** `tell` lets the listeners hear of its end. */
export function endTap(place: Point, taker: Node, tell: () => void): void {
  last = { place, taker, endedAt: ports.now(), isSpent: false };
  isTelling = true;
  try {
    tell();
  } finally {
    isTelling = false;
  }
}

/** Whether what runs now answers a tap. */
export const isInTap = (): boolean => isTelling;

/** Whether he has tapped so short a time ago that he waits for what this led to. */
export const isAfterTap = (): boolean => isTelling || (last !== null && ports.now() - last.endedAt < WAIT);

/** The tap that is being answered has asked for something: its second half must not ask for it again. */
export function spendTap(): void {
  if (last && isTelling) last.isSpent = true;
}

/** Whether a touch that begins there is the second half of a tap that is spent, or has lost what it was meant for. */
export function isSecondHalf(
  { x, y }: Point,
  at: number,
  takerAt: (place: Point) => Node | undefined,
): boolean {
  if (!last || at - last.endedAt > PAUSE) return false;
  const { place, taker, isSpent } = last;
  const isNear = Math.hypot(x - place.x, y - place.y) < REACH * view.unitsPerPixel;
  return isNear && (isSpent || takerAt(place) !== taker);
}

/** For tests, which tap on without a pause. */
export function forgetTap(): void {
  last = null;
}
