/*
 * Lays out the pictures, atlas frames and font glyphs of a bundle as a labelled stage. They are
 * grouped by folder, atlas or font, broken into rows that fit the width, and placed from the top
 * down. Row heights are summed first, because the stage needs its height before anything is
 * placed.
 */
import type { Spot } from '../../src/engine/bundleIndex';
import { artIndex } from '..';
import { color } from '../theme';
import { Stage } from './stage';

const WIDTH = 1280;
const LABEL = 12;

interface Cell {
  name: string;
  file: string;
  spot: Spot;
  width: number;
  height: number;
}

/** All pictures of a bundle with their names, as large as on the screen; only backgrounds are made smaller. */
export function bundleSheet(bundle: string): Stage {
  const rows = groupsOf(bundle).flatMap(([title, cells]) => [title, ...rowsOf(cells)]);
  // A cell 100 high makes a row of 126, with room for the name below it.
  const heightOf = (row: string | Cell[]) =>
    typeof row === 'string' ? 44 : Math.max(...row.map((cell) => cell.height)) + LABEL + 14;
  const stage = new Stage(
    WIDTH,
    rows.reduce((sum, row) => sum + heightOf(row), 20),
    '#86705c',
  );
  // The origin is the middle of the stage and y points up, hence the subtraction per row.
  const [left, top] = [-WIDTH / 2 + 12, stage.height / 2 - 10];
  let y = top;
  for (const row of rows) {
    if (typeof row === 'string') stage.text(row, left, y - 24, { size: 20, align: 'left', fill: color.lamp });
    else placeRow(stage, row, left, y);
    y -= heightOf(row);
  }
  return stage;
}

function placeRow(stage: Stage, row: Cell[], left: number, y: number): void {
  let x = left;
  for (const { name, file, spot, width, height } of row) {
    // Without its border the picture is scaled evenly instead of in nine parts.
    stage.place({ file, spot: { ...spot, border: undefined } }, x, y, { anchor: [0, 0], width, height });
    stage.text(name, x, y - height - LABEL, { size: LABEL, align: 'left' });
    x += cellWidth(name, width);
  }
}

/**
 * Estimates the label's width: 20 letters need about 134, so a narrow picture still keeps its
 * neighbour off its name.
 */
const cellWidth = (name: string, width: number) => Math.max(width, name.length * LABEL * 0.56) + 12;

function rowsOf(cells: Cell[]): Cell[][] {
  const rows: Cell[][] = [];
  let free = 0;
  for (const cell of cells) {
    const width = cellWidth(cell.name, cell.width);
    // `free` starts at 0, so the first cell opens the first row.
    if (width > free) {
      rows.push([]);
      free = WIDTH - 24;
    }
    rows.at(-1)!.push(cell);
    free -= width;
  }
  return rows;
}

function groupsOf(bundle: string): [string, Cell[]][] {
  const { sheets, pictures, atlases, fonts } = artIndex[bundle]!;
  const groups = new Map<string, Cell[]>();
  const add = (group: string, name: string, spot: Spot) => {
    // 840 wide becomes 420; smaller ones are never enlarged.
    const scale = Math.min(1, 420 / spot.width);
    const cell = {
      name,
      file: sheets[spot.sheet]!.file,
      spot,
      width: spot.width * scale,
      height: spot.height * scale,
    };
    groups.set(group, [...(groups.get(group) ?? []), cell]);
  };
  for (const [path, spot] of Object.entries(pictures)) {
    const cut = path.lastIndexOf('/');
    add(path.slice(0, cut), path.slice(cut + 1), spot);
  }
  for (const [path, frames] of Object.entries(atlases))
    for (const [name, spot] of Object.entries(frames)) add(path, name, spot);
  for (const [path, font] of Object.entries(fonts))
    for (const [sign, glyph] of Object.entries(font.glyphs)) add(path, sign, glyph);
  return [...groups];
}
