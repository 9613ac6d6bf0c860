import { color } from '../theme';
import { paint } from './paints';

export interface Cloth {
  light: string;
  main: string;
  deep: string;
  line: string;
}

const jade: Cloth = { light: '#2f947a', main: '#1a6a5a', deep: '#0b2f2b', line: '#e8c98a' };

/**
 * A table top from above, lit by the lamp over its middle. It is stretched to the window, so nothing on it has a
 * shape that would look wrong wider or higher.
 */
export function drawTable(width: number, height: number, cloth = jade, pattern = weave): string {
  const sx = width / 1280;
  const sy = height / 720;
  return `
  <defs>
    <radialGradient id="felt" cx=".5" cy=".4" r=".72"><stop stop-color="${cloth.light}"/><stop offset=".42" stop-color="${cloth.main}"/><stop offset="1" stop-color="${cloth.deep}"/></radialGradient>
    <radialGradient id="light" cx=".5" cy=".26" r=".5"><stop stop-color="${color.lamp}" stop-opacity=".2"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient>
    <linearGradient id="top" x2="0" y2="1"><stop stop-color="${color.night}" stop-opacity=".5"/><stop offset="1" stop-color="${color.night}" stop-opacity="0"/></linearGradient>
    ${pattern(cloth)}
  </defs>
  <g transform="scale(${sx} ${sy})">
    <rect width="1280" height="720" fill="${paint.wood}"/>
    <path d="M0 6H1280M0 13H1280M0 708H1280M0 715H1280" stroke="${color.umber}" stroke-opacity=".5" stroke-width="1.5"/>
    <rect x="15" y="15" width="1250" height="690" rx="46" fill="${color.umber}"/>
    <rect x="18" y="18" width="1244" height="684" rx="44" fill="url(#felt)"/>
    <rect x="18" y="18" width="1244" height="684" rx="44" fill="url(#weave)"/>
    <rect x="18" y="18" width="1244" height="684" rx="44" fill="url(#light)"/>
    <rect x="18" y="18" width="1244" height="60" rx="44" fill="url(#top)"/>
    <rect x="30" y="30" width="1220" height="660" rx="34" fill="none" stroke="${cloth.line}" stroke-opacity=".3" stroke-width="2"/>
    ${[
      [30, 30, 1, 1],
      [1250, 30, -1, 1],
      [30, 690, 1, -1],
      [1250, 690, -1, -1],
    ]
      .map(
        ([x, y, a, b]) =>
          `<path d="M74 12H46V30H30V46H12V74M58 12V24H24V58H12" transform="translate(${x} ${y}) scale(${a} ${b})" fill="none" stroke="${cloth.line}" stroke-opacity=".4" stroke-width="2"/>`,
      )
      .join('')}
  </g>`;
}

/** Fine scales, hardly to be seen, that keep the cloth from looking like plain colour. */
function weave({ light }: Cloth): string {
  return `<pattern id="weave" width="44" height="22" patternUnits="userSpaceOnUse">
    <path d="M0 22A22 22 0 0 1 44 22M7 22A15 15 0 0 1 37 22M14 22A8 8 0 0 1 30 22M-22 11A22 22 0 0 1 22 11M22 11A22 22 0 0 1 66 11M-15 11A15 15 0 0 1 15 11M29 11A15 15 0 0 1 59 11" fill="none" stroke="${light}" stroke-opacity=".16"/>
  </pattern>`;
}
