/*
 * Drives the carousel with simulated touches and frames, and checks which indexes it reports and
 * where its items stand. makeCarousel builds the nodes and an owner component whose handler
 * records each selection in the shared array; drag sends a whole touch, and advance lets the ring
 * move until an item arrives.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { advance, stand, touch } from '../../engine/testStage';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { UIScrollSelect } from './UIScrollSelect';

installHost(headlessHost());

const selected: number[] = [];

@component('CarouselOwner')
class CarouselOwner extends Component {
  onSelect({ index }: { index: number }): void {
    selected.push(index);
  }
}

beforeEach(() => {
  // Emptied in place, because the owner's handler pushes to this same array.
  selected.length = 0;
});

/** In the middle of the screen, 100 from one item to the next. */
function makeCarousel(count: number) {
  const node = stand({ x: 640, y: 360, width: 500, height: 100 });
  const content = stand({ width: 500, height: 100 }, node);
  const items = Array.from({ length: count }, () => stand({ width: 80, height: 80 }, content));
  node.addComponent(CarouselOwner);
  const select = new UIScrollSelect();
  const handler = { target: node, component: 'CarouselOwner', handler: 'onSelect' };
  // Set before the carousel is attached, as its onLoad reads content and the scales to place the
  // items.
  Object.assign(select, { content, centerScale: 1.2, minScale: 0.8, selectEvents: [handler] });
  node.attach(select);
  node.active = false;
  node.active = true;
  return { select, places: () => items.map((item) => Math.round(item.x)), items };
}

/** Over places counted from the middle. */
function drag(...way: number[]): void {
  const places = way.map((x) => ({ x: 640 + x, y: 360 }));
  touch('start', places[0]!);
  for (const place of places.slice(1)) touch('move', place);
  touch('end', places.at(-1)!);
}

test('the items stand on a ring, the one in the middle largest', () => {
  const { places, items } = makeCarousel(5);
  // Five slots make a ring of 500. Item 3 would stand at 300, beyond the half of 250, and wraps to
  // -200; item 4 goes from 400 to -100.
  expect(places()).toEqual([0, 100, 200, -200, -100]);
  expect(items.map((item) => item.scale)).toEqual([1.2, 0.8, 0.8, 0.8, 0.8]);
});

// A drag moves on by one item if the ring ends more than a quarter slot, 25, from its start: -40
// does, -20 doesn't. The last tap ends at -197, which is slot -2, and -2 on a ring of five is
// index 3.
test.each([
  ['a drag that goes far enough', [0, -40], 1],
  ['a short drag', [0, -20], 0],
  ['a drag there and back', [0, 80, 0], 0],
  ['a tap on the middle', [0], 0],
  ['a trembling tap two slots to the left', [-200, -197], 3],
])('%s selects an item, which comes to the middle', (_, way, expected) => {
  const { places, select } = makeCarousel(5);
  drag(...way);
  advance(1.5);
  expect([selected, select.currentIndex, places()[expected]]).toEqual([[expected], expected, 0]);
});

test('on a slow device, too, the selected item stands in the middle', () => {
  const { places } = makeCarousel(5);
  drag(0, -70);
  // Frames of 0.3 seconds move the ring 90 units. Item 1 goes from 30 to -60, past the middle, and
  // is then put exactly on 0.
  advance(1.5, 0.3);
  expect([selected, places()]).toEqual([[1], [-100, 0, 100, 200, -200]]);
});

test('an item that lands exactly in the middle has arrived; then the arrows rest', () => {
  const { select, places } = makeCarousel(3);
  select.scrollToRight();
  advance(1); // 5 units a frame, 20 frames
  expect([selected, places()]).toEqual([[1], [-100, 0, 100]]);
  // Within the five seconds in which the arrows are locked after a selection, so nothing is added.
  select.scrollToRight();
  advance(1);
  expect(selected).toEqual([1]);
});

test('hidden in the middle of a drag, it can be used again', () => {
  const { select, places } = makeCarousel(3);
  touch('start', { x: 640, y: 360 });
  touch('move', { x: 600, y: 360 });
  // Disabling drops the touch and puts the items back on their slots; the touch-end that follows
  // selects nothing.
  select.node.active = false;
  touch('end', { x: 600, y: 360 });
  select.node.active = true;
  expect(places()[0]).toBe(0);
  drag(0, -50);
  advance(1);
  expect(selected).toEqual([1]);
});
