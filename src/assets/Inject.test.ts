/*
 * Checks the switches that Inject.init sets at the start and the two cleaners of text.
 */
import { expect, test } from 'vitest';
import { appDelegate } from '../core/appDelegate';
import { GameConfig } from '../core/GameConfig';
import { engine } from '../engine/engine';
import { Inject } from './Inject';
import { h } from './testBundles';

test('one finger at a time, and a log that is off stays off', () => {
  appDelegate.gameConfig = GameConfig;
  GameConfig.OpenLog = false;
  engine.multiTouch = true;
  Inject.init();
  expect(engine.multiTouch).toBe(false);
  // Init has read the switch already, so turning it on afterwards must not reopen the console.
  GameConfig.OpenLog = true;
  engine.console.error('tag', 'text');
  expect(h.ports.logged).toEqual([]);
});

test('safe texts', () => {
  // The emoji stays: both its surrogate halves lie below U+E000.
  expect(Inject.safeString('牌\ue000a\uffff😀')).toBe('牌a😀');
  expect(Inject.safeObject({ names: ['\uf8ffb'], count: 0 })).toEqual({ names: ['b'], count: 0 });
  const circle: { self?: object } = {};
  circle.self = circle;
  expect(Inject.safeObject(circle)).toBe(circle);
});
