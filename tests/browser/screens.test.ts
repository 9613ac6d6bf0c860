import { expect, test } from 'vitest';
import { openClient } from './client';

/** `npm run screens`: in every window, and as players get them, to be looked at. It may name some of them. */
const { SCREENS } = process.env;
const isShow = SCREENS !== undefined;
const wanted = (SCREENS ?? '').split(' ');

/** In pixels of the page. The phone's notch is as wide as they get. */
const windows = [
  { name: 'wide', width: 1280, height: 720 },
  { name: 'square', width: 1024, height: 768 },
  { name: 'phone', width: 1200, height: 540, insets: { left: 66, right: 66 } },
];

/** With the letters that a browser really has. What the window's shape changes is tested headless. */
test.concurrent.each(isShow ? windows : windows.slice(0, 1))(
  'every screen in a $name window',
  async ({ name: window, width, height, insets }) => {
    const client = await openClient({ width, height, webgl: isShow });
    const { page } = client;
    if (insets) {
      const browser = await page.context().newCDPSession(page);
      await browser.send('Emulation.setSafeAreaInsetsOverride' as never, { insets } as never);
      await page.evaluate(() => dispatchEvent(new Event('resize')));
    }
    await client.find('hallScene');
    const names = await page.evaluate<string[]>(
      'loadScreens().then((loaded) => { loaded.tidy(); window.screens = loaded; return loaded.names })',
    );
    const unknown = wanted.filter((part) => !names.some((name) => name.includes(part)));
    if (unknown.length > 0)
      throw new Error(`No screen has "${unknown.join('", "')}" in its name: see tests/screens/screens.ts`);
    const chosen = names.filter((name) => wanted.some((part) => name.includes(part)));
    const faults: string[] = [];
    for (const name of chosen) {
      const call = (what: string) => `screens.${what}(${JSON.stringify(name)})`;
      await page.evaluate(call('open'));
      await client.ask(call('isOpen'));
      await page.waitForTimeout(isShow ? 1700 : 600);
      if (isShow) {
        await page.evaluate(call('uncover'));
        await client.shot(`${name.replace('.prefab', '')}-${window}`);
      }
      for (const fault of await page.evaluate<string[]>(call('faultsIn'))) faults.push(`${name}: ${fault}`);
      await page.evaluate(call('close'));
      await client.ask(call('isInLobby'));
    }
    expect([...faults, ...client.errors]).toEqual([]);
    await client.close();
  },
  isShow ? 3_600_000 : 600_000,
);
