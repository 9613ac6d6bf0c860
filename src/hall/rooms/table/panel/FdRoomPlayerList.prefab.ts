/*
 * Lays out the window that lists a room's players: the room and its hands on top, then the column
 * heads, the player rows and the buttons for the way out. The rows are built with empty texts,
 * which FdRoomPlayerList fills by node name, hiding the rows for which it has no player.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { statusPill } from '../../../../ui/statusPill';
import { textButton } from '../../../../ui/textButton';
import { FdRoomPlayerList } from './FdRoomPlayerList';

/**
 * Heads and rows both take their x from here, so a column moves as a whole.
 */
const columns = { state: -316, nick: -110, win: 116, total: 290 };
/**
 * The script makes no rows of its own but fills the ones built here, so a player beyond this
 * number would not be shown.
 */
const MOST_PLAYERS = 4;

/**
 * The name is both the key of the column and the node name by which the script writes the text.
 */
const cell = (name: keyof typeof columns, text: string, fontSize: number, color: number): NodeSpec =>
  node(name, { x: columns[name], color }, [label({ text, fontSize, bold: true })]);

/**
 * Rows go down from 94 in steps of 64, to 94, 30, -34 and -98. With a height of 58 that leaves 6
 * between two of them.
 */
const row = (i: number): NodeSpec =>
  node(
    `row${i}`,
    { y: 94 - 64 * i, width: 780, height: 58 },
    [sprite('ui_sheet.png', { type: 'sliced' })],
    [
      statusPill('state', { x: columns.state, width: 78, height: 40, color: 0x24916f }, '坐下'),
      cell('nick', '', 26, ink.brown),
      cell('win', '', 28, ink.brown),
      cell('total', '', 28, ink.rust),
    ],
  );

/**
 * All three buttons are given the same place, since the script shows just one of them at a time.
 */
const wayOut = { x: 0, y: 0, width: 280, height: 84 };

export default prefab(
  'FdRoomPlayerList',
  wholeScreen,
  [comp(FdRoomPlayerList), fillScreen()],
  paperWindow({ width: 860, height: 620, title: 'room_info_title.png', names: { shade: 'bgclose' } }, [
    node('room', { x: -390, y: 198, anchorX: 0, color: ink.rust }, [label({ fontSize: 26, bold: true })]),
    node('countInfo', { x: 390, y: 198, anchorX: 1, color: ink.brown }, [
      label({ fontSize: 26, bold: true }),
    ]),
    node(
      'heads',
      { y: 148, width: 780, height: 44 },
      [sprite('ui_tab_off.png', { type: 'sliced' })],
      [
        cell('state', '状态', 24, ink.sand),
        cell('nick', '昵称', 24, ink.sand),
        cell('win', '积分', 24, ink.sand),
        cell('total', '总积分', 24, ink.sand),
      ],
    ),
    holder('list', {}, range(MOST_PLAYERS).map(row)),
    holder('layout', { y: -226 }, [
      textButton('btnExit', wayOut, 'red', '退出房间'),
      textButton('btnDissolution', wayOut, 'red', '解散房间'),
      textButton('btnReqDissolution', wayOut, 'red', '发起解散'),
    ]),
  ]),
);
