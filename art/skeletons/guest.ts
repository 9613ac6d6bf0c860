import { drawJacket } from '../draw/animals';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import type { Part } from './rig';

/** The guests of the card room on their feet, taken apart so that they can move. */
export interface GuestLook {
  fur: string;
  cloth: string;
  trim: string;
  /** The face, drawn some 60 wide around (0, 0); further moods are shown by animations. */
  head: Recipe;
  moods?: Recipe[];
  /** How large they are drawn; 1 is 210 high. */
  scale?: number;
}

/** Heads are drawn this much larger than the avatars they come from. */
const HEAD = 1.72;

export const headPicture = (name: string, marks: () => string, scale = 1): Recipe => {
  const zoom = HEAD * scale;
  const [width, height] = [Math.ceil(72 * zoom), Math.ceil(64 * zoom)];
  return picture(
    name,
    width,
    height,
    () => `<g transform="translate(${width / 2} ${height / 2}) scale(${zoom})">${marks()}</g>`,
  );
};

/** Cuts a rectangle out of the drawing of a whole guest. */
const piece = (name: string, scale: number, [x, y, width, height]: number[], marks: string): Recipe =>
  picture(
    name,
    Math.ceil(width! * scale),
    Math.ceil(height! * scale),
    () => `<g transform="scale(${scale}) translate(${-x!} ${-y!})">${marks}</g>`,
  );

const sleeve = (cloth: string, length: number) => `
  <path d="M0 0V${length}" stroke="${color.night}" stroke-opacity=".16" stroke-width="27"/><path d="M0 0V${length}" stroke="${cloth}" stroke-width="23" stroke-linecap="round"/>`;

/**
 * The parts by name: "hips" carries the body, "head", "armL" and "armR" with their "handL" and "handR"; "legL" and
 * "legR" stand beside it. The origin lies between the feet. Left is left on the screen.
 */
export function guest({ fur, cloth, trim, head, moods, scale = 1 }: GuestLook) {
  const body = piece('body.png', scale, [57, 126, 96, 84], drawJacket(cloth, trim));
  const leg = piece(
    'leg.png',
    scale,
    [62, 184, 44, 46],
    `<ellipse cx="84" cy="217" rx="18" ry="11" fill="${color.umber}"/><path d="M71 190Q84 184 98 190L99 215H70Z" fill="${color.walnut}"/>`,
  );
  const upper = piece('upper_arm.png', scale, [-15, -15, 30, 54], sleeve(cloth, 24));
  const lower = piece(
    'forearm.png',
    scale,
    [-15, -15, 30, 60],
    `${sleeve(cloth, 18)}<circle cy="28" r="12.5" fill="${fur}"/><path d="M-11.5 19H11.5" stroke="${trim}" stroke-width="4"/>`,
  );
  const at = (x: number, y: number) => ({ x: x * scale, y: y * scale });
  const pin = (x: number, y: number): [number, number] => [x * scale, y * scale];
  return {
    legL: { ...at(-21, 38), picture: leg, pin: pin(22, 6) },
    legR: { ...at(21, 38), picture: leg, pin: pin(22, 6) },
    hips: at(0, 32),
    body: { on: 'hips', picture: body, pin: pin(48, 70) },
    head: {
      on: 'body',
      ...at(0, 66),
      picture: head,
      looks: moods,
      pin: [head.width / 2, head.height / 2 + 24 * HEAD * scale] as [number, number],
    },
    armL: { on: 'body', ...at(-31, 46), turn: -18, picture: upper, pin: pin(15, 15) },
    handL: { on: 'armL', ...at(0, -24), turn: 10, picture: lower, pin: pin(15, 15) },
    armR: { on: 'body', ...at(31, 46), turn: 18, picture: upper, pin: pin(15, 15) },
    handR: { on: 'armR', ...at(0, -24), turn: -10, picture: lower, pin: pin(15, 15) },
  } satisfies Record<string, Part>;
}
