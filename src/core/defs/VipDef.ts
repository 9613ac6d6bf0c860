import { EnumItem } from './ItemDef';

const coins = (count: number) => [{ type: EnumItem.COIN, count }];
const balls = (count: number) => [{ type: EnumItem.DRAGONBALL, count }];

/** `amount` is the charge in yuan that reaches a level. */
const levels = [
  { level: 1, amount: 1, award: coins(50), update_days: 1, discount: 0.95, exchange_coin_rate: 0 },
  { level: 2, amount: 3, award: coins(50), update_days: 1, discount: 0.95, exchange_coin_rate: 0 },
  { level: 3, amount: 6, award: balls(10), update_days: 1, discount: 0.95, exchange_coin_rate: 0 },
  { level: 4, amount: 15, award: balls(10), update_days: 1, discount: 0.95, exchange_coin_rate: 0 },
  { level: 5, amount: 30, award: coins(100), update_days: 3, discount: 0.95, exchange_coin_rate: 0 },
  { level: 6, amount: 60, award: coins(300), update_days: 3, discount: 0.95, exchange_coin_rate: 0 },
  { level: 7, amount: 150, award: coins(500), update_days: 8, discount: 0.95, exchange_coin_rate: 0.05 },
  { level: 8, amount: 300, award: balls(100), update_days: 15, discount: 0.95, exchange_coin_rate: 0.05 },
  { level: 9, amount: 1000, award: balls(300), update_days: 50, discount: 0.95, exchange_coin_rate: 0.05 },
  { level: 10, amount: 2000, award: coins(3000), update_days: 100, discount: 0.9, exchange_coin_rate: 0.05 },
  { level: 11, amount: 4000, award: coins(20000), update_days: 200, discount: 0.9, exchange_coin_rate: 0.08 },
  { level: 12, amount: 6000, award: coins(40000), update_days: 300, discount: 0.9, exchange_coin_rate: 0.08 },
  { level: 13, amount: 8000, award: balls(5000), update_days: 400, discount: 0.9, exchange_coin_rate: 0.08 },
  {
    level: 14,
    amount: 10000,
    award: balls(8000),
    update_days: 500,
    discount: 0.85,
    exchange_coin_rate: 0.08,
  },
  {
    level: 15,
    amount: 15000,
    award: balls(8000),
    update_days: 750,
    discount: 0.85,
    exchange_coin_rate: 0.08,
  },
  { level: 16, amount: 20000, award: coins(2e5), update_days: 1000, discount: 0.85, exchange_coin_rate: 0.1 },
  { level: 17, amount: 30000, award: coins(3e5), update_days: 1500, discount: 0.85, exchange_coin_rate: 0.1 },
  { level: 18, amount: 50000, award: coins(5e5), update_days: 2000, discount: 0.8, exchange_coin_rate: 0.1 },
  { level: 19, amount: 80000, award: coins(1e6), update_days: 2500, discount: 0.8, exchange_coin_rate: 0.1 },
  {
    level: 20,
    amount: 120000,
    award: coins(15e6),
    update_days: 3000,
    discount: 0.8,
    exchange_coin_rate: 0.1,
  },
];

const EXP_PER_YUAN = 10;

/** VIP levels by experience. In the mark of claimed rewards, bit `level - 1` stands for a level's. */
export class VipDef {
  static readonly VIP_LEVEL_MAP = levels.map((row) => ({ ...row, exp: row.amount * EXP_PER_YUAN }));

  static getVipLevel(exp: number): number {
    return VipDef.VIP_LEVEL_MAP.findLast((row) => exp >= row.exp)?.level ?? 0;
  }

  static getNextVipLevel(exp: number): number {
    return nextRow(exp).level;
  }

  static getNextVipExp(exp: number): number {
    return nextRow(exp).exp;
  }

  /** In yuan. */
  static getNeedChargeAmount(exp: number): number {
    return Math.max(0, nextRow(exp).exp - exp) / EXP_PER_YUAN;
  }

  static hasRewardAvailable(level: number, mark: number): boolean {
    return VipDef.getUnclaimedLevels(level, mark).length > 0;
  }

  static getUnclaimedLevels(level: number, mark: number): number[] {
    const reached = VipDef.VIP_LEVEL_MAP.map((row) => row.level).filter((each) => each <= level);
    return reached.filter((each) => !VipDef.isClaimed(each, mark));
  }

  static canClaim(level: number, currentLevel: number, mark: number): boolean {
    return level >= 1 && level <= currentLevel && !VipDef.isClaimed(level, mark);
  }

  /** Of the levels after `first`, up to `last`. */
  static someCanClaim(currentLevel: number, first: number, last: number, mark: number): boolean {
    return VipDef.getUnclaimedLevels(Math.min(last, currentLevel), mark).some((level) => level > first);
  }

  /** The server claims, and keeps the mark. */
  static claim(): void {}
  static getFlag = (mark: number) => mark;

  static isClaimed(level: number, mark: number): boolean {
    return level >= 1 && ((mark >> (level - 1)) & 1) === 1;
  }
}

/** The first level still to reach, or the highest. */
function nextRow(exp: number) {
  return VipDef.VIP_LEVEL_MAP.find((row) => row.exp > exp) ?? VipDef.VIP_LEVEL_MAP.at(-1)!;
}
