/*
 * Pins down how the storage reads tell an absent text from an empty one, and what becomes of a
 * text that isn't JSON.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { installTestHost } from '../../core/testHost';
import { StorageUtil } from './StorageUtil';

beforeEach(() => {
  installTestHost();
});

test.each([
  { stored: null, alone: null, filled: 0, temp: 0 },
  { stored: '', alone: '', filled: 0, temp: '' },
  { stored: '0', alone: '0', filled: '0', temp: '0' },
])('$stored is read as $alone, with a fallback as $filled', ({ stored, alone, filled, temp }) => {
  // Storing the null would write the text "null", so the absent case leaves the key alone.
  if (stored !== null) StorageUtil.setLocalData('key', stored);
  expect(StorageUtil.getLocalData('key')).toBe(alone);
  // An empty text gives way to the fallback here, while "0" is a non-empty string and comes back
  // as text.
  expect(StorageUtil.getLocalData('key', 0)).toBe(filled);
  expect(StorageUtil.getLocalDataTemp('key', 0)).toBe(temp);
});

test('a value that no longer reads as JSON is absent, and a credential stays out of the log', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  StorageUtil.setLocalData_Json('rules', { a: [1] });
  expect(StorageUtil.getLocalData_Json('rules')).toEqual({ a: [1] });
  StorageUtil.setLocalData('fish_jwt_token_7_GC', 'eyJhbGciOi');
  expect(StorageUtil.getLocalData_Json('fish_jwt_token_7_GC')).toBe(null);
  expect(warn).toHaveBeenCalledOnce();
  expect(warn.mock.calls.flat().map(String).join()).not.toContain('eyJ');
});
