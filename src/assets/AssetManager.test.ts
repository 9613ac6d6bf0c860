/*
 * Drives the shared asset manager through loads, failures, preloads and remote files, using
 * made-up bundles and a clock that the tests move by hand. `bundle` registers content under a new
 * name, `load` records what the callbacks get, and `h.advance` lets the pending work happen.
 * `h.fail` makes a given number of loads of a path fail. The manager, its request pool and the
 * fetch list outlive each test, so tests use fresh bundles and empty the list before they count.
 */
import { expect, test } from 'vitest';
import { SpriteAtlas } from '../engine/atlas';
import { Prefab } from '../engine/prefab';
import { SpriteFrame } from '../engine/spriteFrame';
import { host } from '../host/host';
import { assetManager } from './AssetManager';
import { safePoolMgr } from './pools/Pool';
import { RequestItem } from './RequestItem';
import { addBundle, fetched, h, readLog } from './testBundles';

assetManager.init();
let last = 0;
/** A fresh bundle for each test, none of it loaded. */
function bundle(content: Parameters<typeof addBundle>[1] = {}): string {
  // Loaded bundles stay loaded, so a reused name would spoil a test that expects a first load.
  const name = `b${++last}`;
  addBundle(name, content);
  return name;
}

/** What the callbacks of a load were called with. */
function load(names: string | string[], type: 'frame' | 'atlas' | 'prefab' | null = null) {
  const calls: { progress: number[]; ends: unknown[][] } = { progress: [], ends: [] };
  assetManager.load(
    [names].flat(),
    type,
    (share) => calls.progress.push(share),
    (error, result) => calls.ends.push([error?.message ?? null, result]),
  );
  // Returned while still empty: the callbacks fill the same arrays as the clock advances.
  return calls;
}

test('a file comes with its bundle and those that it depends on, and one name gives the asset itself', async () => {
  const inner = bundle();
  const needed = bundle({ depends: [inner] });
  const own = bundle({ depends: [needed], prefabs: ['one.prefab'] });
  const { ends } = load('one.prefab', 'prefab');
  expect(ends).toEqual([]);
  await h.advance(100);
  expect(ends).toEqual([[null, expect.any(Prefab)]]);
  // Dependencies are followed one level deep: `own` brings `needed`, but what `needed` itself
  // depends on stays unloaded.
  expect([own, needed, inner].map((name) => assetManager.getBundle(name) !== null)).toEqual([
    true,
    true,
    false,
  ]);
  expect(assetManager.getAsset('one.prefab', 'prefab')).toBe(ends[0]![1]);
});

test('several names give their assets in the order in which they arrived', async () => {
  bundle({ prefabs: ['far.prefab'], pictures: ['img/near.png'], atlases: { 'img/far_ui.plist': ['x'] } });
  // Loaded beforehand, so that it arrives first below although it is named last.
  load('near.png');
  await h.advance(100);
  const { ends, progress } = load(['far.prefab', 'far_ui.plist', 'near.png']);
  await h.advance(100);
  const kinds = (ends[0]![1] as object[]).map((asset) => asset.constructor);
  expect(kinds).toEqual([SpriteFrame, SpriteAtlas, Prefab]);
  // One report for each of the three assets, as the share that has arrived.
  expect(progress).toEqual([1 / 3, 2 / 3, 1]);
  // `x.png` was never asked for by name; it counts as loaded because its atlas is.
  expect(assetManager.hasAllAsset(['far.prefab', 'x.png', 'near.png'])).toBe(true);
});

test('a failure is tried again three times', async () => {
  const name = bundle({ pictures: ['img/weak.png', 'img/dead.png'] });
  const forgotten: string[] = [];
  host.downloads = {
    list: () => [`${name}.png`, 'other.png'],
    remove: (address) => forgotten.push(address),
    clear: () => {},
  };
  readLog();
  // Three failures leave the fourth and last attempt to succeed.
  h.fail('img/weak', 3);
  const weak = load('weak.png');
  await h.advance(500);
  expect(weak.ends).toEqual([[null, expect.any(SpriteFrame)]]);
  // Of the two listed downloads, just the one belonging to the failing bundle is removed.
  expect(forgotten).toEqual([`${name}.png`]);
  expect(readLog().filter((line) => line.startsWith('img/weak'))).toHaveLength(3);
  // A fourth failure uses up the last attempt, so the load ends with the error.
  h.fail('img/dead', 4);
  const dead = load(['weak.png', 'dead.png']);
  await h.advance(500);
  // One missing asset fails the whole list: the result is null although `weak.png` was already
  // there.
  expect(dead.ends).toEqual([[`${name}/img/dead fails as asked`, null]]);
  // The host is shared, so later tests must not find these downloads.
  host.downloads = undefined;
});

test('no files are asked for while a bundle fails, and giving up replaces the completion', async () => {
  const needed = bundle();
  const own = bundle({ depends: [needed], pictures: ['img/far.png'] });
  // Fails all four attempts at the dependency, while the bundle that holds the picture loads
  // normally.
  h.fail(needed, 4);
  fetched.length = 0;
  const heard: string[] = [];
  assetManager.load(
    'far.png',
    'frame',
    null,
    () => heard.push('complete'),
    () => heard.push('gave up'),
  );
  await h.advance(500);
  // `own` did arrive, yet its picture was not fetched, because the dependency was still lacking.
  // With onGiveUp given, onComplete stays silent.
  expect([heard, fetched, assetManager.getBundle(own) !== null]).toEqual([['gave up'], [], true]);
});

test('an unknown name and an empty list end too, in a later frame', async () => {
  bundle({ pictures: ['img/known.png'] });
  const unknown = load(['known.png', 'lost.png']);
  const empty = load([]);
  expect([unknown.ends, empty.ends]).toEqual([[], []]);
  // Just over one frame at 60 a second, which is enough since neither load has to fetch anything.
  await h.advance(17);
  expect(unknown.ends).toEqual([['no file is called lost.png', null]]);
  expect(empty.ends).toEqual([[null, []]]);
});

test('a request goes back to its pool, also when the callback throws', async () => {
  bundle({ pictures: ['img/bad.png'] });
  const free = () => safePoolMgr.getPool(RequestItem, 'RequestItem').getCurCount();
  // The pool was filled with 50 by `init`, so this also shows that the earlier tests gave all of
  // theirs back.
  expect(free()).toBe(50);
  h.expectError(/my own fault/);
  assetManager.load('bad.png', null, null, () => {
    // The request is still out while its callback runs, hence 49; it must come back even though
    // the next line throws.
    expect(free()).toBe(49);
    throw new Error('my own fault');
  });
  await h.advance(100);
  expect(free()).toBe(50);
});

test('callers share the load of a bundle; one that is there answers inside the call', async () => {
  const name = bundle();
  const heard: string[] = [];
  h.fail(name);
  const again = () =>
    assetManager.loadBundle(name, (error) => heard.push(`again: ${error?.message ?? 'there'}`));
  assetManager.loadBundle(name, (error) => {
    heard.push(error!.message);
    // Asking again from inside the failure callback has to start a new load, not join the one that
    // is just ending.
    again();
  });
  assetManager.loadBundle(name, (error) => heard.push(error!.message));
  await h.advance(100);
  // Both callers hear the single failure before the retry, which succeeds, reports back.
  expect(heard).toEqual([`${name} fails as asked`, `${name} fails as asked`, 'again: there']);
  again();
  // No time has passed since `again`, so the fourth entry was added inside the call.
  expect(heard).toHaveLength(4);
});

test('a remote file is fetched once for all who ask, and "//" stands for https', async () => {
  fetched.length = 0;
  const got: unknown[] = [];
  const urls = ['//cdn.example.com/a.png', '//cdn.example.com/a.png', 'https://cdn.example.com/b.png'];
  assetManager.loadRemote(urls, null, (_, asset) => got.push(asset));
  await h.advance(100);
  // Two fetches for three addresses, while the callback still runs three times.
  expect(fetched).toEqual(['https://cdn.example.com/a.png', 'https://cdn.example.com/b.png']);
  expect(got).toHaveLength(3);
  expect(got[0]).toBe(got[1]);
});

test('a preload fetches and makes nothing', async () => {
  bundle({ pictures: ['img/soon.png'] });
  const heard: unknown[] = [];
  assetManager.preload('soon.png', null, null, (error) => heard.push(error));
  await h.advance(100);
  // The null error reports success, but getAsset finds nothing until a real load makes the asset.
  expect([heard, assetManager.getAsset('soon.png')]).toEqual([[null], null]);
});
