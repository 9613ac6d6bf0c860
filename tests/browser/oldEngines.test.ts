import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { expect, inject, test } from 'vitest';
import { openClient } from './client';

/** The names of functions and classes that the language has got since 2020, by the compiler's own lists. */
async function youngNames(): Promise<string[]> {
  const [compiler] = await readdir('node_modules/@typescript');
  const folder = join('node_modules/@typescript', compiler!, 'lib');
  const [old, young] = [new Set<string>(), new Set<string>()];
  for (const file of await readdir(folder)) {
    if (!file.startsWith('lib.es')) continue;
    const names = Number(/\d{4}/.exec(file)?.[0] ?? 0) > 2020 ? young : old;
    const list = await readFile(join(folder, file), 'utf8');
    for (const [, name] of list.matchAll(/^(?: {4}|declare var )(\w+)(?=[<(:])/gm)) names.add(name!);
  }
  return [...young].filter((name) => !old.has(name));
}

/** Takes that away before the page starts, and the canvas for workers, which Safari 15 lacks. */
const growOld = (names: string[]) => `
  const lists = [Array, String, Object.getPrototypeOf(Uint8Array), Path2D, CanvasRenderingContext2D];
  const owners = [window, Object, Promise, ...lists.map((list) => list.prototype)];
  for (const name of ${JSON.stringify([...names, 'OffscreenCanvas', 'structuredClone', 'roundRect'])})
    for (const owner of owners) delete owner[name];
  window.isLacking = (name) => !owners.some((owner) => name in owner);
`;

/** What the functions answer that are added to such a browser. */
const answers = `JSON.stringify([
  'a.b.a'.replaceAll('.', '$&-'), 'abc'.replaceAll(/[ab]/g, 'x'), 'abc'.at(-1), [1, 2].at(-3) === undefined,
  [1, 2, 3, 4].findLast((n) => n % 2), [1, 2].findLastIndex((n) => n > 2), [1, 2, 3].toReversed(),
  [2, 10, 1].toSorted(), [2, 10, 1].toSorted((a, b) => a - b), [1, 2, 3].toSpliced(-2, 1, 7, 8), [1, 2].with(-1, 5),
  Uint8Array.of(3, 1).toSorted().at(0), Object.hasOwn({ a: 1 }, 'a'), Object.hasOwn({}, 'toString'),
  (() => { for (const key in []) return key; })() ?? 'hidden',
])`;

test('a phone of 2020 gets to a table, and no script asks it for what it lacks', async () => {
  const young = await youngNames();
  const client = await openClient({ before: growOld(young) });
  client.games.next('ddz', { firstCall: 0 });
  await client.tap('BtnJdlord');
  await client.tap('新手场');
  await client.find('btnCallThree');
  await client.shot('table-2020');
  expect(client.errors).toEqual([]);
  expect(await client.page.evaluate(answers)).toBe(runInNewContext(answers));

  const known = ['deref', 'register', 'resize', 'toHex']; // WeakRef's, and functions of our libraries
  const lacking = await client.page.evaluate(`${JSON.stringify(young)}.filter(isLacking)`);
  const names = (lacking as string[]).filter((name) => !known.includes(name)).join('|');
  await client.close();
  expect(names).toContain('withResolvers');
  // Safari before 16.4 reads no script that looks behind in a pattern.
  const asked = RegExp(`\\.(?:${names})\\(|\\bnew (?:${names})\\b|\\(\\?<[=!]`);
  const scripts = join(inject('built'), 'assets');
  for (const file of await readdir(scripts)) {
    if (file.startsWith('screensInPage')) continue; // a help for tests
    expect(
      asked.exec(await readFile(join(scripts, file), 'utf8'))?.[0],
      `${file}: see oldEngines.ts`,
    ).toBeUndefined();
  }
});
