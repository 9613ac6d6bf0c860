import '../oldEngines';
import { drawVector } from './drawVector';

self.onmessage = ({ data: { bytes, sharpness }, ports: [asker] }: MessageEvent) => {
  try {
    const picture = drawVector(new TextDecoder().decode(bytes), sharpness);
    const source = picture.source.transferToImageBitmap();
    asker!.postMessage({ picture: { ...picture, source } }, [source]);
  } catch (error) {
    asker!.postMessage({ error: String(error) });
  }
};
