/*
 * Builds the nodes that FriendRoomGameView drives: the waiting room with cloth, board, seats and
 * buttons, then the ready marks and the panel. The view finds them by name and path, so whoever
 * renames or moves a node here must change its binding too. Marks and panel stand beside
 * friend_node, not in it, so that they can show while it is hidden.
 */
import { Side } from '../../../core/defs/MahjongDef';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { inputBlocker } from '../../../engine/widgets/InputBlocker';
import { layout } from '../../../engine/widgets/Layout';
import { align } from '../../../engine/widgets/Widget';
import { roomBoard } from '../../../hall/rooms/table/board';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { textButton } from '../../../ui/textButton';
import { cloth } from '../view/furniture/cloth';
import { fdPanelNode } from '../view/furniture/fdPanelNode';
import { characterNodes } from '../view/seats/characterNodes';
import { FriendRoomGameView } from './FriendRoomGameView';

/** By each head, or the own name, where no tiles lie after a hand. */
const readyPlaces = {
  [Side.SIDE_LEFT]: align({ left: 6, centerY: 15 }),
  [Side.SIDE_OPPOSITE]: align({ centerX: 412, centerY: 294 }),
  [Side.SIDE_RIGHT]: align({ right: 6, centerY: 15 }),
  [Side.SIDE_BOTTOM]: align({ left: 256, centerY: -166 }),
};

/**
 * Hidden until the view turns it on, which it does by the place among the children, not by this
 * name.
 */
const mark = ([side, place]: [string, ReturnType<typeof align>]): NodeSpec =>
  node(`ready${side}`, { active: false }, [sprite('room_ready.png'), place]);

/**
 * The row places both buttons itself: 280 + 40 + 280 makes it 600 wide.
 */
const action = { x: 0, y: 0, width: 280, height: 92 };

/**
 * Object.entries gives whole-number keys in ascending order, so the marks follow the numbers of
 * Side however readyPlaces is written. The view counts on that order.
 */
export default prefab(
  'friendroomgameview',
  wholeScreen,
  [comp(FriendRoomGameView), ...insideNotch()],
  [
    node(
      'friend_node',
      wholeScreen,
      [fillScreen()],
      [
        node('play_bg_table', cloth, [sprite('face_1_play_bg_table.jpg'), inputBlocker()]),
        holder('holder', { y: 20 }, roomBoard),
        node('waitingnode', wholeScreen, [fillScreen()], characterNodes),
        node(
          'layout',
          { y: -290 },
          [layout({ spacingX: 40, fitsContent: true })],
          [
            textButton('btn_invite', action, 'blue', '邀请好友'),
            textButton('btn_ready', action, 'yellow', '准备'),
          ],
        ),
        node('btn_menu', { width: 72, height: 72 }, [
          sprite('room_btn_menu.png'),
          button(),
          align({ left: 10, top: 4 }),
        ]),
      ],
    ),
    node('readyNode', wholeScreen, [fillScreen()], Object.entries(readyPlaces).map(mark)),
    fdPanelNode,
  ],
);
