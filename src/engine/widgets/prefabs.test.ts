/*
 * One page holding a button, toggles, a progress bar and a scroll view is built from a prefab, and
 * the live result is then copied. `look` reduces a page to plain values, so the same expectation
 * serves for both. After that the copy alone is changed and tapped, which shows whether the two
 * share state or still refer to each other's nodes.
 */
import { expect, test } from 'vitest';
import { Component } from '../component';
import { instantiate } from '../instantiate';
import { Label, label } from '../label';
import type { Node } from '../node';
import { node, prefab, ref } from '../prefab';
import { component } from '../registry';
import { scene } from '../scene';
import { Sprite, sprite } from '../sprite';
import { advance, tap } from '../testStage';
import { button } from './Button';
import { layout } from './Layout';
import { mask } from './Mask';
import { ProgressBar, progressBar } from './ProgressBar';
import { ScrollView, scrollView } from './ScrollView';
import { Toggle, toggle } from './Toggle';
import { toggleGroup } from './ToggleGroup';
import { align } from './Widget';

@component('PagePicker')
class PagePicker extends Component {
  picked: string[] = [];
  /**
   * A button's handler gets its `data` as the second argument; the first is not needed here.
   */
  onPick(_: unknown, data: string) {
    this.picked.push(data);
  }
}

/**
 * `ref('/')` stands for the root of the instance, where the PagePicker is. It becomes a real node
 * only when the prefab is instantiated, so each page has to call its own picker. The scroll view
 * gets no props and must find its content by itself.
 */
const page = prefab(
  'page',
  { width: 400, height: 300, x: 500, y: 300 },
  [{ type: PagePicker, props: {} }],
  [
    node('ok', { width: 100, height: 40, y: -100 }, [
      button({ clickEvents: [{ target: ref('/'), component: 'PagePicker', handler: 'onPick', data: 'ok' }] }),
    ]),
    node(
      'tabs',
      {},
      [toggleGroup(), layout({ spacingX: 10, fitsContent: true })],
      [
        node('a', { width: 50, height: 20 }, [toggle({ isChecked: true })], [node('checkmark')]),
        node('b', { width: 50, height: 20 }, [toggle()], [node('checkmark')]),
      ],
    ),
    node(
      'progress',
      { width: 200, height: 10 },
      [progressBar({ progress: 0.5 })],
      [node('bar', { width: 200, height: 10 }, [sprite()])],
    ),
    node(
      'list',
      { width: 200, height: 100 },
      [scrollView()],
      [
        node(
          'view',
          { width: 200, height: 100 },
          [mask(), align({ left: 0, top: 0 })],
          [
            node(
              'content',
              { width: 200, height: 500 },
              [],
              [node('title', {}, [label({ text: '规则', fontSize: 20 })])],
            ),
          ],
        ),
      ],
    ),
  ],
);

/**
 * Paths are resolved anew on each call, so this works on any instance of the page and reads its
 * current state.
 */
function look(root: Node) {
  const at = (path: string) => root.getChildByPath(path)!;
  return {
    ticks: ['a', 'b'].map((name) => at(`tabs/${name}`).requireComponent(Toggle).isChecked),
    marks: ['a', 'b'].map((name) => at(`tabs/${name}/checkmark`).active),
    tabs: [at('tabs').width, at('tabs/a').x, at('tabs/b').x],
    bar: at('progress/bar').width,
    content: at('list').requireComponent(ScrollView).content === at('list/view/content'),
    title: at('list/view/content/title').width,
  };
}

test('widgets made by a prefab work together, and so do those of a copied live node', () => {
  const first = instantiate(page);
  scene.addChild(first);
  // Alignment is done at the end of a frame, so the page is looked at only after one has passed.
  advance(1 / 60);
  // The tabs take 50 + 10 + 50 = 110 and their centres lie at -55 + 25 = -30 and at 30. The bar
  // shows half of 200, and the title's two characters at size 20 are 40 wide.
  const expected = {
    ticks: [true, false],
    marks: [true, false],
    tabs: [110, -30, 30],
    bar: 100,
    content: true,
    title: 40,
  };
  expect(look(first)).toEqual(expected);

  // The source is a live node this time, so ticks, progress and references have to be carried over
  // from its components rather than from the prefab.
  const second = instantiate(first);
  scene.addChild(second);
  advance(1 / 60);
  expect(look(second)).toEqual(expected);
  second.getChildByName('progress')!.requireComponent(ProgressBar).progress = 1;
  // The first bar must stay at 100, or the copy would be writing to the original's sprite.
  expect([look(second).bar, look(first).bar]).toEqual([200, 100]);

  // The handler's target has to be the copy's own root: a reference kept from the original would
  // add 'ok' to the first picker instead.
  tap(second.getChildByName('ok')!);
  expect(second.requireComponent(PagePicker).picked).toEqual(['ok']);
  expect(first.requireComponent(PagePicker).picked).toEqual([]);
  expect(second.getChildByPath('list/view/content/title')!.requireComponent(Label).text).toBe('规则');
  expect(second.getChildByPath('progress/bar')!.requireComponent(Sprite).frame).toBeNull();
});
