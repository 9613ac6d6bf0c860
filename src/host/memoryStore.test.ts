/*
 * Puts a store whose writes throw behind `patientStore`, and checks reading, writing and removing
 * through it.
 */
import { expect, test } from 'vitest';
import { memoryStore, patientStore } from './memoryStore';

test('a full store is read as before, and what it doesn’t take is there until the end', () => {
  const device = memoryStore();
  device.set('guest', 'anna');
  const full = {
    ...device,
    set: () => {
      throw new Error('QuotaExceededError');
    },
  };
  const store = patientStore(full);
  store.set('sound', 'off');
  // `get` is passed on bare here, so it must work without its store as `this`.
  expect(['guest', 'sound', 'other'].map(store.get)).toEqual(['anna', 'off', null]);
  store.remove('sound');
  expect(store.get('sound')).toBe(null);
});
