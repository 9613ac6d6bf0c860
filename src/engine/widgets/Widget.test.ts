/*
 * Nodes are given margins inside a parent of 1000 by 600 and their place is read after the
 * alignment has settled. A changed margin only marks the widget as due; `advance` lets a frame
 * end, which places it, while `align()` and `alignAll()` do so without waiting for a frame.
 */
import { describe, expect, test } from 'vitest';
import type { Node } from '../node';
import { advance, stand } from '../testStage';
import { alignAll, Widget } from './Widget';

const place = ({ x, y, width, height }: Node) => ({ x, y, width, height });

describe('alignment', () => {
  const room = { width: 1000, height: 600 };
  // With centred anchors the parent reaches from -500 to 500. Margins 100 and 300 leave a width of
  // 600, and x is -500 + 100 + 300 = -100. The mirrored node has its edges at 0 and -100 from its
  // anchor, so its left edge meets -500 at x = -400.
  test.each([
    ['one edge', { left: 10, top: 20 }, {}, { x: -440, y: 260, width: 100, height: 40 }],
    ['the far edges', { right: 10, bottom: 20 }, {}, { x: 440, y: -260, width: 100, height: 40 }],
    ['centre lines', { centerX: 5, centerY: -5 }, {}, { x: 5, y: -5, width: 100, height: 40 }],
    ['opposite edges stretch', { left: 100, right: 300 }, {}, { x: -100, y: 0, width: 600, height: 40 }],
    ['its own anchor', { left: 0, top: 0 }, { anchorX: 0, anchorY: 1 }, { x: -500, y: 300 }],
    ['its scale', { right: 0, left: 0 }, { scale: 2 }, { x: 0, width: 500 }],
    ['a mirrored node', { left: 0 }, { anchorX: 0, scaleX: -1 }, { x: -400 }],
  ])('%s', (_, margins, fields, expected) => {
    const parent = stand(room);
    const node = stand({ width: 100, height: 40, ...fields }, parent);
    Object.assign(node.addComponent(Widget), margins);
    advance(1 / 60);
    // Only the fields that a case names are compared, so some cases leave out y or the size.
    expect(place(node)).toMatchObject(expected);
  });
});

test('it aligns once, and again only after a margin or the window has changed', () => {
  const node = stand({ width: 100, height: 40 }, stand({ width: 1000, height: 600 }));
  const widget = node.addComponent(Widget);
  widget.left = 0;
  advance(1 / 60);
  node.x = 7;
  advance(1 / 60);
  expect(node.x).toBe(7);
  widget.left = 100;
  advance(1 / 60);
  expect(node.x).toBe(-350);
  node.x = 7;
  alignAll();
  expect(node.x).toBe(-350);
});

test('align() goes from the top down, and what was due is done by it', () => {
  const outer = stand({ width: 10, height: 10 }, stand({ width: 1000, height: 600 }));
  const inner = stand({ width: 100, height: 40 }, outer);
  Object.assign(outer.addComponent(Widget), { left: 0, right: 200 });
  const widget = inner.addComponent(Widget);
  widget.left = 0;
  // The outer node has to be stretched to 800 first: its left edge is then at -400 and the inner x
  // is -400 + 50 = -350. Measured against the old width of 10, it would be 45.
  widget.align();
  expect([outer.width, inner.x]).toEqual([800, -350]);
  inner.x = 7;
  // `align()` has cleared what was due, so the end of this frame must not move the node back.
  advance(1 / 60);
  expect(inner.x).toBe(7);
});
