/*
 * Keeps the table from component class to painter maker, filled at registration and asked by
 * NodeView for each drawable without a painter.
 */
import type { Container } from 'pixi.js';
import type { Drawable } from '../drawable';
import type { ComponentClass } from '../registry';
import type { Painter } from './painter';

type Maker<D extends Drawable> = (drawable: D, box: Container) => Painter;

/** Who draws what; of two for one class the later counts. */
const makers = new Map<unknown, Maker<never>>();

export function registerPainter<D extends Drawable>(type: ComponentClass<D>, make: Maker<D>): void {
  makers.set(type, make);
}

export function painterFor(drawable: Drawable, box: Container): Painter | null {
  // Climbs from the drawable's own class to its parents, so a subclass without a maker gets the
  // nearest ancestor's.
  for (let type = drawable.constructor; type; type = Object.getPrototypeOf(type)) {
    const make = makers.get(type);
    if (make) return make(drawable as never, box);
  }
  return null;
}
