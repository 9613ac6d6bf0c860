/*
 * Keeps a weekly sign-in calendar with coins for each day and chests for the number of days
 * signed. A claim either opens the next chest or takes today's coins, first the base and then the
 * same sum for a video. Days can't be made up, since only the present weekday is accepted. All
 * marks vanish together when a new week begins.
 */
import { range } from 'es-toolkit';
import { Item, type Items } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachWeek, Status, type Visit, weekday } from './Activity';

/** Coins for each day, and as many again for a video. */
const amounts = [50, 68, 88, 100, 128, 168, 288];

/** Chests for those who come on so many days. */
const milestones: { days: number; items: Items }[] = [
  { days: 2, items: { [Item.coin]: 50 } },
  { days: 3, items: { [Item.coin]: 88 } },
  { days: 5, items: { [Item.dragonBall]: 50 } },
  { days: 6, items: { [Item.dragonBall]: 100 } },
];

/**
 * `days[0]` is Monday. Bit n of `milestone_mask` stands for the chest at place n of `milestones`,
 * so reordering that list would change which chests count as opened.
 */
const week = eachWeek(() => ({
  days: range(7).map(() => ({ base: 0, video: 0, recharge: 0 })),
  signed_days: 0,
  milestone_mask: 0,
}));

/**
 * A deep copy, so that a panel once handed out doesn't change with later claims.
 */
const panel = (visit: Visit) => ({
  today_weekday: weekday(visit.world.clock.now),
  ...structuredClone(week(visit)),
});

/** The chest that is opened next, by its place in the list; -1 when none can be. */
const nextChest = ({ signed_days, milestone_mask }: ReturnType<typeof week>) =>
  milestones.findIndex(({ days }, bit) => days <= signed_days && !(milestone_mask & (1 << bit)));

export const sevenDays: Activity = {
  name: '周签到',
  status: (visit) => {
    const { today_weekday, days } = panel(visit);
    const today = days[today_weekday - 1]!;
    if (!today.base || nextChest(week(visit)) >= 0) return Status.Claimable;
    return today.video ? Status.Done : Status.Partly;
  },
  panel,
  claims: {
    'cproto.SevenSignRewardReq': (visit) => {
      const state = week(visit);
      const action = visit.sent.text('action');
      if (action === 'milestone') {
        // With three days signed and a mask of 1, the first chest is taken and the second is found
        // at place 1. The mask then becomes 1 | 2 = 3.
        const bit = nextChest(state);
        if (bit < 0) throw new Refusal(Code.NotAllowed, '没有可领取的奖励');
        state.milestone_mask |= 1 << bit;
        return { items: milestones[bit]!.items, panel: panel(visit) };
      }
      const day = visit.sent.number('day');
      // Undefined for a day outside 1 to 7, which is refused below.
      const today = state.days[day - 1];
      const isOpen = day === weekday(visit.world.clock.now) && (action === 'base' || today?.base === 1);
      // The action is checked by name because it is used as a key: 'recharge' is a field of the
      // day too, but can't be claimed.
      if (!today || !isOpen || (action !== 'base' && action !== 'video') || today[action] === 1)
        throw new Refusal(Code.NotAllowed, '今日奖励已领取');
      today[action] = 1;
      // Only the base counts towards the chests. The video adds coins but no day.
      if (action === 'base') state.signed_days++;
      return { items: { [Item.coin]: amounts[day - 1]! }, panel: panel(visit) };
    },
  },
};
