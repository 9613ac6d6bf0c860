/*
 * Tells clients the VIP levels and hands out the reward of each level once. The level is the index
 * in the table, both in the config sent out and in a claim. Claims are remembered in the account's
 * items, as one bit for each level.
 */
import type { Handlers } from '../accounts/Call';
import { Item, type Items } from '../accounts/Item';
import { give } from '../accounts/purse';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';

const coins = (count: number): Items => ({ [Item.coin]: count });
const balls = (count: number): Items => ({ [Item.dragonBall]: count });

/** The points that reach each VIP level, from level 0 on, and its reward. */
const levels: [number, Items][] = [
  [0, {}],
  [10, coins(50)],
  [30, coins(50)],
  [60, balls(10)],
  [150, balls(10)],
  [300, coins(100)],
  [600, coins(300)],
  [1500, coins(500)],
  [3000, balls(100)],
  [10_000, balls(300)],
  [20_000, coins(3000)],
  [40_000, coins(20_000)],
  [60_000, coins(40_000)],
  [80_000, balls(5000)],
  [100_000, balls(8000)],
  [150_000, balls(8000)],
  [200_000, coins(200_000)],
  [300_000, coins(300_000)],
  [500_000, coins(500_000)],
  [800_000, coins(1_000_000)],
  [1_200_000, coins(15_000_000)],
];

const config = JSON.stringify({
  baseball: 0,
  vip_levels: levels.map(([points, vals], level) => ({
    level,
    condition: { [Item.vipPoints]: points },
    vals,
  })),
});

export const vip: Handlers = {
  'cproto.VipConfigReq': ({ answer }) => answer(message('cproto.VipConfigAck', { config })),
  'cproto.VipRewardReq': ({ account, sent, answer }) => {
    const level = sent.number('vip_level');
    const [points, rewards] = levels[level] ?? [];
    // Level 1 has bit 1, level 2 has 2, level 5 has 16. Level 0 has no reward, and the check below
    // refuses it.
    const bit = 1 << (level - 1);
    if (!rewards || level < 1 || account.items[Item.vipPoints]! < points!)
      throw new Refusal(Code.NotAllowed, '没有可领取的奖励');
    const isSecondTap = account.items[Item.vipTaken]! & bit;
    // A repeated claim gets neither an answer nor an error.
    if (isSecondTap) return;
    answer(message('cproto.VipRewardAck', { vip_level: level, rewards }));
    // The mark goes along with the reward, so that a level can't be paid without being noted.
    give(account, { ...rewards, [Item.vipTaken]: bit });
  },
};
