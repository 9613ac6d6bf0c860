// Runs in the page.
import { drawAside } from '../../src/host/browser/vector';

/** How much of a sheet the client draws otherwise than the browser itself would, in percent. */
export async function differenceIn(file: string): Promise<number> {
  const sheet = await (await fetch(`/art/${file}`)).blob();
  const image = new Image();
  image.src = URL.createObjectURL(sheet);
  await image.decode();
  const { width, height, source } = await drawAside(await sheet.arrayBuffer(), 1);
  const own = onGray(source as ImageBitmap, width, height);
  own.globalCompositeOperation = 'difference';
  own.drawImage(onGray(image, width, height).canvas, 0, 0);
  const { data } = own.getImageData(0, 0, width, height);
  const different = data.filter((value, i) => i % 4 < 3 && value > 40);
  return (100 * different.length) / data.length;
}

function onGray(picture: CanvasImageSource, width: number, height: number) {
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  context.fillStyle = '#888';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0);
  return context;
}
