/*
 * Lays out one row of the daily task list: name and progress on the left, two rewards in the
 * middle and the state's button on the right. DailyTaskItem fills in the texts and pictures and
 * picks which of the end nodes shows.
 */
import { label } from '../../../engine/label';
import { comp, holder, node, prefab, ref } from '../../../engine/prefab';
import { Sprite, sprite } from '../../../engine/sprite';
import { progressBar } from '../../../engine/widgets/ProgressBar';
import { ink } from '../../../ui/ink';
import { textButton } from '../../../ui/textButton';
import { seal } from '../seal';
import { DailyTaskItem } from './DailyTaskItem';

/**
 * The ground is 102 high in a row of 110, which leaves the gap of 8 between rows, as the list adds
 * no space.
 */
const size = { width: 944, height: 102 };
/**
 * Both buttons can share one place because DailyTaskItem never shows them together.
 */
const atEnd = { x: 350, y: 0, width: 170, height: 76 };
/**
 * Used for track and fill alike. The fill is anchored at its left end and starts at -180, the
 * track's left edge.
 */
const bar = { width: 360, height: 22 };

/**
 * Picture and text stay empty until setData. The amount starts 36 right of the icon's middle, 6
 * past its edge.
 */
const award = (place: number, x: number) => [
  node(`awardIcon${place}`, { x, width: 60, height: 60 }, [sprite()]),
  node(`lblAward${place}`, { x: x + 36, anchorX: 0, width: 94, height: 40, color: ink.rust }, [
    label({ fontSize: 26, bold: true, align: 'left', overflow: 'shrink', wrap: false }),
  ]),
];

export default prefab(
  'dailyTaskItem',
  { ...size, height: 110 },
  [comp(DailyTaskItem)],
  [
    node('ground', size, [sprite('ui_row.png', { type: 'sliced' })]),
    node('lit', size, [sprite('task_row_lit.png', { type: 'sliced' })]),
    node('lblName', { x: -446, y: 20, anchorX: 0, width: 376, height: 44, color: ink.brown }, [
      label({ fontSize: 28, bold: true, align: 'left', overflow: 'shrink', wrap: false }),
    ]),
    node(
      'progressBar',
      { ...bar, x: -266, y: -24 },
      [sprite('act_bar_back.png', { type: 'sliced' }), progressBar({ bar: ref('bar', Sprite) })],
      [node('bar', { ...bar, x: -bar.width / 2, anchorX: 0 }, [sprite('task_bar.png', { type: 'sliced' })])],
    ),
    holder('awardLayout', {}, [...award(1, -40), ...award(2, 126)]),
    textButton('btn_get', atEnd, 'yellow', '领取'),
    textButton('btn_qwc', atEnd, 'blue', '去完成'),
    seal('btn_ylq', { x: atEnd.x }),
  ],
);
