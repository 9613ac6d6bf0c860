/*
 * Lays out the window in which a room number is typed: a row of six digit boxes above a grid of
 * twelve keys. The names of the nodes are what `JoinRoomView` works by, for it finds the boxes by
 * their index and reads from a key's name what a tap does. Renaming a node here therefore means
 * changing the code there.
 */
import { label } from '../../../engine/label';
import { asset, comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { JoinRoomView } from './JoinRoomView';

/**
 * The boxes stand 96 apart, from -240 to 240. Their number must match the length that
 * `JoinRoomView` expects.
 */
const digitBox = (index: number): NodeSpec =>
  node(
    `digit${index}`,
    { x: -240 + 96 * index },
    [sprite('joinroom_digit.png')],
    [
      node('next', { active: false }, [sprite('joinroom_digit_next.png')]),
      node(`label_num${index}`, { y: 6 }, [label({ font: asset('font', 'join_room_num_fnt.fnt') })]),
    ],
  );

const rows = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['clear', '0', 'del'],
];

function key(name: string, column: number, row: number): NodeSpec {
  // Column 1 is the middle one, so the columns lie at -194, 0 and 194, and rows go downwards: "0"
  // in column 1 of row 3 stands at 0, -282.
  const place = { x: (column - 1) * 194, y: -row * 94, width: 182, height: 84 };
  if (name === 'clear') return textButton('btn_clear', place, 'red', '清空');
  if (name === 'del') return textButton('btn_del', place, 'blue', '删除');
  return node(
    `btn_num_${name}`,
    place,
    [sprite('joinroom_key.png'), button()],
    [node('text', { y: 3, color: ink.brown }, [label({ text: name, fontSize: 44, bold: true })])],
  );
}

export default prefab(
  'joinroomview',
  wholeScreen,
  [comp(JoinRoomView), fillScreen()],
  paperWindow({ width: 660, height: 636, title: 'joinroom_title.png', names: { shade: 'bgclose' } }, [
    holder('layout_roomnum', { y: 166 }, [0, 1, 2, 3, 4, 5].map(digitBox)),
    holder(
      'layout_btn_num',
      { y: 58 },
      rows.flatMap((names, row) => names.map((name, column) => key(name, column, row))),
    ),
  ]),
);
