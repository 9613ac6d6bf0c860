import { label } from '../engine/label';
import { holder, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { ink } from './ink';

/**
 * A thing on its plate with how many there are of it below, for rewards and prizes:
 * `itembg` > `item` (sprite), `count` (label).
 */
export const itemPlate = (name: string): NodeSpec =>
  holder(name, { width: 118, height: 118 }, [
    node(
      'itembg',
      {},
      [sprite('reward_item.png')],
      [
        node('item', { y: 4, width: 90, height: 90 }, [sprite()]),
        node('count', { y: -82, width: 118, height: 34, color: ink.glow }, [
          label({
            text: 'x1',
            fontSize: 23,
            bold: true,
            wrap: false,
            overflow: 'shrink',
            outline: { color: 0x6b150f, width: 4 },
          }),
        ]),
      ],
    ),
  ]);
