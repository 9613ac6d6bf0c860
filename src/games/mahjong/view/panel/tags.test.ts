/*
 * Puts a tag and a cell on the canvas and reads back what their components have changed: text,
 * colour, width and height.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../../../../engine/instantiate';
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { canvas } from '../../../../engine/scene';
import { sprite } from '../../../../engine/sprite';
import { h } from '../testTable';
import { FanCell } from './FanCell';
import fanCell from './fanCell.prefab';
import { MahjongFanItem, RESULTCOLOR } from './MahjongFanItem';

test('a tag is as wide as its words, in the colours of its style', () => {
  // updateItem needs a Sprite on the tag itself and a Label on a child called "name", so this
  // small prefab has both.
  const tag = instantiate(
    prefab('tag', {}, [sprite(), comp(MahjongFanItem)], [node('name', {}, [label({})])]),
  );
  canvas.addChild(tag);
  const item = tag.requireComponent(MahjongFanItem);
  item.updateItem({ style: RESULTCOLOR.TYPE_ORANGE, text: '清一色' });
  // The width is 9 times the string width plus 6, so 60 stands for a string width of 6.
  expect([h.text(tag.getChildByName('name')!), Math.round(tag.width)]).toEqual(['清一色', 60]);
  expect(tag.getChildByName('name')!.color).toBe(0x994f00);
  item.updateItem({ text: '胡牌' });
  // Two characters measure 4, which gives 9 * 4 + 6 = 42. The tag shrinks again when it's reused
  // for a shorter name.
  expect(Math.round(tag.width)).toBe(42);
});

test('a cell says what a tile pays, where it is told to', () => {
  const cell = instantiate(fanCell);
  canvas.addChild(cell);
  cell.requireComponent(FanCell).setFanStr('1024倍');
  cell.requireComponent(FanCell).setFanPosY(-20);
  const fan = cell.getChildByName('fan')!;
  // The height is read from the child, as setFanPosY leaves the cell itself in place.
  expect([h.text(fan), fan.y]).toEqual(['1024倍', -20]);
});
