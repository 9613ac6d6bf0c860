/*
 * Builds the two kinds of row in the tribute record from small node helpers. A row has a
 * background, one or two round heads with names, and in a record also a flag, the word between the
 * players and an empty place for the card. No pictures or names are set here, so whoever
 * instantiates a row fills its nodes, finding them by name.
 */
import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { Sprite } from '../../../../engine/sprite';
import { mask } from '../../../../engine/widgets/Mask';
import { ink } from '../../../../ui/ink';

const picture = (name: string, x = 0, y = 0): NodeSpec =>
  node(name, { x, y }, [comp(Sprite, { sizeMode: 'trimmed' })]);

/**
 * The ellipse mask clips the square 'figure' to a disc, so the picture belongs on that child and
 * not on the head itself.
 */
const head = (name: string, x: number, y: number): NodeSpec =>
  node(
    name,
    { x, y, width: 40, height: 40 },
    [mask({ shape: 'ellipse' })],
    [node('figure', { width: 40, height: 40 }, [comp(Sprite)])],
  );

const nameLabel = (name: string, x: number, y: number, width: number): NodeSpec =>
  node(name, { x, y, width, height: 24, color: ink.cream }, [
    label({ fontSize: 18, overflow: 'shrink', wrap: false }),
  ]);

/**
 * The number becomes the end of both node names: '1' gives nodeAvator1 and labelName1, which keeps
 * the two players of a record apart.
 */
const player = (number: string, x: number): NodeSpec[] => [
  head(`nodeAvator${number}`, x, 10),
  nameLabel(`labelName${number}`, x, -22, 80),
];

/** This player gives that player this card. */
export const recordItem = prefab(
  'guandanDedicatioInfoItem',
  { width: 226, height: 68 },
  [],
  [
    picture('bg'),
    ...player('1', -73),
    picture('flag', -33, 19),
    node('give', { x: -33, y: -4, color: ink.cream }, [label({ text: '给', fontSize: 18, bold: true })]),
    ...player('2', 9),
    node('nodeCard', { x: 80 }),
  ],
);

/**
 * It has a single player, so its nodes carry no number: nodeAvator and labelName, unlike those of
 * a record.
 */
export const resistItem = prefab(
  'guandanDedicationResistInfoItem',
  { width: 226, height: 68 },
  [],
  [picture('bg'), head('nodeAvator', -76, 0), nameLabel('labelName', 24, 0, 140)],
);
