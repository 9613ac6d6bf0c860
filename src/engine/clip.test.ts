/*
 * Plays two small clips on a node with a child "glow" and checks what the player writes to both
 * and which events it sends. Time moves only through `advance`, and the recorded events land in
 * one array that `splice(0)` empties between steps, so each check sees only what is new.
 */
import { expect, test } from 'vitest';
import { type Clip, ClipPlayer } from './clip';
import { Sprite } from './sprite';
import { SpriteFrame } from './spriteFrame';
import { advance, record, stand } from './testStage';
import { Texture } from './texture';

const picture = (width: number) => new SpriteFrame(new Texture({ width, height: 10, source: null }));
const frames = [10, 11, 12].map(picture);

/**
 * No child is named "missing", so `play` must skip that track. An easing belongs to the way after
 * its key, so on the last key it has no effect.
 */
const fly: Clip = {
  name: 'fly',
  seconds: 0.6,
  tracks: {
    '': {
      keys: {
        x: [
          [0.1, 10],
          [0.5, 50],
        ],
        angle: [
          [0, 0],
          [0.6, 360, 'quadIn'],
        ],
      },
    },
    glow: { pictures: { rate: 5, frames } },
    missing: { keys: { x: [[0, 1]] } },
  },
};
const spin: Clip = { name: 'spin', seconds: 0.1, loop: true, tracks: {} };

function makePlayer(): { player: ClipPlayer; glow: Sprite; heard: string[] } {
  const node = stand();
  const glow = stand({ name: 'glow' }, node).addComponent(Sprite);
  const player = Object.assign(node.addComponent(ClipPlayer), { clips: [fly, spin] });
  return { player, glow, heard: record(node, 'lastframe', 'finished', 'stopped') };
}

test('a clip moves fields along their keys and turns pictures over', () => {
  const { player, glow } = makePlayer();
  const { node } = player;
  expect([player.play('none'), player.length('none'), player.play(), player.length()]).toEqual([
    false,
    0,
    true,
    0.6,
  ]);
  expect([node.x, glow.frame]).toEqual([10, frames[0]]);
  // At 0.3 s x is halfway between its keys, 10 + 40 * 0.5 = 30; the picture is number ceil(0.3 *
  // 5) - 1 = 1.
  advance(0.3);
  expect([node.x, glow.frame]).toEqual([expect.closeTo(30), frames[1]]);
  advance(0.4);
  expect([node.x, node.angle, glow.frame]).toEqual([50, 360, frames[2]]);
});

test('it tells the end of every pass, its natural end and when it is stopped', () => {
  const { player, heard } = makePlayer();
  player.play('fly');
  advance(0.7);
  expect(heard.splice(0)).toEqual(['lastframe', 'finished', 'stopped']);
  player.play('spin');
  // At half speed 0.5 s are 0.25 s of the clip: two passes of 0.1 s, and a third under way.
  player.speed = 0.5;
  advance(0.5);
  expect(heard.splice(0)).toEqual(['lastframe', 'lastframe']);
  player.stop();
  player.stop();
  advance(0.5);
  expect(heard).toEqual(['stopped']);
});

test('a listener can start the next clip; a hidden player pauses', () => {
  const { player, heard } = makePlayer();
  // `play` stops "fly" from within its own `lastframe`, so "stopped" comes without "finished".
  player.node.once('lastframe', () => player.play('spin'));
  player.play('fly');
  advance(0.65);
  expect(heard.splice(0)).toEqual(['lastframe', 'stopped']);
  player.node.active = false;
  advance(1);
  expect(heard).toEqual([]);
  player.node.active = true;
  // "spin" had run for about 0.05 s before the pause; 0.1 s more ends just one pass.
  advance(0.1);
  expect(heard).toEqual(['lastframe']);
});
