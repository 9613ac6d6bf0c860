import type { PictureFile } from '../../../engine/ports';
import { ownTurn } from '../turns';
import DrawingWorker from './worker?worker&inline';

/** Milliseconds, for all that waits before it too. A worker that is silent for longer has died. */
const PATIENCE = 60_000;

let worker: Worker | null = null;

/** Draws a vector picture while the page goes on: the browser itself would hold it up for several frames. */
export async function drawAside(bytes: ArrayBuffer, sharpness: number): Promise<PictureFile> {
  if ('Worker' in globalThis && 'OffscreenCanvas' in globalThis) return askWorker(bytes, sharpness);
  // Safari before 16.4: no worker can draw there, so the page does.
  const { drawVector } = await import('./drawVector');
  await ownTurn();
  return drawVector(new TextDecoder().decode(bytes), sharpness);
}

function askWorker(bytes: ArrayBuffer, sharpness: number): Promise<PictureFile> {
  worker ??= new DrawingWorker();
  const own = worker;
  const { port1, port2 } = new MessageChannel();
  own.postMessage({ bytes, sharpness }, [bytes, port2]);
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => {
      own.terminate();
      if (worker === own) worker = null;
      reject(new Error('nobody has drawn the picture'));
    }, PATIENCE);
    port1.onmessage = ({ data: { picture, error } }) => {
      clearTimeout(limit);
      port1.close();
      if (picture) resolve({ ...picture, source: onCanvas(picture.source) });
      else reject(new Error(error));
    };
  });
}

/** Safari brings a worker's bitmap to the graphics card with its half-transparent pixels too bright, a canvas not. */
function onCanvas(bitmap: ImageBitmap): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = bitmap.width;
  canvas.height = bitmap.height;
  canvas.getContext('bitmaprenderer')!.transferFromImageBitmap(bitmap);
  return canvas;
}
