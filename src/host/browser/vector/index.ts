import type { PictureFile } from '../../../engine/ports';
import { ownTurn } from '../turns';
import DrawingWorker from './worker?worker&inline';

/** Milliseconds in which a worker is there, if the page may have one at all. */
const START = 5000;
/** Milliseconds, for all that waits before it too. A worker that is silent for longer has died. */
const PATIENCE = 60_000;

/** Two, as a screen often waits for two sheets: a slow phone takes a second or more for each. */
let starting: Promise<(Worker | null)[]> | null = null;
let turn = 0;

/**
 * Draws a vector picture while the page goes on: the browser itself would hold it up for several frames. Where no worker
 * does it, the page has to.
 */
export async function drawAside(bytes: ArrayBuffer, sharpness: number): Promise<PictureFile> {
  const picture = await askWorker(bytes, sharpness);
  if (picture) return picture;
  const { drawVector } = await import('./drawVector');
  await ownTurn();
  return drawVector(new TextDecoder().decode(bytes), sharpness);
}

/** Worth calling before there is anything to draw: it takes a slow phone a while. */
export function startWorkers(): Promise<(Worker | null)[]> {
  starting ??= Promise.all([startWorker(), startWorker()]);
  return starting;
}

async function askWorker(bytes: ArrayBuffer, sharpness: number): Promise<PictureFile | null> {
  const own = startWorkers();
  const worker = (await own)[turn++ % 2];
  if (!worker) return null;
  const { port1, port2 } = new MessageChannel();
  worker.postMessage({ bytes, sharpness }, [port2]);
  return new Promise((resolve) => {
    const limit = setTimeout(() => {
      worker.terminate();
      if (starting === own) starting = null;
      resolve(null);
    }, PATIENCE);
    port1.onmessage = ({ data: picture }) => {
      clearTimeout(limit);
      port1.close();
      resolve(picture && { ...picture, source: onCanvas(picture.source) });
    };
  });
}

/** Null in Safari before 16.4, where none can draw, and on pages that forbid workers: by a throw, an error or silence. */
async function startWorker(): Promise<Worker | null> {
  if (!('OffscreenCanvas' in globalThis)) return null;
  try {
    const worker = new DrawingWorker();
    await new Promise((resolve, reject) => {
      worker.onmessage = resolve;
      worker.onerror = reject;
      setTimeout(reject, START);
    });
    return worker;
  } catch {
    return null;
  }
}

/** Safari brings a worker's bitmap to the graphics card with its half-transparent pixels too bright, a canvas not. */
function onCanvas(bitmap: ImageBitmap): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = bitmap.width;
  canvas.height = bitmap.height;
  canvas.getContext('bitmaprenderer')!.transferFromImageBitmap(bitmap);
  return canvas;
}
