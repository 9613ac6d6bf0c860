/*
 * Drives the sprite setters through requests that overlap, fail or outlive their sprite, and looks
 * at the frame, the `done` calls and the atlases still loaded. Time passes when a test advances
 * the virtual clock, so requests made without an `advance` between them overlap. Each test gets a
 * new sprite and files of its own, so that nothing an earlier test loaded can answer for them.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { Sprite } from '../../engine/sprite';
import { assetManager } from '../AssetManager';
import { addBundle, fetched, h, readLog } from '../testBundles';
import { installSpriteSetters } from './install';

installSpriteSetters();

let count = 0;
/** Names for each test, of files that nobody has loaded: two pictures, and two atlases of two pictures each. */
let p: string, q: string, a1: string, a2: string, b1: string;
let log: string[];
let sprite: Sprite;

beforeEach(() => {
  const n = ++count;
  [p, q, a1, a2, b1] = ['p', 'q', 'a1_', 'a2_', 'b1_'].map((name) => `${name}${n}.png`) as [
    string,
    string,
    string,
    string,
    string,
  ];
  addBundle(`pictures${n}`, {
    pictures: [`img/${p}`, `img/${q}`],
    atlases: { [`img/a${n}.plist`]: [`a1_${n}`, `a2_${n}`], [`img/b${n}.plist`]: [`b1_${n}`] },
  });
  log = [];
  sprite = stand();
  readLog();
});

function stand(): Sprite {
  const node = new Node('sprite');
  canvas.addChild(node);
  return node.addComponent(Sprite);
}

const note = (name: string) => () => void log.push(name);
/** The picture that a name stands for, once it is loaded. */
const picture = (name: string) =>
  assetManager.getAsset(name, 'frame') ??
  assetManager.getAsset(name, 'atlas')?.getSpriteFrame(name.replace('.png', ''));

const setters = ['setSFAsync', 'setSFAsyncEx'] as const;

test.each(setters)('%s shows what was asked for last', async (set) => {
  sprite[set](p, note('p'));
  sprite[set](q, note('q'));
  await h.advance(100);
  expect([sprite.frame === picture(q), log]).toEqual([true, ['q']]);
  // Nothing failed here: `p` arrived when `q` was already wanted, which is logged in the same
  // words. Both setters write this text, as both hand such files to `showPicture`.
  expect(readLog()).toEqual([`setSFAsync  ${p}  error`]);
  // This request has no `note`, because the setters differ: for a replaced atlas `setSFAsyncEx`
  // still calls `done`, `setSFAsync` doesn't.
  sprite[set](a1);
  sprite[set](a2, note('a2'));
  await h.advance(100);
  expect([sprite.frame === picture(a2), log]).toEqual([true, ['q', 'a2']]);
  sprite[set](a1, note('loaded already'));
  expect([sprite.frame === picture(a1), log.at(-1)]).toEqual([true, 'loaded already']);
  sprite[set]('', note('none'));
  expect([sprite.frame, log.at(-1)]).toEqual([null, 'none']);
});

test.each(setters)('%s with an unknown name leaves the sprite and its load alone', async (set) => {
  sprite[set](p);
  sprite[set]('lost.png', note('lost'));
  // `aim` gives up before it changes the target, so `done` runs at once and `p` is still wanted
  // when it arrives.
  expect(log).toEqual(['lost']);
  expect(readLog()).toEqual(['lost.png is not exist in res_map!', `${set} --lost.png  资源不存在`]);
  await h.advance(100);
  expect(sprite.frame).toBe(picture(p));
});

test('a picture that fails to load empties the sprite, an atlas does not', async () => {
  sprite.setSFAsync(p);
  await h.advance(100);
  h.fail(`img/a${count}`, 4);
  sprite.setSFAsync(a1, note('atlas'));
  await h.advance(500);
  expect([sprite.frame === picture(p), log]).toEqual([true, []]);
  h.fail(`img/${q.replace('.png', '')}`, 4);
  sprite.setSFAsync(q, note('picture'));
  await h.advance(500);
  // `showPicture` puts the null frame on the sprite and calls `done`, while `setSFAsync` does
  // neither after a failed atlas load.
  expect([sprite.frame, log]).toEqual([null, ['picture']]);
});

const isLoaded = (name: string) => assetManager.getAsset(name, 'atlas') !== null;

test('a counted atlas goes with the last sprite that uses it', async () => {
  const other = stand();
  sprite.setSFAsyncEx(a1);
  other.setSFAsyncEx(a2);
  await h.advance(100);
  sprite.node.destroy();
  await h.advance(100);
  // Both sprites waited for one atlas, so its count went from 0 to 2. The destroyed sprite brings
  // it to 1, and the change to `b1` then to 0.
  expect(isLoaded(a1)).toBe(true);
  other.setSFAsyncEx(b1); // of another atlas
  await h.advance(100);
  expect([isLoaded(a1), isLoaded(b1)]).toEqual([false, true]);
  // An empty name clears the frame but not the hold, so the count stays 1 until the sprite is
  // destroyed.
  other.setSFAsyncEx('');
  await h.advance(100);
  expect(isLoaded(b1)).toBe(true);
  other.node.destroy();
  await h.advance(100);
  expect(isLoaded(b1)).toBe(false);
});

test('an atlas that arrives for a destroyed sprite goes, unless another one waited for it', async () => {
  const other = stand();
  sprite.setSFAsyncEx(a1, note('gone'));
  other.setSFAsyncEx(a2);
  stand().setSFAsyncEx(b1);
  canvas.children.at(-1)!.destroy();
  sprite.node.destroy();
  await h.advance(100);
  // The count is checked a little after the load, when `other` already holds the first atlas;
  // nobody holds the second. `setSFAsyncEx` calls `done` even for a destroyed sprite.
  expect([isLoaded(a1), isLoaded(b1), log]).toEqual([true, false, ['gone']]);
  expect(other.frame).toBe(picture(a2));
});

test('an atlas that other code has loaded is not counted', async () => {
  assetManager.load(a1, 'atlas');
  await h.advance(100);
  // `hold` finds no count for this atlas, since only a load by `setSFAsyncEx` starts one, and so
  // the sprite's end releases nothing.
  sprite.setSFAsyncEx(a1);
  sprite.node.destroy();
  await h.advance(100);
  expect(isLoaded(a1)).toBe(true);
});

test('remote pictures: the last request counts, also between setters', async () => {
  sprite.setRemoteSFAsync('https://example.com/head?id=1', '.head');
  await h.advance(100);
  expect(sprite.frame?.texture.extension).toBe('.head');
  sprite.setRemoteSFAsync('https://example.com/late.png');
  sprite.setSFAsync(p);
  await h.advance(100);
  expect(sprite.frame).toBe(picture(p));
  // Without http in front the address is refused before the target changes.
  sprite.setRemoteSFAsync('//example.com/a.png');
  expect([sprite.frame === picture(p), readLog()]).toEqual([
    true,
    ['setRemoteSFAsync:: name 不合法 //example.com/a.png'],
  ]);
});

test('the awaited remote picture is tried three times, a tenth of a second apart', async () => {
  const url = 'https://example.com/weak.png';
  h.fail(url, 2);
  const shown = sprite.setRemoteSFAsyncEx(url);
  await h.advance(400);
  expect(sprite.frame?.texture).toBe(await shown);
  fetched.length = 0;
  const ends: string[] = [];
  sprite.setRemoteSFAsyncEx('file:///etc/passwd').catch((error) => ends.push(error.message));
  // Even a refused address goes through all three attempts, at 0, 100 and 200 milliseconds: no
  // error yet at 190, the error by 210, and no fetch at all.
  await h.advance(190);
  expect(ends).toEqual([]);
  await h.advance(20);
  expect([ends, fetched]).toEqual([['setRemoteSFAsyncEx:: name 不合法 file:///etc/passwd'], []]);
});
