/*
 * Checks which kept nodes of closed views survive when another view opens, with the memory figure
 * faked. The setup leaves five closed views in the pool, each standing for one case; a test then
 * sets the figure and opens "next", whose Open notice makes memoryManager run its pass, and reads
 * the pool. Both managers are shared by all tests, so views, kept nodes and registered bundles
 * carry over from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { registerTable } from '../assets/bundleTable';
import { DebugUtil } from '../assets/DebugUtil';
import { headless } from '../engine/headless/headless';
import { comp, prefab } from '../engine/prefab';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { BaseView } from './BaseView';
import { memoryManager } from './MemoryManager';
import type { ScreenName } from './screens';
import { uiManager } from './UIManagerEx';

class View extends BaseView {}

installHost(headlessHost());
const h = await headless();
const files = (...names: string[]) =>
  Object.fromEntries(
    names.map((name) => [`${name}.prefab`, async () => ({ default: prefab(name, {}, [comp(View)]) })]),
  );
registerTable(
  {
    main: files('mainScene', 'next'),
    old: files('old'),
    fresh: files('fresh'),
    half: files('half shown', 'half closed'),
    unregistered: files('unregistered'),
    shared: { priority: 5, ...files('shared') },
  },
  {},
);
memoryManager.init();
memoryManager.addAutoReleaseBundle(['old', 'fresh', 'half']);
memoryManager.initConfig({ openAutoRelease: true, maxMemoryHigh: 100, maxMemoryLow: 80, oldTime: 10_000 });
const memory = vi.spyOn(DebugUtil, 'getMemory');

const file = (name: string) => `${name}.prefab` as ScreenName;
const open = (name: string) => uiManager.showInRootAsync({ name: file(name) });
const close = (...names: string[]) => {
  for (const name of names) uiManager.hideByName(file(name));
};
const kept = () =>
  Object.entries(uiManager.getNodePoolDic()).flatMap(([name, nodes]) => nodes.map(() => name.split('.')[0]));

/** All are closed but "half shown"; "old" has not been used for ten seconds. */
beforeEach(async () => {
  memory.mockReturnValue(0);
  // Left open by the test before, "next" would only be updated when asked for again: no Open
  // notice, so no pass.
  close('next');
  open('mainScene');
  open('old');
  await h.advance(10_000);
  for (const name of ['fresh', 'half shown', 'half closed', 'unregistered', 'shared']) open(name);
  await h.advance(200);
  close('old', 'fresh', 'half closed', 'unregistered', 'shared');
});

// Both limits are exclusive: 80 is not above 80, so nothing goes, and 100 still means the pass by
// age, which takes only "old". At 101 "fresh" goes too. "half closed" stays because "half shown"
// uses its bundle, the last two because no unit is registered for theirs.
test.each([
  [80, ['old', 'fresh', 'half closed', 'unregistered', 'shared']],
  [90, ['fresh', 'half closed', 'unregistered', 'shared']],
  [100, ['fresh', 'half closed', 'unregistered', 'shared']],
  [101, ['half closed', 'unregistered', 'shared']],
])('with %i MB of pictures, these closed views are kept: %s', async (megabytes, names) => {
  memory.mockReturnValue(megabytes);
  open('next');
  await h.advance(200);
  expect(kept().filter((name) => name !== 'next')).toEqual(names);
});

test('a bundle that many screens share refuses, and the view that opens knows nothing of it', async () => {
  // The unit stays registered, so this has to come after the table above, which expects "shared"
  // to be kept.
  memoryManager.addAutoReleaseBundle(['shared']);
  memory.mockReturnValue(200);
  open('next');
  await h.advance(200);
  expect(uiManager.hasInView(file('next'))).toBe(true);
  const logged = h.ports.logged.map(({ items }) => items.join(' '));
  expect(logged).toContain('不能释放优先级大于1的公共资源shared');
});
