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
export function drawTable(width: number, height: number, cloth = jade): string {
  const { light, main, deep, line } = cloth;
  /** The cloth, `inset` from the rail. */
  const felt = (inset: number, look: string) =>
    `<rect x="${20 + inset}" y="${20 + inset}" width="${1240 - 2 * inset}" height="${680 - 2 * inset}" rx="${46 - inset}" ${look}/>`;
  const shade = [2, 6, 11, 17, 24].map((inset, i) =>
    felt(
      inset / 2,
      `fill="none" stroke="${color.night}" stroke-opacity="${0.3 - i * 0.05}" stroke-width="${inset}"`,
    ),
  );
  return `
  <defs>
    <radialGradient id="felt" cx=".5" cy=".42" r=".68"><stop stop-color="${light}"/><stop offset=".45" stop-color="${main}"/><stop offset="1" stop-color="${deep}"/></radialGradient>
    <radialGradient id="light" cx=".5" cy=".36" r=".46"><stop stop-color="${color.glow}" stop-opacity=".3"/><stop offset=".5" stop-color="${color.lamp}" stop-opacity=".1"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient>
    ${weave(cloth)}
  </defs>
  <g transform="scale(${width / 1280} ${height / 720})">
    <rect width="1280" height="720" fill="${paint.wood}"/>
    <path d="M0 5H1280M0 11H1280M0 709H1280M0 715H1280" stroke="${color.umber}" stroke-opacity=".45" stroke-width="1.5"/>
    ${felt(-7, `fill="${color.umber}"`)}${felt(-5, `fill="none" stroke="${paint.brass}" stroke-width="2.5"`)}
    ${felt(0, 'fill="url(#felt)"')}${felt(0, 'fill="url(#weave)"')}${felt(0, 'fill="url(#light)"')}
    ${shade.join('')}
    ${felt(17, `fill="none" stroke="${line}" stroke-opacity=".38" stroke-width="2"`)}${felt(23, `fill="none" stroke="${line}" stroke-opacity=".16" stroke-width="1.5"`)}
    ${medallion(line)}
  </g>`;
}

/** Woven into the middle of the cloth. Straight lines bear any stretching. */
const medallion = (line: string) => `
  <path transform="translate(640 310)" d="M0 -132L196 0L0 132L-196 0ZM0 -112L166 0L0 112L-166 0ZM-196 0H-232M196 0H232M-232 -14L-211 0L-232 14L-253 0ZM232 -14L253 0L232 14L211 0Z" fill="none" stroke="${line}" stroke-opacity=".2" stroke-width="2.5" stroke-linejoin="round"/>`;

/** Fine scales, hardly to be seen, that keep the cloth from looking like plain colour. */
function weave({ light }: Cloth): string {
  return `<pattern id="weave" width="44" height="22" patternUnits="userSpaceOnUse">
    <path d="M0 22A22 22 0 0 1 44 22M7 22A15 15 0 0 1 37 22M14 22A8 8 0 0 1 30 22M-22 11A22 22 0 0 1 22 11M22 11A22 22 0 0 1 66 11M-15 11A15 15 0 0 1 15 11M29 11A15 15 0 0 1 59 11" fill="none" stroke="${light}" stroke-opacity=".16"/>
  </pattern>`;
}
