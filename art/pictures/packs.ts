import { drawCoins } from '../draw/coins';
import { drawLitCard } from '../draw/litCard';
import { ribbonTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** Light and dark of the ground, and the cloth on which the name stands. */
const tones: [string, string, string][] = [
  ['#ffe7ae', '#f0a84e', '#17604f'],
  ['#ffd7bd', '#ea7a55', '#7a1f2c'],
  ['#e2cdf6', '#a27ad8', '#4b2b86'],
];

/** A pack of coins; the richer, the higher they pile. `packCard` in the client puts words on it. */
const packPicture = (name: string, height: number, tier: number) =>
  picture(name, 264, height, () => {
    const [light, dark, cloth] = tones[tier - 1]!;
    const middle = height / 2 + 2;
    return `${drawLitCard(264, height, [light, dark])}
    <path d="M5.5 24Q5.5 5 25 5H239Q258.5 5 258.5 24V56Q132 72 5.5 56Z" fill="${cloth}"/><path d="M6 56Q132 72 258 56" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>
    <g transform="translate(132 ${middle})">${drawRays(104, 14, 0.75, '#fff')}<g transform="scale(${[1.2, 1.08, 0.98][tier - 1]})">${drawCoins(tier + 2)}</g></g>`;
  });

export const packPictures: Recipe[] = [
  ribbonTitle('bankrupt_title.png', '破产礼包'),
  ...[1, 2, 3].map((tier) => packPicture(`pack_low_${tier}.png`, 302, tier)),
  ...[1, 2, 3].map((tier) => packPicture(`pack_high_${tier}.png`, 396, tier)),
];
