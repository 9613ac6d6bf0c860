/*
 * Opens a client with a fixed seed and reads the new player's name and coins in the lobby.
 */
import { expect, test } from 'vitest';
import { openClient } from './client';

test('a new player is signed in without typing and finds the lobby with his name and coins', async () => {
  const { h, scene } = await openClient({ seed: 3 });
  await scene('hallScene');
  expect(h.text('TextName')).toBe('新手10001');
  expect(h.text('TextGold')).toBe('10000');
});
