/** So many wins in a row bring something. */
export interface StreakReward {
  cvCount: number;
  amount: number | string;
  name: string;
}

/** What a final place brings. */
export interface RankReward {
  position?: number;
  desc: string;
}

export type RewardLine = readonly [left: string, right: string];

export const streakLine = ({ cvCount, amount, name }: StreakReward, wins: number): RewardLine => [
  `${cvCount}连胜奖励：${amount}${name}`,
  `${Math.min(wins, cvCount)}/${cvCount}局`,
];

export const rankLine = ({ position, desc }: RankReward): RewardLine => [
  position ? `第${position}名： ${desc}` : desc,
  '',
];

/** Matches may still have the names that games had once. */
const renamed: readonly (readonly [former: string | RegExp, name: string])[] = [
  ['四川麻将', '血战川麻'],
  [/(^|[^战]|(^|[^血])战)川麻/, '$1血战川麻'], // not within the present name
  ['成都血战', '血战川麻'],
  ['血战麻将', '血战川麻'],
  ['血流换三张', '血流成河'],
  ['捉鸡麻将', '贵阳捉鸡'],
];

export const matchTitle = (text: string): string =>
  renamed.reduce((title, [former, name]) => title.replace(former, name), text);
