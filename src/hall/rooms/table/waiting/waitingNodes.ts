/*
 * Builds the node tree of a waiting view. waitingPrefab takes what differs between games (places,
 * board height, tools) and adds the fixed parts: seats, rules board, notice, share card and the
 * lower panel with countdown and invite button. Places and seats are separate nodes paired by
 * index, and FdRoomView receives references to both lists. Much of the tree starts inactive and
 * shows only once something switches it on.
 */
import { range } from 'es-toolkit';
import { clipPlayer, type Key } from '../../../../engine/clip';
import { label } from '../../../../engine/label';
import { comp, holder, type NodeFields, type NodeSpec, node, prefab, ref } from '../../../../engine/prefab';
import { richText } from '../../../../engine/richText';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import type { Widget } from '../../../../engine/widgets/Widget';
import { align } from '../../../../engine/widgets/Widget';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { textButton } from '../../../../ui/textButton';
import { roomBoard } from '../board';
import { FdRoomPlayerView } from './FdRoomPlayerView';
import { FdRoomView } from './FdRoomView';
import { ShareCard } from './ShareCard';

/** From the edge of the screen to a seat, so that its name stays off the table's rim. */
const EDGE = 34;
/**
 * Seats and places share this size, so a seat centred on its place keeps the same distance from
 * the edge.
 */
const size = { width: 110, height: 110 };

/**
 * Pairs of seconds and opacity. The last key repeats the first, so the loop starts again without a
 * jump.
 */
const opacity: Key[] = [
  [0, 90],
  [0.8, 255],
  [1.6, 90],
];
/**
 * The 1.6 seconds match the time of the last key; change one and the other has to follow, or the
 * pulse is cut short or stands still at its end.
 */
const glow = clipPlayer(
  [{ name: 'invite', seconds: 1.6, loop: true, tracks: { '': { keys: { opacity } } } }],
  {
    playsOnLoad: true,
  },
);

/**
 * The node gets a size but no position, since the places carry those. The free look (charBtn) and
 * the taken look (headIcon with nickbg) are both built and both start inactive, so that a change
 * of player only needs switching. A long name shrinks to fit its 138 units instead of wrapping.
 */
const seatNode = (seat: number): NodeSpec =>
  node(
    `player${seat}`,
    size,
    [comp(FdRoomPlayerView, { seat })],
    [
      node('tipAni', { active: false }, [sprite('room_seat_glow.png'), glow]),
      node(
        'charBtn',
        { active: false },
        [sprite('room_seat_free.png'), button()],
        [
          node(
            'words',
            { y: -74, width: 120, height: 36 },
            [sprite('ui_plate.png', { type: 'sliced' })],
            [node('text', { color: ink.lamp }, [label({ text: '等待加入', fontSize: 21 })])],
          ),
        ],
      ),
      node(
        'headIcon',
        { width: 92, height: 92, active: false },
        [button({ transition: 'none' })],
        [
          node('player_head', { width: 96, height: 96 }, [sprite('head_1.png', { material: 'round' })]),
          node('frame', {}, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
        ],
      ),
      node(
        'nickbg',
        { y: -84, width: 140, height: 58, active: false },
        [sprite('ui_box.png', { type: 'sliced' })],
        [
          node('lblname', { y: 13, width: 138, height: 26, color: ink.cream }, [
            label({ fontSize: 20, bold: true, overflow: 'shrink', wrap: false }),
          ]),
          node('curScore', { y: -13, color: ink.lamp }, [label({ fontSize: 21, bold: true })]),
        ],
      ),
    ],
  );

/**
 * The number is centred at -118. The words start 62 to its right, at -56, and are anchored on
 * their left, so they stay put when the digits change width.
 */
const countdown: NodeSpec = node(
  'time',
  { x: -118, color: ink.lamp, active: false },
  [label({ text: '5', fontSize: 60, bold: true, outline: { color: 0x8e2118, width: 5 } })],
  [
    node('ring', {}, [sprite('room_count_ring.png')]),
    node('words', { x: 62, anchorX: 0, color: ink.glow }, [
      label({ text: '秒后自动开始', fontSize: 36, bold: true, outline: { color: ink.umber, width: 4 } }),
    ]),
  ],
);

/** Only its own camera sees it. */
const shareCard: NodeSpec = node(
  'share',
  { width: 500, height: 400 },
  [sprite('room_share_card.jpg'), comp(ShareCard)],
  range(4).map((i) =>
    node(
      `player${i + 1}`,
      { y: 16 },
      [sprite('room_seat_free.png')],
      [node('head', { width: 100, height: 100 }, [sprite('head_1.png', { material: 'round' })])],
    ),
  ),
);

/**
 * What one game's waiting view has to settle for itself.
 */
interface Waiting {
  playView: string;
  /** The own place first, then as the turn goes. */
  places: readonly (Partial<Pick<Widget, 'left' | 'right' | 'bottom'>> & { y: number })[];
  /**
   * Moves two nodes: the rules board, and the tipAni picture 42 below it. With 20 the board sits
   * at 20 and the picture at -22.
   */
  boardY: number;
  tools: NodeSpec[];
}

/**
 * No x or y is given: the margins alone place the button.
 */
const tool = (name: string, picture: string, margins: Parameters<typeof insideNotch>[0]): NodeSpec =>
  node(name, { width: 72, height: 72 }, [sprite(picture), button(), align(margins!)]);

/**
 * Spread into a place that adds its own y. With a width of 110 the centre of the place lies 34 +
 * 55 = 89 from the edge.
 */
export const atLeft = { left: EDGE };
export const atRight = { right: EDGE };

/** The menu and the rules of the room, at these margins. */
export const roomTools = (
  menu: Parameters<typeof align>[0],
  rules: Parameters<typeof align>[0],
): NodeSpec[] => [tool('menuBtn', 'room_btn_menu.png', menu), tool('ruleBtn', 'room_btn_rules.png', rules)];

/**
 * The two buttons are 72 wide, so they cover 24 to 96 and 104 to 176, and the plate follows at
 * 183. The tops differ because the heights do: 18 + 36 and 31 + 23 both put the middle 54 below
 * the upper edge.
 */
export const toolsInCorner: NodeSpec[] = [
  ...roomTools({ left: 24, top: 18 }, { left: 104, top: 18 }),
  node(
    'jushudi',
    { width: 150, height: 46 },
    [sprite('ui_plate.png', { type: 'sliced' }), align({ left: 183, top: 31 })],
    [node('txt', { color: ink.cream }, [richText({ fontSize: 24, bold: true })])],
  ),
];

/** At the seats of the tables for three. */
export const threePlaces = [
  { ...atLeft, y: 12 },
  { ...atRight, y: 210 },
  { ...atLeft, y: 210 },
];

/** The waiting view of a game, over its table: only its buttons take touches. */
export function waitingPrefab(name: string, { playView, places, boardY, tools }: Waiting) {
  // The number of places decides the number of seats: three places give player0 to player2 and
  // place0 to place2.
  const seats = range(places.length);
  // Only a place with left or right gets a widget. One with just a y keeps that y, and a bottom
  // without a side would be dropped. The test is for the key itself, so a side set to undefined
  // still counts.
  const place = ({ y, ...side }: Waiting['places'][number], i: number) =>
    node(
      `place${i}`,
      { ...size, y } satisfies NodeFields,
      'left' in side || 'right' in side ? [align(side)] : [],
    );
  // The references go by name, so `player${seat}` and `place${i}` must stay the same here as in
  // seatNode and place. The name tipAni occurs both directly under the view and inside each seat,
  // so a search for it has to start from the right parent.
  return prefab(
    name,
    wholeScreen,
    [
      // Before the view looks where the seats are.
      ...insideNotch(),
      comp(FdRoomView, {
        playView,
        seats: seats.map((seat) => ref(`player${seat}`, FdRoomPlayerView)),
        places: seats.map((i) => ref(`place${i}`)),
      }),
    ],
    [
      ...places.map(place),
      node('tipAni', { x: -352, y: boardY - 42, active: false }, [sprite('room_host.png')]),
      holder('roomrule', { y: boardY, active: false }, roomBoard),
      ...seats.map(seatNode),
      holder('notice', { y: 268 }, [
        node(
          'bg',
          { active: false },
          [sprite('room_banner.png')],
          [
            node('tipsLabel', { color: ink.glow }, [
              label({ text: '当前为最后一局啦！', fontSize: 23, bold: true }),
            ]),
          ],
        ),
      ]),
      ...tools,
      shareCard,
      node(
        'downBg',
        { y: -290, active: false },
        [align({ bottom: 70 })], // as the own score and cards of the tables
        [
          countdown,
          holder('layout', {}, [
            textButton('btnInvite', { x: 0, y: 0, width: 320, height: 92 }, 'yellow', '邀请好友'),
          ]),
        ],
      ),
    ],
  );
}
