/*
 * Draws animal heads, things to wear and jackets as pieces of SVG, returned as strings for a
 * caller to set into its own drawing. A head is stacked from small helpers for eyes, cheeks, nose
 * and mouth, and its own paths for what makes the animal. SVG paints in the order of the text, so
 * ears, manes and combs come before the skull that hides their roots, and faces come last.
 * Everything is centred on x = 0, which lets `pair` mirror one side and lets a hat go over a head
 * without being moved.
 */
import { color } from '../theme';

/** Fur, the lighter parts (muzzle, belly), and marks such as stripes or the inside of ears. */
export interface Fur {
  /**
   * Fills the skull and in most heads the ears; for the sheep it is the face, not the wool.
   */
  main: string;
  light: string;
  /**
   * The use differs from head to head: stripes for the tiger, the mane of the lion, comb and
   * wattles of the rooster, the nose of the koala.
   */
  mark: string;
}

/**
 * Every head is handed the whole fur, though it may leave a colour unused, as the panda does with
 * `light`.
 */
type Head = (fur: Fur) => string;

/**
 * The glint follows the size of the eye: with r = 3.6 it lies 1.26 to the right and 1.44 up, with
 * a radius of about 1.3.
 */
const eyes = (dx = 11, y = 0, r = 3.6) => {
  const one = (x: number) =>
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${color.ink}"/><circle cx="${x + r * 0.35}" cy="${y - r * 0.4}" r="${r * 0.36}" fill="#fff"/>`;
  // Drawn twice instead of through `pair`, which would mirror the glints; here both lie on the
  // right, as from one lamp.
  return one(-dx) + one(dx);
};

/**
 * Partly transparent, so it takes on the tone of the fur and has to be drawn after it.
 */
const cheeks = (dx = 17, y = 8) =>
  `<ellipse cx="${-dx}" cy="${y}" rx="4.5" ry="3" fill="#f0735a" opacity=".45"/><ellipse cx="${dx}" cy="${y}" rx="4.5" ry="3" fill="#f0735a" opacity=".45"/>`;

/**
 * For y = 6 the upper corners lie at 4.5 and the tip at 8.5, just above the default mouth at 9.
 */
const nose = (y = 6, tone: string = color.ink) =>
  `<path d="M-3.5 ${y - 1.5}Q0 ${y - 3} 3.5 ${y - 1.5}Q2.5 ${y + 2} 0 ${y + 2.5}Q-2.5 ${y + 2} -3.5 ${y - 1.5}Z" fill="${tone}"/>`;

/**
 * Two arcs that meet at (0, y). A curve goes only halfway to its control point, so they sag by 2
 * and not by 4: with y = 9 the lowest points are at 11.
 */
const smile = (y = 9, w = 5) =>
  `<path d="M${-w} ${y}Q${-w / 2} ${y + 4} 0 ${y}Q${w / 2} ${y + 4} ${w} ${y}" fill="none" stroke="${color.ink}" stroke-width="1.7" stroke-linecap="round"/>`;

/**
 * Takes the part for one side, drawn off the middle, and repeats it flipped about x = 0. Both
 * copies are painted at the same depth, and anything lopsided in them is mirrored too.
 */
const pair = (one: string) => `${one}<g transform="scale(-1 1)">${one}</g>`;

/**
 * With the defaults it reaches from y = -22 to 26 and 28 to either side.
 */
const skull = (tone: string, rx = 28, ry = 24, y = 2) =>
  `<ellipse cy="${y}" rx="${rx}" ry="${ry}" fill="${tone}"/>`;

/**
 * Heads of the guests of the card room, some 60 wide around (0, 0), the eyes on the line y = 0 and the brow at
 * y = -20, so that glasses and hats fit all of them.
 */
export const heads = {
  // The whiskers come last, as they start on the face and run out past the skull.
  cat: ({ main, light, mark }) => `
    ${pair(`<path d="M-27 -4C-30 -20 -28 -30 -25 -32C-20 -31 -11 -25 -7 -20Z" fill="${main}"/><path d="M-24 -12C-25 -20 -24 -25 -23 -27C-19 -25 -14 -21 -12 -19Z" fill="${mark}"/>`)}
    ${skull(main)}<ellipse cy="11" rx="12" ry="9" fill="${light}"/>
    <path d="M-5 -21L-4 -13M0 -22V-12M5 -21L4 -13" stroke="${mark}" stroke-width="3" stroke-linecap="round"/>
    ${eyes()}${cheeks()}${nose(6, '#d4606a')}${smile()}
    <path d="M-20 9L-33 6M-20 13L-32 14M20 9L33 6M20 13L32 14" stroke="${color.ink}" stroke-opacity=".45" stroke-width="1.2" stroke-linecap="round"/>`,
  // Three bars and a stroke down the brow form the character 王. The light lower face is drawn
  // before eyes and mouth, which are set wider than the defaults to suit the broader skull.
  tiger: ({ main, light, mark }) => `
    ${pair(`<circle cx="-21" cy="-17" r="9.5" fill="${main}"/><circle cx="-21" cy="-17" r="5" fill="${light}"/>`)}
    ${skull(main, 30)}<path d="M-30 4C-26 2 -20 4 -17 9C-14 13 14 13 17 9C20 4 26 2 30 4C29 18 16 26 0 26C-16 26 -29 18 -30 4Z" fill="${light}"/>
    <path d="M-6 -18H6M-6 -13H6M-7 -8H7M0 -18V-8" stroke="${mark}" stroke-width="2.8" stroke-linecap="round"/>
    <path d="M-30 -4L-21 -3M-29 3L-22 3M30 -4L21 -3M29 3L22 3M-18 -18L-14 -12M18 -18L14 -12" stroke="${mark}" stroke-width="3" stroke-linecap="round"/>
    ${eyes(12, 1)}${cheeks(19, 10)}${nose(8, '#b5473f')}${smile(11)}`,
  // Has a pointed face of its own in place of `skull`. The light part repeats its lower outline
  // from (32, 8) through (0, 27) to (-32, 8), so the two paths must be changed together.
  fox: ({ main, light, mark }) => `
    ${pair(`<path d="M-26 -2C-31 -18 -30 -32 -27 -36C-20 -34 -10 -27 -6 -20Z" fill="${main}"/><path d="M-24 -14C-27 -22 -26 -29 -25 -31C-20 -28 -16 -24 -13 -21Z" fill="${mark}"/>`)}
    <path d="M0 -22C18 -22 29 -10 32 8C24 12 14 26 0 27C-14 26 -24 12 -32 8C-29 -10 -18 -22 0 -22Z" fill="${main}"/>
    <path d="M-32 8C-26 2 -16 1 -11 7C-7 12 7 12 11 7C16 1 26 2 32 8C24 12 14 26 0 27C-14 26 -24 12 -32 8Z" fill="${light}"/>
    ${eyes(12, 0, 3.4)}${cheeks(19, 10)}${nose(12)}${smile(15, 4)}`,
  // Dark eyes would be lost on the dark patches, so these are white with a small pupil. The pupils
  // sit half a unit inwards, and `pair` keeps that true on both sides.
  panda: ({ main, mark }) => `
    ${pair(`<circle cx="-22" cy="-17" r="10" fill="${mark}"/>`)}
    ${skull(main, 30, 25)}
    ${pair(`<ellipse cx="-12.5" cy="2" rx="7.5" ry="9" transform="rotate(28 -12.5 2)" fill="${mark}"/>`)}
    ${pair(`<circle cx="-11" cy="0" r="3.3" fill="#fff"/><circle cx="-10.5" cy="0" r="2.1" fill="${color.ink}"/>`)}
    ${cheeks(21, 11)}${nose(9)}${smile(12)}`,
  // The ears go up to y = -47, against -32 for the cat, so a frame needs more room above. The
  // teeth start at 13, below the mouth, which sags to 12.
  rabbit: ({ main, light, mark }) => `
    ${pair(`<path d="M-20 -14C-26 -34 -22 -47 -15 -47C-7 -47 -5 -32 -6 -18Z" fill="${main}"/><path d="M-16 -18C-19 -32 -18 -41 -14.5 -41C-11 -41 -10 -31 -10 -19Z" fill="${mark}"/>`)}
    ${skull(main, 27, 24)}<ellipse cy="12" rx="11" ry="8" fill="${light}"/>
    ${eyes(11, 1)}${cheeks(17, 9)}${nose(7, '#d4606a')}${smile(10, 4.5)}<path d="M-2.5 13H2.5V17.5Q0 19 -2.5 17.5Z" fill="#fff" stroke="${color.ink}" stroke-opacity=".4" stroke-width=".8"/>`,
  // The ears have the shape of the tiger's, but are filled with `mark` instead of `light`.
  bear: ({ main, light, mark }) => `
    ${pair(`<circle cx="-21" cy="-17" r="9.5" fill="${main}"/><circle cx="-21" cy="-17" r="5" fill="${mark}"/>`)}
    ${skull(main, 29, 25)}<ellipse cy="12" rx="13" ry="10.5" fill="${light}"/>${eyes(12, 0)}${cheeks(20, 8)}${nose(7)}${smile(11)}`,
  // The tongue starts at 14.5, below the lowest point of the mouth at 13.
  dog: ({ main, light, mark }) => `
    ${pair(`<path d="M-27 0C-31 -16 -29 -27 -25 -30C-18 -28 -10 -24 -8 -19Z" fill="${main}"/><path d="M-24 -11C-26 -18 -25 -23 -24 -25C-19 -23 -15 -21 -13 -19Z" fill="${mark}"/>`)}
    ${skull(main, 29, 24)}<path d="M-29 6C-24 0 -17 2 -14 8C-11 3 -6 1 0 1C6 1 11 3 14 8C17 2 24 0 29 6C27 19 15 26 0 26C-15 26 -27 19 -29 6Z" fill="${light}"/>
    <ellipse cx="-11" cy="-10" rx="4" ry="2.6" fill="${light}"/><ellipse cx="11" cy="-10" rx="4" ry="2.6" fill="${light}"/>
    ${eyes(11, -1)}${cheeks(20, 9)}${nose(7)}${smile(11)}<path d="M-3 14.5H3V18Q0 22 -3 18Z" fill="#ef7c78"/>`,
  // The snout takes the place of `nose` and reaches down to y = 18, so the mouth is drawn
  // separately, from 21 on.
  pig: ({ main, light, mark }) => `
    ${pair(`<path d="M-28 -8C-30 -22 -26 -29 -22 -29C-15 -27 -9 -22 -8 -17Z" fill="${mark}"/>`)}
    ${skull(main, 30, 25)}<ellipse cy="10" rx="11" ry="8" fill="${light}" stroke="${mark}" stroke-width="1.5"/>
    <ellipse cx="-4" cy="10" rx="2" ry="3" fill="${mark}"/><ellipse cx="4" cy="10" rx="2" ry="3" fill="${mark}"/>
    ${eyes(13, -1)}${cheeks(21, 8)}<path d="M-5 21Q0 24.5 5 21" fill="none" stroke="${color.ink}" stroke-width="1.7" stroke-linecap="round"/>`,
  // The ears sit at the sides on the line of the eyes, half behind the skull. The eyes are closer
  // together than usual to stay within the light face. The tuft is lopsided and so isn't drawn
  // with `pair`.
  monkey: ({ main, light, mark }) => `
    ${pair(`<circle cx="-29" cy="0" r="9" fill="${main}"/><circle cx="-29" cy="0" r="5" fill="${mark}"/>`)}
    ${skull(main, 28, 25, 0)}<path d="M0 -9C8 -18 23 -12 20 2C27 12 16 24 0 24C-16 24 -27 12 -20 2C-23 -12 -8 -18 0 -9Z" fill="${light}"/>
    <path d="M-6 -24C-3 -31 4 -31 7 -27C3 -28 2 -26 2 -23Z" fill="${main}"/>
    ${eyes(9.5, -1)}${cheeks(15, 8)}<path d="M-2.5 6L-1 8M2.5 6L1 8" stroke="${color.ink}" stroke-width="1.6" stroke-linecap="round"/>
    <path d="M-9 13Q0 21 9 13" fill="none" stroke="${color.ink}" stroke-width="1.8" stroke-linecap="round"/>`,
  // The eyes belong to the bulges around y = -15, so `eyes` isn't called. The bulges are painted
  // before the skull, which is set lower than usual and overlaps their lower part.
  frog: ({ main, light, mark }) => `
    ${pair(`<circle cx="-15" cy="-15" r="11" fill="${main}"/><circle cx="-15" cy="-15" r="7" fill="#fff"/><circle cx="-14" cy="-14" r="4" fill="${color.ink}"/><circle cx="-12.7" cy="-15.8" r="1.4" fill="#fff"/>`)}
    ${skull(main, 31, 22, 5)}<path d="M-28 12C-18 20 18 20 28 12C25 22 13 27 0 27C-13 27 -25 22 -28 12Z" fill="${light}"/>
    <path d="M-22 8Q0 22 22 8" fill="none" stroke="${color.ink}" stroke-width="2" stroke-linecap="round"/><path d="M-3 1V2M3 1V2" stroke="${mark}" stroke-width="2.4" stroke-linecap="round"/>${cheeks(24, 4)}`,
  // The rings of the eye go from large to small, as each covers the middle of the one before. The
  // inner ones are moved a unit towards the beak, which turns the gaze inwards.
  owl: ({ main, light, mark }) => `
    ${pair(`<path d="M-27 -6C-30 -20 -30 -30 -29 -33C-20 -32 -12 -27 -6 -20Z" fill="${mark}"/>`)}
    ${skull(main, 29, 26, 2)}${pair(`<circle cx="-11.5" cy="0" r="12.5" fill="${light}"/><circle cx="-10.5" cy="0" r="7" fill="#ffc84a"/><circle cx="-10.5" cy="0" r="4.3" fill="${color.ink}"/><circle cx="-9" cy="-1.8" r="1.5" fill="#fff"/>`)}
    <path d="M-4 6L0 4L4 6L0 15Z" fill="#ee9a22"/><path d="M-12 20L-9 23L-6 20M-3 22L0 25L3 22M6 20L9 23L12 20" fill="none" stroke="${mark}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>`,
  // The comb goes before the skull, which hides its lower edge; the wattles go after the beak, to
  // hang over the light throat.
  rooster: ({ main, light, mark }) => `
    <path d="M-14 -18C-18 -30 -9 -34 -6 -27C-6 -38 6 -38 6 -27C10 -34 18 -30 14 -18Z" fill="${mark}"/>
    ${skull(main, 26, 25)}<ellipse cx="0" cy="16" rx="16" ry="10" fill="${light}"/>
    <path d="M-8 7L0 2L8 7L0 13Z" fill="#f4a52c"/><path d="M-8 7H8" stroke="#b8691a" stroke-width="1.2"/><path d="M-4 12C-7 17 -5 22 -2 21C0 20 0 14 0 12ZM4 12C7 17 5 22 2 21C0 20 0 14 0 12Z" fill="${mark}"/>
    ${eyes(11, -2)}${cheeks(18, 6)}`,
  // The horns have a fixed colour and don't follow the fur. The muzzle is filled with `mark`, so
  // its nostrils are drawn in ink to stand out.
  ox: ({ main, light, mark }) => `
    ${pair(`<path d="M-16 -17C-28 -18 -33 -26 -30 -35C-26 -28 -20 -27 -11 -25Z" fill="#f3dcae"/><path d="M-24 -8C-34 -14 -40 -9 -38 -2C-33 2 -27 1 -22 -1Z" fill="${main}"/>`)}
    ${skull(main, 26, 25, 0)}<path d="M-5 -24H5C8 -10 7 0 4 4H-4C-7 0 -8 -10 -5 -24Z" fill="${light}"/>
    <ellipse cy="15" rx="19" ry="12" fill="${mark}"/><ellipse cx="-7" cy="13" rx="2.3" ry="3" fill="${color.ink}"/><ellipse cx="7" cy="13" rx="2.3" ry="3" fill="${color.ink}"/>
    ${eyes(12, -2)}<path d="M-6 20Q0 24 6 20" fill="none" stroke="${color.ink}" stroke-width="1.7" stroke-linecap="round"/>`,
  // The wool is `light` and comes in two layers: a curly ring behind the face and a fringe over
  // the brow. The face in `main` has to stay between them.
  sheep: ({ main, light, mark }) => `
    <path d="M-24 10A10 10 0 0 1 -27 -8A10 10 0 0 1 -16 -22A11 11 0 0 1 0 -28A11 11 0 0 1 16 -22A10 10 0 0 1 27 -8A10 10 0 0 1 24 10A12 12 0 0 1 12 22H-12A12 12 0 0 1 -24 10Z" fill="${light}"/>
    ${pair(`<path d="M-18 -3C-30 -8 -37 -1 -35 6C-28 9 -21 6 -16 3Z" fill="${main}"/>`)}
    <path d="M-19 -4C-19 -12 19 -12 19 -4C21 12 12 26 0 26C-12 26 -21 12 -19 -4Z" fill="${main}"/><path d="M-18 -6A7 7 0 0 1 -8 -10A8 8 0 0 1 8 -10A7 7 0 0 1 18 -6A9 9 0 0 0 8 -16H-8A9 9 0 0 0 -18 -6Z" fill="${light}"/>
    ${eyes(9, 2)}${cheeks(13, 11)}${nose(12, mark)}${smile(15, 4)}`,
  // The ears, with a radius of 14, reach out to x = -36 and 36, well past the face at 27.
  mouse: ({ main, light, mark }) => `
    ${pair(`<circle cx="-22" cy="-17" r="14" fill="${main}"/><circle cx="-22" cy="-17" r="9" fill="${mark}"/>`)}
    <path d="M0 -21C17 -21 27 -9 27 3C27 15 14 26 0 27C-14 26 -27 15 -27 3C-27 -9 -17 -21 0 -21Z" fill="${main}"/><ellipse cy="14" rx="12" ry="9" fill="${light}"/>
    ${eyes(10, 0)}${cheeks(17, 9)}<circle cy="9" r="3.6" fill="#d4606a"/>${smile(14, 4)}
    <path d="M-14 13L-28 11M-14 16L-27 19M14 13L28 11M14 16L27 19" stroke="${color.ink}" stroke-opacity=".45" stroke-width="1.2" stroke-linecap="round"/>`,
  // Horns and whiskers keep a fixed gold whatever the fur. The eyes are larger than the default
  // and sit 3 units higher.
  dragon: ({ main, light, mark }) => `
    ${pair(`<path d="M-10 -20C-12 -30 -18 -34 -25 -35C-20 -38 -12 -36 -9 -32C-9 -36 -11 -39 -12 -42C-6 -38 -3 -28 -3 -20Z" fill="#f0c060"/><path d="M-24 -6C-32 -14 -37 -12 -39 -8C-35 -7 -35 -4 -38 0C-34 0 -32 3 -31 6C-28 4 -25 4 -22 5Z" fill="${mark}"/>`)}
    ${skull(main, 27, 24, 0)}<path d="M-22 9C-14 2 14 2 22 9C22 20 13 27 0 27C-13 27 -22 20 -22 9Z" fill="${light}"/>
    <ellipse cx="-6" cy="10" rx="2" ry="1.6" fill="${mark}"/><ellipse cx="6" cy="10" rx="2" ry="1.6" fill="${mark}"/>
    <path d="M-16 12C-28 12 -32 18 -38 15M16 12C28 12 32 18 38 15" fill="none" stroke="#f0c060" stroke-width="2.2" stroke-linecap="round"/>
    ${eyes(11, -3, 4)}<path d="M-11 18Q0 25 11 18" fill="none" stroke="${color.ink}" stroke-width="1.8" stroke-linecap="round"/>${cheeks(20, 4)}`,
  // The nose is a tall ellipse from y = -3 to 15, so the mouth moves down to 18.
  koala: ({ main, light, mark }) => `
    ${pair(`<circle cx="-27" cy="-10" r="13" fill="${main}"/><circle cx="-27" cy="-9" r="8" fill="${light}"/>`)}
    ${skull(main, 27, 25)}<ellipse cy="18" rx="14" ry="8" fill="${light}"/><ellipse cy="6" rx="6" ry="9" fill="${mark}"/>${eyes(13, -1)}${cheeks(19, 9)}${smile(18, 4)}`,
  // A stroke in the mane's own colour rounds its points and widens it by 2. The skull is smaller
  // than the default, so that the mane shows all around.
  lion: ({ main, light, mark }) => `
    <path d="M0 -36L9 -31L19 -33L24 -23L33 -18L32 -7L38 1L32 10L32 20L22 23L16 32L6 29L0 33L-6 29L-16 32L-22 23L-32 20L-32 10L-38 1L-32 -7L-33 -18L-24 -23L-19 -33L-9 -31Z" fill="${mark}" stroke="${mark}" stroke-width="4" stroke-linejoin="round"/>
    ${pair(`<circle cx="-18" cy="-17" r="7" fill="${main}"/>`)}${skull(main, 24, 22)}<ellipse cy="12" rx="12" ry="9" fill="${light}"/>${eyes(10, 0)}${cheeks(16, 8)}${nose(7, '#9a4a34')}${smile(11)}`,
} satisfies Record<string, Head>;

/**
 * Follows the keys of `heads`: `satisfies` checks the drawings but keeps the exact names, so a new
 * head joins the type by itself.
 */
export type Animal = keyof typeof heads;

/** What a guest may wear; drawn over a head with the same centre. */
export const wears = {
  // An empty string, so a caller can insert it like any other without a special case.
  nothing: () => '',
  // The lenses are centred at 11, like the default eyes, and cover x from 3 to 19, which leaves
  // room for eyes set from 9 to 13. The faint fill lets them show through.
  glasses: () =>
    `<g fill="#fff" fill-opacity=".25" stroke="${color.ink}" stroke-width="2"><circle cx="-11" cy="0" r="8"/><circle cx="11" cy="0" r="8"/><path d="M-3 -1Q0 -3 3 -1" fill="none"/></g>`,
  // One solid shape with its bridge, which hides the eyes instead of framing them.
  sunglasses: () =>
    `<path d="M-21 -5H21L19 4Q12 10 4 5L2 0H-2L-4 5Q-12 10 -19 4Z" fill="#20222b"/><path d="M-17 -2L-13 4M7 -2L11 4" stroke="#fff" stroke-opacity=".35" stroke-width="2" stroke-linecap="round"/>`,
  // Brim, crown, then band. The band follows the lower curve of the crown and is half a unit wider
  // at each side, so no straw shows at its ends.
  straw: () =>
    `<ellipse cy="-18" rx="36" ry="8" fill="#d9a553"/><path d="M-20 -20C-18 -38 18 -38 20 -20Q0 -13 -20 -20Z" fill="#efc475"/><path d="M-20.5 -20C-20 -23 -19.5 -25 -19 -27Q0 -20 19 -27C19.5 -25 20 -23 20.5 -20Q0 -13 -20.5 -20Z" fill="#c1402f"/>`,
  beret: () =>
    `<path d="M-25 -16C-30 -30 -10 -38 8 -36C26 -34 33 -24 26 -17C10 -23 -10 -22 -25 -16Z" fill="#a8322a"/><path d="M2 -36L4 -41" stroke="#a8322a" stroke-width="3" stroke-linecap="round"/>`,
  // The peak points to the right only, so the cap isn't symmetrical and flips if the head is
  // mirrored.
  cap: () =>
    `<path d="M-23 -14C-24 -34 24 -34 23 -14Q0 -21 -23 -14Z" fill="#2f5f9a"/><path d="M-2 -19C14 -22 32 -20 38 -12C28 -11 12 -12 -2 -14Z" fill="#244a7c"/><circle cy="-29" r="2.5" fill="#244a7c"/>`,
  // The petals are drawn around (0, 0) and the group moves them to the right side of the brow.
  flower: () =>
    `<g transform="translate(19 -18)"><path d="M0 -9A5 5 0 0 1 8 -5A5 5 0 0 1 8 5A5 5 0 0 1 0 9A5 5 0 0 1 -8 5A5 5 0 0 1 -8 -5A5 5 0 0 1 0 -9Z" fill="#f27d8d"/><circle r="3.5" fill="#ffd45c"/></g>`,
  // The band needs fill="none", as SVG would otherwise fill the arch with black and cover the
  // face. The cups cover its ends.
  headphones: () =>
    `<path d="M-29 2C-32 -38 32 -38 29 2" fill="none" stroke="#39414f" stroke-width="5"/><rect x="-35" y="-6" width="11" height="18" rx="5" fill="#e05a3c"/><rect x="24" y="-6" width="11" height="18" rx="5" fill="#e05a3c"/>`,
  scholar: () =>
    `<path d="M-20 -17L-17 -38Q0 -43 17 -38L20 -17Q0 -24 -20 -17Z" fill="#2b3040"/><path d="M-20 -17Q0 -24 20 -17V-23Q0 -30 -20 -23Z" fill="#4c5670"/><rect x="-4" y="-33" width="8" height="8" rx="2" fill="#5ec0a0"/>`,
} satisfies Record<string, () => string>;

export type Wear = keyof typeof wears;

/** A buttoned jacket below a head, its collar at (0, 24). */
export const drawShoulders = (cloth: string, trim: string) => `
  <path d="M-42 62C-42 38 -26 27 0 27C26 27 42 38 42 62Z" fill="${cloth}"/>
  <path d="M-15 27Q0 38 15 27L12 34Q0 43 -12 34Z" fill="${trim}"/><path d="M0 39V62M-7 47H7M-7 55H7" stroke="${trim}" stroke-width="2.6" stroke-linecap="round"/>`;

/** The same jacket as a whole, for guests on their feet: in a drawing of 210 x 230, its hem at y = 200. */
export const drawJacket = (cloth: string, trim: string) => `
  <path d="M70 138C78 128 132 128 140 138C148 158 150 180 150 200C124 208 86 208 60 200C60 180 62 158 70 138Z" fill="${cloth}"/>
  <path d="M60.5 192C86 200 124 200 149.5 192L150 200C124 208 86 208 60 200Z" fill="${trim}"/>
  <path d="M105 140V203M95 158H115M95 172H115M95 186H115" stroke="${trim}" stroke-width="3.2" stroke-linecap="round"/>
  <path d="M82 132Q105 148 128 132L124 142Q105 156 86 142Z" fill="${trim}"/>`;
