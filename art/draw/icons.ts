/*
 * Builds SVG markup for small things and animal heads, to be set into a larger picture. An icon
 * function returns shapes on a grid of 64 by 64; `drawIcon` looks it up by name and wraps the
 * shapes in a group that moves and scales the grid. Shapes are painted in the order they are
 * written, so that order decides what covers what. The results are bare fragments and show only
 * inside an `svg` element.
 */
import { color, font } from '../theme';
import { type Animal, type Fur, heads } from './animals';
import { paint } from './paints';

/** Around what is golden: it also lies on gold. */
const rim = '#8a4a10';

/**
 * Symmetrical about x = 32, with its knot at (32, 20). The gift strokes it twice, 8 wide and then
 * 4.5 wide, which leaves a dark border of (8 - 4.5) / 2 = 1.75 on both sides.
 */
const bow = 'M32 20C20 22 12 14 18 8C25 2 31 12 32 20C33 12 39 2 46 8C52 14 44 22 32 20Z';
/**
 * Two open curves whose ends lie inside the outline of the cup, so the cup has to be painted after
 * them to hide the ends.
 */
const handles = 'M14 12H6C4 28 12 34 20 34M50 12H58C60 28 52 34 44 34';

/** Things of the lobby and the bag, each in a square of 64. */
export const icons = {
  coin: () => `
    <circle cx="32" cy="34" r="27.5" fill="${rim}"/><circle cx="32" cy="31" r="27" fill="${paint.coin}" stroke="${rim}" stroke-width="2"/><circle cx="32" cy="31" r="21.5" fill="none" stroke="#b86f18" stroke-width="2.5"/>
    <rect x="25" y="24" width="14" height="14" rx="1.5" fill="#b86f18"/><path d="M27 26H39V24.5H25.5V38H27Z" fill="#7a4208"/>
    <path d="M12 25C15 15 23 9 32 8" fill="none" stroke="#fff" stroke-opacity=".85" stroke-width="3.5" stroke-linecap="round"/>`,
  ingot: () => `
    <path d="M3 26C10 30 16 31 18 31C20 16 44 16 46 31C48 31 54 30 61 26C62 44 52 56 32 56C12 56 2 44 3 26Z" fill="${rim}" stroke="${rim}" stroke-width="2" stroke-linejoin="round"/>
    <path d="M3 22C10 27 16 28 18 28C20 13 44 13 46 28C48 28 54 27 61 22C62 41 52 52 32 52C12 52 2 41 3 22Z" fill="${paint.coin}" stroke="${rim}" stroke-width="2" stroke-linejoin="round"/>
    <ellipse cx="32" cy="27" rx="14" ry="8" fill="#fff2b8"/><path d="M18 28C22 36 42 36 46 28" fill="none" stroke="#b86f18" stroke-width="2"/><path d="M9 32C12 41 18 46 25 48" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="3" stroke-linecap="round"/>`,
  ball: () => `
    <circle cx="32" cy="32" r="27" fill="#b3540f"/><circle cx="32" cy="31" r="26" fill="#f59a2a"/><circle cx="27" cy="25" r="17" fill="#ffc862" opacity=".75"/>
    <path d="M32 15L36 26L48 26L38 33L42 45L32 38L22 45L26 33L16 26L28 26Z" fill="#d23c2a"/><ellipse cx="23" cy="15" rx="8" ry="4.5" transform="rotate(-28 23 15)" fill="#fff" opacity=".8"/>`,
  honour: () => `
    <path d="M20 38L12 60L23 55L30 63L34 42ZM44 38L52 60L41 55L34 63L30 42Z" fill="${color.cinnabar}"/>
    <circle cx="32" cy="27" r="24" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1.5"/><circle cx="32" cy="27" r="17" fill="#fff3d2"/><path d="M32 13L36.5 22L46 23.5L39 30L41 40L32 35L23 40L25 30L18 23.5L27.5 22Z" fill="#e58a1f"/>`,
  // The outer balls sit at x = 5 and 59, not on the tips at 3 and 61: with radius 3.5 and half the
  // stroke they reach to 0.5 and 63.5 and stay within the square.
  crown: () => `
    <path d="M8 50L3 18L19 30L32 8L45 30L61 18L56 50Z" fill="${paint.coin}" stroke="${rim}" stroke-width="2" stroke-linejoin="round"/>
    <rect x="7" y="49" width="50" height="9" rx="3.5" fill="${paint.cinnabar}" stroke="${rim}" stroke-width="2"/><circle cx="32" cy="38" r="5.5" fill="${color.cinnabar}"/><circle cx="18" cy="41" r="3.5" fill="#2f7d6b"/><circle cx="46" cy="41" r="3.5" fill="#2f7d6b"/>
    <g fill="${paint.coin}" stroke="${rim}" stroke-width="2"><circle cx="32" cy="7.5" r="4.5"/><circle cx="5" cy="18" r="3.5"/><circle cx="59" cy="18" r="3.5"/></g>`,
  // The flap's curve is drawn again as an open line, because a stroke on the flap itself would
  // also run round its top and sides.
  envelope: () => `
    <rect x="11" y="4" width="42" height="56" rx="6" fill="${paint.cinnabar}"/><path d="M11 10Q11 4 17 4H47Q53 4 53 10V18Q32 36 11 18Z" fill="#f27a55"/><path d="M11 18Q32 36 53 18" fill="none" stroke="#ffd27a" stroke-width="2"/>
    <circle cx="32" cy="28" r="10.5" fill="${paint.coin}" stroke="#b86f18" stroke-width="1.5"/><rect x="28.5" y="24.5" width="7" height="7" fill="#b86f18"/><path d="M20 46H44M24 52H40" stroke="#ffd27a" stroke-width="2.5" stroke-linecap="round"/>`,
  // The bow comes first so that the lid, from y = 19, covers the knot; the line at 33 comes last,
  // across the ribbon too, as the lid's shadow.
  gift: () => `
    <g fill="none" stroke-linejoin="round"><path d="${bow}" stroke="${rim}" stroke-width="8"/><path d="${bow}" stroke="#ffd27a" stroke-width="4.5"/></g>
    <rect x="9" y="30" width="46" height="30" rx="5" fill="#2f8f78"/><rect x="5" y="19" width="54" height="14" rx="4" fill="#4bb396"/><path d="M27 19H37V60H27Z" fill="${paint.coin}"/><path d="M9 33H55" stroke="#14594b" stroke-opacity=".5" stroke-width="2.5"/>`,
  // The coin ends at 9.5 + 8.5 + 0.75 = 18.75, just over the upper edge of the slot at 18.25, so
  // it seems to drop in; move both together.
  piggy: () => `
    <g fill="#d97782"><rect x="13" y="46" width="11" height="15" rx="4.5"/><rect x="37" y="46" width="11" height="15" rx="4.5"/></g><path d="M6 34C1 32 2 26 6 27" fill="none" stroke="#d97782" stroke-width="3" stroke-linecap="round"/>
    <ellipse cx="31" cy="37" rx="25" ry="20" fill="#f29aa0"/><ellipse cx="18" cy="28" rx="8" ry="4" transform="rotate(-32 18 28)" fill="#fff" opacity=".28"/>
    <path d="M35 22Q38 9 50 9Q54 18 48 28Z" fill="#f29aa0"/><path d="M40 21Q42 14 48 14Q49 20 45 25Z" fill="#d97782"/>
    <rect x="47" y="29" width="14" height="14" rx="6" fill="#fbc4c4"/><circle cx="52" cy="36" r="1.6" fill="#b5505c"/><circle cx="56.5" cy="36" r="1.6" fill="#b5505c"/>
    <path d="M38.5 32Q42 27.5 45.5 32" fill="none" stroke="${color.ink}" stroke-width="2.4" stroke-linecap="round"/><ellipse cx="39" cy="39.5" rx="4.2" ry="2.8" fill="#ff7d88" opacity=".75"/><path d="M44 46Q49 50 54 45.5" fill="none" stroke="#b5505c" stroke-width="2" stroke-linecap="round"/>
    <path d="M19 20H35" stroke="#a94a58" stroke-width="3.5" stroke-linecap="round"/><circle cx="27" cy="9.5" r="8.5" fill="${paint.coin}" stroke="#b86f18" stroke-width="1.5"/><rect x="24.5" y="7" width="5" height="5" fill="#b86f18"/>`,
  // The sign is text, not a path, so its shape depends on the font the renderer finds. It is
  // centred on x = 31, the middle of the face (10 + 42 / 2), not of the square.
  tile: () => `
    <rect x="12" y="6" width="42" height="56" rx="7" fill="#1f7361"/><rect x="10" y="3" width="42" height="54" rx="7" fill="#fff9ea" stroke="#cdbb98"/><text x="31" y="42" font-family="${font.title}" font-weight="900" font-size="35" text-anchor="middle" fill="${color.cinnabar}">中</text>`,
  shop: () => `
    <path d="M8 26H56V56Q56 61 51 61H13Q8 61 8 56Z" fill="#f4d9a8"/><path d="M14 38H31V52H14Z" fill="#7fc4ad" stroke="#9a6038" stroke-width="2.5"/><path d="M37 38H50V61H37Z" fill="${color.teak}"/><circle cx="41" cy="50" r="1.8" fill="#ffe9b8"/>
    <path d="M6 8H58L62 25A7 7 0 0 1 48 26A8 8 0 0 1 32 26A8 8 0 0 1 16 26A7 7 0 0 1 2 25Z" fill="#fff3dc"/><path d="M17 8H27L25 27A8 8 0 0 1 9 27ZM37 8H47L55 27A8 8 0 0 1 39 27Z" fill="${color.cinnabar}"/><path d="M6 8H58V4H6Z" fill="${paint.brass}"/>`,
  trophy: () => `
    <g fill="none"><path d="${handles}" stroke="${rim}" stroke-width="6.5"/><path d="${handles}" stroke="#f0b040" stroke-width="3"/></g><path d="M13 5H51C51 30 44 41 32 41C20 41 13 30 13 5Z" fill="${paint.coin}" stroke="${rim}" stroke-width="2"/>
    <path d="M29 41H35V50H44V59H20V50H29Z" fill="${paint.brass}" stroke="${rim}" stroke-width="2"/><path d="M32 11L35 18L42 19L37 24L38.5 31L32 27.5L25.5 31L27 24L22 19L29 18Z" fill="#fff7dc"/>`,
  bomb: () => `
    <circle cx="29" cy="37" r="23" fill="#2e3040"/><circle cx="22" cy="29" r="7" fill="#fff" opacity=".35"/><rect x="38" y="11" width="13" height="12" rx="3" transform="rotate(42 44 17)" fill="#4a4e61"/><path d="M47 14C50 6 56 8 58 4" fill="none" stroke="#b98a55" stroke-width="3.5" stroke-linecap="round"/><path d="M58 -3L60 2L65 3L61 7L62 12L57 9L52 11L54 6L51 2L56 2Z" fill="#ffb733"/>`,
} satisfies Record<string, () => string>;

/**
 * `satisfies` checks the entries but keeps their exact names, so this is a union of them; with a
 * plain `Record` annotation it would be just `string`.
 */
export type Icon = keyof typeof icons;

/**
 * (x, y) is the upper left corner here, but the centre in `drawHead`. The move stands before the
 * scale, so x and y are not scaled: at size 32 the factor is 0.5 and the icon's point (32, 32)
 * lands at (x + 16, y + 16).
 */
export const drawIcon = (icon: Icon, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 64})">${icons[icon]()}</g>`;

/** An animal's head with its centre at (x, y), as wide as `size`. */
export const drawHead = (animal: Animal, fur: Fur, x: number, y: number, size: number, more = '') =>
  `<g transform="translate(${x} ${y}) scale(${size / 62})">${heads[animal](fur)}${more}</g>`;
