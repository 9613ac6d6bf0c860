/*
 * Runs screens on a bundle with lost and torn files, and checks that they open all the same, that
 * waiting callers are told as listed, and that the log names the file. The steps at the top build
 * on one another: host, engine, table of bundles, asset manager, then the scene and one screen.
 * That screen stays open for all tests, and its picture is put back before each. `isMended`
 * switches torn files to good ones and is never switched back, so the test that sets it has to
 * stay last.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { assetManager } from '../../src/assets/AssetManager';
import { registerTable } from '../../src/assets/bundleTable';
import { installSpriteSetters } from '../../src/assets/sprites/install';
import { BaseAudio } from '../../src/channels/base/BaseAudio';
import type { BundleIndex } from '../../src/engine/bundleIndex';
import { headless } from '../../src/engine/headless/headless';
import { type ComponentSpec, comp, prefab } from '../../src/engine/prefab';
import { Skeleton, skeleton } from '../../src/engine/skeleton';
import { Sprite, sprite } from '../../src/engine/sprite';
import { headlessHost } from '../../src/host/headless/host';
import { installHost } from '../../src/host/host';
import { BaseScene } from '../../src/ui/BaseScene';
import { BaseView } from '../../src/ui/BaseView';
import { Spine } from '../../src/ui/skeletons/Spine';
import { uiManager } from '../../src/ui/UIManagerEx';

class Scene extends BaseScene {}
class Screen extends BaseView {}

installHost(headlessHost());
// Loaded here and not among the imports above, because those run before the first statement, when
// no host is installed yet.
await import('../../src/engine/skeletonData');
let isMended = false;
/**
 * What a torn skeleton turns into once it is mended. 'run' is the animation that the last test
 * looks for.
 */
const whole = { skeleton: { spine: '4.3' }, bones: [{ name: 'root' }], animations: { run: {} } };
const h = await headless({
  readFile: (address, kind) => {
    if (isMended && kind === 'picture') return { width: 64, height: 64, source: 'mended' };
    // Null means no content here, not a failure: good.png gets it too and still counts as a
    // picture. Only addresses with 'torn' go on to the two kinds of damage below, a text that is
    // no JSON and an error.
    if (!address.includes('torn')) return null;
    if (kind === 'text') return isMended ? JSON.stringify(whole) : 'no skeleton';
    throw new Error('can not be decoded');
  },
});

/**
 * The size stands in the index, not in the file. This is where the 10 by 10 of the button in the
 * last test comes from, though its picture can't be read.
 */
const spot = (sheet: number) => ({ sheet, x: 0, y: 0, width: 10, height: 10 });
const art: BundleIndex = {
  sheets: [
    { file: 'good.png', width: 64, height: 64 },
    { file: 'torn.png', width: 64, height: 64 },
  ],
  pictures: { 'good.png': spot(0), 'torn.png': spot(1) },
  atlases: { 'torn_ui.plist': { torn_frame: spot(1) } },
  skeletons: { 'torn_fox.json': { data: 'torn_fox.json', regions: {} } },
  sounds: { 'torn_bell.mp3': { file: 'torn_bell.mp3' } },
  fonts: {},
  texts: {},
};
/**
 * Gives a loader that answers like a dynamic import, with the prefab as `default`. Nothing is
 * built until the loader is called.
 */
const screen =
  (name: string, ...parts: ComponentSpec[]) =>
  async () => ({
    default: prefab(name, {}, [comp(Screen), ...parts]),
  });
registerTable(
  {
    all: {
      'hallScene.prefab': async () => ({ default: prefab('hallScene', {}, [comp(Scene)]) }),
      'screen.prefab': screen('screen', sprite('good.png'), skeleton(), comp(Spine)),
      'lostPicture.prefab': screen('lostPicture', sprite('lost.png')),
      'tornPicture.prefab': screen('tornPicture', sprite('torn.png')),
      'tornSkeleton.prefab': screen('tornSkeleton', skeleton('torn_fox.json')),
    },
  },
  { all: art },
);
installSpriteSetters();
assetManager.init();
uiManager.showInRootAsync({ name: 'hallScene.prefab' });
uiManager.showInRootAsync({ name: 'screen.prefab' as never });
await h.until(() => h.find('screen'));

const heard: string[] = [];
const done = () => void heard.push('done');
const picture = () => h.get('screen').requireComponent(Sprite);
const spine = () => h.get('screen').requireComponent(Spine);
const audio = new BaseAudio();
// Each bad file leaves its line in the log.
afterEach(() => void errors());
/**
 * Reading empties the log, so a second call gives nothing. Each check therefore has to read the
 * lines once and keep what it needs.
 */
const errors = () => h.ports.logged.splice(0).map(({ items }) => items.join(' '));

beforeEach(async () => {
  // A torn picture leaves the sprite without a frame, so the next row would start from an empty
  // one.
  picture().setSFAsync('good.png');
  // The array is emptied and not replaced, since `done` pushes into this very one.
  heard.length = 0;
  errors();
});

/**
 * `told` is all that may be heard, so an empty list means that the callback isn't called.
 * `keepsPicture` tells whether the sprite still has a frame afterwards.
 */
type Row = [file: string, ask: (file: string) => void, told: string[], keepsPicture: boolean];

// The same torn frame of an atlas stands here twice because the two setters differ: `setSFAsync`
// doesn't call back, `setSFAsyncEx` does. Both leave the old picture in place, unlike torn.png.
test.each<Row>([
  ['lost.png', (file) => picture().setSFAsync(file, done), ['done'], true],
  ['torn.png', (file) => picture().setSFAsync(file, done), ['done'], false],
  ['torn_frame.png', (file) => picture().setSFAsync(file, done), [], true],
  ['torn_frame.png', (file) => picture().setSFAsyncEx(file, done), ['done'], true],
  ['lost.json', (file) => spine().playAnimation(file, 'run', false, done), ['done'], true],
  ['torn_fox.json', (file) => spine().playAnimation(file, 'run', false, done), ['done'], true],
  ['torn_fox.json', (file) => spine().loadAnimation(file, done), ['done'], true],
  ['lost.mp3', (file) => audio.playEffect(file, false, done), [], true],
  ['torn_bell.mp3', (file) => audio.playEffect(file, false, done), [], true],
])('%s, asked for by a screen', async (file, ask, told, keepsPicture) => {
  ask(file);
  await h.advance(9000);
  // Compared as a whole: a callback that comes twice gives ['done', 'done'] and fails, and so does
  // any sound that was started.
  expect([heard, picture().frame !== null, h.sounds]).toEqual([told, keepsPicture, []]);
  // Of an atlas, the sheet is named.
  expect(errors().join('\n')).toContain(file.replace('_frame', ''));
  expect(spine().SpineData).toBeNull();
});

test.each([
  ['lostPicture', 'lost.png'],
  ['tornPicture', 'torn.png'],
  ['tornSkeleton', 'torn_fox'],
])('a screen opens without the bad file that it names: %s', async (name, file) => {
  h.expectError(/lost.png/);
  const ends: string[] = [];
  // Writes down how an opening ended: 'tornPicture' if it went well, 'no tornPicture' if an error
  // came with it.
  const end = (which: string) => (error?: unknown) => void ends.push(error ? `no ${which}` : which);
  uiManager.showInRootAsync({ name: `${name}.prefab` as never, finishCb: end(name) });
  // `isMulty` asks for a further one, as a screen of this name is open since the start. It shows
  // that a bad file doesn't hold up the next opening.
  uiManager.showInRootAsync({ name: 'screen.prefab' as never, isMulty: true, finishCb: end('next') });
  await h.advance(9000);
  // The order counts as well: the screen with the bad file ends first.
  expect(ends).toEqual([name, 'next']);
  if (file !== 'lost.png') expect(errors().join('\n')).toContain(file);
  uiManager.hideByName('screen.prefab' as never);
});

test('a button without its picture keeps its size; picture and animation appear when their files can be had', async () => {
  uiManager.showInRootAsync({ name: 'tornSkeleton.prefab' as never });
  uiManager.showInRootAsync({ name: 'tornPicture.prefab' as never });
  await h.until(() => h.find('tornPicture'));
  const fox = h.get('tornSkeleton', { hidden: true }).requireComponent(Skeleton);
  expect(fox.animations).toEqual([]);
  const button = h.get('tornPicture');
  // Read anew at each call, since frame and source may have changed between the two checks.
  const source = () => button.requireComponent(Sprite).frame!.texture.file.source;
  expect([button.width, button.height, source()]).toEqual([10, 10, null]);
  // From here on each read of a picture succeeds. The screens aren't opened again, so the client
  // itself has to ask for the files once more within the 17 seconds.
  isMended = true;
  await h.advance(17_000);
  expect(source()).toBe('mended');
  expect(fox.animations).toEqual(['run']);
});
