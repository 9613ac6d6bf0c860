/*
 * Builds a window with a line for the player's balance, a row of headings and a scrolling table
 * below. Headings and rows go through the same `cells`, so their columns line up as long as each
 * row has as many texts as `heads`. LevelTable gets `balance` to know which one is meant.
 */
import { label } from '../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { scrollArea } from '../../ui/scrollArea';
import { LevelTable } from './LevelTable';

/**
 * The distance from row to row; a row is 58 high, which leaves a gap of 4.
 */
const ROW = 62;
/** Ends in the middle of a row, so that one sees that there are more. */
const size = { width: 516, height: 404 };

/**
 * Centres each text in an equal share of the width: three columns of 172 stand at -172, 0 and 172.
 */
const cells = (texts: readonly string[], color: number): NodeSpec[] =>
  texts.map((text, i) =>
    node(`cell${i}`, { x: (size.width / texts.length) * (i + 0.5) - size.width / 2, color }, [
      label({ text, fontSize: 25, bold: true }),
    ]),
  );

interface Table {
  title: string;
  balance: LevelTable['balance'];
  heads: string[];
  rows: string[][];
}

export function levelTableWindow(name: string, { title, balance, heads, rows }: Table) {
  // Counted downwards from the top: the first row's middle is at -31, the second's at -93.
  const row = (texts: string[], i: number) =>
    node(
      `row${i}`,
      { y: -ROW * (i + 0.5), width: size.width, height: 58 },
      [sprite('ui_row.png', { type: 'sliced' })],
      cells(texts, ink.brown),
    );
  return prefab(
    name,
    wholeScreen,
    [comp(LevelTable, { balance }), fillScreen()],
    paperWindow({ width: 590, height: 640, title }, [
      node('lblexp', { y: 206, color: ink.rust }, [label({ fontSize: 24, bold: true })]),
      node(
        'heads',
        { y: 154, width: size.width, height: 52 },
        [sprite('ui_tab_off.png', { type: 'sliced' })],
        cells(heads, ink.sand),
      ),
      scrollArea('scrollView', { ...size, y: -82 }, [], rows.map(row), rows.length * ROW),
    ]),
  );
}
