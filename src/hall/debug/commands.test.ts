/*
 * Checks what the debug commands show and remove from the store: plain values are printed, secrets
 * appear as asterisks, and a pending purchase also survives clearing. Each case installs its own
 * test host and reads the results from the console spy, the debug log and the store.
 */
import { expect, test, vi } from 'vitest';
import { storeOf } from '../../core/kept';
import { installTestHost } from '../../core/testHost';
import { debugMgr } from '../start/DebugMgr';
import { commands } from './commands';

test.each([
  ['Audio_Key_Music', 'stored'],
  ['app_login_token', '***'],
  ['app_login_openid', '***'],
  ['default_account_unique_id', '***'],
  ['fish_jwt_token_7_GC', '***'],
  ['nothing', 'null'],
])('the value of %s is shown as %s, and removed on request', (key, shown) => {
  installTestHost();
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  // The last case stores nothing, to see that an absent value is logged as null.
  if (key !== 'nothing') storeOf(key).set(key, 'stored');
  commands.打印缓存!(key);
  expect(log.mock.lastCall?.at(-1)).toBe(shown);
  // toMatch with a string looks for that text as it stands, so the asterisks aren't read as a
  // pattern.
  expect(debugMgr.logs.at(-1)).toMatch(` ${shown}`);
  commands.清理缓存!(key);
  // Clearing logs the value before it forgets it, hence the same text again.
  expect(debugMgr.logs.at(-1)).toMatch(` ${shown}`);
  expect(storeOf(key).get(key)).toBeNull();
});

test('what may have been paid is neither shown nor removed', () => {
  installTestHost();
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  storeOf('pending_purchases').set('pending_purchases', '[{}]');
  commands.打印缓存!('pending_purchases');
  expect(log.mock.lastCall?.at(-1)).toBe('***');
  commands.清理缓存!('pending_purchases');
  expect(debugMgr.logs.at(-1)).toMatch(/未完成的订单不能清理/);
  expect(storeOf('pending_purchases').get('pending_purchases')).toBe('[{}]');
});
