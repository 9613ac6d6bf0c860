/*
 * Runs the chooser with two tiles on an open table and checks where they stand, what a click
 * reports and that clearing removes them.
 */
import { expect, test } from 'vitest';
import { Node } from '../../../../engine/node';
import { canvas } from '../../../../engine/scene';
import { h, openTable, tile } from '../testTable';
import option from './TileSelectOption.prefab';
import { TileSelectView } from './TileSelectView';

test('the highest tile stands nearest to the buttons, and a pick tells its place in the list', async () => {
  await openTable('1w 1w 1w 2w 3w 4w 5w 6w 7w 8w 9w 9w 9w');
  const node = new Node('chooser');
  canvas.addChild(node);
  const picks: [number, number][] = [];
  const chooser = node.addComponent(TileSelectView);
  chooser.onInit([tile('2w'), tile('9w')], option, (place, id) => picks.push([place, id]));
  // Lets the slide of 0.1 seconds end before the places are read.
  await h.advance(200);

  // The children keep the list's order, so 2w comes first here. 9w stands at -550 - 45 = -595, and
  // 2w at -595 - 90 - 45 = -730.
  expect(node.children.map(({ x }) => Math.round(x))).toEqual([-730, -595]);
  node.children[1]!.emit('click');
  expect(picks).toEqual([[1, tile('9w')]]);
  chooser.removeAllTileItem();
  expect(node.children).toEqual([]);
});
