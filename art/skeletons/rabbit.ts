/*
 * Draws the rabbit's faces, ears and tail as SVG text and joins them to the body parts that
 * `guest` makes. A face is one common head with marks for the mood laid on top, and each mood is a
 * whole head picture, so a change of mood swaps the picture and leaves the other parts alone. Ears
 * and tail are parts of their own, hung on head and hips.
 */
import { picture } from '../recipe';
import { color } from '../theme';
import { guest, headPicture } from './guest';
import type { Part } from './rig';

const FUR = '#fffaf4';
const PINK = '#f6b0b0';

/**
 * Draws the same thing at -11 and at 11 without mirroring it. Slanting brows therefore don't go
 * through here: their strokes name both sides.
 */
const eyes = (one: (x: number) => string) => one(-11) + one(11);
/**
 * The white glint scales with the eye. At size 3.6 it sits 1.26 to the right and 1.44 up, with a
 * radius of about 1.37.
 */
const round = (size = 3.6) =>
  eyes(
    (x) =>
      `<circle cx="${x}" cy="1" r="${size}" fill="${color.ink}"/><circle cx="${x + size * 0.35}" cy="${1 - size * 0.4}" r="${size * 0.38}" fill="#fff"/>`,
  );
/**
 * One line may hold several strokes, each beginning with its own M.
 */
const stroke = (line: string, width = 2) =>
  `<path d="${line}" fill="none" stroke="${color.ink}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/**
 * The teeth come after the line of the mouth and cover its middle.
 */
const smile = `${stroke('M-4.5 10Q-2.2 14 0 10Q2.2 14 4.5 10', 1.7)}<path d="M-2.5 13H2.5V17.5Q0 19 -2.5 17.5Z" fill="#fff" stroke="${color.ink}" stroke-opacity=".4" stroke-width=".8"/>`;

/**
 * Gives back a function that draws, which is what `headPicture` is handed. The dark ellipse is 1.5
 * larger than the head all round and shows as a faint rim. Marks come last, so they lie over fur
 * and cheeks.
 */
const face =
  (marks: string, { skin = FUR, blush = 0.45 } = {}) =>
  () =>
    `
  <ellipse cy="2" rx="28.5" ry="25.5" fill="${color.night}" opacity=".14"/><ellipse cy="2" rx="27" ry="24" fill="${skin}"/><ellipse cy="12" rx="11" ry="8" fill="#fff"/>
  <ellipse cx="-17" cy="9" rx="4.5" ry="3" fill="#f0735a" opacity="${blush}"/><ellipse cx="17" cy="9" rx="4.5" ry="3" fill="#f0735a" opacity="${blush}"/>
  <path d="M-3.5 5.5Q0 4 3.5 5.5Q2.5 9 0 9.5Q-2.5 9 -3.5 5.5Z" fill="#d4606a"/>${marks}`;

/**
 * Not drawn into the crying face, so it can be placed and moved by itself.
 */
export const tear = picture(
  'tear.png',
  20,
  26,
  () =>
    `<path d="M10 2C14 10 18 14 18 18A8 7 0 0 1 2 18C2 14 6 10 10 2Z" fill="#7cc6ee"/><ellipse cx="7" cy="18" rx="2.4" ry="3" fill="#fff" opacity=".8"/>`,
);

/**
 * Calm and blink share the smile and differ only in the eyes, so a blink doesn't move the mouth.
 * Only the angry face changes the skin, and the ears stay white with it.
 */
export const moods = {
  calm: headPicture('calm.png', face(round() + smile)),
  blink: headPicture('blink.png', face(eyes((x) => stroke(`M${x - 4} 1Q${x} 4.5 ${x + 4} 1`)) + smile)),
  joy: headPicture(
    'joy.png',
    face(
      `${eyes((x) => stroke(`M${x - 4.5} 3Q${x} -5 ${x + 4.5} 3`, 2.6))}<path d="M-7 11.5Q0 13.5 7 11.5Q6 22 0 22Q-6 22 -7 11.5Z" fill="#8c2a2a"/><path d="M-4 18.5Q0 15.5 4 18.5Q2.5 22 0 22Q-2.5 22 -4 18.5Z" fill="#f0808a"/><path d="M-2.5 12.4H2.5V15Q0 16 -2.5 15Z" fill="#fff"/>`,
      { blush: 0.75 },
    ),
  ),
  sad: headPicture(
    'sad.png',
    face(
      `${round(4.4)}${eyes((x) => `<ellipse cx="${x}" cy="4.4" rx="3.6" ry="1.7" fill="#8fd0ee"/>`)}${stroke('M-17 -7.5L-8 -11.5M17 -7.5L8 -11.5', 2.2)}${stroke('M-5 15.5Q-2.5 11.5 0 14Q2.5 16.5 5 13.5', 1.9)}`,
    ),
  ),
  cry: headPicture(
    'cry.png',
    face(
      `${stroke('M-16 -3L-7.5 1L-16 4.5M16 -3L7.5 1L16 4.5', 2.4)}${stroke('M-17 -9L-8 -12M17 -9L8 -12', 2)}<path d="M-6.5 20.5Q-7 11.5 0 11.5Q7 11.5 6.5 20.5Q0 17 -6.5 20.5Z" fill="#8c2a2a"/>`,
      { blush: 0.7 },
    ),
  ),
  angry: headPicture(
    'angry.png',
    face(
      `${round(3.8)}${stroke('M-18 -9.5L-6 -4.5M18 -9.5L6 -4.5', 3.4)}<path d="M-6.5 18.5Q0 9 6.5 18.5Q0 16 -6.5 18.5Z" fill="#fff" stroke="${color.ink}" stroke-width="1.8" stroke-linejoin="round"/>`,
      { skin: '#ffb4a0', blush: 0.9 },
    ),
  ),
};

/**
 * Three shapes from back to front: a faint dark rim, the skin, the pink inside. The root is at the
 * bottom, where the pin [21, 66] holds it.
 */
const ear = (name: string, skin: string) =>
  picture(
    name,
    42,
    74,
    () =>
      `<path d="M12 70C0 40 6 4 20 4C35 4 40 40 30 70Z" fill="${color.night}" opacity=".14"/><path d="M13 70C2 42 8 6 20 6C33 6 37 42 29 70Z" fill="${skin}"/><path d="M17 62C11 40 14 17 20 17C27 17 29 40 25 62Z" fill="${PINK}"/>`,
  );
export const whiteEar = ear('ear.png', FUR);

const tail = picture('tail.png', 34, 34, () => `<circle cx="17" cy="17" r="15" fill="#f1e4d6"/>`);

/** The white rabbit of the card room: a guest with ears and a tail. "head" shows the mood. */
export function rabbit(cloth = '#d23c2a', trim = '#ffe0a0') {
  // Calm is the head at rest, and it is also among the moods handed over.
  const parts = guest({ fur: FUR, cloth, trim, head: moods.calm, moods: Object.values(moods) });
  // Taken apart only to set the order again: the tail follows the hips, and the ears come before
  // body and head. Whatever else `guest` returns ends up in `arms`, at the end.
  const { legL, legR, hips, body, head, ...arms } = parts;
  return {
    legL,
    legR,
    hips,
    tail: { on: 'hips', x: -42, y: 10, picture: tail },
    earL: { on: 'head', x: -22, y: 70, turn: 10, picture: whiteEar, pin: [21, 66] },
    earR: { on: 'head', x: 22, y: 70, turn: -10, picture: whiteEar, pin: [21, 66] },
    body,
    head,
    ...arms,
  } satisfies Record<string, Part>;
}
