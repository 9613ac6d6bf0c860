import { expect, test } from 'vitest';
import { GetHonorExpFromPlayer, GetHonorLevelByExp, HonorLevels } from './defs/HonorLevelUtil';
import { VipDef } from './defs/VipDef';
import { GetVipLevelIcon } from './defs/VipLevelUtil';

test.each([
  { exp: 0, level: 0, next: 1, yuan: 1 },
  { exp: 10, level: 1, next: 2, yuan: 2 },
  { exp: 35, level: 2, next: 3, yuan: 2.5 },
  { exp: 1_199_999, level: 19, next: 20, yuan: 0.1 },
  { exp: 2_000_000, level: 20, next: 20, yuan: 0 },
])('$exp experience is VIP level $level, $yuan yuan below $next', ({ exp, level, next, yuan }) => {
  expect(VipDef.getVipLevel(exp)).toBe(level);
  expect(VipDef.getNextVipLevel(exp)).toBe(next);
  expect(VipDef.getNeedChargeAmount(exp)).toBe(yuan);
});

test('each VIP level has one reward, claimed once and not before it is reached', () => {
  const mark = 0b101;
  expect(VipDef.getUnclaimedLevels(4, mark)).toEqual([2, 4]);
  expect([0, 1, 2, 5].map((level) => VipDef.canClaim(level, 4, mark))).toEqual([false, false, true, false]);
  expect([VipDef.hasRewardAvailable(3, 0b111), VipDef.hasRewardAvailable(0, 0)]).toEqual([false, false]);
  expect(VipDef.someCanClaim(4, 2, 9, mark)).toBe(true);
  expect(VipDef.someCanClaim(3, 2, 9, mark)).toBe(false);
});

test.each([
  { level: 25, shown: 20 },
  { level: '3.7', shown: 3 },
  { level: 'none', shown: 0 },
  { level: -3, shown: 0 },
])('the badge of VIP level $level is that of $shown', ({ level, shown }) => {
  expect(GetVipLevelIcon(level).icon).toBe(`ui_vip_badge_${shown}.png`);
});

test('honour levels follow each other without a gap', () => {
  for (const { level, min, max } of HonorLevels) {
    expect(GetHonorLevelByExp(min)?.level).toBe(level);
    expect(GetHonorLevelByExp(max)?.level).toBe(level);
  }
  expect(HonorLevels).toHaveLength(31);
  expect(GetHonorLevelByExp(70_001)).toEqual({
    level: 19,
    name: '牌局大师Ⅴ',
    min: 70_001,
    max: 80_000,
    icon: 'honor_master_5.png',
    label: 'honor_04_05.png',
  });
  expect(GetHonorLevelByExp(-1)).toBeUndefined();
});

test.each([
  { player: { userId: '7', exp: 5 }, shown: 900 },
  { player: { userId: 8, items: { 1003: '40' }, exp: 5 }, shown: 40 },
  { player: { userId: 8, exp: 5 }, shown: 5 },
  { player: { userId: 8, exp: 'none' }, shown: 0 },
  { player: null, shown: 0 },
])('the seat of $player shows $shown honour points', ({ player, shown }) => {
  expect(GetHonorExpFromPlayer(player, 7, 900)).toBe(shown);
});
