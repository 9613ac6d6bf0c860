/*
 * Builds the node tree of the result screen for three players, one card each, inside the common
 * poker frame. The view numbers titles and values from 1 when it fills them, so the names made
 * here must keep that count.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, holder, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ink } from '../../../../ui/ink';
import { headNode } from '../../../personal/headNode';
import { FdRoomResultViewNew } from './FdRoomResultViewNew';
import { resultPrefab, scoreLabel } from './resultNodes';

/** From one card to the next. */
const STEP = 366;

const text = (name: string, x: number, y: number, fontSize: number, color: number): NodeSpec =>
  node(name, { x, y, color }, [label({ fontSize, bold: true })]);

const fact = (i: number): NodeSpec[] => {
  // Four facts make two rows of two: 0 stands at -80, -102, 1 at 80, -102, 2 at -80, -178 and 3 at
  // 80, -178.
  const x = i % 2 ? 80 : -80;
  const y = i < 2 ? -102 : -178;
  return [
    node(`field${i + 1}`, { x, y, width: 152, height: 70 }, [sprite('ui_sheet.png', { type: 'sliced' })]),
    text(`title${i + 1}`, x, y + 16, 20, 0x8a5c3a),
    text(`value${i + 1}`, x, y - 13, 27, ink.brown),
  ];
};

/**
 * Card 1 stands in the middle, with 0 at -366 and 2 at 366.
 */
const card = (i: number): NodeSpec =>
  node(
    `player${i}`,
    { x: (i - 1) * STEP },
    [sprite('fdtable_result_bg_hyfjs_lan_02.png')],
    [
      headNode('figure', 0, 152, 1.2),
      node('dyj', { y: 155, active: false }, [sprite('room_winner.png')]),
      node('fz', { x: 122, y: 208, active: false }, [sprite('room_owner.png')]),
      text('nickname', 0, 54, 30, ink.brown),
      text('id', 0, 22, 20, 0x8a5c3a),
      scoreLabel('score', 0, -28, 54),
      holder('note', {}, range(4).flatMap(fact)),
    ],
  );

/**
 * The view takes the number of cards in 'list' as the number of places.
 */
export default resultPrefab('FdRoomResultNew', comp(FdRoomResultViewNew), 'fdtable_result_title_js_jdd.png', [
  holder('list', { y: 28 }, range(3).map(card)),
]);
