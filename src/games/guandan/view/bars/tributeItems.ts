import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { Sprite } from '../../../../engine/sprite';
import { mask } from '../../../../engine/widgets/Mask';
import { ink } from '../../../../ui/ink';

const picture = (name: string, x = 0, y = 0): NodeSpec =>
  node(name, { x, y }, [comp(Sprite, { sizeMode: 'trimmed' })]);

/** A small round head with the player's name below. */
const player = (number: string, x: number, nameWidth: number): NodeSpec[] => [
  node(
    `nodeAvator${number}`,
    { x, y: 10, width: 40, height: 40 },
    [mask({ shape: 'ellipse' })],
    [node('figure', { width: 40, height: 40 }, [comp(Sprite)])],
  ),
  node(`labelName${number}`, { x, y: -22, width: nameWidth, height: 22, color: ink.cream }, [
    label({ fontSize: 18, overflow: 'shrink', wrap: false }),
  ]),
];

/** This player gives that player this card. */
export const recordItem = prefab(
  'guandanDedicatioInfoItem',
  { width: 226, height: 68 },
  [],
  [
    picture('bg'),
    ...player('1', -84, 76),
    picture('flag', -30, 19),
    node('give', { x: -30, y: -4, color: ink.cream }, [label({ text: '给', fontSize: 18, bold: true })]),
    ...player('2', 22, 76),
    node('nodeCard', { x: 84 }),
  ],
);

export const resistItem = prefab(
  'guandanDedicationResistInfoItem',
  { width: 120, height: 90 },
  [],
  player('', 0, 116),
);
