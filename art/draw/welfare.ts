/*
 * Builds SVG markup for the pictures of the welfare centre. The functions return bare fragments
 * without an svg element, so the caller has to move them into its own picture. Shapes are painted
 * in the order they are written: a shadow, where there is one, then what stands in a vessel, then
 * the vessel's front, which hides the lower ends. Repeated parts are mapped from small tables of
 * positions, and nothing here depends on a player's progress.
 */
import { color } from '../theme';
import { paint } from './paints';
import { caption } from './surface';

// What the welfare centre gives, each around (0, 0).

export type ChestTone = keyof typeof chestTones;

/**
 * The keys make up ChestTone, so a new tone needs only a line here. The lighter colour of each
 * pair comes first and fills the closed lid; the darker one fills the box and the raised lid.
 */
const chestTones = {
  brown: ['#b98352', '#80502f'],
  blue: ['#7fa6dc', '#3f649c'],
  red: ['#ee7a5c', '#a8322a'],
  gold: ['#ffcf62', '#cf7a1c'],
} as const;

/** 96 wide: closed, or open and empty. */
export function drawChest(tone: ChestTone, isOpen = false): string {
  const [wood, dark] = chestTones[tone];
  // Both lids are wider than they look in the end, as the box is painted over their lower edge.
  // The closed one peaks at y = -30, not at -40, since a curve goes only three quarters of the way
  // to its control points. Its straps at x = -26 and 26 must match those of the box. The open one
  // adds a dark strip from -6 to 4 as the hollow, of which the box leaves only the upper part.
  const lid = isOpen
    ? `<path d="M-42 -6L-36 -38H36L42 -6Z" fill="${dark}" stroke="${color.brassDark}" stroke-width="3" stroke-linejoin="round"/><path d="M-40 -6H40L34 4H-34Z" fill="${color.night}"/>`
    : `<path d="M-44 0C-44 -40 44 -40 44 0Z" fill="${wood}" stroke="${color.brassDark}" stroke-width="3"/><path d="M-26 -26V0M26 -26V0" stroke="${color.brass}" stroke-width="8"/>`;
  // Box, shadow and lock are the same for both states, so a chest keeps its place when it opens.
  // The lock comes last: from y = -8 to 14 it lies across the seam between lid and box. The shadow
  // is centred on the lower edge of the box, -2 + 38 = 36, and its radius of 48 gives the full
  // width of 96.
  return `
  <ellipse cy="36" rx="48" ry="8" fill="${color.night}" opacity=".25"/>${lid}
  <rect x="-44" y="-2" width="88" height="38" rx="6" fill="${dark}" stroke="${color.brassDark}" stroke-width="3"/><path d="M-26 0V34M26 0V34" stroke="${color.brass}" stroke-width="8"/><path d="M-43 0H43" stroke="${color.lamp}" stroke-width="5"/>
  <rect x="-10" y="-8" width="20" height="22" rx="5" fill="${paint.coin}" stroke="${color.brassDark}" stroke-width="2"/><circle cy="2" r="3.4" fill="${color.umber}"/>`;
}

/** A fortune stick, from its red head down. */
const drawStick = (x: number, top: number, isLucky: boolean) =>
  `<rect x="${x}" y="${top}" width="13" height="${-top - 6}" rx="4" fill="${isLucky ? '#ffe08a' : '#f0cf94'}" stroke="#a86f2c" stroke-width="1.8"/><rect x="${x}" y="${top}" width="13" height="24" rx="4" fill="${color.cinnabar}"/>`;

/** Fortune sticks in a bamboo cup, 150 x 236. */
export const drawSticks = (): string => `
  <ellipse cy="104" rx="72" ry="13" fill="${color.night}" opacity=".3"/>
  ${[
    [-24, -84],
    [-14, -108],
    [-5, -92],
    [5, -124],
    [14, -98],
    [24, -86],
  ]
    .map(
      ([lean, top], i) =>
        `<g transform="rotate(${lean! * 0.8} 0 50)">${drawStick(lean! - 6, top!, i === 3)}</g>`,
    )
    .join('')}
  <path d="M-54 -22H54L46 98C40 108 -40 108 -46 98Z" fill="${paint.jade}"/><path d="M-40 -14L-34 98M40 -14L34 98" stroke="#fff" stroke-opacity=".16" stroke-width="9"/><path d="M-56 -26H56V-10H-56ZM-48 82H48L46 96H-46Z" fill="${paint.brass}"/>
  <circle cy="38" r="30" fill="${color.cinnabar}" stroke="${color.lamp}" stroke-width="3"/>${caption('吉', 0, 38, { size: 38, family: 'title', fill: color.glow })}`;

/**
 * Shared by both meals, so it has to clear the higher of them: the wisps start at y = -62 and -66,
 * while the bowl's rim reaches -36 and the top dumpling about -46.
 */
const steam =
  '<path d="M-30 -62C-42 -78 -18 -86 -30 -102M0 -66C-12 -82 12 -92 0 -110M30 -62C18 -78 42 -86 30 -102" fill="none" stroke="#fff" stroke-opacity=".85" stroke-width="7" stroke-linecap="round"/>';

/** Lunch, 180 x 190. */
export const drawNoodles = (): string => `
  <ellipse cy="66" rx="80" ry="11" fill="${color.night}" opacity=".25"/>${steam}
  <path d="M56 -94L8 -10M74 -86L26 -8" stroke="#8a4a26" stroke-width="7" stroke-linecap="round"/>
  <path d="M-88 -12C-84 40 -50 60 0 60C50 60 84 40 88 -12Z" fill="${paint.cinnabar}"/><path d="M-34 56H34V68H-34Z" fill="#8e2118"/><ellipse cy="-12" rx="88" ry="24" fill="#fff0d0"/><ellipse cy="-10" rx="76" ry="18" fill="#e8a24a"/>
  <path d="M-62 -12C-44 -28 -30 0 -12 -14C4 -28 18 0 36 -14C46 -20 56 -10 62 -12M-56 -4C-38 -16 -24 8 -6 -4C10 -16 26 6 48 -4" fill="none" stroke="#ffe7a6" stroke-width="6" stroke-linecap="round"/>
  <ellipse cx="-34" cy="-14" rx="19" ry="11" fill="#fff"/><ellipse cx="-34" cy="-14" rx="9" ry="6" fill="#f59a2a"/><path d="M6 -22H30L36 -8H10Z" fill="#2f7d5b"/><circle cx="50" cy="-8" r="7" fill="#ef7c6a"/>
  <path d="M-66 16Q0 44 66 16" fill="none" stroke="${color.lamp}" stroke-width="4"/>`;

/** Dinner, as large. */
export const drawDumplings = (): string => `
  <ellipse cy="66" rx="84" ry="11" fill="${color.night}" opacity=".25"/>${steam}
  ${[
    [-46, -20],
    [0, -28],
    [46, -20],
    [-24, -8],
    [24, -8],
  ]
    .map(
      ([x, y]) =>
        `<g transform="translate(${x} ${y})"><path d="M-28 8C-26 -26 26 -26 28 8Z" fill="#fff8ea" stroke="#d9bf93" stroke-width="2"/><path d="M-9 -14L0 -6L9 -14" fill="none" stroke="#d9bf93" stroke-width="2.5"/></g>`,
    )
    .join('')}
  <path d="M-88 -4H88V52Q88 62 78 62H-78Q-88 62 -88 52Z" fill="#d99a55"/><path d="M-88 6H88M-88 48H88" stroke="#9a5c2b" stroke-width="6"/><path d="M-60 8V46M-30 8V46M0 8V46M30 8V46M60 8V46" stroke="#b87a3c" stroke-width="4"/>`;

/**
 * Four days in the first row and three in the second: i = 4 starts again at x = -46, one row lower
 * at y = 22. Steps of 24 and 28 leave gaps of 5 and 7 between cells of 19 x 21. The first five are
 * ticked in every drawing.
 */
const days = Array.from({ length: 7 }, (_, i) => ({
  x: -46 + (i % 4) * 24,
  y: -6 + Math.floor(i / 4) * 28,
  isDone: i < 5,
}));

/** 120 x 124. */
export const drawCalendar = (): string => `
  <rect x="-58" y="-46" width="116" height="106" rx="14" fill="#fffaf0" stroke="#c9a06a" stroke-width="3"/><path d="M-58 -18V-32Q-58 -46 -44 -46H44Q58 -46 58 -32V-18Z" fill="${color.cinnabar}"/><path d="M-30 -58V-36M30 -58V-36" stroke="${color.brassDark}" stroke-width="9" stroke-linecap="round"/>
  ${days.map(({ x, y, isDone }) => `<rect x="${x}" y="${y}" width="19" height="21" rx="5" fill="${isDone ? '#ffd27a' : '#ead9b8'}"/>${isDone ? `<path d="M${x + 4} ${y + 11}l4 5l8 -10" fill="none" stroke="#a3541c" stroke-width="3.4"/>` : ''}`).join('')}`;

/** A list of things to do, 140 x 130. */
export const drawScroll = (): string => `
  <rect x="-52" y="-54" width="104" height="112" rx="8" fill="#fffaf0" stroke="#c9a06a" stroke-width="3"/><path d="M-64 -62H64V-44H-64ZM-64 50H64V68H-64Z" fill="${paint.wood}"/><path d="M-70 -62H-60V-44H-70ZM60 -62H70V-44H60ZM-70 50H-60V68H-70ZM60 50H70V68H60Z" fill="${paint.brass}"/>
  ${[-24, 4, 32].map((y, i) => `<circle cx="-32" cy="${y}" r="10" fill="${i < 2 ? '#24916f' : '#e2d0ac'}"/>${i < 2 ? `<path d="M-37 ${y}l4 5l8 -10" fill="none" stroke="#fff" stroke-width="3.4"/>` : ''}<path d="M-12 ${y}H${36 - i * 8}" stroke="#b98a55" stroke-width="7" stroke-linecap="round"/>`).join('')}`;
