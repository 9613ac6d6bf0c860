/*
 * Checks how `Spine` loads, chooses and ends animations, and how `SpineSlotOverlay` fills a slot.
 * The skeletons are small JSON texts that a headless engine reads in place of files, and time
 * passes only through `h.advance`, in milliseconds. Before each test a new node with a `Skeleton`
 * and a `Spine` is put on the canvas, and what the callbacks report gathers in `heard`. Loaded
 * files are not dropped between tests, so nothing here may count on a file being new.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { registerTable } from '../../assets/bundleTable';
import { headless } from '../../engine/headless/headless';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { Skeleton } from '../../engine/skeleton';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { playOnce } from './playOnce';
import { SPINE_EVENTS, Spine } from './Spine';
import { SpineSlotOverlay } from './SpineAttachmentUtil';

/**
 * Each animation moves the root bone for one second; that second is the length on which the waits
 * below rest.
 */
const skeletonOf = (...animations: string[]) =>
  JSON.stringify({
    skeleton: { spine: '4.3' },
    bones: [{ name: 'root' }],
    animations: Object.fromEntries(
      animations.map((name) => [name, { bones: { root: { translate: [{ x: 0 }, { time: 1, x: 10 }] } } }]),
    ),
  });
const files: Record<string, string> = {
  'art/bomb': skeletonOf('fly', 'blast'),
  'art/bird': skeletonOf('idle', 'blast'),
};

// Imported here, so that no test waits for the runtime in true time.
await import('../../engine/skeletonData');
installHost(headlessHost());
const h = await headless({ latency: 2, readFile: (address) => files[address] ?? null });
const skeletons = { 'bomb.json': { data: 'bomb', regions: {} }, 'bird.json': { data: 'bird', regions: {} } };
const none = { sheets: [], pictures: {}, atlases: {}, fonts: {}, sounds: {}, texts: {} };
registerTable({ effects: {} }, { effects: { ...none, skeletons } });

let spine: Spine;
const heard: string[] = [];
const showing = () => spine.skeleton?.state?.getTrack(0)?.animation?.name;

beforeEach(() => {
  canvas.destroyAllChildren();
  heard.length = 0;
  const node = new Node('effect');
  node.addComponent(Skeleton);
  // Comes after the `Skeleton`, because `on` sets its listener there and does nothing on a node
  // without one.
  spine = node.addComponent(Spine);
  canvas.addChild(node);
  spine.on(SPINE_EVENTS.COMPLETE, () => heard.push('complete'));
});

test('a file is loaded and played to its end; the next time it plays at once', async () => {
  spine.playAnimation('bomb.json', 'blast', false);
  await h.advance(300);
  expect(showing()).toBe('blast');
  await h.advance(1200);
  expect(heard).toEqual(['complete']);
  spine.playAnimation('bomb.json', 'fly', false);
  // No time has passed since the request: a loaded file is set and played within the call itself.
  expect(showing()).toBe('fly');
});

test('only the file asked for last is shown; who asked before is told that his failed', async () => {
  spine.playAnimation('bird.json', 'idle', true, () => heard.push('dropped'));
  // Takes the place of the bird before that has loaded; when it arrives, its callback finds
  // another file wanted and reports a failure. With no name given and none chosen before, the
  // file's first animation is played, "fly".
  spine.playAnimation('bomb.json', '', true);
  await h.advance(300);
  expect([heard, spine.SpineData?.name, showing()]).toEqual([['dropped'], 'bomb', 'fly']);
});

// Only a file that can't be had calls `failed`. An animation that the file lacks is merely logged.
test.each([
  ['an unknown file', 'nothing.json', 'blast', ['failed']],
  ['an unknown animation', 'bomb.json', 'dance', []],
])('%s plays nothing', async (_, file, animation, told) => {
  spine.playAnimation(file, animation, false, () => heard.push('failed'));
  await h.advance(300);
  expect([heard, showing()]).toEqual([told, undefined]);
});

test('what the file lacks is named in the log, and what it has is played', async () => {
  // The missing skin raises an error that `guard` logs, so `ready` and the animation still have
  // their turn.
  h.expectError(/golden/);
  spine.playAnimation('bomb.json', 'fly', true, undefined, 'golden', () => heard.push('ready'));
  await h.advance(300);
  spine.playAnimationQueue([{ name: 'dance', loop: false }]);
  // The last `false` keeps the tracks. Otherwise `playAnima` would clear them before it looks up
  // the name, and "fly" would be gone although nothing replaces it.
  expect([heard, spine.playAnima('dance', false, false), showing()]).toEqual([['ready'], null, 'fly']);
  spine.clearSpine();
  expect(spine.playAnima('fly')).toBeNull();
});

test('what a view plays as it opens is played, and its end told once', async () => {
  // Loads without playing, so this spine adds no "complete" to `heard`.
  spine.loadAnimation('bomb.json');
  await h.advance(300);
  const opening = new Node('opening');
  opening.addComponent(Skeleton);
  // Called before the node is on the canvas, thus before `onEnable`, when `Spine` notes a choice
  // but doesn't start it yet.
  playOnce(opening.addComponent(Spine), { file: 'bomb.json', animation: 'blast' }, () => heard.push('done'));
  canvas.addChild(opening);
  await h.advance(1200);
  expect(heard).toEqual(['done']);
});

test('a part of an animation ends at its end', async () => {
  // From 0.25 to 0.5 is a quarter of a second, over within the 300 ms; the whole animation would
  // still be running.
  spine.playAnimationEx('bomb.json', 'blast', false, 0.25, 0.5);
  await h.advance(300);
  expect(heard).toEqual(['complete']);
});

test('what others lay over a slot is shown in it, until they take it off', () => {
  const slot = { show: vi.fn(), attachment: 'a picture' };
  const skeleton = { findSlot: () => slot } as never;
  const frame = { rect: { width: 40, height: 80 } } as never;
  const options = { attachmentProp: { x: 3, scaleX: 2 }, centerOffset: { x: 4 }, needChangeSize: true };
  SpineSlotOverlay.attach(null, skeleton, 'word', frame, options);
  // The offsets add up, 3 + 4 = 7, and a missing y counts as 0. A height of 80 is below 100, so 40
  // x 80 is doubled; `scaleX` is passed on and leaves the width alone.
  expect(slot.show).toHaveBeenCalledWith(frame, { x: 7, y: 0, scaleX: 2, width: 80, height: 160 });
  SpineSlotOverlay.detach(skeleton);
  expect(slot.attachment).toBeNull();
});
