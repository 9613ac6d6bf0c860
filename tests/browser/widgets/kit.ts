import { label } from '../../../src/engine/label';
import { type NodeFields, type NodeSpec, node } from '../../../src/engine/prefab';
import { sprite } from '../../../src/engine/sprite';

export const text = (name: string, fields: NodeFields = {}, words = '', fontSize = 22) =>
  node(name, { color: 0x5e3a22, ...fields }, [label({ text: words, fontSize })]);

/** A picture that is stretched between its borders. */
export const plate = (picture: string) => sprite(picture, { type: 'sliced' });

/** A sheet of paper with a heading, in a grid of four columns. */
export const cell = (column: number, row: number, heading: string, children: NodeSpec[]) =>
  node(
    `cell${row}${column}`,
    { width: 304, height: 226, x: (column - 1.5) * 314, y: (1 - row) * 235 },
    [plate('ui_sheet.png')],
    [...children, text('heading', { x: -134, y: 90, anchorX: 0, color: 0xc9410c }, heading)],
  );
