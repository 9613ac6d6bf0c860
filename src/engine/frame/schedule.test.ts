/*
 * Moves a headless engine's clock on and counts the calls that a component's schedules make. Each
 * test gets its owner on a fresh node, after what the last one left is destroyed.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component } from '../component';
import { headless } from '../headless/headless';
import { Node } from '../node';
import { canvas } from '../scene';

const h = await headless();
let owner: Component;

beforeEach(() => {
  canvas.destroyAllChildren();
  const node = new Node();
  canvas.addChild(node);
  owner = node.addComponent(Component);
});

test('calls come in their rhythm, as often as asked', async () => {
  const calls = { endless: 0, thrice: 0, delayed: 0, once: 0, eachFrame: 0 };
  owner.schedule(() => calls.endless++, 0.1);
  owner.schedule(() => calls.thrice++, 0.1, 3);
  // First after 0.5 s, then every 0.1 s: 0.5, 0.6 and so on to 1.0 make six calls.
  owner.schedule(() => calls.delayed++, 0.1, Number.POSITIVE_INFINITY, 0.5);
  owner.scheduleOnce(() => calls.once++, 0.3);
  owner.schedule(() => calls.eachFrame++, 0);
  await h.advance(1000);
  expect(calls).toEqual({ endless: 10, thrice: 3, delayed: 6, once: 1, eachFrame: 60 });
});

test('a schedule of 0 made inside a frame runs in the next one', async () => {
  const log: string[] = [];
  owner.scheduleOnce(() => {
    // The outer schedule is off the list before its function runs, so this puts the owner back
    // into the map still being walked; the frame it was born in is what holds it until the next
    // one.
    owner.scheduleOnce(() => log.push('inner'), 0);
    log.push('outer');
  }, 0);
  expect(log).toEqual([]);
  await h.advance(17);
  expect(log).toEqual(['outer']);
  await h.advance(17);
  expect(log).toEqual(['outer', 'inner']);
});

test('after a long frame there is one call, and the rhythm is kept', async () => {
  const at: number[] = [];
  const began = Date.now();
  owner.schedule(() => at.push(Date.now() - began), 1);
  h.ports.isHidden = true; // the platform stops, without a word to the program
  await h.advance(3500);
  h.ports.isHidden = false;
  await h.advance(1000);
  // A frame of 3.5 s leaves the due time at -2.5: two missed periods are skipped and the next call
  // is due in 0.5 s, at 4.0.
  expect(at.map((ms) => Math.round(ms / 100))).toEqual([35, 40]);
});

test('it pauses with its component, is replaced by the same function and ends when told', async () => {
  let calls = 0;
  const count = () => calls++;
  owner.schedule(count, 0.1);
  await h.advance(50);
  // Replacing starts the wait afresh: 60 ms have passed at the check, and the 50 after the pause
  // make 110, enough for one call.
  owner.schedule(count, 0.1);
  await h.advance(60);
  expect(calls).toBe(0);
  owner.node.active = false;
  await h.advance(1000);
  owner.node.active = true;
  await h.advance(50);
  expect(calls).toBe(1);
  owner.unschedule(count);
  owner.schedule(() => calls++, 0.1);
  owner.unscheduleAll();
  await h.advance(1000);
  expect(calls).toBe(1);
});
