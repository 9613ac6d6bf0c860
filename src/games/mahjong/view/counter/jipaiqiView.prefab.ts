/*
 * Lays out the tile counter as two columns over a plate: container holds the lines of tiles,
 * container1 the boxes with the totals. JipaiqiView pairs the two by index, so both are made from
 * the same list. The plate gets only a width here, as the view sets its height once the rows are
 * known.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { ink } from '../../../../ui/ink';
import { JipaiqiView } from './JipaiqiView';

/** Of the row of nine tiles and the total beside it. */
const WIDTH = 9 * 90;
/**
 * The end of a range is left out: this gives 1 to 4.
 */
const lines = range(1, 5);

export default prefab(
  'jipaiqiView',
  { y: 62, scale: 0.66 },
  [comp(JipaiqiView)],
  [
    node('plate', { width: WIDTH + 190 }, [sprite('mahjong_sheet.png', { type: 'sliced' })]),
    node(
      'container',
      { x: -66, width: WIDTH },
      [layout({ type: 'vertical', fitsContent: true })],
      lines.map((line) => node(`layout${line}`, { width: WIDTH, height: 178 }, [layout({ spacingX: 4 })])),
    ),
    node(
      'container1',
      { x: WIDTH / 2 + 20 },
      [layout({ type: 'vertical', fitsContent: true })],
      lines.map((line) =>
        node(
          `fangkuang${line}`,
          { width: 92, height: 108 },
          [sprite('ui_box.png', { type: 'sliced' })],
          [node('num', { color: ink.lamp }, [label({ fontSize: 44, bold: true })])],
        ),
      ),
    ),
  ],
);
