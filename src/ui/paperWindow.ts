import { comp, holder, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { inputBlocker } from '../engine/widgets/InputBlocker';
import { BesideMenuButton } from './adapt/BesideMenuButton';
import { touchedShade } from './fullScreen';

interface Paper {
  width: number;
  height: number;
  /** A picture: see `windowTitle` and `ribbonTitle` in `art/draw/titles.ts`. */
  title?: string;
  /** Where there is something to give, the title is a ribbon over the upper edge. */
  hasRibbon?: boolean;
  y?: number;
  /** The names that the view gives its parts; those of `PopUpView`, if it says nothing else. */
  names?: { shade?: string; content?: string; close?: string | null };
}

/**
 * A sheet of paper over the dimmed screen, with a title and a cross. A touch beside it closes it too, if its view
 * listens to "bgclose". Children count from the middle of the paper.
 *
 *   prefab('recvAddr', wholeScreen, [comp(RecvAddr), fillScreen()], paperWindow({ width: 840, height: 600, title }, form))
 */
export function paperWindow(
  { width, height, title, hasRibbon, y = 0, names = {} }: Paper,
  children: readonly NodeSpec[],
): NodeSpec[] {
  const { shade = 'bgmask', content = 'content', close = 'close' } = names;
  const corner = { x: width / 2 - (hasRibbon ? 16 : 22), y: height / 2 - (hasRibbon ? 16 : 22) };
  const heading = node('title', { y: height / 2 - (hasRibbon ? 8 : 60) }, [sprite(title)]);
  return [
    touchedShade(shade),
    holder(content, { y }, [
      node('panel', { width, height }, [sprite('ui_panel.png', { type: 'sliced' }), inputBlocker()]),
      ...(title && !hasRibbon ? [heading] : []),
      ...children,
      ...(title && hasRibbon ? [heading] : []),
      ...(close ? [cross(close, corner.x, corner.y)] : []),
    ]),
  ];
}

/** A round button, larger to the finger than to the eye. */
const round = (picture: string) => (name: string, x: number, y: number) =>
  node(
    name,
    { x, y, width: 84, height: 84 },
    [button(), comp(BesideMenuButton)],
    [node('face', {}, [sprite(picture)])],
  );

export const cross = round('ui_close.png');
/** Leads to the rules. */
export const questionMark = round('ui_help.png');
