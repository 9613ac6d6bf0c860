/*
 * Holds the frame and the common pieces of the screens that end a room. endPrefab puts the view on
 * the root, with a backdrop, a bar, a 'content' node and a back button; resultPrefab goes through
 * it and adds what the poker rooms share. Whatever is passed in lands under 'content', so the
 * views' paths begin with that, except for the back button, which is a child of the root. Its name
 * must be the one the view binds: 'exitBtn' for poker, 'btnBack' for the mahjong screens.
 */
import { label } from '../../../../engine/label';
import { type ComponentSpec, holder, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { backdrop, topBar } from '../../../../ui/room';
import { textButton } from '../../../../ui/textButton';

/** In the bar, so far from its left end. */
export const note = (name: string, x: number, y: number, fontSize: number, color: number): NodeSpec =>
  node(name, { x, y, color, anchorX: 0 }, [
    label({ fontSize, bold: true }),
    ...insideNotch({ left: x, top: 360 - y - fontSize * 0.62 }),
  ]);

/**
 * The upper edge lies at 324 + 42 = 366, which is 6 above the 360 that note also measures from;
 * hence the top of -6. No x is given, as the distance from the left sets it.
 */
const backButton = (name: string): NodeSpec =>
  node(
    name,
    { y: 324, width: 84, height: 84 },
    [button(), ...insideNotch({ left: 8, top: -6 })],
    [node('face', {}, [sprite('ui_back.png')])],
  );

/** Large figures of a score, which `writeScore` colours. */
export const scoreLabel = (name: string, x: number, y: number, fontSize: number, anchorX = 0.5): NodeSpec =>
  node(name, { x, y, anchorX }, [label({ fontSize, bold: true, outline: { color: 0xfffaf0, width: 4 } })]);

/** The frame of a room's last screen. `back` names the way back in its bar. */
export const endPrefab = <View extends ComponentSpec>(
  name: string,
  view: View,
  back: string,
  content: NodeSpec[],
) =>
  prefab(
    name,
    wholeScreen,
    [view, fillScreen()],
    [backdrop, topBar(), node('content', wholeScreen, [fillScreen()], content), backButton(back)],
  );

/** What all poker rooms end with. */
export const resultPrefab = <View extends ComponentSpec>(
  name: string,
  view: View,
  title: string,
  children: NodeSpec[],
) =>
  endPrefab(name, view, 'exitBtn', [
    node('title', { y: 325 }, [sprite(title), align({ top: 9, centerX: 0 })]),
    note('handsCount', 106, 325, 30, ink.lamp),
    note('dateStr', 240, 338, 22, ink.cream),
    note('timeStr', 240, 311, 22, ink.cream),
    ...children,
    node('guest', { x: -236, y: -288, scale: 0.54 }, [sprite('room_guest_trophy_sprinter.png')]),
    holder('layout', { y: -290 }, [
      textButton('againBtn', { x: 0, y: 0, width: 320, height: 92 }, 'yellow', '再来一局'),
    ]),
  ]);
