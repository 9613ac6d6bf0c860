/*
 * Builds the node tree of the Guandan result screen inside the frame that resultPrefab gives the
 * poker rooms. Two backgrounds come before the list: a pair of team panels, and one wide panel
 * that starts hidden; the view turns on one or the other. The four rows get no position here,
 * because the view places them when it shows the players. The view finds its parts by these node
 * names, so a name changed here must be changed in its paths too.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, holder, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ink } from '../../../../ui/ink';
import { headNode } from '../../../personal/headNode';
import { FdRoomResultViewGuanDan } from './FdRoomResultViewGuanDan';
import { resultPrefab, scoreLabel } from './resultNodes';

/**
 * The caption is fixed here, but 'v' starts empty: showRow fills it by a path such as
 * 'result/winTimes/v'.
 */
const fact = (name: string, x: number, text: string): NodeSpec =>
  node(
    name,
    { x, y: -36, width: 132, height: 74 },
    [sprite('room_field_pale.png', { type: 'sliced' })],
    [
      node('name', { x: 3, y: 17, color: 0x8a5c3a }, [label({ text, fontSize: 20, bold: true })]),
      node('v', { y: -13, color: ink.brown }, [label({ fontSize: 27, bold: true })]),
    ],
  );

/**
 * Starts blue, as for a loser, until showRow sets the picture. The flag stays hidden unless
 * showRanking turns it on.
 */
const row = (i: number): NodeSpec =>
  node(
    `player${i}`,
    { width: 572, height: 176 },
    [sprite('fdtable_result_gd_bg_info_blue.png', { type: 'sliced' })],
    [
      headNode('avatar', -216, 0, 1.08),
      // As wide as a score of eight digits leaves it.
      node('labName', { x: -138, y: 46, width: 176, height: 36, anchorX: 0 }, [
        label({ fontSize: 28, bold: true, align: 'left', overflow: 'shrink', wrap: false }),
      ]),
      scoreLabel('labScore', 270, 44, 42, 1),
      node('winFlag', { x: -216, y: -58, active: false }, [sprite('room_won.png')]),
      holder('result', {}, [
        fact('firstTimes', -74, '头游次数:'),
        fact('winTimes', 66, '胜利次数:'),
        fact('winRate', 206, '本局胜率:'),
      ]),
    ],
  );

/**
 * The name also picks the picture: 'won' gives room_team_won.png.
 */
const team = (name: string, x: number) =>
  node(name, { x, width: 612, height: 452 }, [sprite(`room_team_${name}.png`, { type: 'sliced' })]);

export default resultPrefab(
  'FdRoomResultGuanDan',
  comp(FdRoomResultViewGuanDan),
  'fdtable_result_title_js_gd.png',
  [
    holder('bg', {}, [
      team('won', -316),
      team('lost', 316),
      holder('resultFlagNode', { y: 193 }, [
        node('won', { x: -316 }, [sprite('room_word_won.png')]),
        node('lost', { x: 316 }, [sprite('room_word_lost.png')]),
      ]),
    ]),
    node('bgRandom', { y: 2, width: 1244, height: 462, active: false }, [
      sprite('ui_panel.png', { type: 'sliced' }),
    ]),
    holder('list', {}, range(4).map(row)),
    node(
      'dtLevel',
      { y: 252, width: 250, height: 46 },
      [sprite('ui_plate.png', { type: 'sliced' })],
      [node('lab', { color: ink.lamp }, [label({ fontSize: 26, bold: true })])],
    ),
  ],
);
