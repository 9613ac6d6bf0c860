/*
 * Exercises the headless harness on a small login view: finding, tapping, typing, waiting,
 * dragging and catching errors. One harness serves the whole run, while the view is built afresh
 * before each test. The virtual clock carries on from test to test, so durations are measured from
 * a moment noted within the test.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component } from '../component';
import { instantiate } from '../instantiate';
import { label } from '../label';
import type { Node } from '../node';
import { comp, node, prefab } from '../prefab';
import { component } from '../registry';
import { canvas } from '../scene';
import { AudioClip, sound } from '../sound';
import type { TouchEvent } from '../touchEvent';
import { button } from '../widgets/Button';
import { EditBox, editBox } from '../widgets/EditBox';
import { inputBlocker } from '../widgets/InputBlocker';
import { clock, replaceGlobals } from './clock';
import { headless } from './headless';

const h = await headless();

@component('LoginView')
class LoginView extends Component {
  clicks = 0;
  override onLoad() {
    this.node.getChildByName('btn')!.on('click', this.onClick, this);
  }
  onClick() {
    this.clicks++;
  }
}

const size = { width: 100, height: 40 };
/**
 * `login/icon` comes later than `btn` and has its place and size, but takes no touches, so they
 * reach `btn`. With `twice/icon` the bare name `icon` fits two nodes. `far` lies at 640 + 2000 =
 * 2640, past the window's width of 1280.
 */
const login = prefab(
  'login',
  { width: 400, height: 300 },
  [comp(LoginView)],
  [
    node('btn', size, [button()]),
    node('title', { y: 100 }, [label({ text: '登录' })]),
    node('account', { ...size, y: -100 }, [editBox()]),
    node('twice', { y: 50 }, [], [node('icon')]),
    node('far', { ...size, x: 2000 }, [button()]),
    node('gone', { ...size, active: false }, [button()]),
    node('icon', size),
  ],
);
let view: Node;

// Two views at once would make names such as `btn` ambiguous, and lookups refuse that.
beforeEach(() => {
  canvas.destroyAllChildren();
  view = instantiate(login);
  canvas.addChild(view);
});

test('a tap clicks, a text can be read and typed', () => {
  h.tap('btn');
  h.tap('login/btn');
  expect(h.get(LoginView).requireComponent(LoginView).clicks).toBe(2);
  expect(h.text('title')).toBe('登录');
  h.type('account', 'player1');
  expect(h.get('account').requireComponent(EditBox).text).toBe('player1');
});

test('a tap that a player could not make fails and says why', () => {
  expect(() => h.tap('far')).toThrow('Canvas/login/far is outside the window, at 2640, 360');
  expect(() => h.tap('gone')).toThrow('"gone" is hidden');
  expect(() => h.tap('nothing')).toThrow('"nothing" is nowhere');
  expect(() => h.tap('login/icon')).toThrow('a touch on Canvas/login/icon goes to Canvas/login/btn');
  expect(() => h.tap('icon')).toThrow('not one node but 2:\nCanvas/login/twice/icon\nCanvas/login/icon');
  view.addChild(instantiate(prefab('cover', { width: 999, height: 999 }, [inputBlocker()])));
  expect(() => h.tap('btn')).toThrow('a touch on Canvas/login/btn goes to Canvas/login/cover');
});

test('a wait that is in vain shows the tree', async () => {
  // Asked at 0, 17, 34, 51, 68, 85 and 100 ms: the last step is cut to 15 so that the wait ends on
  // time.
  const waiting = h.until(() => h.find('lobby'), 100);
  await expect(waiting).rejects.toThrow(
    /login \(0, 0\) 400x300 LoginView\n.*btn \(0, 0\) 100x40 Button\n.*"登录"/,
  );
});

test('a drag and a long press take their time', async () => {
  const moves: number[] = [];
  h.get('btn').on('touch-move', ({ location }: TouchEvent) => moves.push(Math.round(location.x)));
  const began = clock.now;
  // Ten steps of 17 ms and 10 units each, from 640 to 740. The first, to 650, goes unheard, which
  // leaves nine moves.
  await h.drag(['btn', { x: 740, y: 360 }], 170);
  expect([moves.length, moves[0], moves.at(-1), clock.now - began]).toEqual([9, 660, 740, 170]);
  await h.press('btn', 500);
  expect(clock.now - began).toBe(670);
});

test('time, chance and promises belong to the test', async () => {
  const began = Date.now();
  const log: string[] = [];
  clock.setTimeout(() => log.push(`second ${Date.now() - began}`), 200);
  // The clock awaits what a timer gives back, so the inner one, due at 150, is set before the next
  // is chosen.
  clock.setTimeout(async () => {
    await null;
    clock.setTimeout(() => log.push(`first ${Date.now() - began}`), 50);
  }, 100);
  clock.clearTimeout(clock.setTimeout(() => log.push('never'), 10));
  await h.advance(1000);
  expect(log).toEqual(['first 150', 'second 200']);
  expect(new Date()).toEqual(new Date(clock.now));
  const draw = (seed: number) => {
    replaceGlobals(seed);
    return [Math.random(), Math.random()];
  };
  expect(draw(7)).toEqual(draw(7));
  expect(draw(7)).not.toEqual(draw(8));
});

test('sounds are noted, and an error that the engine has caught ends the test', async () => {
  sound.playEffect(new AudioClip({ seconds: 1, data: 'click.mp3' }, 'click.mp3'), false);
  expect(h.sounds).toEqual(['click.mp3']);
  h.get('btn').on('click', () => {
    throw new Error('no such thing');
  });
  expect(() => h.tap('btn')).toThrow('no such thing');
  // The handler still throws, but an error that fits the pattern is dropped before the check that
  // ends a tap.
  h.expectError(/no such/);
  h.tap('btn');
});
