/*
 * Turns a table of vertical gradients into two matching halves of SVG text. `paint` gives a
 * drawing the reference to write into its marks; `usedPaints` then scans the finished marks and
 * returns definitions for the shared gradients named there. The table's key is both reference and
 * element id, so the definitions have to go into the same picture.
 */
import { color, type SkinName, skin } from '../theme';

/** Gradients that many pictures share. A sheet holds each one it uses once. */
const gradients = {
  brass: down('#ffe9ae', '#e7b257 45%', '#b0702a 55%', '#e9bd6c'),
  brassFlat: down('#f8d88f', '#c98b37'),
  paper: down('#fffef9', '#fbf4e4'),
  cream: down('#fff9ea', '#f7e3bd'),
  wood: down('#8f5835', '#6a3d27 50%', '#4d2b1e'),
  woodDark: down('#4b2b20', '#2f1a15'),
  jade: down('#3a9c80', color.jade, color.jadeDark),
  cinnabar: down('#e8654b', color.cinnabar, '#a52a1e'),
  coin: down('#fff0b0', '#ffcb4d 50%', '#ee9a22'),
  silver: down('#ffffff', '#cfd8e0 50%', '#8f9dab'),
  bronze: down('#f6c79a', '#c97f4c 50%', '#8a4d2a'),
  suitRed: down('#e84b38', '#bf1f22'),
  suitBlack: down('#4a4e61', '#1a1b24'),
  skin_yellow: face('yellow'),
  skin_green: face('green'),
  skin_red: face('red'),
  skin_blue: face('blue'),
  skin_gray: face('gray'),
};

function face(name: SkinName) {
  return down(skin[name].top, skin[name].base);
}

function down(...stops: string[]): string {
  // Stops without a position are spread evenly by index: the three of `jade` land at 0%, 50% and
  // 100%. A lone stop without one would divide zero by zero and get NaN.
  const marks = stops.map((stop, i) => {
    const [tone, at] = stop.split(' ');
    return `<stop offset="${at ?? `${(100 * i) / (stops.length - 1)}%`}" stop-color="${tone}"/>`;
  });
  return `x2="0" y2="1">${marks.join('')}`;
}

type PaintName = keyof typeof gradients;

/** What to write into `fill` or `stroke`. */
export const paint = Object.fromEntries(
  Object.keys(gradients).map((name) => [name, `url(#${name})`]),
) as Record<PaintName, string>;

export const isPaint = (id: string): id is PaintName => id in gradients;

/** The definitions of all shared gradients that the marks refer to. */
export function usedPaints(marks: string): string {
  const names = new Set([...marks.matchAll(/url\(#(\w+)\)/g)].map((found) => found[1]!));
  // Ids that a picture defines itself, such as `halo`, aren't keys of the table and drop out here.
  return [...names]
    .filter(isPaint)
    .map((name) => `<linearGradient id="${name}" x1="0" y1="0" ${gradients[name]}</linearGradient>`)
    .join('');
}
