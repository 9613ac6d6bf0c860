/*
 * Checks which picture and frame an avatar asks for and where the frame comes to lie. The sprite
 * setters are replaced by spies, so the tests read the requested names instead of loading
 * pictures. The spies and the `userinfo` record are shared by the tests, so `shown` is cleared
 * just before the calls that count.
 */
import { expect, test, vi } from 'vitest';
import { installSpriteSetters } from '../assets/sprites/install';
import { headless } from '../engine/headless/headless';
import { instantiate } from '../engine/instantiate';
import { comp, node, prefab } from '../engine/prefab';
import { canvas } from '../engine/scene';
import { Sprite, sprite } from '../engine/sprite';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { userinfo } from '../net/records/UserInfo';
import { AvatarFrameCpnt, resolveAvatarFrameDecoId } from './AvatarFrameCpnt';

installHost(headlessHost());
await headless();
installSpriteSetters();
/**
 * The replacement doesn't call back the function that moves the frame after loading, so positions
 * in these tests come from the direct call before it.
 */
const shown = vi.spyOn(Sprite.prototype, 'setSFAsyncEx').mockImplementation(() => {});
const fetched = vi.spyOn(Sprite.prototype, 'setRemoteSFAsync').mockImplementation(() => {});

/**
 * The child paths are those that AvatarFrameCpnt looks up. The frame's 10 and 20 are the base to
 * which offsets are added.
 */
const avatar = prefab(
  'avatar',
  {},
  [comp(AvatarFrameCpnt)],
  [node('mask', {}, [], [node('img', {}, [sprite()])]), node('frame', { x: 10, y: 20 }, [sprite()])],
);

test('a frame lies at its own distance from its place, whatever was worn before', () => {
  const root = instantiate(avatar);
  const component = root.requireComponent(AvatarFrameCpnt);
  // Frame 1 goes on first, so that frame 4 has a former offset to forget. Its own offset is 0 and
  // 7, which gives 10 and 20 + 7 = 27.
  component.setFrameDecoId(1);
  component.setFrameDecoId(4);
  const frame = root.getChildByName('frame')!;
  expect([frame.x, frame.y]).toEqual([10, 27]);
  shown.mockClear();
  component.updateUI(85);
  // Joining the canvas enables the component, which shows the head a second time and then the
  // frame: three calls with the one from `updateUI`.
  canvas.addChild(root);
  expect(shown.mock.calls.map(([name]) => name)).toEqual(['head_1.png', 'head_1.png', expect.any(String)]);
});

test('a picture from outside is shown for the own player alone', () => {
  const component = instantiate(avatar).requireComponent(AvatarFrameCpnt);
  // The id is text here, as `updateUI` may get text or a number.
  Object.assign(userinfo, { userId: '7', avatarUrl: 'http://a.example/me', figureId: 0 });
  shown.mockClear();
  component.updateUI('7');
  component.updateUI(8);
  expect(fetched.mock.calls).toEqual([['https://a.example/me', '.jpg']]);
  expect(shown.mock.calls.map(([name]) => name)).toEqual(['head_8.png']);
});

test('without a frame of his own a player wears the fallback, else the first', () => {
  // A 0 counts as no frame, so the first call goes on to the fallback's 3. Without lists the
  // default 1 is left.
  expect([resolveAvatarFrameDecoId({ 1: 0 }, { 1: 3 }), resolveAvatarFrameDecoId()]).toEqual([3, 1]);
});
