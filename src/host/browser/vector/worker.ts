import { drawVector } from './drawVector';

self.onmessage = ({ data: { bytes, sharpness }, ports: [asker] }: MessageEvent) => {
  try {
    const picture = drawVector(new TextDecoder().decode(bytes), sharpness);
    asker!.postMessage({ picture }, [picture.source]);
  } catch (error) {
    asker!.postMessage({ error: String(error) });
  }
};
