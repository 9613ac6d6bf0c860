/*
 * Loads every written skeleton into the engine and checks it against the list of what the client
 * wants. It first compares names, slots, skins and pictures, then plays each animation and watches
 * its poses and events. No real pictures are needed, since only their names and the joints are
 * looked at.
 */
import type { RegionAttachment } from '@esotericsoftware/spine-core';
import { describe, expect, it, test } from 'vitest';
import { Skeleton } from '../../src/engine/skeleton';
import { SkeletonData } from '../../src/engine/skeletonData';
import { SpriteFrame } from '../../src/engine/spriteFrame';
import { advance, stand } from '../../src/engine/testStage';
import { Texture } from '../../src/engine/texture';
import { artIndex, readArtFile } from '..';
import { wanted } from './wanted';

/**
 * Keyed by the last piece of the path without its ending, so "a/b.json" becomes "b". Two paths
 * with the same last piece would share one entry, and the later would win.
 */
const entries = Object.fromEntries(
  Object.values(artIndex).flatMap(({ skeletons }) =>
    Object.entries(skeletons).map(([path, entry]) => [path.split('/').pop()!.replace('.json', ''), entry]),
  ),
);

/**
 * A single blank frame serves for every region.
 */
const picture = new SpriteFrame(new Texture({ width: 8, height: 8, source: null }));

function load(name: string): SkeletonData {
  const { data, regions } = entries[name]!;
  const json = readArtFile(data)!.data as string;
  return new SkeletonData(name, json, Object.fromEntries(Object.keys(regions).map((key) => [key, picture])));
}

/** Where each part stands, how it is turned and how much of it is seen. */
const pose = (skeleton: Skeleton) =>
  skeleton.skeleton!.slots.map(({ data, bone, pose }) => {
    const { a, b, c, d, worldX, worldY } = bone.appliedPose;
    const { a: alpha } = pose.color;
    // A part that can't be seen counts as a bare 0, so that it doesn't matter where it stands. The
    // others give their alpha first and then the joint's matrix and place.
    return { name: data.name, values: alpha < 0.02 ? [0] : [alpha, a, b, c, d, worldX, worldY] };
  });

// Compares both ways: a skeleton missing from the list fails just as one that was never drawn.
test('each skeleton is known', () => {
  expect(Object.keys(entries).sort()).toEqual(Object.keys(wanted).sort());
});

describe.each(Object.entries(wanted))('%s', (name, { once = [], loops = [], events = [], slots = [] }) => {
  it('has what the client asks for, and a picture for each of its parts', () => {
    const data = load(name);
    expect(data.animations.sort()).toEqual([...once, ...loops].sort());
    expect(data.spine.slots.map((slot) => slot.name)).toEqual(expect.arrayContaining(slots));
    expect(data.spine.skins.map((skin) => skin.name)).toContain('default');
    const shown = data.spine.skins.flatMap((skin) =>
      skin.getAttachments().map(({ attachment }) => (attachment as RegionAttachment).path!),
    );
    // Skins count too, by the path of the picture they show. A region that nothing shows fails as
    // well as a picture without a region.
    expect(Object.keys(entries[name]!.regions).sort()).toEqual([...new Set(shown)].sort());
  });

  it.each([...once, ...loops])('plays "%s" to its end', (animation) => {
    const skeleton = Object.assign(stand().addComponent(Skeleton), { data: load(name) });
    const heard: string[] = [];
    skeleton.onEvent = (event) => heard.push(event.name);
    skeleton.onComplete = () => heard.push('end');
    skeleton.setAnimation(0, animation);
    // Applies the animation at time 0 before the first pose is taken, as the loop check compares
    // with it.
    skeleton.advance(0);
    const first = pose(skeleton);
    const seen = new Set([JSON.stringify(first)]);
    // Thirty steps of 0.3 make 9 seconds, within which the animation has to reach its end.
    for (let i = 0; i < 30; i++) {
      advance(0.3);
      seen.add(JSON.stringify(pose(skeleton)));
    }
    // At least two different poses, or nothing has moved.
    expect(seen.size).toBeGreaterThan(1);
    // The events must come in the listed order, each once, and before the end.
    expect(heard).toEqual([...events, 'end']);
    if (!loops.includes(animation)) return;
    // A loop has to end as it began, within 0.1 for each value. A part that was unseen at first
    // has a single value there, so the missing ones count as 0 and a part left visible shows up as
    // a jump.
    const jumps = pose(skeleton).filter(({ values }, i) =>
      values.some((value, k) => Math.abs(value - (first[i]!.values[k] ?? 0)) > 0.1),
    );
    expect(jumps.map((part) => part.name)).toEqual([]);
  });
});
