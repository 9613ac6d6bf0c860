import { beforeEach, expect, test, vi } from 'vitest';
import type { Callbacks, WeChat } from '../host/native/weChat';
import { forgetDevice } from './forgetDevice';
import { StorageUtil } from './StorageUtil';
import { installTestHost } from './testHost';

let host: ReturnType<typeof installTestHost>;
beforeEach(() => {
  host = installTestHost();
});

test.each([
  { stored: null, alone: null, filled: 0, temp: 0 },
  { stored: '', alone: '', filled: 0, temp: '' },
  { stored: '0', alone: '0', filled: '0', temp: '0' },
])('$stored is read as $alone, with a fallback as $filled', ({ stored, alone, filled, temp }) => {
  if (stored !== null) StorageUtil.setLocalData('key', stored);
  expect(StorageUtil.getLocalData('key')).toBe(alone);
  expect(StorageUtil.getLocalData('key', 0)).toBe(filled);
  expect(StorageUtil.getLocalDataTemp('key', 0)).toBe(temp);
});

test('credentials lie in the keystore alone, and a repair clears them too', () => {
  const keys = ['app_login_token', 'fish_jwt_token_7_GC'];
  for (const key of keys) StorageUtil.setLocalData(key, 'secret');
  expect(keys.map((key) => host.storage.get(key))).toEqual([null, null]);
  expect(keys.map((key) => StorageUtil.getLocalData(key))).toEqual(['secret', 'secret']);
  StorageUtil.clearLocalData();
  expect(keys.map((key) => host.secrets.get(key))).toEqual([null, null]);
});

test('a repair keeps what was paid and is not delivered, and who a guest is', () => {
  StorageUtil.setLocalData('pending_purchases', '[{}]');
  StorageUtil.setLocalData('default_account_unique_id', 'user_0123456789');
  StorageUtil.clearLocalData();
  expect(host.secrets.get('pending_purchases')).toBe('[{}]');
  expect(host.storage.get('default_account_unique_id')).toBe('user_0123456789');
});

test('a repair clears what is stored though there are no downloads to remove', async () => {
  for (const level of ['log', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  const rmdir = ({ fail }: Callbacks) => fail?.({ errMsg: 'no such folder' });
  const miniGame = { getFileSystemManager: () => ({ rmdir }) } as unknown as WeChat;
  installTestHost({ storage: host.storage, miniGame });
  StorageUtil.setLocalData('key', 'value');
  await forgetDevice();
  expect(StorageUtil.getLocalData('key')).toBeNull();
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
