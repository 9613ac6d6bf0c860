/*
 * Checks `patientStore` over two failing stores: one that is full until something is removed, and
 * one whose every change throws.
 */
import { expect, test, vi } from 'vitest';
import { engine } from '../engine/engine';
import { memoryStore } from './headless/host';
import { patientStore } from './patientStore';

test('a full store is read as before, and takes what it had no room for as soon as it has', () => {
  const device = memoryStore();
  device.set('guest', 'anna');
  device.set('film', 'very long');
  let isFull = true;
  const store = patientStore({
    ...device,
    set(key, text) {
      if (isFull) throw new Error('QuotaExceededError');
      device.set(key, text);
    },
    remove(key) {
      device.remove(key);
      isFull = false;
    },
  });
  const report = vi.spyOn(engine.console, 'error').mockReturnValue();
  store.set('sound', 'off');
  store.set('guest', 'berta');
  expect(['guest', 'sound', 'other'].map(store.get)).toEqual(['berta', 'off', null]);
  expect(['guest', 'sound'].map(device.get)).toEqual(['anna', null]);
  // The removal is offered first and makes room; the round over all that is unkept, in the same
  // call, then writes both texts.
  store.remove('film');
  expect(['guest', 'sound'].map(device.get)).toEqual(['berta', 'off']);
  // The two `set` calls fail five times in all, as each also offers again what is unkept, but one
  // message is reported once.
  expect(report).toHaveBeenCalledOnce();
});

test('what a broken store can’t remove is gone all the same', () => {
  const fail = () => {
    throw new Error('I/O');
  };
  vi.spyOn(engine.console, 'error').mockReturnValue();
  // The store goes on giving 'token'; the null kept in memory hides it.
  const store = patientStore({ get: () => 'token', set: fail, remove: fail, clear: fail });
  store.remove('login');
  expect(store.get('login')).toBe(null);
});
