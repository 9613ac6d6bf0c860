import { Side } from '../../../../core/defs/MahjongDef';
import { label } from '../../../../engine/label';
import { type NodeSpec, node } from '../../../../engine/prefab';
import type { Point } from '../../../../engine/transform';

const hidden = { active: false };

const places: readonly (readonly [Side, Point])[] = [
  [Side.SIDE_LEFT, { x: -255, y: 0 }],
  [Side.SIDE_OPPOSITE, { x: 0, y: 144 }],
  [Side.SIDE_RIGHT, { x: 255, y: 0 }],
  [Side.SIDE_BOTTOM, { x: 0, y: -141 }],
];

const figures = (name: string, color: number, outline: number) =>
  node(name, { color }, [label({ fontSize: 60, bold: true, outline: { color: outline, width: 5 } })]);

export const effectLayer: NodeSpec = node(
  'effect',
  { zIndex: 30 },
  [],
  [
    node('effectManager'),
    node(
      'scoreAction',
      hidden,
      [],
      places.map(([side, place]) =>
        node(
          `scoreAction${side}`,
          place,
          [],
          [figures('plus', 0xffe14d, 0x7d1c17), figures('minus', 0xdbe8ff, 0x14234a)],
        ),
      ),
    ),
  ],
);
