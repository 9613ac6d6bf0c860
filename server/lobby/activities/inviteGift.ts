/*
 * Rewards a player for the number of his friends, one entry of `rewards` for each. Only `steps` is
 * kept, the number of entries already paid from the front, so they are paid in order and without
 * gaps. Whatever lies between `steps` and `stepsOf` is waiting.
 */
import type { Account } from '../../accounts/Account';
import { Item, type Items } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, always, Status, type Visit } from './Activity';

/** For the first friend, for the second one and so on. */
const rewards: readonly Items[] = [
  { [Item.coin]: 200 },
  { [Item.coin]: 500 },
  { [Item.dragonBall]: 100 },
  { [Item.coin]: 3000 },
  { 2001: 1 },
];

const claimed = always(() => ({ steps: 0 }));

/**
 * Capped by the list: seven friends still make five steps.
 */
const stepsOf = ({ friends }: Account) => Math.min(friends.length, rewards.length);

function panel(visit: Visit) {
  const { steps } = claimed(visit);
  return {
    rewards: rewards.map((items, i) => ({
      items,
      got: i < steps,
      available: i >= steps && i < stepsOf(visit.account),
    })),
    users: visit.account.friends.map(({ avatar, nickname }) => ({ avatar, nickname })),
    invite_code: visit.account.uid,
  };
}

export const inviteGift: Activity = {
  name: '邀请豪礼',
  status: (visit) => {
    const { steps } = claimed(visit);
    if (steps === rewards.length) return Status.Done;
    return steps < stepsOf(visit.account) ? Status.Claimable : Status.Partly;
  },
  panel,
  claims: {
    /** Everything that waits, at once. */
    'cproto.InviteRewardReq': (visit) => {
      const state = claimed(visit);
      // With one step paid and three friends this is slice(1, 3), the second and third rewards. It
      // is empty when nothing waits.
      const won = rewards.slice(state.steps, stepsOf(visit.account));
      if (won.length === 0) throw new Refusal(Code.NotAllowed, '没有可领取的奖励');
      state.steps += won.length;
      const items: Items = {};
      // Counts of the same item are added up: the first two rewards together give 200 + 500 = 700
      // coins, where merging the objects would keep only 500.
      for (const [id, count] of won.flatMap(Object.entries)) items[id] = (items[id] ?? 0) + count;
      return { items };
    },
  },
};
