/*
 * Plays a new guest in a real browser against a local server, taking the daily sign-in reward and
 * then one in the welfare centre. The balance is read from the lobby's text after each, and has to
 * rise.
 */
import { expect, test } from 'vitest';
import { openClient } from './client';
import { serveBuilt } from './serveBuilt';

test('a stranger collects what is free: what pops up, and what waits in the welfare centre', async () => {
  const served = await serveBuilt();
  const now = Date.now();
  Object.defineProperty(served.server.games.clock, 'now', { value: now }); // no midnight comes in between
  const client = await openClient({ served, hasPopups: true });
  client.games.activities.statuses.set(9, 3); // pops up at lunch
  const coins = async () => Number(await client.text('TextGold'));
  // Waits until the award window is gone, as it could still cover what is tapped next.
  const take = async (button: string) => {
    await client.tap(button);
    await client.tap('CommonAwardTips/content/btn');
    await client.gone('CommonAwardTips');
  };
  await client.find('welfare_seven_day_sign/content/layout');
  // getDay gives 0 for Sunday, which becomes day 7; Monday to Saturday stay 1 to 6.
  const today = new Date(now).getDay() || 7;
  await take(`welfare_seven_day_sign/content/layout/day${today}`);
  await client.tap('welfare_seven_day_sign/content/close');
  const signed = await coins();
  expect(signed).toBeGreaterThan(10_000);

  await client.tap('BtnWelfare');
  await client.tap('door_8/bg');
  await take('btn_cq');
  await client.shot('welfare');
  await client.tap('welfare_lucky_sign/content/close');
  await client.tap('welfareview/close');
  expect(await coins()).toBeGreaterThan(signed);
  expect(client.errors).toEqual([]);
  await client.close();
});
