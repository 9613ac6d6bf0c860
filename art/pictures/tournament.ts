/*
 * Draws the tournament's hall and curtains, the podiums and boards of its ladder, the
 * certificates, and the dealer's mark for the start of a hand. Shared SVG pieces are built first
 * as strings, and the pictures place them in their own drawings. Since later shapes cover earlier
 * ones, the order within a string matters: on a prize picture the rays lie behind the guest and
 * the medal before him. Gradients are found by id inside the same picture, so their definitions
 * must travel with the shapes that use them. The host is enlarged by 1.5, so 210 by 230 units fill
 * 315 by 345.
 */
import { drawIcon } from '../draw/icons';
import { mascots } from '../draw/mascots';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { drawLantern, drawTallRoom, tallRoom } from '../draw/room';
import { caption, corners, drawStatus } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName } from '../theme';

/** The bows in which a curtain hangs over the whole width. */
const bows = (width: number, step: number, drop: number) =>
  Array.from({ length: Math.ceil(width / step) }, (_, i) => {
    // The left edge of this bow. 1280 divided by 160 gives eight bows, the last from 1120 to 1280.
    // For a width that isn't a multiple of the step, Math.ceil adds one more bow, which hangs over
    // the right edge rather than leaving a gap.
    const x = i * step;
    // A curve of this kind goes only halfway to its control point, hence drop * 2 - 26: from ends
    // at 26 the lowest point comes out at exactly drop. With a drop of 46 the control point lies
    // at 66 and the cloth ends at 46, which leaves room for the brass stroke within a height of
    // 56. The two folds mirror each other about the middle of the bow and stop 8 above that lowest
    // point. The fill needs the gradient named cloth, so the definitions below have to be put into
    // the same picture.
    return `<path d="M${x} 0H${x + step}V26Q${x + step / 2} ${drop * 2 - 26} ${x} 26Z" fill="url(#cloth)"/><path d="M${x} 26Q${x + step / 2} ${drop * 2 - 26} ${x + step} 26" fill="none" stroke="${color.brass}" stroke-width="5"/>
    <path d="M${x + step * 0.25} 0Q${x + step * 0.3} ${drop * 0.6} ${x + step * 0.42} ${drop - 8}M${x + step * 0.75} 0Q${x + step * 0.7} ${drop * 0.6} ${x + step * 0.58} ${drop - 8}" stroke="#7a1c14" stroke-opacity=".5" stroke-width="4" fill="none"/>`;
  }).join('');

/**
 * Has to be included once in each picture that fills with url(#cloth) or url(#side). The first
 * gradient runs from top to bottom, for the bows; the second has no direction given and so runs
 * from left to right, for the side curtain. Both are defined even where one is needed.
 */
const cloth = `<defs><linearGradient id="cloth" x2="0" y2="1"><stop stop-color="#8e2118"/><stop offset="1" stop-color="${color.cinnabar}"/></linearGradient><linearGradient id="side"><stop stop-color="#7a1c14"/><stop offset="1" stop-color="#c23626"/></linearGradient></defs>`;

/**
 * Painted into the room in this order: a dark veil, a round light that fades towards its edge,
 * then two lanterns, which come last so that the veil doesn't dim them. Both rectangles begin at
 * -120 and reach 840, to cover the part of the tall room above zero as well. The light's centre is
 * given as a share of that rectangle: .45 of 960 puts it at 312, not at half the height.
 */
const spotlight = `
  <defs><radialGradient id="spot" cx=".5" cy=".45" r=".55"><stop stop-color="${color.lamp}" stop-opacity=".34"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient></defs>
  <rect y="-120" width="1280" height="960" fill="${color.night}" opacity=".42"/><rect y="-120" width="1280" height="960" fill="url(#spot)"/>
  ${drawLantern(500, 84, 0.5)}${drawLantern(1110, 120, 0.62)}`;

/** The hall in which tournaments are played, with the curtains before it. */
export const tournamentHall: Recipe[] = [
  picture('tournament_hall.jpg', tallRoom.width, tallRoom.height, () => drawTallRoom(undefined, spotlight)),
  picture(
    'tournament_drape.png',
    120,
    770,
    () =>
      `${cloth}<g transform="translate(0 120)"><path d="M0 -120H118V0C110 150 86 250 40 330C66 420 80 520 84 640H0Z" fill="url(#side)"/><path d="M30 -120V0C32 160 30 250 16 330M66 -120V0C62 160 52 250 28 330M96 -120V0C88 160 70 250 36 330M20 345C30 440 34 540 34 640M34 345C50 440 58 540 60 640" fill="none" stroke="#6d1811" stroke-opacity=".6" stroke-width="4"/><path d="M0 318Q30 322 46 326V344Q28 342 0 340Z" fill="${paint.brass}"/></g>`,
  ),
  picture('tournament_valance.png', 1280, 56, () => cloth + bows(1280, 160, 46)),
  picture(
    'tournament_cords.png',
    260,
    60,
    () =>
      `<path d="M10 0V60M250 0V60" stroke="${color.umber}" stroke-width="6"/><path d="M10 0V60M250 0V60" stroke="${color.brass}" stroke-width="2.5"/>`,
  ),
];

/**
 * The keys are the values that podium accepts for its body. Inside podium the parameter cloth is
 * such a key and hides the string of gradients with the same name, so those definitions can't be
 * reached there.
 */
const cloths = { jade: '#1f6a5a', red: '#a2302a', gold: '#c98b2c' };

/** Its top keeps its shape, its body is drawn out down to the floor. */
const podium = (name: string, cloth: keyof typeof cloths, face: string, top: string) =>
  picture(
    name,
    240,
    300,
    () => `
    <ellipse cx="120" cy="280" rx="118" ry="17" fill="${color.night}" opacity=".45"/>
    <path d="M14 70V262C14 290 226 290 226 262V70Z" fill="${cloths[cloth]}"/><path d="M14 70V262C14 270 28 276 44 279V70ZM226 70V262C226 270 212 276 196 279V70Z" fill="#000" opacity=".17"/><path d="M52 80V280H66V80Z" fill="#fff" opacity=".09"/>
    <path d="M14 252C14 280 226 280 226 252V262C226 290 14 290 14 262Z" fill="${paint.brass}"/>
    <path d="M14 102C14 128 226 128 226 102V112C226 138 14 138 14 112Z" fill="${paint.brass}"/><ellipse cx="120" cy="70" rx="106" ry="27" fill="${paint.brass}"/><ellipse cx="120" cy="67" rx="98" ry="22" fill="${top}"/>
    ${face}`,
    [0, 232, 0, 50],
  );
/** What the number above it counts. */
const players = caption('名选手', 120, 220, { size: 20, fill: '#fff3dc' });
/**
 * Stands at 151, above the place at 220 where the players are counted, so both can be joined into
 * one face, as on the red podium. The golden one has a trophy in a disc there instead: the icon of
 * 34 begins at 103 and 189, which centres it on the disc at 120 and 206. Both texts end above 232,
 * the first border that podium names, and so stay out of the part that is drawn out.
 */
const finalRound = (text: string, fill: string) =>
  caption(text, 120, 151, { size: 30, family: 'title', fill, spacing: 6 });

/**
 * The name completes the file name exactly as written, so gameing has to keep its spelling. The
 * size appears twice, for the picture and for the pill in it, and the two must agree.
 */
const status = (name: string, text: string, tone: SkinName) =>
  picture(`match_rank_status_${name}.png`, 92, 38, () => drawStatus(92, 38, text, tone, 24));

/** The podiums on which the players of a tournament climb, the boards around them, and how each player stands. */
export const ladder: Recipe[] = [
  podium('tournament_wait_bg_taizi_1.png', 'jade', players, '#f7e3bd'),
  podium('tournament_wait_bg_taizi_3.png', 'red', players + finalRound('决赛', color.lamp), '#ffe3a1'),
  podium(
    'promote_podium_champion.png',
    'gold',
    `<circle cx="120" cy="206" r="25" fill="#a2302a" stroke="${color.glow}" stroke-width="3"/>${drawIcon('trophy', 103, 189, 34)}${finalRound('冠军', '#7a2a12')}`,
    '#fff0c0',
  ),
  status('advance', '晋级', 'green'),
  status('pending', '待定', 'yellow'),
  status('eliminated', '淘汰', 'gray'),
  status('gameing', '比赛中', 'blue'),
  picture(
    'promote_node_tv.png',
    120,
    120,
    () =>
      `<rect x="2" y="5" width="116" height="115" rx="24" fill="${color.night}" opacity=".45"/><rect x="2" y="2" width="116" height="114" rx="24" fill="${paint.wood}"/><rect x="3.5" y="3.5" width="113" height="111" rx="23" fill="none" stroke="#d99a63" stroke-opacity=".7" stroke-width="1.5"/><rect x="11" y="11" width="98" height="95" rx="16" fill="#14352f" stroke="${color.brass}" stroke-width="2.5"/><path d="M24 19H96" stroke="#fff" stroke-opacity=".14" stroke-width="3" stroke-linecap="round"/>`,
    corners(36),
  ),
  picture(
    'promote_line.png',
    280,
    4,
    () => `<path d="M0 2H280" stroke="${color.brass}" stroke-opacity=".5" stroke-width="2"/>`,
  ),
  picture(
    'promote_sign.png',
    230,
    150,
    () => `<path d="M50 0V92M180 0V92" stroke="${color.umber}" stroke-width="5"/><path d="M50 0V92M180 0V92" stroke="${color.brass}" stroke-width="2"/>
  <rect x="4" y="86" width="222" height="62" rx="18" fill="${color.night}" opacity=".45"/><rect x="4" y="82" width="222" height="62" rx="18" fill="${paint.wood}"/><rect x="10" y="88" width="210" height="50" rx="13" fill="${paint.woodDark}" stroke="${color.brass}" stroke-width="2.5"/><circle cx="50" cy="92" r="4" fill="${color.lamp}"/><circle cx="180" cy="92" r="4" fill="${color.lamp}"/>`,
  ),
];

/**
 * The place is the index plus one: the first metal goes to module_game_rw_1.png, which also bears
 * the figure 1. The order therefore decides who gets what.
 */
const medals = [paint.coin, paint.silver, paint.bronze];
/**
 * Matched with the medals by index, so this list needs at least as many entries; the exclamation
 * mark at its use only quiets the type checker, and a missing guest would fail when called. The
 * entries are functions, called while the prize picture is being drawn.
 */
const winners = [mascots.trophy_sprinter, mascots.lantern_dancer, mascots.drum_celebrant];

/** Paper with a brass frame for what is certified, the host who shows it, and guests for the first three places. */
export const certificates: Recipe[] = [
  ...medals.map((metal, i) =>
    picture(
      `module_game_rw_${i + 1}.png`,
      240,
      260,
      () => `
    <g transform="translate(120 110)" fill="${color.lamp}" opacity=".5">${around(14, 0, (_x, _y, angle) => `<path d="M-12 -118L0 -10L12 -118Z" transform="rotate(${angle})"/>`)}</g>
    <g transform="translate(15 8)">${winners[i]!()}</g>
    <circle cx="196" cy="208" r="36" fill="${color.umber}"/><circle cx="196" cy="206" r="34" fill="${metal}"/>${caption(`${i + 1}`, 196, 206, { size: 48, family: 'title', fill: '#5e2a08' })}`,
    ),
  ),
  picture(
    'tournament_diploma.png',
    140,
    140,
    () => `<rect x="1" y="5" width="138" height="135" rx="14" fill="${color.night}" opacity=".45"/><rect x="1" y="1" width="138" height="134" rx="14" fill="${paint.brass}"/><rect x="6" y="6" width="128" height="124" rx="10" fill="${paint.cream}"/>
  <path d="M28 14H112M28 122H112M14 28V108M126 28V108" stroke="#b5502c" stroke-opacity=".75" stroke-width="2.5"/>
  <path d="M14 28V22H22V14H28M126 28V22H118V14H112M14 108V114H22V122H28M126 108V114H118V122H112" fill="none" stroke="#b5502c" stroke-width="2.5"/>`,
    corners(40),
  ),
  picture('tournament_host.png', 315, 345, () => `<g transform="scale(1.5)">${mascots.fan_strategist()}</g>`),
  picture(
    'tournament_shade.png',
    16,
    720,
    () =>
      `<defs><linearGradient id="s" x2="0" y2="1"><stop offset=".4" stop-color="#1c0f0d" stop-opacity="0"/><stop offset="1" stop-color="#1c0f0d" stop-opacity=".75"/></linearGradient></defs><rect width="16" height="720" fill="url(#s)"/>`,
  ),
];

/** Whose turn it is to deal, at the start of a hand of mahjong. */
export const matchStart: Recipe[] = [
  picture(
    'matchBegin_dealer.png',
    44,
    44,
    () =>
      `<circle cx="22" cy="23" r="20" fill="${color.night}" opacity=".5"/><circle cx="22" cy="21" r="20" fill="${paint.brass}"/><circle cx="22" cy="21" r="16.5" fill="${paint.cinnabar}"/>${caption('庄', 22, 20, { size: 24, family: 'title', fill: color.glow })}`,
  ),
];
