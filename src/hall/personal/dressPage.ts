/*
 * Builds a page for one category of decoration: a grid on the left and a large preview with title,
 * description and a use button on the right. The sizes for each category come from one table,
 * which both the grid cell and the preview read. The page starts inactive, and its behaviour lies
 * in the attached DressDecoPage, which is told the category.
 */
import { DecoCategory } from '../../core/defs/DecoDef';
import { label } from '../../engine/label';
import { comp, type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { layout } from '../../engine/widgets/Layout';
import { toggle } from '../../engine/widgets/Toggle';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';
import { DressDecoPage } from './DressDecoPage';
import { headNode } from './headNode';

const sheet = () => sprite('ui_sheet.png', { type: 'sliced' });

/**
 * Either cell width fills the 560 wide list: three cells of 174 with two gaps of 12 take 546, and
 * so do two of 267 with one gap. The table's `picture` and `large` must both give width and
 * height, since `edge` adds 4 to each: 244 by 138 gets an edge of 248 by 142.
 */
const looks = {
  [DecoCategory.AVATAR_FRAME]: { width: 174, picture: { y: 12 }, large: {} },
  [DecoCategory.POKER_TABLE]: {
    width: 267,
    picture: { y: 6, width: 244, height: 138 },
    large: { width: 300, height: 169 },
  },
  [DecoCategory.POKER_TILE_BACK]: {
    width: 174,
    picture: { y: 18, width: 100, height: 136 },
    large: { width: 153, height: 208 },
  },
};

/** Tables are whole pictures, all others have an outline of their own. */
const edge = (category: DecoCategory, { y, width, height }: NodeFields): NodeSpec[] =>
  category === DecoCategory.POKER_TABLE
    ? [
        node('edge', { y, width: width! + 4, height: height! + 4 }, [
          sprite('personal_edge.png', { type: 'sliced' }),
        ]),
      ]
    : [];

/**
 * The marks in the corners are placed from the cell's width, so they keep their distance from the
 * sides in any category: the lock is 26 in from the right, at x 61 for a width of 174 and 107.5
 * for 267.
 */
function cell(category: keyof typeof looks): NodeSpec {
  const { width, picture } = looks[category];
  const size = { width, height: 226 };
  return node(
    'DecoItem',
    size,
    [sheet(), toggle()],
    [
      node('checkmark', size, [sprite('personal_chosen.png', { type: 'sliced' })]),
      node('icon', picture, [sprite()]),
      ...edge(category, picture),
      node('name', { y: -90, width: width - 16, height: 32, color: ink.brown }, [
        label({ fontSize: 23, bold: true, wrap: false, overflow: 'shrink' }),
      ]),
      node('lock', { x: width / 2 - 26, y: 87 }, [sprite('personal_lock.png')]),
      node('worn', { x: 42 - width / 2, y: 94 }, [sprite('personal_worn.png')]),
      node(
        'timeNode',
        { x: width / 2 - 48, y: 91 },
        [sprite('personal_time.png')],
        [node('time', { color: ink.lamp }, [label({ fontSize: 20, bold: true })])],
      ),
    ],
  );
}

/** Everything that there is to wear of one kind, and the chosen piece in large. */
export function dressPage(name: string, category: keyof typeof looks): NodeSpec {
  const isHead = category === DecoCategory.AVATAR_FRAME;
  const large = { y: 105, ...looks[category].large };
  // A frame is previewed round a head, under the name `avatar`; the other categories have a plain
  // `icon`. Code that fills the preview must tell them apart.
  const preview = isHead ? headNode('avatar', 0, 105, 1.75) : node('icon', large, [sprite()]);
  return node(
    name,
    { active: false },
    [comp(DressDecoPage, { category })],
    [
      node(
        'list',
        { x: -76, y: -21, width: 560, height: 466 },
        [layout({ type: 'grid', spacingX: 12, spacingY: 14 }), toggleGroup()],
        [cell(category)],
      ),
      node(
        'preview',
        { x: 396, y: -21, width: 328, height: 466 },
        [sheet()],
        [
          preview,
          ...edge(category, large),
          node('title', { y: -43, color: ink.brown }, [label({ fontSize: 30, bold: true })]),
          node('desc', { y: -85, color: ink.brown }, [label({ fontSize: 22 })]),
          textButton('btnSwitch', { x: 0, y: -169, width: 240, height: 80 }, 'yellow', '使用'),
        ],
      ),
    ],
  );
}
