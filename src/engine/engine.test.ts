/*
 * Runs the whole engine without a screen and checks what its parts promise each other: how a
 * window is fitted, the order of steps within a frame, settling, players, the pause in the
 * background and the containment of errors. One engine serves all the tests, so what a test leaves
 * on the canvas or in `engine.events` would reach the next one. Time passes only when a test asks
 * for it, in milliseconds; 17 is just enough for one frame.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component } from './component';
import { engine } from './engine';
import { players } from './frame/players';
import { settleLater, settleNow } from './frame/settle';
import { headless } from './headless/headless';
import { Node } from './node';
import { canvas, scene } from './scene';
import { tween } from './tween';

const h = await headless();

beforeEach(() => canvas.destroyAllChildren());

test.each([
  { window: [1280, 720], visible: [1280, 720], fitHeight: false },
  { window: [2560, 1440], visible: [1280, 720], fitHeight: false },
  { window: [1440, 720], visible: [1440, 720], fitHeight: true },
  { window: [1024, 768], visible: [1280, 960], fitHeight: false },
])('a window of $window shows $visible', ({ window, visible, fitHeight }) => {
  let calls = 0;
  engine.view.onResize = () => calls++;
  // Assigning again replaces the former handler: 10 calls counted below mean that only this one
  // ran, and once. With both it would be 11.
  engine.view.onResize = () => (calls += 10);
  h.resize(window[0]!, window[1]!, { left: 64, right: 0, top: 0, bottom: 32 });
  const { view } = engine;
  expect([view.width, view.height, view.fitHeight, view.fitWidth]).toEqual([
    ...visible,
    fitHeight,
    !fitHeight,
  ]);
  expect([canvas.width, canvas.height, canvas.x * 2, canvas.y * 2]).toEqual([...visible, ...visible]);
  // Units per pixel of the window. For 1024 x 768 that is 1280 / 1024 = 1.25, so the left inset of
  // 64 becomes 80 and the bottom one of 32 becomes 40. The safe area's y is the bottom inset, as y
  // counts upwards.
  const units = visible[0]! / window[0]!;
  expect(view.safeArea).toEqual({
    x: 64 * units,
    y: 32 * units,
    width: visible[0]! - 64 * units,
    height: visible[1]! - 32 * units,
  });
  expect(calls).toBe(10);
});

test('one frame has its steps in order', async () => {
  const log: string[] = [];
  class Stepper extends Component {
    override start() {
      log.push('start');
      // With interval 0 it runs once a frame, from the next frame on.
      this.schedule(() => log.push('schedule'), 0);
      players.add(this);
      tween(this.node)
        .delay(0)
        .call(() => log.push('tween'))
        .forever()
        .start();
    }
    override update() {
      log.push('update');
    }
    override lateUpdate() {
      log.push('lateUpdate');
      // Asked for anew in each frame, as settling once uses up the request.
      settleLater(this);
    }
    override onDestroy() {
      log.push('destroyed');
    }
    advance() {
      log.push('player');
    }
    settle() {
      log.push('settled');
    }
  }
  const stepper = new Node();
  canvas.addChild(stepper);
  stepper.addComponent(Stepper);
  await h.advance(17);
  // The first frame held `start`, which is not part of the order checked. Emptying the array in
  // place keeps it the one that the hooks write to.
  log.length = 0;
  const victim = new Node();
  canvas.addChild(victim);
  victim.addComponent(Component).onDestroy = () => log.push('destroyed');
  // Destruction waits for the end of the frame, so its hook is heard after `lateUpdate` but before
  // anything is settled.
  victim.destroy();
  await h.advance(17);
  expect(log).toEqual(['update', 'schedule', 'tween', 'player', 'lateUpdate', 'destroyed', 'settled']);
});

test('what is due is settled from above, and a pair that never agrees is left alone', () => {
  const log: string[] = [];
  class Restless extends Component {
    other: Restless | null = null;
    settle() {
      log.push(this.node.name);
      if (this.other) settleLater(this.other);
    }
  }
  const outer = new Node('outer');
  const inner = new Node('inner');
  canvas.addChild(outer);
  outer.addChild(inner);
  const [high, low] = [outer.addComponent(Restless), inner.addComponent(Restless)];
  // The inner one asks first, yet the outer one must be settled first.
  settleLater(low);
  settleLater(high);
  settleNow();
  expect(log).toEqual(['outer', 'inner']);
  // Now each asks for the other whenever it is settled. `settleNow` must give up at some point
  // instead of running for ever; the limit of 50 leaves open when.
  high.other = low;
  low.other = high;
  settleLater(low);
  settleNow();
  expect(log.length).toBeLessThan(50);
});

test('players pause with their node, leave in a pass and are dropped when destroyed', async () => {
  const steps: string[] = [];
  class Playing extends Component {
    next: Playing | null = null;
    advance() {
      steps.push(this.node.name);
      if (!this.next) return;
      // While the pass is running, "a" takes out "b", whose turn is still to come, and puts itself
      // at the end. "b" must not be called any more, nor "a" a second time in this pass.
      players.remove(this.next);
      players.remove(this);
      players.add(this);
    }
  }
  const make = (name: string) => {
    const node = new Node(name);
    canvas.addChild(node);
    const player = node.addComponent(Playing);
    players.add(player);
    return player;
  };
  const a = make('a');
  a.next = make('b');
  const c = make('c');
  await h.advance(17);
  expect(steps).toEqual(['a', 'c']);
  a.node.active = false;
  // Neither an inactive node nor one just destroyed is advanced in the next frame, so `steps`
  // stays as it is. Only "a" comes back.
  c.node.destroy();
  await h.advance(17);
  a.node.active = true;
  await h.advance(17);
  expect(steps).toEqual(['a', 'c', 'a']);
});

test('engine time stands still in the background, and the listeners hear of it', async () => {
  const node = new Node();
  canvas.addChild(node);
  const heard: unknown[] = [];
  engine.events.on('hide', () => heard.push('hide'), heard);
  engine.events.on('show', (options) => heard.push(options), heard);
  tween(node).to(1, { x: 1000 }).start();
  await h.advance(500);
  h.hide();
  // If this minute counted, the tween of one second would be over and x would be 1000.
  await h.advance(60_000);
  h.show({ query: 'room=1' });
  expect(node.x).toBeCloseTo(500, -1);
  await h.advance(250);
  // A precision of -2 allows a difference of 50, about three frames of this tween; the -1 above
  // allows 5.
  expect(node.x).toBeCloseTo(750, -2);
  expect(heard).toEqual(['hide', { query: 'room=1' }]);
  engine.events.offOwner(heard);
});

test('a broken update leaves the rest of the frame alone', async () => {
  h.expectError(/broken/);
  let frames = 0;
  const node = new Node();
  canvas.addChild(node);
  const broken = new Component();
  broken.update = () => {
    throw new Error('broken');
  };
  const sound = new Component();
  sound.update = () => frames++;
  // The broken one is attached first, so its error comes before the other's turn.
  node.attach(broken);
  node.attach(sound);
  node.active = false;
  node.active = true;
  await h.advance(100);
  // At 60 frames a second 100 ms hold six, and the second component must have been reached in
  // each.
  expect(frames).toBe(6);
  expect(scene.isValid).toBe(true);
});
