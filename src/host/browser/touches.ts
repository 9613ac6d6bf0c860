import type { TouchSink, TouchStep, WindowSink } from '../../engine/ports';
import { host } from '../host';
import type { EnterOptions } from '../native/weChat';
import { countSleep } from './uptime';

/** Pixels of a line, in which some browsers count the wheel's way. */
const LINE = 33;

/** Mouse, pen and fingers alike. */
export function listenToPointers(canvas: HTMLCanvasElement, sink: TouchSink): void {
  /** What is down, by its id: a finger, a pen or the mouse. */
  const down = new Map<number, string>();
  const report = (phase: TouchStep) => (event: PointerEvent) => {
    const { pointerId: id, clientX, clientY, timeStamp, pointerType } = event;
    if (phase === 'start') {
      if (event.button !== 0) return;
      // A first finger: the end of any former one got lost. A pen goes on below the palm.
      if (event.isPrimary) for (const [former, type] of down) if (type === pointerType) down.delete(former);
      down.set(id, pointerType);
      canvas.setPointerCapture(id);
    }
    if (!down.has(id)) return;
    sink.stillDown([...down.keys()]);
    if (phase === 'end' || phase === 'cancel') down.delete(id);
    sink.touch(phase, id, clientX, clientY, timeStamp, pointerType === 'mouse');
  };
  canvas.addEventListener('pointerdown', report('start'));
  canvas.addEventListener('pointermove', report('move'));
  canvas.addEventListener('pointerup', report('end'));
  canvas.addEventListener('pointercancel', report('cancel'));
  canvas.addEventListener('lostpointercapture', report('cancel'));
  const turn = ({ clientX, clientY, deltaY, deltaMode }: WheelEvent) =>
    sink.wheel(clientX, clientY, deltaMode === WheelEvent.DOM_DELTA_LINE ? deltaY * LINE : deltaY);
  canvas.addEventListener('wheel', turn, { passive: true });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  // One follows each tap, and would take the focus from the text field that the tap has opened. Chromium also gives a
  // finger close to such a field to it, unless what the finger is on listens to the mouse.
  canvas.addEventListener('mousedown', (event) => event.preventDefault());
}

/** Sharper than this nobody sees, but every device pays for. */
export const pixelRatio = (): number => Math.min(devicePixelRatio || 1, 2);

export function listenToWindow(sink: WindowSink): void {
  const resize = () =>
    sink.resize({
      width: innerWidth,
      height: innerHeight,
      pixelRatio: pixelRatio(),
      insets: readInsets(),
    });
  addEventListener('resize', resize);
  // From one screen to another, nothing but the ratio may change. A mini game doesn't know such questions.
  const followRatio = () => {
    const present = window.matchMedia?.(`(resolution: ${devicePixelRatio}dppx)`);
    present?.addEventListener('change', followRatio, { once: true });
    resize();
  };
  followRatio();
  addEventListener('online', () => sink.online());
  const leave = () => {
    countSleep(true);
    sink.hide();
  };
  const comeBack = (options?: EnterOptions) => {
    countSleep(false);
    sink.show(options);
  };
  const { miniGame } = host;
  if (miniGame) {
    miniGame.onHide(leave);
    miniGame.onShow(comeBack);
  } else document.addEventListener('visibilitychange', () => (document.hidden ? leave() : comeBack()));
}

/** What notches and rounded corners cover, as the browser tells style sheets. */
function readInsets() {
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
  document.body.append(probe);
  const style = getComputedStyle(probe);
  const insets = {
    left: Number.parseFloat(style.paddingLeft) || 0,
    right: Number.parseFloat(style.paddingRight) || 0,
    top: Number.parseFloat(style.paddingTop) || 0,
    bottom: Number.parseFloat(style.paddingBottom) || 0,
  };
  probe.remove();
  return insets;
}
