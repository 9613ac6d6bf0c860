import { expect, test } from 'vitest';
import { assetManager } from '../../src/assets/AssetManager';
import { res_map } from '../../src/assets/res_map';
import { BaseView } from '../../src/ui/BaseView';
import { census, isGhost, isNeverKept, newIn } from '../screens/census';
import { coveredTexts } from '../screens/faultsOf';
import { close, faultsIn, isInLobby, isOpen, nodeOf, open, openingOf } from '../screens/open';
import { openClient } from './client';

const { h, scene } = await openClient();
await scene('hallScene', 30_000);

/** In pixels. The phone has a wide notch, at either end. */
const windows = [
  { name: '1280 x 720', size: [1280, 720] },
  { name: '1024 x 768', size: [1024, 768] },
  { name: '2400 x 1080', size: [2400, 1080, { left: 132, right: 132, top: 0, bottom: 0 }] },
] as const;

async function resize({ size: [width, height, insets] }: (typeof windows)[number]): Promise<void> {
  h.resize(width, height, insets);
  await h.advance(700);
}

/** The prefabs of the bundle table that the view manager opens. Others are parts of them. */
async function findViews(): Promise<string[]> {
  const names = [...res_map.data.keys()].filter((name) => name.endsWith('.prefab'));
  let left = names.length;
  for (const name of names) assetManager.load(name, 'prefab', null, () => left--);
  await h.until(() => left === 0, 60_000);
  const isView = (name: string) =>
    assetManager.getAsset(name, 'prefab')?.components.some(({ type }) => type.prototype instanceof BaseView);
  return names.filter(isView);
}

function faultsAtRest(name: string): string[] {
  const node = name.endsWith('Scene.prefab') ? null : nodeOf(name);
  return node ? [...faultsIn(name), ...coveredTexts(node)] : faultsIn(name);
}

test.each(await findViews())('%s', async (name) => {
  openingOf(name);
  /** With the windows in which it was seen. */
  const faults = new Map<string, string[]>();
  const note = (fault: string, where: string) => faults.set(fault, [...(faults.get(fault) ?? []), where]);
  for (const [i, window] of windows.entries()) {
    await resize(window);
    const before = census();
    const logged = h.ports.logged.length;
    const noteGhosts = () => {
      for (const ghost of newIn(census(), before).filter(isGhost)) note(`there is a ${ghost}`, window.name);
    };
    open(name);
    await h.until(() => isOpen(name), 60_000);
    await h.advance(1700);
    for (const fault of faultsAtRest(name)) note(fault, window.name);
    noteGhosts(); // of the lobby behind a table, of pages behind other tabs
    const next = windows[(i + 1) % windows.length]!;
    await resize(next);
    for (const fault of faultsAtRest(name)) note(fault, `${next.name} after ${window.name}`);
    close(name);
    await h.until(isInLobby);
    await h.advance(50);
    noteGhosts(); // their timers may end by themselves, but not unseen
    await h.advance(8000);
    for (const left of newIn(census(), before)) {
      // The first time brings along what is kept for good.
      if (i > 0 || isNeverKept(left)) note(`it leaves a ${left}`, window.name);
    }
    for (const { level, items } of h.ports.logged.slice(logged))
      if (level === 'error') note(`it logs: ${items.join(' ')}`, window.name);
  }
  expect([...faults].map(([fault, where]) => `${fault} (${where.join('; ')})`)).toEqual([]);
});
