/*
 * Drives the loading of bundles, remote files and code in a headless engine whose time moves on
 * when a test calls h.advance. One bundle, main, is registered up front and opened anew before
 * each test, so a test starts with none of its assets loaded. Callbacks write into log, and the
 * addresses that are read go into fetched; the tests compare the two after a stretch of time. A
 * promise from a load has to be started first, then time advanced, then awaited, or it would wait
 * on a clock that stands still. The later tests change loadSettings and h.ports, which outlive a
 * test and have to be put back.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { bundles } from './assetBundles';
import { assets } from './assets';
import type { AssetType } from './assetTypes';
import type { BundleIndex } from './bundleIndex';
import { Component } from './component';
import { clock } from './headless/clock';
import { headless } from './headless/headless';
import { instantiate } from './instantiate';
import { tryLater } from './late';
import { loadCode, loadSettings } from './loads';
import { asset, comp, type Prefab, prefab } from './prefab';
import { resources } from './resources';
import type { SpriteFrame } from './spriteFrame';
import { TextAsset } from './textAsset';
import { Texture } from './texture';

const fetched: string[] = [];
const h = await headless({
  readFile: (address) => {
    fetched.push(address);
    return address === 'rules.json' ? '{"a":1}' : null;
  },
});

class Picture extends Component {
  frame: SpriteFrame | null = null;
  next: Prefab | null = null;
}

const spot = { sheet: 0, x: 0, y: 0, width: 10, height: 20 };
/**
 * Shaped for the cases below: img/a and img/b share a sheet, the atlas spreads over both sheets,
 * and rules is a picture as well as a text once the extension is gone.
 */
const index: BundleIndex = {
  sheets: [
    { file: 'sheet0.png', width: 64, height: 64 },
    { file: 'sheet1.jpg', width: 64, height: 64 },
  ],
  pictures: { 'img/a.png': spot, 'img/b.png': spot, 'img/c.png': { ...spot, sheet: 1 }, 'rules.png': spot },
  atlases: { 'img/ui.plist': { ok: spot, no: { ...spot, sheet: 1 } } },
  fonts: {},
  skeletons: {},
  sounds: {},
  texts: { 'rules.json': { file: 'rules.json' } },
};
// The two name each other.
const first = prefab('first', {}, [
  comp(Picture, { frame: asset('frame', 'ok.png'), next: asset('prefab', 'second.prefab') }),
]);
/**
 * The reference back is a name, not the object, so two constants can point at each other whichever
 * is declared first.
 */
const second = prefab('second', {}, [
  comp(Picture, { frame: asset('frame', 'c.png'), next: asset('prefab', 'first.prefab') }),
]);
// Stands in for the program's table of names. A name that isn't listed gives null, which the test
// of the lost picture relies on.
resources.locate = (name) =>
  ({
    'ok.png': { bundle: 'main', path: 'img/ui', isInAtlas: true },
    'c.png': { bundle: 'main', path: 'img/c', isInAtlas: false },
    'first.prefab': { bundle: 'main', path: 'prefab/first', isInAtlas: false },
    'second.prefab': { bundle: 'main', path: 'prefab/second', isInAtlas: false },
  })[name] ?? null;

let log: string[] = [];
/**
 * Looks log up when the callback runs, so a test may replace the array in between. A failure is
 * written as "name: message", a success as the bare name.
 */
const note = (name: string) => (error: Error | null) =>
  void log.push(error ? `${name}: ${error.message}` : name);

bundles.register({
  name: 'main',
  index: () => index,
  prefabs: {
    'prefab/first': async () => ({ default: first }),
    'prefab/second': async () => ({ default: second }),
  },
});

beforeEach(async () => {
  // A new bundle object each time, with nothing loaded.
  bundles.load('main', { reload: true }, () => {});
  // Gives the reload time to end before the two records are emptied.
  await h.advance(50);
  log = [];
  fetched.length = 0;
});
/**
 * Looked up at each call, because the reload before a test replaces the object.
 */
const bundle = () => bundles.get('main')!;

/**
 * The error is dropped: a failed load doesn't reject here but resolves with whatever came as the
 * second argument.
 */
function load(path: string, type: AssetType | null = null): Promise<object | null> {
  return new Promise((resolve) => bundle().load(path, type, null, (_, found) => resolve(found)));
}

test('every answer comes in a later frame, in the order of asking', async () => {
  bundles.load('main', null, note('loaded bundle'));
  bundles.load('nobody', null, note('refused'));
  bundle().load('img/a', 'frame', null, note('a'));
  bundle().load('img/a', 'frame', null, note('a again'));
  assets.loadRemote('file:///etc/passwd', null, note('remote'));
  expect(log).toEqual([]);
  await h.advance(100);
  // The refused bundle and the file: address fail before a file is fetched, so both are told ahead
  // of the pictures, which wait for their sheet.
  expect(log).toEqual([
    'loaded bundle',
    'refused: there is no bundle "nobody"',
    'remote: file: addresses are not loaded',
    'a',
    'a again',
  ]);
  log = [];
  bundle().load('img/a', 'frame', null, () => {
    note('there already')(null);
    bundle().load('img/a', 'frame', null, note('asked inside'));
  });
  // 17 ms is about one frame at 60 per second. A request made inside a callback waits for the next
  // one, even for an asset that is there already.
  await h.advance(17);
  expect(log).toEqual(['there already']);
  await h.advance(17);
  expect(log).toEqual(['there already', 'asked inside']);
});

test('pictures of one sheet fetch it once, and the type decides between assets of one path', async () => {
  const loads = Promise.all([load('img/a'), load('img/b'), load('img/ui', 'atlas')]);
  await h.advance(50);
  await loads;
  // Three requests touch sheet0.png and one also needs sheet1.jpg, yet each address appears once.
  // Sorted, since the order of fetching doesn't matter here.
  expect(fetched.sort()).toEqual(['sheet0.png', 'sheet1.jpg']);
  const both = Promise.all([load('rules'), load('rules', 'frame')]);
  await h.advance(50);
  const [text, frame] = await both;
  expect((text as TextAsset).json).toEqual({ a: 1 });
  expect((frame as SpriteFrame).rect).toEqual({ x: 0, y: 0, width: 10, height: 20 });
  expect(bundle().get('rules')).toBe(text);
  expect(bundle().get('rules', 'frame')).toBe(frame);
  expect(bundle().get('rules', 'sound')).toBeNull();
  expect(bundle().info('img/ui')).toEqual({
    id: 'main/img/ui.plist',
    dependencies: ['sheet0.png', 'sheet1.jpg'],
  });
});

test('progress comes before the completion', async () => {
  bundle().load('img/ui', 'atlas', (done, total) => log.push(`${done}/${total}`), note('atlas'));
  await h.advance(50);
  expect(log).toEqual(['1/2', '2/2', 'atlas']);
});

test('a preload fetches without loading', async () => {
  bundle().preload('img/a', 'frame', null, note('preloaded'));
  await h.advance(50);
  expect([log, bundle().get('img/a')]).toEqual([['preloaded'], null]);
  // Emptied so that the empty list below proves the load made do with what the preload had
  // fetched.
  fetched.length = 0;
  const frame = load('img/a');
  await h.advance(17);
  expect([await frame, fetched]).toEqual([bundle().get('img/a'), []]);
});

test('a failed load is forgotten, so the next one tries anew', async () => {
  h.fail('img/a');
  bundle().load('img/a', 'frame', null, note('first'));
  await h.advance(50);
  bundle().load('img/a', 'frame', null, note('second'));
  await h.advance(50);
  expect(log).toEqual(['first: main/img/a fails as asked', 'second']);
});

test('a released asset is made anew, and its sheet goes with the last one on it', async () => {
  const loads = Promise.all([load('img/a'), load('img/b')]);
  await h.advance(50);
  const [a, b] = (await loads) as SpriteFrame[];
  assets.release(a!);
  // The second release of the same frame must not count against img/b, which still needs the
  // sheet.
  assets.release(a!);
  expect(bundle().get('img/a')).toBeNull();
  expect(assets.textures()).toContain(b!.texture);
  const again = load('img/a');
  await h.advance(50);
  expect(await again).not.toBe(a);
  assets.release((await again)!);
  assets.release(b!);
  // The sheet's texture is looked for a frame after the last release, not at once.
  await h.advance(17);
  expect(assets.textures()).not.toContain(b!.texture);
});

test('a prefab is loaded with all that it names, also where two name each other', async () => {
  const loading = load('prefab/first', 'prefab');
  await h.advance(200);
  const made = instantiate((await loading) as Prefab).requireComponent(Picture);
  expect(made.frame).toBe(bundle().get('img/ui', 'atlas')!.getSpriteFrame('ok'));
  // The very same prefab object, not a copy. Loading ends although first names second and second
  // names first, because prefabs already seen are skipped.
  expect(made.next).toBe(second);
  expect(instantiate(made.next!).requireComponent(Picture).frame).toBe(bundle().get('img/c'));
});

test('a name that nobody knows is reported and leaves its place empty', async () => {
  const lost = prefab('lost', {}, [comp(Picture, { frame: asset('frame', 'lost.png') })]);
  bundles.register({ name: 'other', index: () => index, prefabs: { lost: async () => ({ default: lost }) } });
  // The missing name is reported as an error but not thrown, so the load completes and "lost" is
  // logged without a message.
  h.expectError(/"lost.png"/);
  bundles.load('other', null, () => bundles.get('other')!.load('lost', null, null, note('lost')));
  await h.advance(100);
  expect(log).toEqual(['lost']);
  expect(instantiate(lost).requireComponent(Picture).frame).toBeNull();
});

const { hold } = loadSettings;
// These settings are shared by the whole module, so a changed limit or hold would leak into the
// tests that follow.
afterEach(() => Object.assign(loadSettings, { hold, limit: 15 }));

test('a load without data ends at the limit', async () => {
  loadSettings.limit = 2;
  // A promise that never settles. At 1900 ms the limit of 2 s hasn't passed; at 2100 ms it has,
  // for the picture and the code alike.
  loadSettings.hold = () => new Promise(() => {});
  bundle().load('img/a', 'frame', null, note('picture'));
  bundle().load('prefab/first', 'prefab', null, note('code'));
  await h.advance(1900);
  expect(log).toEqual([]);
  await h.advance(200);
  expect(log.sort()).toEqual(['code: prefab/first: no data for 2 s', 'picture: sheet0.png: no data for 2 s']);
});

test('a slow machine may take as long as it needs to read what has come', async () => {
  loadSettings.limit = 2;
  const { load } = h.ports;
  h.ports.load = (address, kind, onData) => {
    // Says that all data has come, after which the limit no longer applies: the hold of 5 s
    // outlasts the 2 s without an error.
    onData!(true);
    return load(address, kind);
  };
  loadSettings.hold = (file) => new Promise((resolve) => void clock.setTimeout(() => resolve(file), 5000));
  bundle().load('img/a', 'frame', null, note('picture'));
  await h.advance(5600); // the last test has left it with a pause
  // Put back by hand, since afterEach restores loadSettings alone.
  h.ports.load = load;
  expect(log).toEqual(['picture']);
});

test('a file that comes anew has to go on coming', async () => {
  loadSettings.limit = 2;
  loadSettings.hold = () => new Promise(() => {});
  const { load } = h.ports;
  h.ports.load = (_address, _kind, onData) => {
    // First complete, then incomplete again: the limit has to count once more, or this load would
    // hang forever.
    for (const isAll of [true, false]) onData!(isAll); // it was no good
    return load('', 'picture');
  };
  bundle().load('img/a', 'frame', null, note('picture'));
  await h.advance(2100);
  h.ports.load = load;
  expect(log).toEqual(['picture: sheet0.png: no data for 2 s']);
});

/** Seconds between the attempts, all of which fail but those that are listed. */
async function pauses(count: number, works: number[], go: (attempt: () => Promise<void>) => void) {
  const asked: number[] = [];
  go(async () => {
    asked.push(clock.now);
    // Attempts count from 1, as the time is pushed first. The last one succeeds, which ends the
    // retries.
    if (asked.length < count && !works.includes(asked.length)) throw new Error('none');
  });
  await h.advance(60_000);
  // Gaps in seconds, rounded to tenths: 523 ms becomes 5.23, then 5, then 0.5.
  return asked.slice(1).map((time, i) => Math.round((time - asked[i]!) / 100) / 10);
}

test('a server in trouble is asked ever more slowly, and as at first once it has answered', async () => {
  const repeat = async (attempt: () => Promise<void>) => {
    for (let i = 0; i < 7; i++) await loadCode('x', attempt).catch(() => {});
  };
  // Attempts 1 and 2 fail, giving 0.5 and 1. The third works, so the fourth follows at once, and
  // its failure starts again at 0.5, then 1 and 2.
  expect(await pauses(7, [3], repeat)).toEqual([0.5, 1, 0, 0.5, 1, 2]);
});

test('what a screen has opened without is asked for ever more slowly, but never given up', async () => {
  // Doubles from 4 s and stays at 16. The four pauses add up to 44 s, within the minute that
  // pauses() lets go by.
  expect(await pauses(5, [], tryLater)).toEqual([4, 8, 16, 16]);
});

test('the extension says how a remote file is read; others are pictures', async () => {
  const kinds: unknown[] = [];
  assets.registerLoader('.twice', { kind: 'text', make: (file) => new TextAsset(`${file}${file}`) });
  const done = (_: unknown, found: object | null) => kinds.push(found);
  // The query is no part of the path, so this address has no extension and falls back to a
  // picture.
  assets.loadRemote('https://example.com/head?id=5', null, done);
  // The given ext wins over the .json in the address, so a texture is made and not a text.
  assets.loadRemote('https://example.com/rules.json', { ext: '.png' }, done);
  assets.loadRemote('https://example.com/x.twice', null, done);
  await h.advance(50);
  expect(kinds).toEqual([expect.any(Texture), expect.any(Texture), new TextAsset('{}{}')]);
  expect((kinds[1] as Texture).extension).toBe('.png');
});
