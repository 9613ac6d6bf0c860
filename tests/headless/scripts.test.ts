/*
 * Calls the page hook of scriptsPlugin on a made-up bundle and reads the list it writes.
 */
import { expect, test } from 'vitest';
import { scriptsPlugin } from '../../tools/scriptsPlugin';

test('a script that two screens share and that exports nothing is left to the browser', () => {
  const screen = { moduleIds: ['/src/hall/bag.prefab.ts'], exports: ['default'], imports: ['view.js'] };
  // The chain is screen.js, view.js, parts.js. As view.js exports nothing, it's left out of the
  // list, but its own import is still followed, so parts.js is in.
  const files = { 'screen.js': screen, 'view.js': { imports: ['parts.js'] }, 'parts.js': { exports: ['a'] } };
  const bundle = Object.fromEntries(
    Object.entries(files).map(([fileName, chunk]) => [
      fileName,
      { type: 'chunk', fileName, moduleIds: [], exports: [], imports: [], ...chunk },
    ]),
  );
  const { handler } = scriptsPlugin().transformIndexHtml as unknown as {
    handler(page: string, context: object): { children: string }[];
  };
  const [tag] = handler('', { bundle });
  expect(JSON.parse(tag!.children)).toEqual({ 'bag.prefab': ['screen.js', 'parts.js'] });
});
