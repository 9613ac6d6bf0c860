import { GameUtil } from '../../src/core/defs/GameDef';
import { Item, type Items } from '../accounts/Item';
import { gameNames, hasRooms } from '../games/games';
import { Code, Refusal } from '../wire/Refusal';

/** One entry of the match list. */
export interface Tourney {
  id: number;
  name: string;
  game: string;
  /**
   * "island" for a coin table, "wheel" for one where each hand is signed up for, "schedule" for a tournament, "bus" for
   * one that its players can sign up for again when it's over, "fdtable" for friend rooms.
   */
  kind: 'island' | 'wheel' | 'schedule' | 'bus' | 'fdtable';
  server: string;
  /** Players that the list shows. */
  online: number;
  /** What one point is worth. */
  base: number;
  /** Coins: what a sign-up costs, and how many a player must and may hold. With a `most` of 0 nobody is too rich. */
  fee: number;
  least: number;
  most: number;
  /** By number of hands played, or in a tournament by place, from `cond` to `cond_max`. */
  bonus: { cond: number; cond_max: number; bonus_vals: Items }[];
  /** What the sign-up window says of a tournament. */
  rules: string;
}

const dragonBalls = (count: number) => ({ [Item.dragonBall]: count });
const coinBonus = [
  { cond: 1, cond_max: 0, bonus_vals: dragonBalls(10) },
  { cond: 5, cond_max: 0, bonus_vals: dragonBalls(50) },
];

const placeBonus = [
  { cond: 1, cond_max: 0, bonus_vals: { [Item.coin]: 5000, ...dragonBalls(100) } },
  { cond: 2, cond_max: 0, bonus_vals: { [Item.coin]: 2000 } },
  { cond: 3, cond_max: 0, bonus_vals: { [Item.coin]: 1000 } },
  { cond: 4, cond_max: 6, bonus_vals: { [Item.coin]: 500 } },
];
const free = { base: 1, fee: 0, least: 0, most: 0, bonus: [], rules: '' };
const tournament = {
  ...free,
  online: 36,
  bonus: placeBonus,
  rules: '每十分钟开赛一场，十二人参赛，共三轮。\n每轮一局，按积分排名，积分相同者先报名者在前。',
};

/** What every game offers, by the last figure of the match id. */
const offers: Record<number, Omit<Tourney, 'id' | 'game' | 'server'>> = {
  1: {
    name: '新手场',
    kind: 'island',
    online: 128,
    base: 1,
    fee: 5,
    least: 100,
    most: 50_000,
    bonus: coinBonus,
    rules: '',
  },
  2: {
    name: '进阶场',
    kind: 'island',
    online: 64,
    base: 10,
    fee: 50,
    least: 2000,
    most: 500_000,
    bonus: coinBonus,
    rules: '',
  },
  3: {
    name: '大师场',
    kind: 'island',
    online: 16,
    base: 100,
    fee: 500,
    least: 50_000,
    most: 0,
    bonus: coinBonus,
    rules: '',
  },
  5: { ...tournament, name: '十分钟赛', kind: 'schedule' },
  6: {
    name: '单局赛',
    kind: 'wheel',
    online: 24,
    base: 1,
    fee: 20,
    least: 100,
    most: 0,
    bonus: coinBonus,
    rules: '随时开赛，每局单独报名。',
  },
  7: { ...tournament, name: '循环赛', kind: 'bus' },
  9: { name: '好友房', kind: 'fdtable', online: 0, ...free },
};

export const tourneys: Tourney[] = gameNames.flatMap((game) => {
  const first = GameUtil.GameTypeString2Type(game) * 100;
  return Object.entries(offers)
    .map(([last, offer]) => ({ id: first + Number(last), game, server: `${game}-1`, ...offer }))
    .filter(({ kind }) => hasRooms(game) || kind !== 'fdtable');
});

export function findTourney(id: number): Tourney {
  const tourney = tourneys.find((known) => known.id === id);
  if (!tourney) throw new Refusal(Code.NotAllowed, '没有这场比赛');
  return tourney;
}

export const isTournament = ({ kind }: Pick<Tourney, 'kind'>): boolean =>
  kind === 'schedule' || kind === 'bus';

const START_EVERY_SECONDS = 600;

/** When a tournament begins next, in seconds; 0 for what begins at once. */
export function nextStart(tourney: Tourney, now: number): number {
  return isTournament(tourney) ? (Math.floor(now / 1000 / START_EVERY_SECONDS) + 1) * START_EVERY_SECONDS : 0;
}
