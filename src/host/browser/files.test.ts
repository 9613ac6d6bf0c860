/*
 * Runs the file loader against a stubbed `fetch` that notes the cache mode of the requests it
 * answers. The modes show how the loader gets past a bad copy: 'default' while nothing is known
 * against an address, 'reload' or 'no-cache' after a failure. Failures and loads begun ahead are
 * remembered by address in the module, which these tests share, so what one leaves behind can
 * change the modes a later one sees.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { loadAhead, loadFile } from './files';
import { drawVector } from './vector/drawVector';

const script = 'export{a as b};';
const page = () => new Response('<h1>Log in</h1>', { headers: { 'content-type': 'text/html' } });
const asked: (RequestCache | undefined)[] = [];

/** The server's answers, one after the other; the last one stays. */
function serve(...answers: (() => Response)[]): void {
  // Answers are functions because the body of a response can be read only once, and the last
  // answer may serve many requests. A request that was given up beforehand fails here without
  // being noted.
  vi.stubGlobal('fetch', async (_: string, { cache, signal }: RequestInit) => {
    signal!.throwIfAborted();
    asked.push(cache);
    return (answers.length > 1 ? answers.shift()! : answers[0]!)();
  });
}
beforeEach(() => void asked.splice(0));

test.each([
  ['an error', () => new Response('', { status: 404 })],
  ['a page', page],
  ['half of it', () => new Response('export{a')],
  [
    'half of it',
    () => new Response('{"bones":[{"name":"ro'),
    'art/fox.json',
    '{"bones":[{"name":"root"}]}\n',
  ],
])(
  '%s that the browser has kept in place of a file is no file, and the server has it',
  async (_, answer, address = 'assets/hall.js', whole = script) => {
    serve(answer, () => new Response(whole));
    for (let time = 0; time < 2; time++) expect(await loadFile(address, 'text').file).toBe(whole);
    // The first load takes two requests: the bad copy under 'default', then at once the whole file
    // under 'reload'. Success clears the failure, so the second load is back at 'default'.
    expect(asked).toEqual(['default', 'reload', 'default']);
  },
);

test('what was asked for ahead is there for the first who wants it', async () => {
  serve(() => new Response(script));
  loadAhead('assets/hall.js', 'text');
  // `loadAhead` reaches `fetch` without a pause, while `loadFile` waits for its turn first.
  expect(asked).toHaveLength(1); // before this script goes on
  await new Promise((end) => setTimeout(end));
  const heard = vi.fn();
  expect(await loadFile('assets/hall.js', 'text', heard).file).toBe(script);
  expect(heard).toHaveBeenLastCalledWith(true); // or it would count as silent
  await loadFile('assets/hall.js', 'text').file;
  // The first load joined the one begun ahead and used up its entry, so the second had to ask the
  // server itself.
  expect(asked).toHaveLength(2);
});

test('what could not be had ahead is asked for anew', async () => {
  serve(
    () => new Response('', { status: 503 }),
    () => new Response(script),
  );
  loadAhead('assets/table.js', 'text');
  await new Promise((end) => setTimeout(end));
  expect(await loadFile('assets/table.js', 'text').file).toBe(script);
});

test('what was asked for ahead and never comes is given up, and who wants it asks anew', async () => {
  vi.useFakeTimers();
  const silence = (_: string, { signal }: RequestInit) =>
    new Promise((_, fail) => signal!.addEventListener('abort', () => fail(signal!.reason)));
  vi.stubGlobal('fetch', silence);
  loadAhead('assets/hall.js', 'text');
  // Just the silence that is allowed. The async variant also lets the rejection run its course,
  // which removes the entry for this address.
  await vi.advanceTimersByTimeAsync(15_000);
  vi.useRealTimers();
  serve(() => new Response(script));
  loadFile('assets/hall.js', 'text');
  // Had it joined the load that was given up, no request would be noted. It waits because
  // `loadFile` asks only after its turn has come.
  await vi.waitFor(() => expect(asked).toHaveLength(1));
});

test('what somebody waits for is his to give up', async () => {
  vi.useFakeTimers();
  const abort = vi.spyOn(AbortController.prototype, 'abort');
  // One byte, then nothing, and no end. The byte arrives after somebody has joined, and must not
  // start the time limit again.
  const begun = new ReadableStream({ start: (flow) => flow.enqueue(Uint8Array.of(32)) });
  vi.stubGlobal('fetch', async () => new Response(begun));
  loadAhead('assets/hall.js', 'text');
  loadFile('assets/hall.js', 'text', () => {});
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect(abort).not.toHaveBeenCalled();
});

test('half a drawing is none', () => {
  // Only the inner of the two is closed, so the text does end in a closing tag.
  expect(() => drawVector('<svg width="64" height="64"><svg x="0"><path d="M0 0h9"/></svg>', 1)).toThrow(
    'cut off',
  );
});

test('a server in trouble is not hurried, and what the browser has kept of that is forgotten too', async () => {
  serve(() => new Response('', { status: 503 }), page);
  // The first load gives up after one request, since status 503 counts as no answer. The second
  // goes past the cache and gets a page. The third comes within 8 seconds of that, so it only has
  // the copy checked.
  for (let time = 0; time < 3; time++)
    await expect(loadFile('assets/hall.js', 'text').file).rejects.toThrow('assets/hall.js');
  expect(asked).toEqual(['default', 'reload', 'no-cache']); // from then on only what has changed is sent
});

test('what is bad for good is downloaded ever more seldom, and never given up', async () => {
  serve(() => new Response('{"bones":['));
  let now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  const copies: number[] = [];
  for (; now < 3_600_000; now += 4000) {
    await loadFile('art/torn.json', 'text').file.catch(() => {});
    // The first round notes both 'default' and 'reload'. Taking the modes out leaves the next
    // round only its own.
    if (asked.splice(0).includes('reload')) copies.push(now);
  }
  // Up to 24 seconds the wait is the fixed 8. Then a third of the time since the first failure is
  // longer: at 32 seconds 8 have passed but 10.7 are needed, at 36 it is 12 of 12, so the next
  // copy comes there. From then on each copy comes at about one and a half times the age of the
  // last.
  expect(copies.slice(0, 4)).toEqual([0, 8000, 16_000, 24_000]);
  expect(copies.length).toBeLessThan(20);
  expect(copies.at(-1)).toBeGreaterThan(1_800_000);
});
