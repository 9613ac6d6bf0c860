/*
 * Describes the pictures of a match lobby as recipes, each a file name, a size and a function that
 * returns SVG markup. The small helpers fix a shape once and the exported lists fill it with
 * names, colours and words, so a look is changed in the helper and a picture is added in a list.
 * The finger is shared: it is drawn on a grid of 80 and scaled by size / 80, so the one of 96
 * comes out 1.2 times as large, line widths included. File names are plain strings or are built
 * from keys, so renaming a key renames a picture.
 */
import { edgeTab } from '../draw/edgeTab';
import { drawGame, type GameName } from '../draw/games';
import { drawIcon, type Icon } from '../draw/icons';
import { type Mascot, mascots } from '../draw/mascots';
import { paint } from '../draw/paints';
import { corners } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/**
 * What comes back is spread into the list below, so one call may add several recipes. The icon
 * goes in as a function, with its own place and size of 40.
 */
const zone = (name: string, icon: Icon, text: string) =>
  edgeTab(`match_toggle_${name}`, 160, () => drawIcon(icon, 10, 20, 40), text);

/** A match on offer: name above, guest in the middle, players and condition below. */
function drawOffer(ground: [string, string], cloth: string): string {
  // Later shapes cover earlier ones, so the order matters: shadow, brass rim, ground, light, then
  // the two cloths over the ends of the light. The rim is 5 wide because the ground starts at 8
  // instead of 3, and its radius drops from 26 to 21 to keep the corners parallel. All coordinates
  // assume a picture of 268 x 420, which both callers pass. The gradient ids are fixed, so two
  // offers placed in one SVG document would share them.
  return `
  <defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient><radialGradient id="light" cx=".5" cy=".45" r=".5"><stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
  <rect x="3" y="6" width="262" height="413" rx="26" fill="${color.night}" opacity=".45"/><rect x="3" y="2" width="262" height="411" rx="26" fill="${paint.brass}"/>
  <rect x="8" y="7" width="252" height="401" rx="21" fill="url(#ground)"/><rect x="8" y="60" width="252" height="260" fill="url(#light)"/>
  <ellipse cx="134" cy="288" rx="86" ry="13" fill="${color.night}" opacity=".22"/>
  <path d="M8 28Q8 7 29 7H239Q260 7 260 28V64Q134 82 8 64Z" fill="${cloth}"/><path d="M8 64Q134 82 260 64" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>
  <path d="M8 302H260V387Q260 408 239 408H29Q8 408 8 387Z" fill="${cloth}"/><path d="M8 302H260" stroke="${color.lamp}" stroke-width="2.5"/><path d="M26 349H242" stroke="${color.lamp}" stroke-opacity=".35" stroke-width="1.5"/>
  <g transform="translate(32 306) scale(.5)" fill="${color.lamp}"><circle cx="26" cy="18" r="13"/><path d="M2 58C2 38 14 33 26 33C38 33 50 38 50 58Z"/></g>`;
}

/** A hand that shows where to tap. */
export const finger = (name: string, size: number) =>
  picture(
    name,
    size,
    size,
    () => `<g transform="scale(${size / 80})">
    <path d="M12 8C18 2 25 6 28 12L42 34L52 30C62 26 76 36 76 50C76 66 64 77 50 77C38 77 30 70 24 62L12 48C6 40 16 33 23 39L28 44L11 19C8 15 9 11 12 8Z" fill="${color.night}" opacity=".3" transform="translate(0 2)"/>
    <path d="M12 6C18 0 25 4 28 10L42 32L52 28C62 24 76 34 76 48C76 64 64 75 50 75C38 75 30 68 24 60L12 46C6 38 16 31 23 37L28 42L11 17C8 13 9 9 12 6Z" fill="#ffe2bf" stroke="#8a4a26" stroke-width="3" stroke-linejoin="round"/>
    <path d="M42 32L48 43M54 29L60 40M65 32L69 42" stroke="#8a4a26" stroke-width="2.6" stroke-linecap="round"/></g>`,
  );

/**
 * The guide mask has to stretch around things of any size. Its curve ends 32 from the edge (5 +
 * 27), within the 36 given to corners, and a straight strip of 96 - 72 = 24 remains between. The
 * wide stroke of 10 is centred on an outline inset by 5, so it just reaches the edge of the
 * picture and isn't cut.
 */
export const matchList: Recipe[] = [
  ...zone('jbc', 'coin', '金币场'),
  ...zone('bsc', 'trophy', '比赛场'),
  ...zone('dds', 'crown', '大奖赛'),
  picture(
    'match_topNode.png',
    64,
    76,
    () =>
      `<rect width="64" height="72" fill="${paint.woodDark}"/><path d="M0 71H64" stroke="${color.brass}" stroke-width="3"/><rect y="72.5" width="64" height="3.5" fill="${color.night}" opacity=".4"/>`,
    [8, 0, 8, 0],
  ),
  picture('match_bgjbc.png', 268, 420, () => drawOffer(['#ffe7ae', '#f0a84e'], '#17604f')),
  picture('match_bgbsc.png', 268, 420, () => drawOffer(['#ffd7bd', '#ea7a55'], '#7a1f2c')),
  picture(
    'match_guidemask.png',
    96,
    96,
    () =>
      `<rect x="5" y="5" width="86" height="86" rx="27" fill="none" stroke="${color.lamp}" stroke-opacity=".4" stroke-width="10"/><rect x="5" y="5" width="86" height="86" rx="27" fill="none" stroke="#fff3c4" stroke-width="4"/>`,
    corners(36),
  ),
  finger('match_guidefinger.png', 80),
];

/**
 * Follows the keys of mascots, so a mascot added there gets its picture here too. The cast is
 * needed because Object.keys returns plain strings. The drawing function itself is handed over,
 * not its result.
 */
export const matchMascots: Recipe[] = (Object.keys(mascots) as Mascot[]).map((name) =>
  picture(`match_view_mascot_${name}.png`, 210, 230, mascots[name]),
);

/** Large signs of the first game that a new player is led to. */
export const guideGames: Recipe[] = [
  ...(
    [
      ['icon_jdddz.png', 'jdddz'],
      ['icon_guandan.png', 'guandan'],
      ['icon_runfast.png', 'runfast'],
      ['icon_stare_middle.png', 'stare'],
      ['icon_bxp_middle.png', 'bxp'],
    ] satisfies [string, GameName][]
  ).map(([name, game]) => picture(name, 357, 300, () => drawGame(game, 357, 300))),
  finger('new_user_gift_finger.png', 96),
];
