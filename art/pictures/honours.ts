/*
 * Builds two families of pictures: VIP badges with their labels, and medals with their titles for
 * the ranks of honour. Both take metal, cloth and edge from the same table of tiers, so a change
 * there recolours badges, medals and titles together. A VIP level is turned into a tier by
 * arithmetic, a rank of honour by its position in the list. File names are built from the same
 * numbers, so the length and order of the lists decide which pictures exist.
 */
import { writeCentered } from '../draw/glyphs';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** Metal and cloth of ranks, lowest first. */
const tiers = [
  { metal: paint.bronze, cloth: '#6b7a52', edge: '#5c3218' },
  { metal: paint.silver, cloth: '#4a6fb4', edge: '#4b5866' },
  { metal: paint.brass, cloth: '#1f7361', edge: color.brassDark },
  { metal: paint.brass, cloth: '#a8322a', edge: color.brassDark },
  { metal: paint.brass, cloth: '#6f4bb0', edge: '#6a4a12' },
  { metal: paint.coin, cloth: '#23263a', edge: '#8a5a12' },
  { metal: paint.coin, cloth: '#d23c2a', edge: '#8a3a12' },
] as const;

/**
 * Drawn around the origin, 32 wide and 20 high, so that a caller can place and scale it with a
 * transform.
 */
const crown = (tone: string) =>
  `<path d="M-13 8L-16 -7L-7 -1L0 -12L7 -1L16 -7L13 8Z" fill="${tone}" stroke-linejoin="round"/>`;

/**
 * Levels 0 to 20, both included, hence a length of 21.
 */
const vipLevels = Array.from({ length: 21 }, (_, level) => level);
/**
 * Level 0 has the first tier to itself, then four levels share one: 4 gives 1, 5 gives 2 and 20
 * gives 5. The cap of 6 is the last index of the table and keeps higher levels inside it.
 */
const vipTier = (level: number) => tiers[Math.min(6, Math.ceil(level / 4) + (level > 0 ? 0 : 0))]!;

/** The badge lies under the label; the label of levels 3 to 5 is placed 4 units higher, so it is drawn lower. */
const vip = vipLevels.flatMap((level) => [
  picture(`ui_vip_badge_${level}.png`, 84, 40, () => {
    const { metal, cloth, edge } = vipTier(level);
    return `<rect x="12" y="5" width="71" height="31" rx="15.5" fill="${edge}"/><rect x="12" y="3.5" width="71" height="30" rx="15" fill="${metal}"/><rect x="14.5" y="6" width="66" height="25" rx="12.5" fill="${cloth}"/>
    <circle cx="19" cy="20" r="18.5" fill="${edge}"/><circle cx="19" cy="19" r="17.5" fill="${metal}"/><circle cx="19" cy="19" r="13.5" fill="${cloth}"/>
    <g transform="translate(19 20.5) scale(.72)">${crown(level ? '#ffe9a8' : '#d7cfc4')}</g>`;
  }),
  picture(`ui_vip_label_${level}.png`, 84, 40, () => {
    const y = 19 + (level >= 3 && level <= 5 ? 4 : 0);
    // Labels of two digits are squeezed to .74, because 'V10' has to fit beside the round part of
    // the badge just as 'V9' does.
    return writeCentered(
      `V${level}`,
      57,
      y,
      { height: 19, pen: 0.19, stretch: level > 9 ? 0.74 : 0.9 },
      `stroke="#fff6dc"`,
    );
  }),
]);

const steps = ['Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ', 'Ⅴ'];
/**
 * The order carries meaning: the index picks the tier for the colours, and index + 1 is the number
 * in honor_0N. There must not be more entries than tiers.
 */
const honours = [
  ['rookie', '牌局新秀'],
  ['elite', '精英牌士'],
  ['expert', '牌坛名手'],
  ['master', '牌局大师'],
  ['grandmaster', '牌坛宗师'],
  ['saint', '荣耀牌圣'],
  ['legend', '传奇牌神'],
] as const;

/** A medal: the higher the rank the richer its rays, one star for each step within it. */
function drawMedal(tier: number, step: number): string {
  const { metal, cloth, edge } = tiers[tier]!;
  // Rays begin at tier 2: 8 of them for tiers 2 and 3, then 16. From tier 5 on they reach 37 units
  // out instead of 34.
  const rays =
    tier < 2
      ? ''
      : around(
          tier < 4 ? 8 : 16,
          0,
          (_x, _y, angle) =>
            `<path d="M-5 -24L0 ${-34 - (tier > 4 ? 3 : 0)}L5 -24Z" transform="rotate(${angle})"/>`,
        );
  const stars = Array.from({ length: step }, (_, i) => {
    // Centres the row on 0 whatever its length: three stars stand at -11, 0 and 11, two at -5.5
    // and 5.5. The outer ones are then raised slightly, at 22 from 31 to 28.36, so the row bends
    // into an arc.
    const x = (i - (step - 1) / 2) * 11;
    return `<path d="M0 -6L1.8 -2L6 -1.8L2.8 1L3.8 5.2L0 3L-3.8 5.2L-2.8 1L-6 -1.8L-1.8 -2Z" transform="translate(${x} ${31 - Math.abs(x) * 0.12})" fill="#ffe9a8" stroke="${edge}" stroke-width="1.2"/>`;
  });
  // Layers run from back to front: rays, wings, shield, sign, stars. The shield thus hides the
  // roots of rays and wings. Wings begin at tier 1, and from tier 3 a crown replaces the plainer
  // sign.
  return `<g transform="translate(38 36)">
    <g fill="${metal}" stroke="${edge}" stroke-width="1.2" stroke-linejoin="round">${rays}</g>
    ${tier > 0 ? `<path d="M-20 8C-36 4 -38 -10 -34 -20C-28 -14 -22 -8 -18 0ZM20 8C36 4 38 -10 34 -20C28 -14 22 -8 18 0Z" fill="${metal}" stroke="${edge}" stroke-width="1.2"/>` : ''}
    <path d="M0 -26L22 -14V8C22 18 12 25 0 29C-12 25 -22 18 -22 8V-14Z" fill="${metal}" stroke="${edge}" stroke-width="1.5"/><path d="M0 -20L17 -11V7C17 15 9 20 0 23.5C-9 20 -17 15 -17 7V-11Z" fill="${cloth}"/>
    <g transform="translate(0 1)">${tier > 2 ? crown('#ffe9a8') : '<path d="M0 -13C5 -6 12 -3 12 4C12 8 9 10 6 10C4 10 2 9 1 7L3 13H-3L-1 7C-2 9 -4 10 -6 10C-9 10 -12 8 -12 4C-12 -3 -5 -6 0 -13Z" fill="#ffe9a8"/>'}</g>
    ${stars.join('')}</g>`;
}

const medals = honours.flatMap(([name, title], tier) => {
  // The highest rank has no steps: it gets a single medal, drawn with five stars, and a title
  // without a numeral. The others get five medals with one to five stars.
  const count = name === 'legend' ? 1 : 5;
  // A step yields a medal and its title as a pair; flat joins the pairs into one list, and flatMap
  // does the same for the ranks.
  return Array.from({ length: count }, (_, i) => [
    picture(name === 'legend' ? 'honor_legend.png' : `honor_${name}_${i + 1}.png`, 76, 76, () =>
      drawMedal(tier, name === 'legend' ? 5 : i + 1),
    ),
    picture(`honor_0${tier + 1}_0${i + 1}.png`, 140, 34, () =>
      caption(title + (name === 'legend' ? '' : steps[i]), 70, 17, {
        size: 24,
        fill: tiers[tier]!.cloth,
        outline: '#fff6dc', // the paper of a player's card
        outlineWidth: 3,
      }),
    ),
  ]).flat();
});

export const honourPictures: Recipe[] = [...vip, ...medals];
