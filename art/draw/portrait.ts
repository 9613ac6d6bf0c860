/*
 * Sets a court or joker drawing into a shared window and picks the background by colour. The clip
 * reaches up to y = -9 while the background starts at 34, so a figure may rise above the frame,
 * yet the lower corners still cut it round. The frame's line comes last and lies over the figure.
 */
import { color } from '../theme';
import { type Court, drawCourt, drawJoker } from './court';
import { isRed, type Suit } from './suits';

type Ground = readonly [light: string, edge: string, line: string];

/**
 * A half-length figure that looks out of a window, 96 x 150. Its left side stays free: there the next card of a hand
 * begins.
 */
const portrait = (figure: string, [light, edge, line]: Ground) => `
  <defs><radialGradient id="ground" cx=".5" cy=".3" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${edge}"/></radialGradient>
  <clipPath id="window"><path d="M9 -9H96V124H94V142Q94 150 86 150H20Q12 150 12 142V90H9Z"/></clipPath></defs>
  <rect x="12" y="34" width="82" height="116" rx="8" fill="url(#ground)"/>
  <g clip-path="url(#window)">${figure}</g>
  <path d="M12 118V142Q12 150 20 150H86Q94 150 94 142V118" fill="none" stroke="${line}" stroke-width="1.5"/>`;

/**
 * Enlarging by 1.1 and moving by (-5, -4) keeps the point (50, 40) in place: 1.1 × 50 - 5 = 50.
 */
export const courtPortrait = (court: Court, suit: Suit) =>
  portrait(
    `<g transform="translate(-5 -4) scale(1.1)">${drawCourt(court, suit)}</g>`,
    isRed(suit) ? ['#fff1d8', '#f6cfa6', color.suitRed] : ['#eef2f8', '#c3cede', color.suitBlack],
  );

export const jokerPortrait = (isBig: boolean) =>
  portrait(
    `<g transform="translate(7.8 28.5) scale(.87)">${drawJoker(isBig)}</g>`,
    isBig ? ['#fff3cf', '#f7bd58', color.suitRed] : ['#f6f8fb', '#b4bdcc', color.suitBlack],
  );
