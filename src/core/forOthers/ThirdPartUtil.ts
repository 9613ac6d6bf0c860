import { encode } from 'uqr';
import { assign } from '../../engine/assign';
import { Texture } from '../../engine/texture';

/** White modules around the code, without which no camera finds it. */
const BORDER = 2;

/** Pictures of QR codes, `size` units wide and high. */
export class ThirdPartUtil {
  /** Drawn smoothly at any size. */
  static async createORCode(text: string, size = 500): Promise<Texture> {
    return drawCode(text, size);
  }

  /** Keeps its sharp edges when it is drawn larger. */
  static async CreateQrCodeWithPixel(text: string, size = 500): Promise<Texture> {
    return assign(drawCode(text, size), { magFilter: 'nearest' });
  }
}

function drawCode(text: string, size: number): Texture {
  const code = encode(text, { ecc: 'M', border: BORDER });
  const moduleAt = (pixel: number) => Math.floor((pixel * code.size) / size);
  const rgba = new Uint8Array(size * size * 4).fill(255);
  for (let pixel = 0; pixel < size * size; pixel++) {
    const isBlack = code.data[moduleAt(Math.floor(pixel / size))]![moduleAt(pixel % size)];
    if (isBlack) rgba.fill(0, pixel * 4, pixel * 4 + 3);
  }
  return Texture.fromPixels(rgba, size, size);
}
