import { expect, test, vi } from 'vitest';
import { loadFile } from './files';

test('a page that comes in place of a script is no script', async () => {
  vi.stubGlobal(
    'fetch',
    async () => new Response('<h1>Log in</h1>', { headers: { 'content-type': 'text/html' } }),
  );
  await expect(loadFile('assets/hall.js', 'text').file).rejects.toThrow('assets/hall.js');
});
