/*
 * Builds the prefabs of the trial rule set as plain node trees and lists them under the file names
 * by which they are loaded. The code finds nodes by name, so the names and the nesting are what
 * must be kept. Scene refers to its view by the string 'Play', which is why that file is imported
 * for its effect alone. The table, the tile and the seats are made once, and each load hands out
 * the same object.
 */
import { range } from 'es-toolkit';
import {
  bordNode,
  button,
  comp,
  label,
  layout,
  type NodeSpec,
  node,
  prefab,
  Side,
  sprite,
} from '../../../src/rulesets';
import './Play';
import { FrontTile } from './hands';
import { Scene } from './Scene';
import { StartNode } from './System';

// The prefabs, with the nodes that every table must have, and no other.

const sides = range(4);
/**
 * One spec stands under both tingView and tingViewSmall, so a change to it reaches both.
 */
const tiles = node('tileGroupView', {}, [layout({})]);

/** The scene puts the furniture that is the same at every table into the places of its names. */
const table = prefab(
  'mjhaebScene',
  { width: 1280, height: 720 },
  [comp(Scene, { playView: 'Play' })],
  [
    node('tableBackground'),
    node('tableClock'),
    bordNode([node('roundStart')]),
    node(
      'characterInfo',
      {},
      [],
      [
        node(
          'tingInfoLayer',
          {},
          [],
          [
            node('tingBtn', {}, [button()]),
            node('tingView', {}, [], [tiles, node('totalTile', {}, [label({})])]),
            node('tingViewSmall', {}, [], [tiles]),
          ],
        ),
      ],
    ),
    node('gameInfo'),
    node('systeInfoLayer'),
    node(
      'effect',
      {},
      [],
      [
        node('effectManager'),
        node(
          'scoreAction',
          {},
          [],
          sides.map((side) =>
            node(
              `scoreAction${side}`,
              {},
              [],
              [node('plus', {}, [label({})]), node('minus', {}, [label({})])],
            ),
          ),
        ),
        node('scoreEndAction'),
      ],
    ),
  ],
);

/**
 * A named node with a sprite on it, and children if there are any.
 */
const part = (name: string, children: NodeSpec[] = []) => node(name, {}, [sprite()], children);
const frontTile = prefab(
  'MahjongTileNode',
  {},
  [comp(FrontTile)],
  [
    part('tileBase'),
    part(
      'tileTexture',
      ['tileArrow', 'callMark', 'remainMark'].map((name) => part(name)),
    ),
    ...['mask', 'tingSign', 'buArrow', 'discardArrow'].map((name) => part(name)),
    node('fanLabel', {}, [label({})]),
  ],
);

/**
 * The index is the side, so the order must follow the numbers in sides: character1 stands at x
 * 320, y 290.
 */
const places = [
  { x: -590, y: 120 },
  { x: 320, y: 290 },
  { x: 590, y: 120 },
  { x: -590, y: -170 },
];
const seats = prefab(
  'characterInfo',
  {},
  [],
  sides.map((side) => {
    // Around it shines the light of whoever has the turn.
    const frame = side === Side.SIDE_BOTTOM ? [node('bg_kuang')] : [];
    // Only the bottom seat has the bg_kuang node within its avatar; the other three get an empty
    // list.
    const head = node('avatar', { width: 84, height: 84 }, [], frame);
    return node(`character${side}`, places[side], [], [head, node('dealer')]);
  }),
);

/** What the build is told of a rule set. */
export const rows = {
  module_trial: {
    depends: ['module_mahjonglocal_common'],
    'startGameCodeNode_mjhaeb.prefab': async () => ({
      default: prefab('startGameCodeNode_mjhaeb', {}, [comp(StartNode)]),
    }),
    'MahjongTileNode.prefab': async () => ({ default: frontTile }),
    'mjhaebScene.prefab': async () => ({ default: table }),
    'HaebCharacterInfo.prefab': async () => ({ default: seats }),
  },
};
