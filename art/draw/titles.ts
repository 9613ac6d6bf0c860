import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { caption } from './surface';

// Titles are pictures: no system has a font like theirs.

/** How wide a text runs in letters of that size: Latin letters take two thirds of a Chinese sign. */
const widthOf = (text: string, size: number) =>
  [...text].reduce((sum, sign) => sum + (sign < '\u0100' ? size * 0.66 : size), 0);

/** From the title's end outwards; side is -1 on its left. */
const drawDash = (at: number, side: number) =>
  `<path d="M${at} 24l${5 * side} -5l${5 * side} 5l${-5 * side} 5ZM${at + 16 * side} 24h${32 * side}" fill="${color.brass}" stroke="${color.brass}" stroke-width="2.5" stroke-linecap="round"/>`;

/** On the right of a title that is a text. */
export const titleDash = picture('ui_title_dash.png', 52, 48, () => drawDash(2, 1));

/** On the paper of a window, between brass dashes. */
export function windowTitle(name: string, text: string): Recipe {
  const letters = widthOf(text, 42);
  const width = Math.ceil(letters) + 120;
  const dash = (side: number) => drawDash(width / 2 + side * (letters / 2 + 8), side);
  return picture(
    name,
    width,
    48,
    () =>
      `${dash(-1)}${dash(1)}${caption(text, width / 2 + 2, 24, { size: 38, family: 'title', fill: '#6b3417', spacing: 4 })}`,
  );
}

/** In the bar of a page. */
export function pageTitle(name: string, text: string): Recipe {
  const width = Math.ceil(widthOf(text, 42)) + 12;
  return picture(name, width, 52, () =>
    caption(text, 4, 26, { size: 38, family: 'title', fill: color.glow, anchor: 'start', spacing: 4 }),
  );
}

/** A red ribbon over the upper edge of a window that gives something. */
export function ribbonTitle(name: string, text: string): Recipe {
  const half = widthOf(text, 48) / 2 + 44;
  const fold = '#8e2118';
  return picture(
    name,
    Math.ceil(half + 48) * 2,
    96,
    () => `
  <defs><linearGradient id="cloth" x2="0" y2="1"><stop stop-color="#f0684c"/><stop offset=".55" stop-color="${color.cinnabar}"/><stop offset="1" stop-color="${fold}"/></linearGradient></defs>
  <g transform="translate(${Math.ceil(half + 48)} 48)"><path d="M${-half - 44} -18H${-half + 22}V44H${-half - 44}L${-half - 26} 13ZM${half + 44} -18H${half - 22}V44H${half + 44}L${half + 26} 13Z" fill="${fold}"/>
  <path d="M${-half} 32L${-half + 22} 44V32ZM${half} 32L${half - 22} 44V32Z" fill="${color.night}"/>
  <path d="M${-half} -32Q0 -46 ${half} -32V34Q0 20 ${-half} 34Z" fill="url(#cloth)"/><path d="M${-half} -26Q0 -40 ${half} -26M${-half} 28Q0 14 ${half} 28" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>
  ${caption(text, 2, -5, { size: 42, family: 'title', fill: '#fff3cf', outline: fold, outlineWidth: 6, spacing: 5 })}</g>`,
  );
}
