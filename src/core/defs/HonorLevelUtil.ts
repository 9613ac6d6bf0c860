/*
 * Turns honour points into a level with its name and badge. The levels are built once, as the
 * module loads, from the highest points of each grade, and the lookups then search them.
 * `GetHonorExpFromPlayer` finds the points of a seat that these lookups take.
 */
import { sameId } from '../utils/sameId';
import { EnumItem } from './ItemDef';

export interface HonorLevel {
  level: number;
  name: string;
  /** The honour points of the level, both included. */
  min: number;
  max: number;
  icon: string;
  label: string;
}

/** Title, badge, and the highest honour points of each grade. */
const ranks: [title: string, badge: string, max: number[]][] = [
  ['牌局新秀', 'rookie', [200, 400, 600, 800, 1000]],
  ['精英牌士', 'elite', [2000, 3000, 4000, 5000, 6000]],
  ['牌坛名手', 'expert', [10000, 15000, 20000, 25000, 30000]],
  ['牌局大师', 'master', [40000, 50000, 60000, 70000, 80000]],
  ['牌坛宗师', 'grandmaster', [100000, 120000, 140000, 160000, 180000]],
  ['荣耀牌圣', 'saint', [230000, 280000, 330000, 380000, 430000]],
];

/**
 * The function may stand below, since declarations are hoisted, but `ranks` must be initialised
 * above this line.
 */
export const HonorLevels: readonly HonorLevel[] = makeLevels();

function makeLevels(): HonorLevel[] {
  const levels: HonorLevel[] = [];
  // Each level starts one point after the last one ends, so whole numbers leave no gap: 0 to 200,
  // then 201 to 400.
  const add = (name: string, max: number, icon: string, label: string) =>
    levels.push({ level: levels.length, name, min: (levels.at(-1)?.max ?? -1) + 1, max, icon, label });
  ranks.forEach(([title, badge, maxima], rank) => {
    maxima.forEach((max, grade) => {
      const icon = `honor_${badge}_${grade + 1}.png`;
      add(title + 'ⅠⅡⅢⅣⅤ'[grade], max, icon, `honor_0${rank + 1}_0${grade + 1}.png`);
    });
  });
  // Level 30 is open at the top and takes everything from 430001.
  add('传奇牌神', Number.POSITIVE_INFINITY, 'honor_legend.png', 'honor_07_01.png');
  return levels;
}

export function GetHonorLevelByExp(exp: number): HonorLevel | undefined {
  // Negative points, fractions between two levels and NaN match nothing.
  return HonorLevels.find(({ min, max }) => min <= exp && exp <= max);
}

export function GetHonorLevel(exp: number): string {
  return GetHonorLevelByExp(exp)?.name ?? '新手';
}

interface HonoredPlayer {
  userId?: number | string;
  items?: Record<number, unknown> | null;
  exp?: unknown;
}

/** A seat's honour points. The player's own record is fresher than what the table knows. */
export function GetHonorExpFromPlayer(
  player: HonoredPlayer | null | undefined,
  ownUserId?: number | string | null,
  ownExp?: number | null,
): number {
  // Without an own id no seat counts as the player's own.
  const isOwn = player && ownUserId && sameId(player.userId, ownUserId);
  const exp = Number(isOwn ? ownExp : (player?.items?.[EnumItem.EXP] ?? player?.exp));
  // Missing points have become NaN by now and count as 0.
  return Number.isFinite(exp) ? exp : 0;
}
