import { color } from '../theme';
import { paint } from './paints';
import { caption } from './surface';

/** A ground with light from above in a brass frame, from its upper left corner. Once in a picture. */
export const drawLitCard = (
  width: number,
  height: number,
  [light, dark]: readonly [string, string],
  shine = 0.6,
): string => `
  <defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
  <radialGradient id="light" cx=".5" cy=".38" r=".55"><stop stop-color="#fff" stop-opacity="${shine}"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
  <rect x="1" y="5" width="${width - 2}" height="${height - 5}" rx="24" fill="${color.night}" opacity=".4"/><rect x="1" width="${width - 2}" height="${height - 4}" rx="24" fill="${paint.brass}"/>
  <rect x="5.5" y="4.5" width="${width - 11}" height="${height - 13}" rx="19.5" fill="url(#ground)"/><rect x="5.5" y="4.5" width="${width - 11}" height="${height - 13}" rx="19.5" fill="url(#light)"/>`;

/** A seal around (0, 0), over what has been taken. */
export const drawSeal = (words: string): string =>
  `<g transform="rotate(-10)"><rect x="-62" y="-25" width="124" height="50" rx="10" fill="#fff8ea" fill-opacity=".88" stroke="${color.jade}" stroke-width="4"/>${caption(words, 0, 0, { size: 30, fill: color.jade })}</g>`;

/** Stands before the words of a button that plays a video: 44 x 32, from its upper left corner. */
export const filmSign =
  '<rect width="44" height="32" rx="8" fill="#5e2a08"/><path d="M16 7L32 16L16 25Z" fill="#ffe9a8" stroke="#ffe9a8" stroke-width="3" stroke-linejoin="round"/>';
