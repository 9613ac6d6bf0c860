/*
 * Draws one ray for each tone and sets copies of it in a wheel around an invisible hub. Callers
 * put the parts in a skeleton and call shine once for each animation.
 */
import { picture } from '../../recipe';
import type { Key } from '../motion';
import type { Motion, Part } from '../rig';

const tones = { gold: '#ffdf8a', blue: '#7fb2ff', green: '#7dffb9' };

/** Light that fades on its way from the left. */
const ray = (name: string, tone: string) =>
  picture(
    `ray_${name}.png`,
    200,
    56,
    () => `
    <defs><linearGradient id="ray"><stop stop-color="${tone}"/><stop offset=".35" stop-color="${tone}" stop-opacity=".6"/><stop offset="1" stop-color="${tone}" stop-opacity="0"/></linearGradient></defs>
    <path d="M0 26L200 0V56L0 30Z" fill="url(#ray)"/>`,
  );
const pictures = Object.fromEntries(Object.entries(tones).map(([name, tone]) => [name, ray(name, tone)]));

/** Rays from one point, around which they turn together. */
export function raysOf(tone: keyof typeof tones, count: number, reach = 1) {
  const hub = `${tone}_hub`;
  const names = Array.from({ length: count }, (_, i) => `${tone}${i}`);
  // The pin is the middle of the picture's left edge, its bright tip, so rays turn around the hub.
  const look: Part = { on: hub, picture: pictures[tone], pin: [0, 28], alpha: 0, isLight: true };
  const parts: Record<string, Part> = { [hub]: {} };
  // Twelve rays stand 30 degrees apart, every second one at 0.78 of the reach.
  for (const [i, name] of names.entries())
    parts[name] = { ...look, turn: (i * 360) / count, zoom: reach * (i % 2 ? 0.78 : 1) };
  // Only the hub gets the motion; the rays hang on it and share one alpha track.
  const shine = (alpha: Key[], motion: Motion): Record<string, Motion> => ({
    [hub]: motion,
    ...Object.fromEntries(names.map((name) => [name, { alpha }])),
  });
  return { parts, shine };
}
