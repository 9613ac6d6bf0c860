/*
 * Checks where a layout puts the children of a node, after one placing and then after each of
 * several changes. fill() adds the layout first and the children after it, so their places are due
 * only once advance() has run a frame or arrange() is called. The expected numbers are the
 * children's middles, counted from the middle of the node.
 */
import { expect, test } from 'vitest';
import type { Node } from '../node';
import { advance, stand } from '../testStage';
import { Layout } from './Layout';

const xs = (node: Node) => node.children.map((child) => child.x);
const ys = (node: Node) => node.children.map((child) => child.y);

function fill(fields: Partial<Layout>, widths: number[], width = 300): Layout {
  const layout = Object.assign(stand({ width, height: 100 }).addComponent(Layout), fields);
  for (const w of widths) stand({ width: w, height: 20, y: 5 }, layout.node);
  return layout;
}

// The row starts at -150 + 5 = -145, so the child of 40 has its middle at -125. In the grid, 40 +
// 45 + 80 + 45 + 100 = 310 exceeds 300, so the third child starts a row.
test.each([
  ['a row', { spacingX: 10, paddingLeft: 5 }, [-125, -55, 45], [5, 5, 5]],
  ['a column', { type: 'vertical', spacingY: 10, paddingTop: 5 }, [0, 0, 0], [35, 5, -25]],
  ['rows that break', { type: 'grid', spacingX: 45, spacingY: 2 }, [-130, -25, -100], [40, 40, 18]],
  ['a row that sizes the node', { fitsContent: true, paddingRight: -20 }, [-80, -20, 70], [5, 5, 5]],
] as const)('%s', (_, fields, x, y) => {
  const { node } = fill(fields, [40, 80, 100]);
  advance(1 / 60);
  expect(xs(node).map(Math.round)).toEqual([...x]);
  expect(ys(node)).toEqual([...y]);
});

test('it follows children that come, hide, grow or change their order, and leaves no gap for hidden ones', () => {
  const { node } = fill({}, [100, 100, 100]);
  const [first, second, third] = node.children as [Node, Node, Node];
  const after = (change: () => void) => {
    change();
    advance(1 / 60);
    return [first.x, second.x, third.x];
  };
  expect(after(() => {})).toEqual([-100, 0, 100]);
  expect(after(() => (first.active = false))).toEqual([-100, -100, 0]);
  expect(after(() => (first.active = true))).toEqual([-100, 0, 100]);
  expect(after(() => (first.zIndex = 1))).toEqual([100, -100, 0]);
  expect(after(() => (second.width = 40))).toEqual([40, -130, -60]);
  // Opacity takes no child out of the row; only an inactive one gives up its room.
  expect(after(() => (third.opacity = 0))).toEqual([40, -130, -60]);
  // The removed child keeps its last x, and the first closes up to that same place.
  expect(after(() => third.removeFromParent())).toEqual([-60, -130, -60]);
});

test('switched off it leaves the children where they are; arrange() does not wait for the frame', () => {
  const layout = fill({ countsScale: true }, [100, 100]);
  layout.node.children[0]!.scale = 0.5;
  layout.arrange();
  expect(xs(layout.node)).toEqual([-125, -50]);
  layout.enabled = false;
  layout.node.children[0]!.width = 50;
  advance(1 / 60);
  expect(xs(layout.node)).toEqual([-125, -50]);
});
