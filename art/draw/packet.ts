/*
 * Draws a red packet and the round coin that closes it as two separate SVG fragments, both around
 * (0, 0); the coin's measures are shares of its radius.
 */
import { color } from '../theme';
import { paint } from './paints';
import { caption } from './surface';

/** A red packet around (0, 0). Its flap takes a third of its height. */
export function drawPacket(width: number, height: number): string {
  // With a height of 200, `top` is -100 and `flap`, where the flap's sides end, is -100 + 68 =
  // -32. The dip of 30 places a control point at -2, and the curve goes halfway there, to -17.
  const [left, top, flap] = [-width / 2, -height / 2, -height / 2 + height * 0.34];
  const dip = height * 0.15;
  const corner = Math.min(30, width / 10);
  const edge = Math.min(4, width / 40);
  // The gradient's id is fixed, so nothing else in the same picture may define another `red`.
  return `<defs><linearGradient id="red" x2="0" y2="1"><stop stop-color="#ec5a41"/><stop offset="1" stop-color="#b52a20"/></linearGradient></defs>
  <rect x="${left}" y="${top}" width="${width}" height="${height}" rx="${corner}" fill="url(#red)" stroke="${color.lamp}" stroke-width="${edge}"/>
  <path d="M${left} ${top + corner}Q${left} ${top} ${left + corner} ${top}H${-left - corner}Q${-left} ${top} ${-left} ${top + corner}V${flap}Q0 ${flap + dip} ${left} ${flap}Z" fill="#f0704f" stroke="${color.lamp}" stroke-width="${edge}"/>`;
}

/** The coin that seals it. */
export const drawOpenCoin = (radius: number): string => `
  <circle cy="${radius * 0.06}" r="${radius}" fill="#8a3a12"/><circle r="${radius}" fill="${paint.coin}"/><circle r="${radius * 0.9}" fill="none" stroke="#b86f18" stroke-width="${radius * 0.035}"/>
  <path d="M${-radius * 0.62} ${-radius * 0.42}Q${-radius * 0.35} ${-radius * 0.78} 0 ${-radius * 0.8}" fill="none" stroke="#fff" stroke-width="${radius * 0.065}" stroke-linecap="round" opacity=".85"/>
  ${caption('拆', 0, 0, { size: radius * 1.02, family: 'title', fill: '#a3321c' })}`;
