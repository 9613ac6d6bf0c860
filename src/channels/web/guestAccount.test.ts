/*
 * Makes a hundred guests with the clock and `Math.random` standing still, so accounts drawn from
 * either would coincide. Guest 7 is then looked up through a new object with the same key, and
 * must get the stored account.
 */
import { expect, test, vi } from 'vitest';
import { installTestHost } from '../../core/testHost';
import { GuestAccount } from './guestAccount';

test('guests who come at the same moment get accounts of their own, and keep them', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  installTestHost({ now: () => 0 });
  const accountOn = (device: number) => new GuestAccount(`device ${device}`, 'user_').getOrGenerateAccount();
  const accounts = Array.from({ length: 100 }, (_, device) => accountOn(device));
  expect(new Set(accounts).size).toBe(100);
  expect(accounts[7]).toMatch(/^user_\d{10}$/);
  expect(accountOn(7)).toBe(accounts[7]);
});
