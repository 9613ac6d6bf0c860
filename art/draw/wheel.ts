/*
 * Builds SVG marks for a wheel's disc and for its hub, each sized from a single radius. Both come
 * out centred on (0, 0), so the caller has to move them into its picture. Later marks cover
 * earlier ones: the pieces lie on the rim, and the lamps on both.
 */
import { color } from '../theme';
import { paint } from './paints';
import { around } from './ring';
import { caption } from './surface';

const segments = ['#fff3d4', '#f08a62', '#ffe0a0', '#5cc2a2'];

/** The disc of a prize wheel around (0, 0): eight segments, the first on the right of twelve o'clock. */
export function drawWheel(radius: number): string {
  const inner = radius * 0.89;
  const at = (angle: number) => {
    // Zero degrees points right in SVG, so 90 is taken off to start at the top. For radius 250,
    // `at(0)` gives "0.0 -222.5" and `at(45)` gives "157.3 -157.3".
    const turn = ((angle - 90) * Math.PI) / 180;
    return `${(Math.cos(turn) * inner).toFixed(1)} ${(Math.sin(turn) * inner).toFixed(1)}`;
  };
  const pieces = Array.from({ length: 8 }, (_, i) => {
    const arc = `M0 0L${at(i * 45)}A${inner} ${inner} 0 0 1 ${at(i * 45 + 45)}Z`;
    // Eight is twice the number of colours, so neighbours differ, the last and the first included.
    return `<path d="${arc}" fill="${segments[i % 4]}" stroke="${color.brass}" stroke-width="2.5"/>`;
  });
  const lamps = around(
    16,
    radius * 0.945,
    (x, y, _angle, i) =>
      `<circle cx="${x}" cy="${y}" r="${radius * 0.024}" fill="${i % 2 ? '#fff6cf' : '#ffc23d'}"/>`,
  );
  return `<circle r="${radius}" fill="${paint.cinnabar}" stroke="${color.brassDark}" stroke-width="2"/><circle r="${radius - 5}" fill="none" stroke="${color.brass}" stroke-width="4"/>${pieces.join('')}${lamps}`;
}

/** What sits in the middle of it and doesn't turn. */
export const drawHub = (radius: number): string => `
  <circle cy="${radius * 0.08}" r="${radius}" fill="${color.night}" opacity=".4"/><circle r="${radius * 0.96}" fill="${paint.brass}"/><circle r="${radius * 0.79}" fill="${paint.cinnabar}"/>
  ${caption('福', 0, 0, { size: radius * 0.9, family: 'title', fill: color.glow })}`;
