/*
 * Tries the browser's host on fakes: a socket whose events are set off by hand, a `fetch` and a
 * `window`. The host's module reads the address and the user agent while it loads, so it is
 * imported only after the stubs stand. A new fake socket puts itself into `line`, through which a
 * test plays the network while it holds the host's own socket.
 */
import { expect, test, vi } from 'vitest';

vi.stubGlobal('document', { getElementById: () => null });
vi.stubGlobal('location', { href: 'https://localhost/' });
vi.stubGlobal('navigator', { userAgent: '' });

class FakeWebSocket {
  /**
   * An index into the host's list of states: 1 is 'open', 2 'closing', 3 'closed'.
   */
  readyState = 1;
  declare binaryType: string;
  declare onmessage: ((message: { data: unknown }) => void) | null;
  declare onerror: (() => void) | null;
  declare onclose: ((end: { code: number; reason: string }) => void) | null;
  readonly sent: Uint8Array[] = [];
  constructor(readonly url: string) {
    line = this;
  }
  send(bytes: Uint8Array): void {
    this.sent.push(bytes);
  }
  /**
   * Tells nobody, like a connection whose other side stays silent. Only `end` reports a close.
   */
  close(): void {
    this.readyState = 2;
  }
  end(code: number): void {
    this.readyState = 3;
    this.onclose?.({ code, reason: 'gone' });
  }
}
let line: FakeWebSocket;
vi.stubGlobal('WebSocket', FakeWebSocket);
const { browserHost } = await import('./host');

function open() {
  const socket = browserHost.openSocket('wss://localhost/ws');
  const heard: unknown[] = [];
  socket.onMessage = (bytes) => heard.push([...bytes]);
  socket.onError = () => heard.push('error');
  socket.onClose = (code) => heard.push(code);
  return { socket, heard };
}
/**
 * Longer than the timer of 0 ms with which the host reports its own close, so a second report
 * would be heard too.
 */
const aMoment = () => new Promise((over) => setTimeout(over, 5));

test('a line carries bytes, and its end is told once', async () => {
  const { socket, heard } = open();
  line.onmessage!({ data: Uint8Array.of(1, 2).buffer });
  line.onmessage!({ data: 'a text' });
  line.onerror!();
  line.end(1006);
  // The state is 'closed' by now, so this must not add a 1000 to the 1006.
  socket.close();
  await aMoment();
  expect([line.url, line.binaryType, heard]).toEqual([
    'wss://localhost/ws',
    'arraybuffer',
    [[1, 2], 'error', 1006],
  ]);
});

test('a line that is closed ends a moment later, whatever the other side does', async () => {
  const { socket, heard } = open();
  socket.close();
  socket.close();
  expect([heard, socket.state]).toEqual([[], 'closing']);
  await aMoment();
  // Closing took the handlers off the socket, so this late end reaches nobody. For the same reason
  // the second `close` did nothing, and 1000 is heard once.
  line.end(1005);
  expect(heard).toEqual([1000]);
});

test('a request gives the answer as text or bytes, and fails when its time is over', async () => {
  // The slow answer settles only when it is aborted, and fails with the reason given, which is how
  // the host's own message gets to the caller.
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) =>
    url === 'slow'
      ? new Promise((_, fail) => signal!.addEventListener('abort', () => fail(signal!.reason)))
      : Promise.resolve(new Response('ok', { status: 201 })),
  );
  const ask = (url: string, as: 'text' | 'bytes') =>
    browserHost.request({ method: 'GET', url, timeoutMs: 10, as }).reply;
  expect(await ask('quick', 'text')).toEqual({ status: 201, body: 'ok' });
  // The same two letters as above, undecoded.
  expect(await ask('quick', 'bytes')).toEqual({ status: 201, body: Uint8Array.of(111, 107) });
  await expect(ask('slow', 'text')).rejects.toThrow('no answer in time');
});

test('another page can do nothing to this one, and one that does not open is no success', () => {
  const opened = { opener: {} };
  // The first call gets a page, later ones null, as from a browser that blocks it.
  const open = vi.fn().mockReturnValueOnce(opened).mockReturnValue(null);
  vi.stubGlobal('window', { open });
  browserHost.page.open('https://localhost/');
  expect(opened.opener).toBeNull();
  expect(() => browserHost.page.open('https://localhost/')).toThrow();
});
