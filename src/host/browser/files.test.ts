import { beforeEach, expect, test, vi } from 'vitest';
import { loadFile } from './files';

const script = 'export{a as b};';
const page = () => new Response('<h1>Log in</h1>', { headers: { 'content-type': 'text/html' } });
const asked: (RequestCache | undefined)[] = [];

/** The server's answers, one after the other; the last one stays. */
function serve(...answers: (() => Response)[]): void {
  vi.stubGlobal('fetch', async (_: string, { cache }: RequestInit) => {
    asked.push(cache);
    return (answers.length > 1 ? answers.shift()! : answers[0]!)();
  });
}
beforeEach(() => void asked.splice(0));

test.each([
  ['an error', () => new Response('', { status: 404 })],
  ['a page', page],
  ['half of it', () => new Response('export{a')],
])(
  '%s that the browser has kept in place of a script is no script, and the server has it',
  async (_, answer) => {
    serve(answer, () => new Response(script));
    for (let time = 0; time < 2; time++) expect(await loadFile('assets/hall.js', 'text').file).toBe(script);
    expect(asked).toEqual(['default', 'reload', 'default']);
  },
);

test('a server in trouble is not hurried, and what the browser has kept of that is forgotten too', async () => {
  serve(() => new Response('', { status: 503 }), page);
  for (let time = 0; time < 2; time++)
    await expect(loadFile('assets/hall.js', 'text').file).rejects.toThrow('assets/hall.js');
  expect(asked).toEqual(['default', 'reload']);
});
