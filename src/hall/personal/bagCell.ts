/*
 * Lays out one cell of the bag: a pressable sheet with a picture, a count and a name. Picture and
 * texts are left blank here, to be filled by node name.
 */
import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { ink } from '../../ui/ink';

/**
 * Long texts shrink to stay on one line.
 */
const text = (name: string, y: number, fontSize: number, color: number) =>
  node(name, { y, width: 156, height: 34, color }, [
    label({ fontSize, bold: true, wrap: false, overflow: 'shrink' }),
  ]);

/** One kind of thing in the bag. */
export const bagCell = node(
  'BagItem',
  { width: 172, height: 226 },
  [sprite('ui_sheet.png', { type: 'sliced' }), button({ zoomScale: 0.96 })],
  [
    node('ImgGoods', { y: 36, width: 106, height: 106 }, [sprite()]),
    text('TextCount', -42, 23, ink.rust),
    text('TextName', -82, 24, ink.brown),
  ],
);
