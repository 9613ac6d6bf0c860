/*
 * Plays a small skeleton written as JSON and checks what its listeners hear, where its bone stands
 * and which picture its slot shows. A helper puts the shared data on a component and writes
 * notifications into a list; the tests then move time on and compare with numbers worked out from
 * the key times. The data serves several skeletons at once, so a change made through one must not
 * show on another. The last two tests cover data that arrives late and a file with its own atlas.
 */
import type { RegionAttachment } from '@esotericsoftware/spine-core';
import { describe, expect, test } from 'vitest';
import { errors } from './errors';
import { Skeleton } from './skeleton';
import { SkeletonData } from './skeletonData';
import type { RegionTexture } from './skeletons/regionTexture';
import { SpriteFrame } from './spriteFrame';
import { advance, stand } from './testStage';
import { Texture } from './texture';

/**
 * The x of 10 tells a picture that inherits this place from one that is put in the middle of the
 * bone, at 0.
 */
const region = { width: 100, height: 50, x: 10 };
/**
 * The last key sets an animation's length: open takes 0.5 s, idle 0.2 s and flip 0.1 s. Only the
 * back differs between the skins.
 */
const json = JSON.stringify({
  skeleton: { spine: '4.3' },
  bones: [{ name: 'root' }, { name: 'arm', parent: 'root', x: 5 }],
  slots: [{ name: 'card', bone: 'arm', attachment: 'back' }],
  skins: [
    { name: 'default', attachments: { card: { back: region, front: region } } },
    { name: 'gold', attachments: { card: { back: { ...region, width: 7 } } } },
  ],
  events: { hit: {} },
  animations: {
    open: {
      bones: { arm: { translate: [{ x: 0 }, { time: 0.5, x: 100 }] } },
      events: [{ time: 0.25, name: 'hit' }],
    },
    idle: { bones: { arm: { rotate: [{ value: 0 }, { time: 0.2, value: 90 }] } } },
    flip: { slots: { card: { attachment: [{ name: 'front' }, { time: 0.1, name: 'back' }] } } },
  },
});

/**
 * Without frames the regions are blank, but places and sizes come from the JSON, so the tests can
 * still measure them.
 */
const data = new SkeletonData('deal', json, {});
/** Stored turned, but shown upright: 30 x 60. */
const picture = () =>
  new SpriteFrame(new Texture({ width: 30, height: 60, source: null }), undefined, { isRotated: true });

/**
 * The data is assigned before the other fields, so its setter does not see a default animation
 * given here. Listeners are looked up at each notification, which lets a test replace them later.
 */
function play(fields: Partial<Skeleton> = {}): { skeleton: Skeleton; heard: string[] } {
  const skeleton = Object.assign(stand().addComponent(Skeleton), { data, ...fields });
  const heard: string[] = [];
  skeleton.onStart = (entry) => heard.push(`start ${entry.animation!.name}`);
  skeleton.onInterrupt = (entry) => heard.push(`interrupt ${entry.animation!.name}`);
  skeleton.onEvent = (event) => heard.push(`event ${event.name}`);
  skeleton.onComplete = (entry) => heard.push(`complete ${entry.animation!.name}`);
  return { skeleton, heard };
}

/**
 * The arm starts at 5 and open moves it by 200 a second: after 0.3 s it is at 5 + 60 = 65, at the
 * end at 105.
 */
const armX = (skeleton: Skeleton) => skeleton.findSlot('card')!.bone.worldX;

describe('playing', () => {
  test('start comes at once, events and the end during the frames; then nothing is left to do', () => {
    const { skeleton, heard } = play();
    skeleton.setAnimation(0, 'open');
    expect(heard.splice(0)).toEqual(['start open']);
    advance(0.3);
    expect(armX(skeleton)).toBeCloseTo(65);
    advance(1);
    expect(heard.splice(0)).toEqual(['event hit', 'complete open']);
    expect(armX(skeleton)).toBeCloseTo(105);
    // The finished animation still holds track 0, hence its interrupt. In 0.5 s a loop of 0.2 s
    // comes round twice.
    skeleton.setAnimation(0, 'idle', true);
    advance(0.5);
    expect(heard).toEqual(['interrupt open', 'start idle', 'complete idle', 'complete idle']);
  });

  // Asked for at once, idle is due at 0.5 + 0.3 = 0.8 s, between the checks at 0.75 and 0.85.
  // Asked for late, it is due 0.3 s after the request, between 0.25 and 0.35.
  test.each([
    ['at once', 0],
    ['when the former has ended long ago', 2],
  ])('a queued animation waits its delay from the end of the one before: asked for %s', (_, late) => {
    const { skeleton, heard } = play();
    skeleton.setAnimation(0, 'open');
    advance(late);
    skeleton.addAnimation(0, 'idle', false, 0.3);
    heard.length = 0;
    advance(late === 0 ? 0.75 : 0.25);
    expect(heard).not.toContain('start idle');
    advance(0.1);
    expect(heard).toContain('start idle');
  });

  test('an unknown animation throws, and the former goes on', () => {
    const { skeleton, heard } = play();
    skeleton.setAnimation(0, 'open');
    // It throws before the track is touched, so no interrupt is heard and open runs to its end.
    expect(() => skeleton.setAnimation(0, 'none')).toThrow();
    advance(0.6);
    expect(heard).toEqual(['start open', 'event hit', 'complete open']);
  });

  test('a stall ends several animations without losing one', () => {
    const { skeleton, heard } = play();
    skeleton.setAnimation(0, 'open');
    skeleton.addAnimation(0, 'idle');
    advance(10, 5);
    advance(0.1);
    // The two last 0.7 s together, far less than the stall, yet each must complete exactly once
    // and in order.
    expect(heard.filter((text) => text.startsWith('complete'))).toEqual(['complete open', 'complete idle']);
  });

  test('a listener may start another animation, change the data or destroy the node', () => {
    const { skeleton, heard } = play();
    skeleton.onEvent = () => skeleton.setAnimation(0, 'idle');
    // This runs while the rig is still advancing. The component goes on with the rig it took at
    // the start of the frame, and asks whether it is still only if it has not been replaced. The
    // replaced listeners write nothing into the list.
    skeleton.onComplete = () => {
      skeleton.data = null;
      skeleton.node.destroy();
    };
    skeleton.setAnimation(0, 'open');
    advance(1);
    expect(heard).toEqual(['start open', 'interrupt open', 'start idle']);
  });

  test('a listener that throws ends neither the frame nor the notifications', () => {
    const { skeleton, heard } = play();
    const reported: unknown[] = [];
    // The reporter is shared, so it is put back before the expectation, which may throw.
    const { report } = errors;
    errors.report = (error) => reported.push(error);
    skeleton.onEvent = () => {
      throw new Error('broken');
    };
    skeleton.setAnimation(0, 'open');
    advance(1);
    errors.report = report;
    expect([reported.length, heard]).toEqual([1, ['start open', 'complete open']]);
  });

  test('time scale, pause, hiding and a narrowed range', () => {
    const { skeleton } = play({ timeScale: 2 });
    const entry = skeleton.setAnimation(0, 'open');
    entry.animationStart = 0.25;
    // The narrowed range starts at 0.25 s, and 0.05 s at double speed adds 0.1: at 0.35 s the arm
    // is at 5 + 70 = 75.
    advance(0.05);
    expect(armX(skeleton)).toBeCloseTo(75);
    skeleton.paused = true;
    advance(1);
    // Lifted again, so that in the next second hiding alone holds the arm.
    skeleton.paused = false;
    skeleton.node.active = false;
    advance(1);
    expect(armX(skeleton)).toBeCloseTo(75);
  });

  test('the default animation starts by itself, whether the data or the scene comes first', () => {
    const first = play({ defaultAnimation: 'idle' }).skeleton;
    // Setting the same data again would do nothing, so it goes by way of null. The new rig has an
    // empty track 0, and the setter itself starts the default.
    first.data = null;
    first.data = data;
    expect(first.state!.getTrack(0)?.animation?.name).toBe('idle');
  });
});

describe('slots', () => {
  test('attachments are looked up, exchanged with other skeletons and cleared', () => {
    const { skeleton } = play();
    const slot = skeleton.findSlot('card')!;
    const front = play().skeleton.getAttachment(0, 'front');
    expect([slot.name, slot.attachment?.name, front?.name]).toEqual(['card', 'back', 'front']);
    slot.attachment = front;
    expect(skeleton.findSlot('card')!.attachment).toBe(front);
    slot.attachment = null;
    // An unknown slot name gives index -1, which is not in the list, so the answer is null rather
    // than an error.
    expect([slot.place, skeleton.findSlot('none'), skeleton.getAttachment('none', 'x')]).toEqual([
      null,
      null,
      null,
    ]);
  });

  test('a picture put in place of another stays through animations, for one skeleton only', () => {
    const { skeleton } = play();
    const slot = skeleton.findSlot('card')!;
    // Only the width is given; x 10 and height 50 come from the former picture, whose own width of
    // 100 stays known.
    expect(slot.exchange(picture(), { width: 30 })).toBe(true);
    expect([slot.place!.width, slot.ownPlace!.width]).toEqual([30, 100]);
    skeleton.setAnimation(0, 'flip');
    advance(0.05);
    expect(slot.attachment!.name).toBe('front');
    // Past 0.1 s flip asks for the back by name and gets the exchanged picture from this
    // skeleton's own skin.
    advance(0.1);
    expect(slot.place).toMatchObject({ x: 10, width: 30, height: 50 });
    expect(play().skeleton.findSlot('card')!.place).toMatchObject({ width: 100 });
    slot.show(picture());
    expect(slot.place).toMatchObject({ x: 0, width: 30, height: 60 });
  });

  test('skins', () => {
    const { skeleton } = play();
    skeleton.setSkin('gold');
    // No time has passed: the new skin shows without an animation having to ask for the picture.
    expect(skeleton.findSlot('card')!.place!.width).toBe(7);
    expect(() => skeleton.setSkin('none')).toThrow();
  });
});

test('data that comes late takes an empty place, and nobody else’s', async () => {
  const late = Promise.resolve(data);
  const newer = new SkeletonData('newer', json, {});
  const empty = stand().addComponent(Skeleton);
  const taken = stand().addComponent(Skeleton);
  for (const skeleton of [empty, taken]) skeleton.data = late;
  taken.data = newer;
  // Both setters hung their callbacks on this promise earlier, so they have run when the wait
  // ends. By then one place is taken.
  await late;
  expect([empty.data, taken.data]).toEqual([data, newer]);
});

test('a file that brings its own atlas has its pictures on the pages of that', async () => {
  const atlas =
    'one.png\nsize: 64, 64\nback\nbounds: 0, 0, 9, 9\n\ntwo.png\nsize: 64, 64\nfront\nbounds: 0, 0, 9, 9\n';
  // Two separate textures, so that the identity checks below can tell the pages apart.
  const pages = { 'one.png': picture(), 'two.png': picture() };
  const own = JSON.stringify({ ...JSON.parse(json), atlas });
  const { spine } = await SkeletonData.readInTurns('deal', own, pages);
  const pictureOf = (name: string) => {
    const { regions } = (spine.defaultSkin!.getAttachment(0, name) as RegionAttachment).sequence;
    return (regions[0]!.texture as RegionTexture).picture;
  };
  expect(pictureOf('back')).toBe(pages['one.png'].texture);
  expect(pictureOf('front')).toBe(pages['two.png'].texture);
});
