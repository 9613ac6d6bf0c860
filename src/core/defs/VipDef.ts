/*
 * Turns a player's VIP experience into levels, thresholds and the charge still missing, and tells
 * which level rewards are open. The rows of `levels` become `VIP_LEVEL_MAP` once, when the class
 * is set up; the lookups by experience then search it from the top for the level reached and from
 * the bottom for the next one. Both searches need the rows in ascending order of amount. Claims
 * are kept outside: the caller passes the mark in, and nothing here changes it.
 */
import { EnumItem } from './ItemDef';

interface Award {
  type: EnumItem;
  count: number;
}

/**
 * Each call builds a new array, so rows with equal rewards don't share one object.
 */
const coins = (count: number): Award[] => [{ type: EnumItem.COIN, count }];
const balls = (count: number): Award[] => [{ type: EnumItem.DRAGONBALL, count }];

/** The charge in yuan that reaches a level, and what the level brings. */
const levels: [amount: number, award: Award[], updateDays: number, discount: number, rate: number][] = [
  [1, coins(50), 1, 0.95, 0],
  [3, coins(50), 1, 0.95, 0],
  [6, balls(10), 1, 0.95, 0],
  [15, balls(10), 1, 0.95, 0],
  [30, coins(100), 3, 0.95, 0],
  [60, coins(300), 3, 0.95, 0],
  [150, coins(500), 8, 0.95, 0.05],
  [300, balls(100), 15, 0.95, 0.05],
  [1000, balls(300), 50, 0.95, 0.05],
  [2000, coins(3000), 100, 0.9, 0.05],
  [4000, coins(20000), 200, 0.9, 0.08],
  [6000, coins(40000), 300, 0.9, 0.08],
  [8000, balls(5000), 400, 0.9, 0.08],
  [10000, balls(8000), 500, 0.85, 0.08],
  [15000, balls(8000), 750, 0.85, 0.08],
  [20000, coins(2e5), 1000, 0.85, 0.1],
  [30000, coins(3e5), 1500, 0.85, 0.1],
  [50000, coins(5e5), 2000, 0.8, 0.1],
  [80000, coins(1e6), 2500, 0.8, 0.1],
  [120000, coins(15e6), 3000, 0.8, 0.1],
];

const EXP_PER_YUAN = 10;

/** VIP levels by experience. In the mark of claimed rewards, bit `level - 1` stands for a level's. @others */
export class VipDef {
  /**
   * A level is the row's place plus one. Inserting or removing a row therefore renumbers the later
   * levels, and with them the bits in marks that are already stored.
   */
  static readonly VIP_LEVEL_MAP = levels.map(([amount, award, update_days, discount, rate], i) => ({
    level: i + 1,
    amount,
    exp: amount * EXP_PER_YUAN,
    award,
    update_days,
    discount,
    exchange_coin_rate: rate,
  }));

  static getVipLevel(exp: number): number {
    // Reaching a threshold exactly is enough: 60 gives level 3, 59 gives level 2. Below the first
    // threshold of 10 no row matches, which gives 0.
    return VipDef.VIP_LEVEL_MAP.findLast((row) => exp >= row.exp)?.level ?? 0;
  }

  /**
   * At the top this equals the current level, so it can't be taken as proof that another level
   * follows.
   */
  static getNextVipLevel(exp: number): number {
    return nextRow(exp).level;
  }

  /**
   * The threshold as a total, not what is missing: 65 gives 150.
   */
  static getNextVipExp(exp: number): number {
    return nextRow(exp).exp;
  }

  /** In yuan. */
  static getNeedChargeAmount(exp: number): number {
    // With 65 the next threshold is 150, so 85 are missing, which is 8.5 yuan. Past the highest
    // threshold the difference turns negative, and `Math.max` makes it 0.
    return Math.max(0, nextRow(exp).exp - exp) / EXP_PER_YUAN;
  }

  static hasRewardAvailable(level: number, mark: number): boolean {
    return VipDef.getUnclaimedLevels(level, mark).length > 0;
  }

  /**
   * Ascending, and bounded by the table even if `level` is higher. Level 3 with mark 5 (bits 0 and
   * 2) leaves `[2]`.
   */
  static getUnclaimedLevels(level: number, mark: number): number[] {
    const reached = VipDef.VIP_LEVEL_MAP.map((row) => row.level).filter((each) => each <= level);
    return reached.filter((each) => !VipDef.isClaimed(each, mark));
  }

  static canClaim(level: number, currentLevel: number, mark: number): boolean {
    return level >= 1 && level <= currentLevel && !VipDef.isClaimed(level, mark);
  }

  /** Of the levels after `first`, up to `last`. */
  static someCanClaim(currentLevel: number, first: number, last: number, mark: number): boolean {
    // `first` itself is excluded. With level 5, `first` 2, `last` 8 and mark 12, levels 1, 2 and 5
    // are unclaimed, and 5 lies in the range.
    return VipDef.getUnclaimedLevels(Math.min(last, currentLevel), mark).some((level) => level > first);
  }

  /** The server claims, and keeps the mark. */
  static claim(): void {}
  static getFlag = (mark: number) => mark;

  static isClaimed(level: number, mark: number): boolean {
    // The guard keeps out level 0: JavaScript takes a shift by -1 as one by 31, which would read
    // the sign bit.
    return level >= 1 && ((mark >> (level - 1)) & 1) === 1;
  }
}

/** The first level still to reach, or the highest. */
function nextRow(exp: number) {
  // Strictly greater, so someone who stands exactly on a threshold is shown the one after it.
  return VipDef.VIP_LEVEL_MAP.find((row) => row.exp > exp) ?? VipDef.VIP_LEVEL_MAP.at(-1)!;
}
