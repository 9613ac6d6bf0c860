/*
 * Feeds made-up pointer, wheel and window events to the two listeners and compares what reaches
 * their sinks. The pointer tests share one canvas, one listener and the list `heard`, so a test
 * has to lift its pointers and empty that list before the next one begins.
 */
import { expect, test, vi } from 'vitest';
import { installHost } from '../host';
import { listenToPointers, listenToWindow } from './touches';

const canvas = Object.assign(new EventTarget(), { setPointerCapture: () => {} });
const heard: unknown[] = [];
listenToPointers(canvas as unknown as HTMLCanvasElement, {
  stillDown: (ids) => heard.push(ids),
  touch: (phase, id) => heard.push(`${phase} ${id}`),
  wheel: (_x, _y, way) => heard.push(way),
});

function point(
  type: 'down' | 'move' | 'up' | 'cancel',
  pointerId: number,
  isPrimary = true,
  button = 0,
  pointerType = 'touch',
): void {
  const event = Object.assign(new Event(`pointer${type}`), { pointerId, isPrimary, button, pointerType });
  canvas.dispatchEvent(event);
}

test('a finger whose end got lost is no longer down when the next one comes alone', () => {
  point('down', 1);
  point('down', 2, false);
  expect(heard.splice(0)).toEqual([[1], 'start 1', [1, 2], 'start 2']);
  // Primary and of the same type as the two before: both are forgotten without an end, and just 3
  // is left.
  point('down', 3);
  expect(heard.splice(0)).toEqual([[3], 'start 3']);
  point('up', 3);
  heard.length = 0;
});

test('a palm on the glass ends no stroke of the pen', () => {
  point('down', 1, true, 0, 'pen');
  // The palm is primary too, but a touch: it clears former touches and leaves the pen down.
  point('down', 2);
  point('move', 1, true, 0, 'pen');
  // An id is still listed as down in the report that ends it: [1, 2] comes before 'end 2', and [1]
  // before 'end 1'.
  for (const id of [2, 1]) point('up', id);
  const ids = [[1], 'start 1', [1, 2], 'start 2', [1, 2], 'move 1', [1, 2], 'end 2', [1], 'end 1'];
  expect(heard.splice(0)).toEqual(ids);
});

test('the right button touches nothing, and a finger that the system takes away doesn’t tap', () => {
  point('down', 4, true, 2);
  expect(heard).toEqual([]);
  point('down', 5);
  point('cancel', 5);
  expect(heard.splice(0)).toEqual([[5], 'start 5', [5], 'cancel 5']);
  point('down', 6);
  // Counts as a cancel only because no end came first: after an end the id is no longer known, and
  // the event is dropped.
  canvas.dispatchEvent(Object.assign(new Event('lostpointercapture'), { pointerId: 6 }));
  expect(heard.splice(0)).toEqual([[6], 'start 6', [6], 'cancel 6']);
});

test('a mouse is heard while its button is down, and its wheel in pixels', () => {
  vi.stubGlobal('WheelEvent', { DOM_DELTA_LINE: 1 });
  // Not heard, as nothing is down yet.
  point('move', 1);
  for (const type of ['down', 'move', 'up', 'move'] as const) point(type, 1);
  expect(heard.splice(0)).toEqual([[1], 'start 1', [1], 'move 1', [1], 'end 1']);
  // Mode 0 passes the 3 on as pixels, mode 1 counts lines: 3 * 33 = 99.
  for (const deltaMode of [0, 1])
    canvas.dispatchEvent(Object.assign(new Event('wheel'), { deltaY: 3, deltaMode }));
  expect(heard).toEqual([3, 99]);
});

test('a mini game is left and entered when its platform says so, with the link that has led there', () => {
  const element = { style: {}, append() {}, remove() {} };
  const page = { document: { createElement: () => element, body: element }, getComputedStyle: () => element };
  const size = { innerWidth: 844, innerHeight: 390, devicePixelRatio: 1 };
  // The empty `window` has no `matchMedia`, so the ratio isn't followed and only the size is
  // reported.
  for (const [name, value] of Object.entries({ ...page, ...size, window: {}, addEventListener() {} }))
    vi.stubGlobal(name, value);
  const miniGame = { onHide: vi.fn(), onShow: vi.fn() };
  installHost({ miniGame } as never);
  const sink = { resize() {}, hide: vi.fn(), show: vi.fn(), online() {} };
  listenToWindow(sink);
  const link = { query: { tableid: '123456' } };
  miniGame.onHide.mock.lastCall![0]();
  miniGame.onShow.mock.lastCall![0](link);
  expect([sink.hide.mock.calls, sink.show.mock.calls]).toEqual([[[]], [[link]]]);
});
