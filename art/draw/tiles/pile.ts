import type { Material } from './body';

const tone = ([r, g, b]: readonly [number, number, number]) => `rgb(${r} ${g} ${b})`;

/** A tile face down, seen from above: its back, and below it the side, with the ivory underneath. */
export function drawTile(
  { lit, dim }: Material,
  x: number,
  y: number,
  width: number,
  top: number,
  side: number,
): string {
  const foot = side * 0.6;
  return `<g transform="translate(${x} ${y})"><rect y="${top - 8}" width="${width}" height="${side + 8}" rx="5" fill="#d9c9a6"/><rect y="${top - 8}" width="${width}" height="${side + 8 - foot}" rx="4" fill="${tone(dim)}"/><rect width="${width}" height="${top}" rx="6" fill="${tone(lit)}"/><rect x="4" y="4" width="${width - 8}" height="${top - 8}" rx="4" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="1.5"/></g>`;
}
