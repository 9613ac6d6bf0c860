import { expect, test } from 'vitest';
import type { Pixels } from '../../engine/texture';
import { ThirdPartUtil } from './ThirdPartUtil';

/** The lengths of the stretches of one colour in a row of pixels, in modules. */
function stretches(rgba: Uint8Array, size: number, row: number, modules: number): number[] {
  const red = (x: number) => rgba[(row * size + x) * 4];
  const edges = Array.from({ length: size }, (_, x) => x).filter((x) => x > 0 && red(x) !== red(x - 1));
  return [0, ...edges].map((from, i) => Math.round((((edges[i] ?? size) - from) * modules) / size));
}

test('a camera finds the corners of a code behind its white border', async () => {
  const size = 300;
  const texture = await ThirdPartUtil.CreateQrCodeWithPixel('https://example.com', size);
  expect([texture.width, texture.height, texture.magFilter]).toEqual([size, size, 'nearest']);
  const { rgba } = texture.file.source as Pixels;
  // 25 modules and the border on both sides; the middle of the corner squares lies 5.5 modules below the edge.
  const row = stretches(rgba, size, Math.round((5.5 * size) / 29), 29);
  expect([row.slice(0, 6), row.slice(-6)]).toEqual([
    [2, 1, 1, 3, 1, 1],
    [1, 1, 3, 1, 1, 2],
  ]);
});
