import '../oldEngines';
import { drawVector } from './drawVector';

self.onmessage = ({ data: { bytes, sharpness }, ports: [asker] }: MessageEvent) => {
  try {
    const picture = drawVector(new TextDecoder().decode(bytes), sharpness);
    const source = picture.source.transferToImageBitmap();
    asker!.postMessage({ ...picture, source }, [source]);
  } catch {
    asker!.postMessage(null); // the page tries it itself, and says what is wrong
  }
};

self.postMessage('ready');
