/*
 * Runs tweens on a node in a headless window and checks when they end and what they leave in its
 * fields. Time passes only as far as a test awaits `h.advance`; before that, only what `start()`
 * does at once can be seen. The node hangs on the canvas because a tween runs only while its node
 * is in the active tree.
 */
import { beforeEach, expect, test } from 'vitest';
import { easings, rateOut } from './easing';
import { headless } from './headless/headless';
import { Node } from './node';
import { canvas } from './scene';
import { stopTweens, type Tween, tween } from './tween';

const h = await headless();
let node: Node;
let ended: number | null;
let began: number;

/** Notes when the tween has come so far, in milliseconds from now. */
const noteEnd = () => {
  ended = Date.now() - began;
};

beforeEach(() => {
  canvas.destroyAllChildren();
  node = new Node('node');
  canvas.addChild(node);
  // Null means that `noteEnd` was not called, which 0 ms could not tell.
  ended = null;
  began = Date.now();
});

// The second value is the length in milliseconds: 100 rounds of 1 ms make 100, though many fall
// into one frame, and steps side by side last as long as the longest. The call may come up to one
// frame late, hence less than 17, but not early.
test.each<[string, number, (t: Tween<Node>) => Tween<Node>]>([
  ['steps', 1000, (t) => t.to(0.25, { x: 1 }).delay(0.5).by(0.25, { x: 1 })],
  ['steps shorter than a frame', 100, (t) => t.by(0.001, { x: 1 }).repeat(100)],
  ['26 parts', 2600, (t) => t.to(0.07, { x: 1 }).delay(0.03).repeat(26)],
  ['side by side', 500, (t) => t.parallel(tween().to(0.5, { x: 1 }), tween().delay(0.2))],
  ['side by side, then on', 600, (t) => t.parallel(tween().delay(0.5), tween().delay(0.2)).delay(0.1)],
  ['one after the other', 300, (t) => t.append(tween().delay(0.1)).append(tween().delay(0.2))],
])('a chain lasts the sum of its parts: %s', async (_, length, steps) => {
  steps(tween(node)).call(noteEnd).start();
  await h.advance(3000);
  expect(ended! - length).toBeGreaterThanOrEqual(0);
  expect(ended! - length).toBeLessThan(17);
});

test('each step reads its start values when it begins', async () => {
  tween(node).delay(0.1).by(0.1, { x: 10 }).to(0.1, { y: 5 }).start();
  // Set before `by` begins at 100 ms, so that step starts from 100: halfway, at 150 ms, x is 105,
  // and it ends at 110.
  node.x = 100;
  await h.advance(150);
  node.y = 50;
  expect(node.x).toBeCloseTo(105, 0);
  await h.advance(150);
  expect([node.x, node.y]).toEqual([110, 5]);
});

test('what takes no time is done inside start(), up to the first call', async () => {
  tween(node)
    .set({ x: 1 })
    .to(0, { y: 2 })
    .parallel(tween().to(0, { scaleX: 3 }))
    .call(noteEnd)
    .set({ x: 9 })
    .start();
  // The call waits for the next frame and holds up the `set` behind it, so x is still 1.
  expect([node.x, node.y, node.scaleX, ended]).toEqual([1, 2, 3, null]);
  await h.advance(17);
  expect([node.x, ended !== null]).toEqual([9, true]);
});

test('of two tweens on one field the later started wins, whatever stands in the list', async () => {
  const first = tween(node).to(1, { x: 100 }).start();
  tween(node).to(1, { x: -100 }).start();
  await h.advance(500);
  expect(node.x).toBeLessThan(0);
  // Starting again moves it to the end of the list, so from now on it writes after the other
  // tween, and x turns back towards 100.
  first.start();
  await h.advance(100);
  expect(node.x).toBeGreaterThan(-50);
});

test.each<[string, () => void]>([
  ['stopped', () => stopTweens(node)],
  ['stopped by its tag', () => stopTweens(node, 'mine')],
  ['destroyed', () => node.destroy()],
])('a tween ends without its later calls: %s', async (_, end) => {
  tween(node).tag('mine').to(0.1, { x: 1 }).call(end).call(noteEnd).to(0.1, { x: 2 }).start();
  // Must change nothing, as the tag doesn't match.
  stopTweens(node, 'other');
  await h.advance(1000);
  expect([node.x, ended]).toEqual([1, null]);
});

test('a call that stops a tween stops what runs beside it, too', async () => {
  const stop = tween().call(() => stopTweens(node));
  tween(node)
    .delay(0.1)
    .parallel(stop, tween().to(0.1, { x: 100 }))
    .start();
  await h.advance(1000);
  expect(node.x).toBe(0);
});

// Hiding only pauses: the tween stays in the list while its node is valid, and goes on with
// `noteEnd` once the node is shown.
test('a hidden node pauses its tweens, also from inside a call', async () => {
  tween(node)
    .to(0.1, { x: 1 })
    .call(() => {
      node.active = false;
    })
    .call(noteEnd)
    .start();
  await h.advance(1000);
  expect(ended).toBeNull();
  node.active = true;
  await h.advance(20);
  expect(ended).not.toBeNull();
});

// The first two calls restart the chain at 100 and 200 ms, the third lets it go on from 300 to
// 400. Each round sets x back to 0, so it ends at 1 + 1 = 2, while y gains 1 in each of three
// rounds. The restart must not be marked as over by the run it came from.
test('a tween can start itself and others anew from its own call', async () => {
  let rounds = 0;
  const again: Tween<Node> = tween(node)
    .set({ x: 0 })
    .by(0.1, { x: 1 })
    .call(() => {
      if (++rounds < 3) again.start();
      tween(node).by(0.05, { y: 1 }).start();
    })
    .by(0.1, { x: 1 })
    .call(noteEnd)
    .start();
  await h.advance(1000);
  expect([rounds, node.x, node.y]).toEqual([3, 2, 3]);
  expect(ended! / 100).toBeCloseTo(4, 0);
});

test('an endless round without length lets the frame end', async () => {
  let rounds = 0;
  tween(node)
    .call(() => rounds++)
    .forever()
    .start();
  await h.advance(100);
  // One round in each frame: 100 ms hold six frames of about 16.7 ms.
  expect(rounds).toBe(6);
});

test('a curve passes from where the node is to its end', async () => {
  Object.assign(node, { x: 10, y: 0 });
  tween(node).bezier(1, { x: 10, y: 80 }, { x: 90, y: 80 }, { x: 90, y: 0 }).start();
  await h.advance(500);
  // Halfway along the cubic, x is (10 + 3 * 10 + 3 * 90 + 90) / 8 = 50 and y is (3 * 80 + 3 * 80)
  // / 8 = 60.
  expect([Math.round(node.x), Math.round(node.y)]).toEqual([50, 60]);
  await h.advance(500);
  expect([node.x, node.y]).toEqual([90, 0]);
});

/** Values at a quarter, the half and three quarters of the time. */
test.each<[keyof typeof easings, number[]]>([
  ['linear', [0.25, 0.5, 0.75]],
  ['quadIn', [0.0625, 0.25, 0.5625]],
  ['quadOut', [0.4375, 0.75, 0.9375]],
  ['cubicOut', [0.5781, 0.875, 0.9844]],
  ['sineIn', [0.0761, 0.2929, 0.6173]],
  ['sineOut', [0.3827, Math.SQRT1_2, 0.9239]],
  ['sineInOut', [0.1464, 0.5, 0.8536]],
  ['circIn', [0.0318, 0.134, 0.3386]],
  ['circOut', [0.6614, 0.866, 0.9682]],
  ['backOut', [0.8174, 1.0877, 1.0641]],
  ['elasticInOut', [0.012, 0.5, 0.988]],
])('%s runs from 0 to 1', (name, expected) => {
  const ease = easings[name];
  for (const [i, value] of expected.entries()) expect(ease((i + 1) / 4)).toBeCloseTo(value, 3);
  expect(ease(0)).toBeCloseTo(0);
  expect(ease(1)).toBeCloseTo(1);
});

test('rateOut hurries', () => {
  // 0.933 is 0.5 to the power of 1/10.
  expect(rateOut(10)(0.5)).toBeCloseTo(0.933, 3);
});
