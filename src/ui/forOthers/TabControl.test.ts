/*
 * Tests TabControl against a headless host whose loads take time, so that a selection can come
 * before, during or after a load. Each test selects tabs, advances the clock and compares the
 * container's children with the expected panel and data. The asset manager is shared by the tests,
 * while tabs and container are new for each.
 */
import { beforeEach, expect, test } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { headless } from '../../engine/headless/headless';
import { Node } from '../../engine/node';
import { comp, prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { canvas } from '../../engine/scene';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { BaseView } from '../BaseView';
import { TabControl } from './TabControl';

@component('PanelOfTab')
class Panel extends BaseView<string> {}

installHost(headlessHost());
const h = await headless({ latency: 3 });
assetManager.init();
const panel = (name: string) => async () => ({ default: prefab(name, {}, [comp(Panel)]) });
/**
 * One pair for each of the four tests, since run counts from 1 to 4. A further test needs a5 and
 * b5.
 */
const names = ['a1', 'b1', 'a2', 'b2', 'a3', 'b3', 'a4', 'b4'];
registerTable({ panels: Object.fromEntries(names.map((name) => [`${name}.prefab`, panel(name)])) }, {});

let run = 0;
let tabs: TabControl;
let container: Node;

/** Two tabs with panels that nobody has loaded, and a third with the first one's panel. */
beforeEach(() => {
  // New names make each test start with panels that aren't loaded, whatever the tests before it
  // fetched.
  run++;
  container = new Node('panels');
  canvas.addChild(container);
  tabs = new TabControl(container);
  for (const [tag, name] of [
    ['a', 'a'],
    ['b', 'b'],
    ['again', 'a'],
  ] as const) {
    const toggle = new Node(tag);
    toggle.addChild(new Node('checkmark'));
    tabs.register({ tag, prefabName: `${name}${run}.prefab`, toggle });
  }
});

const shown = () => container.children.map((node) => `${node.name[0]} ${node.requireComponent(Panel)._data}`);

test('a tab shows its panel with the data, at once when it is there already', async () => {
  tabs.selectTag('a', 'first');
  expect(shown()).toEqual([]);
  await h.advance(300);
  expect(shown()).toEqual(['a first']);
  tabs.selectTag('a', 'ignored');
  // Another tag with the same prefab: the tab changes, the panel is already there, and so it shows
  // without advancing the clock.
  tabs.selectTag('again', 'second');
  expect(shown()).toEqual(['a second']);
});

test('a panel that comes late shows in the tab that wants it then', async () => {
  tabs.selectTag('a', 'left');
  tabs.selectTag('b', 'between');
  // The first load of this prefab is still running, so no second one starts. When it ends, the
  // current tab is opened with its own data, 'now'; the panel of b is not shown, as its prefab is
  // no longer the current one.
  tabs.selectTag('again', 'now');
  await h.advance(300);
  expect(shown()).toEqual(['a now']);
});

test('a failed load can be tried again', async () => {
  h.fail(`panels/b${run}`, 4);
  tabs.selectTag('b', 'lost');
  await h.advance(1000);
  expect(shown()).toEqual([]);
  // After the failure b is still the current tab, and selecting it again would do nothing. Going
  // to a first makes the second attempt possible.
  tabs.selectTag('a');
  tabs.selectTag('b', 'found');
  await h.advance(300);
  expect(shown()).toEqual(['b found']);
});

test('hidden and shown again, the same tab takes new data', async () => {
  tabs.selectTag('a', 'old');
  await h.advance(300);
  // Also forgets the current tab, so that selecting a again isn't ignored. The panel itself is
  // kept.
  tabs.onDisable();
  expect(shown()).toEqual([]);
  tabs.selectTag('a', 'new');
  expect(shown()).toEqual(['a new']);
});
