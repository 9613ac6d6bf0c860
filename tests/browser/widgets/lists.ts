/*
 * Describes the middle row of the board: a long list, a carousel, pages with dots, and tabs.
 * Scrolling parts sit under a masked node that cuts off what lies outside. The list gets its rows,
 * and the tabs their panel, from the board's component, which finds them by name; the carousel
 * calls that component back through a handler named in a string.
 */
import { asset, comp, type NodeSpec, node, ref } from '../../../src/engine/prefab';
import { sprite } from '../../../src/engine/sprite';
import { button } from '../../../src/engine/widgets/Button';
import { mask } from '../../../src/engine/widgets/Mask';
import { PageView, pageView } from '../../../src/engine/widgets/PageView';
import { pageViewIndicator } from '../../../src/engine/widgets/PageViewIndicator';
import { scrollView } from '../../../src/engine/widgets/ScrollView';
import { PageViewEx } from '../../../src/ui/forOthers/pages/PageViewEx';
import { PageViewIndicatorEx } from '../../../src/ui/forOthers/pages/PageViewIndicatorEx';
import { UIScrollSelect } from '../../../src/ui/forOthers/UIScrollSelect';
import { GridListView } from '../../../src/ui/lists/GridListView';
import { tabFace } from '../../../src/ui/tabs';
import { cell, plate, text } from './kit';

/**
 * List, view and content share one size, so the content covers the view exactly before it has
 * rows. With rows of 40 and gaps of 4, about four fit into 172.
 */
const listSize = { width: 276, height: 172 };

const longList = cell(0, 1, '一万行的列表', [
  node(
    'list',
    { ...listSize, y: -17 },
    [scrollView(), comp(GridListView, { prefab: asset('prefab', 'row.prefab'), spaceY: 4 })],
    [node('view', listSize, [mask()], [node('content', listSize)])],
  ),
]);

const head = (i: number) => node(`head${i}`, {}, [sprite(`head_${i}.png`)]);

/**
 * The handler is bound by strings: the component Board on the root node, and its method onHead.
 * Renaming either there breaks the carousel without an error from the compiler. The text below
 * starts with the first place, since it changes only when a head is reported.
 */
const carousel = cell(1, 1, '转轮', [
  node(
    'window',
    { y: -8, width: 280, height: 120 },
    [mask()],
    [
      node(
        'carousel',
        { width: 280, height: 120 },
        [
          comp(UIScrollSelect, {
            content: ref('ring'),
            centerScale: 1.1,
            minScale: 0.7,
            selectEvents: [{ target: ref('/'), component: 'Board', handler: 'onHead' }],
          }),
        ],
        [node('ring', { width: 280, height: 120 }, [], [1, 2, 3, 4, 5].map(head))],
      ),
    ],
  ),
  text('selected', { y: -88 }, '第 1 位'),
]);

const page = (name: string, picture: string, words: string): NodeSpec =>
  node(
    name,
    { width: 250, height: 112 },
    [plate('ui_row.png')],
    [
      node('picture', { x: -78, width: 76, height: 76 }, [sprite(picture)]),
      text('words', { x: 38 }, words, 24),
    ],
  );

/**
 * The dots find their pages by a path from the root. The cell in column 2 of row 1 is named
 * cell12, row first, so moving this cell to another place means changing that path too.
 */
const pages = cell(2, 1, '翻页', [
  node(
    'pages',
    { y: -4, width: 276, height: 120 },
    [pageView(), comp(PageViewEx)],
    [
      node(
        'view',
        { width: 276, height: 120 },
        [mask()],
        [
          node(
            'content',
            { height: 120 },
            [],
            [
              page('first', 'head_31.png', '每日签到'),
              page('second', 'head_32.png', '好友房间'),
              page('third', 'head_33.png', '周末大赛'),
            ],
          ),
        ],
      ),
    ],
  ),
  node('dots', { y: -88 }, [
    pageViewIndicator({
      view: ref('/cell12/pages', PageView),
      frame: asset('frame', 'cm_productview_slide_1.png'),
    }),
    comp(PageViewIndicatorEx, {
      spriteFrame2: asset('frame', 'cm_productview_slide_2.png'),
      trimMode: true,
    }),
  ]),
]);

const tabSize = { width: 128, height: 56 };

/**
 * Both faces have the same size and lie on top of each other, one for the tab at rest and one for
 * the chosen tab.
 */
const tab = (name: string, x: number, words: string) =>
  node(
    name,
    { x, y: 34, ...tabSize },
    [button({ transition: 'none' })],
    [tabFace('Background', tabSize, words, false), tabFace('checkmark', tabSize, words, true)],
  );

/**
 * The names of the tabs are the tags that the board registers. Tabs of 128 at -68 and 68 leave a
 * gap of 8. The panel is empty here and receives the content of the chosen tab.
 */
const tabs = cell(3, 1, '标签', [
  tab('rules', -68, '规则'),
  tab('prizes', 68, '奖励'),
  node('panel', { y: -44 }),
]);

export const lists = [longList, carousel, pages, tabs];
