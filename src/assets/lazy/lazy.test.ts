/*
 * Drives the shared lazy loader through bus messages, with preload replaced by a mock that notes
 * each name and keeps its callback until the test answers. The loader outlives each test, so its
 * queue has to be emptied in between.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { assetManager } from '../AssetManager';
import { IS_BUSSY, IS_NOT_BUSSY } from './busyEvents';
import { lazyLoadManager } from './LazyLoadManager';

/** What was asked for, in order, and the answers that it still waits for. */
let asked: string[] = [];
const answers: ((error: Error | null, result: null) => void)[] = [];
vi.spyOn(assetManager, 'preload').mockImplementation((name, _type, _progress, done) => {
  asked.push(String(name));
  answers.push(done!);
});
const answer = (error: Error | null = null) => answers.shift()!(error, null);

lazyLoadManager.init();

beforeEach(() => {
  // An answer can start the next file, so this goes on until no unit is left; posting busy first
  // would strand the remaining names.
  while (answers.length > 0) answer();
  msgCenter.notify(IS_BUSSY);
  asked = [];
});

test('nothing loads while a view opens; then one file at a time, the last name and the highest priority first', () => {
  lazyLoadManager.addLazyLoad('low', 1, ['low']);
  lazyLoadManager.addLazyLoad('high', 5, ['c', 'b', 'a']);
  lazyLoadManager.addLazyLoad('also high', 5, ['first']);
  expect(asked).toEqual([]);
  msgCenter.notify(IS_NOT_BUSSY);
  msgCenter.notify(IS_NOT_BUSSY);
  // The sort is stable and the last unit is taken, so of two with priority 5 the one added later
  // loads first.
  expect(asked).toEqual(['first']);
  answer();
  answer();
  expect(asked).toEqual(['first', 'a', 'b']);
  msgCenter.notify(IS_BUSSY);
  answer();
  expect(answers).toEqual([]);
  msgCenter.notify(IS_NOT_BUSSY);
  answer();
  expect(asked).toEqual(['first', 'a', 'b', 'c', 'low']);
});

test('a unit gives up at its fifth failure, and the next one starts', () => {
  msgCenter.notify(IS_NOT_BUSSY);
  lazyLoadManager.addLazyLoad('weak', 2, ['never asked for', 'x', 'y']);
  lazyLoadManager.addLazyLoad('next', 1, ['next']);
  for (let i = 0; i < 3; i++) answer(new Error('lost'));
  answer();
  // Three failures of y and two of x make five; the success in between resets nothing.
  for (let i = 0; i < 2; i++) answer(new Error('lost'));
  expect(asked).toEqual(['y', 'y', 'y', 'y', 'x', 'x', 'next']);
});

test('a new list while a file is on its way loses nothing', () => {
  msgCenter.notify(IS_NOT_BUSSY);
  lazyLoadManager.addLazyLoad('unit', 1, ['old']);
  const names = ['new', 'old', 'newer'];
  lazyLoadManager.addLazyLoad('unit', 3, names);
  answer();
  answer();
  answer();
  // When old arrives it is taken out of the new list too, so it isn't loaded twice.
  expect(asked).toEqual(['old', 'newer', 'new']);
  expect([names.length, answers]).toEqual([3, []]);
});
