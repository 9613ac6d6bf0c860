/*
 * Draws the mahjong table in perspective as SVG text. `sheet` takes rectangles in table units and
 * sends their corners through `tableCamera`, and `drawCloth` stacks such sheets into rail, felt
 * and lines over a floor of boards. Stroke widths and gradients are in screen units instead, so
 * they don't shrink with distance.
 */
import { cloth as clothSize } from '../../../src/games/mahjong/view/furniture/cloth';
import { color } from '../../theme';
import { paint } from '../paints';
import type { Cloth } from '../table';
import { path } from './body';
import { type Point, tableCamera } from './camera';

export { clothSize };

/** A rectangle on the table, from its left to its right edge the same distance off the middle. */
const sheet = (reach: number, near: number, far: number) => {
  // The corners go round the rectangle, since `path` joins them in this order and closes the
  // shape. Swapping two neighbours would make the sides cross.
  const corners: Point[] = [
    [-reach, near],
    [reach, near],
    [reach, far],
    [-reach, far],
  ];
  // With z = 0 the sheet lies flat on the cloth. A reach of 13 becomes about 792 at y = -14 but
  // only about 505 at 14.1, which gives the slanted sides.
  return path(corners.map(([x, y]) => tableCamera([x, y, 0])));
};

/** The mahjong table as the own seat sees it: felt in a walnut rail, in a dark room. */
export function drawCloth({ light, main, deep, line }: Cloth): string {
  const felt = sheet(13, -14, 14.1);
  const glow = (width: number) =>
    `<path d="${sheet(13, -16, 14.1)}" fill="none" stroke="${color.night}" stroke-opacity=".12" stroke-width="${width}"/>`;
  // The camera works on a 1280 x 720 screen, so the group is shifted to centre that screen in the
  // larger or smaller `clothSize`. The rail's sheets go from widest to narrowest, each leaving a
  // rim of the one before.
  return `
  <defs>
    <radialGradient id="floorshade" r=".62"><stop offset=".45" stop-color="${color.night}" stop-opacity="0"/><stop offset="1" stop-color="${color.night}" stop-opacity=".75"/></radialGradient>
    <radialGradient id="felt" cx="640" cy="330" r="760" gradientUnits="userSpaceOnUse" gradientTransform="translate(0 80) scale(1 .76)"><stop stop-color="${light}"/><stop offset=".48" stop-color="${main}"/><stop offset="1" stop-color="${deep}"/></radialGradient>
    <radialGradient id="lamplight" cx="640" cy="300" r="430" gradientUnits="userSpaceOnUse"><stop stop-color="${color.glow}" stop-opacity=".2"/><stop offset=".5" stop-color="${color.lamp}" stop-opacity=".07"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient>
  </defs>
  <rect width="${clothSize.width}" height="${clothSize.height}" fill="#3b2118"/>
  ${Array.from({ length: Math.ceil(clothSize.height / 72) }, (_, i) => `<path d="M0 ${i * 72}H${clothSize.width}" stroke="${color.night}" stroke-opacity=".6" stroke-width="4"/><path d="M0 ${i * 72 + 4}H${clothSize.width}" stroke="${color.teak}" stroke-opacity=".22" stroke-width="3"/>`).join('')}
  <rect width="${clothSize.width}" height="${clothSize.height}" fill="url(#floorshade)"/>
  <g transform="translate(${(clothSize.width - 1280) / 2} ${(clothSize.height - 720) / 2})">
    <path d="${sheet(13.9, -14, 15.1)}" fill="${paint.wood}"/><path d="${sheet(13.16, -14, 14.28)}" fill="${color.umber}"/><path d="${sheet(13.1, -14, 14.22)}" fill="none" stroke="${color.brass}" stroke-width="2.5"/>
    <path d="${felt}" fill="url(#felt)"/><path d="${felt}" fill="url(#lamplight)"/>${[10, 20, 32].map(glow).join('')}
    <path d="${sheet(9, -6, 7.4)}" fill="none" stroke="${line}" stroke-opacity=".16" stroke-width="2"/>
  </g>`;
}
