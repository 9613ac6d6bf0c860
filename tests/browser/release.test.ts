/*
 * Checks what matters when a built client is put on a server: the licences that go with it, the
 * change to a newer release while somebody is in the lobby, and the security policy from the docs.
 * `nextRelease` makes a second release out of the first one by renaming its files, which spares
 * another build.
 */
import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, inject, test } from 'vitest';
import { openClient } from './client';
import { serveBuilt } from './serveBuilt';

/** The same client as a release in which every file has changed, and so its name. */
async function nextRelease(): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), 'release-'));
  // The compressed copies would still hold the old names inside, so they stay behind.
  await cp(inject('built'), folder, { recursive: true, filter: (file) => !file.endsWith('.gz') });
  // Turns the eight characters of the hash around, in names and in texts alike, so that references
  // still fit: `lobby-abcd1234.js` becomes `lobby-4321dcba.js`.
  const renamed = (text: string) =>
    text.replace(/-([\w-]{8})(?=\.(js|json|svg|mp3)\b)/g, (_, hash) => `-${[...hash].reverse().join('')}`);
  for (const part of ['', 'assets', 'art']) {
    for (const name of await readdir(join(folder, part))) {
      const file = join(folder, part, name);
      if (/\.(js|html)$/.test(name)) await writeFile(file, renamed(await readFile(file, 'utf8')));
      // Fails for a file type that the pattern above does not know, which would otherwise keep its
      // old name unnoticed.
      if (part && /\.\w+$/.test(name)) expect(renamed(name)).not.toBe(name);
      await rename(file, join(folder, part, renamed(name)));
    }
  }
  return folder;
}

test('a release brings the licences of the libraries in it', async () => {
  const licences = await readFile(join(inject('built'), 'acknowledgements.txt'), 'utf8');
  for (const library of ['pixi.js', 'es-toolkit', 'spine-core']) expect(licences).toContain(library);
});

test('who looks for a table when a new release has taken the place of his gets that first', async () => {
  const served = await serveBuilt();
  const next = await nextRelease();
  served.server.games.next('ddz', { firstCall: 0 });
  const client = await openClient({ served, query: 'account=anna&password=secret' });
  await client.find('BtnJdlord');
  served.release(next);
  await client.tap('BtnJdlord');
  // Without this wait, the next tap could still hit the button of the old page.
  await client.gone('BtnJdlord'); // the page starts anew
  await client.tap('BtnJdlord');
  await client.tap('新手场');
  await client.find('btnCallThree');
  expect(client.errors).toEqual([]);
  await client.close();
  await rm(next, { recursive: true });
});

test.each([
  ['the policy that the docs give', 'worker-src blob:'],
  ['one that forbids workers', "worker-src 'none'"],
])('the page starts under %s', async (_, workers) => {
  // The header is read from the docs, so that the policy tested is the very one that they
  // recommend.
  const [, name, policy] = /(Content-Security-Policy) "(.*)"/.exec(
    await readFile('docs/release.md', 'utf8'),
  )!;
  const served = await serveBuilt();
  served.headers[name!] = policy!
    .replace('wss:', 'ws:') // this game server has no certificate
    .replace('worker-src blob:', workers);
  const client = await openClient({ served });
  // While the page is loading, `whereIs` may not be there yet; that counts as not open.
  const isOpen = () => client.page.evaluate("Boolean(window.whereIs?.('hallScene'))");
  await expect.poll(isOpen).toBe(true);
  expect(client.errors).toEqual([]);
  await client.close();
});
