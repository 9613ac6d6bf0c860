import type { PictureFile } from '../../../engine/ports';
import DrawingWorker from './worker?worker&inline';

let worker: Worker | null = null;

/** Draws a vector picture while the page goes on: the browser itself would hold it up for several frames. */
export function drawAside(bytes: ArrayBuffer, sharpness: number): Promise<PictureFile> {
  worker ??= new DrawingWorker();
  const { port1, port2 } = new MessageChannel();
  worker.postMessage({ bytes, sharpness }, [bytes, port2]);
  return new Promise((resolve, reject) => {
    port1.onmessage = ({ data: { picture, error } }) => {
      port1.close();
      if (picture) resolve(picture);
      else reject(new Error(error));
    };
  });
}
