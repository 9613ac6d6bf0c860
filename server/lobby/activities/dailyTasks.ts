/*
 * Pays small rewards for what a player does in a day. Progress isn't stored here: each task reads
 * it anew, from the hands counted in `hands` or from the share that `redPacket` notes. Only the
 * claimed task numbers are kept, and they go with the day. The status and the claim both work on
 * the list that `panel` builds, so they judge a task by the same figures that the window shows.
 */
import { Item, type Items } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, Status, type Visit } from './Activity';
import { handsToday } from './hands';
import { hasSharedToday } from './redPacket';

interface Task {
  name: string;
  target: number;
  progress(visit: Visit): number;
  rewards: Items;
}

/** Their number is their place here. */
const tasks: readonly Task[] = [
  { name: '登录游戏', target: 1, progress: () => 1, rewards: { [Item.coin]: 50 } },
  { name: '完成1局对局', target: 1, progress: handsToday, rewards: { [Item.coin]: 100 } },
  { name: '完成3局对局', target: 3, progress: handsToday, rewards: { [Item.coin]: 200 } },
  {
    name: '分享一次游戏',
    target: 1,
    // The flag becomes 0 or 1, to be measured against the target of 1.
    progress: (visit) => Number(hasSharedToday(visit)),
    rewards: { [Item.coin]: 88, [Item.dragonBall]: 10 },
  },
  {
    name: '完成10局对局',
    target: 10,
    progress: handsToday,
    rewards: { [Item.coin]: 1000, [Item.sycee]: 15 },
  },
];

/**
 * Holds task numbers, which begin at 1, and not places in `tasks`.
 */
const today = eachDay(() => ({ claimed: new Set<number>() }));

/** What can be claimed first, what has been claimed last. */
function panel(visit: Visit) {
  const { claimed } = today(visit);
  const all = tasks.map(({ name, target, progress, rewards }, i) => ({
    task_id: i + 1,
    name,
    progress: Math.min(target, progress(visit)),
    target,
    claimed: claimed.has(i + 1),
    rewards,
  }));
  // Claimable is 0, unfinished 1, claimed 2. The sort is stable, so tasks of equal rank keep their
  // order: after three hands, with only the login claimed, tasks 2 and 3 lead and task 1 comes
  // last.
  const rank = ({ claimed, progress, target }: (typeof all)[number]) =>
    claimed ? 2 : progress < target ? 1 : 0;
  return { tasks: all.toSorted((a, b) => rank(a) - rank(b)) };
}

export const dailyTasks: Activity = {
  name: '每日任务',
  status: (visit) => {
    const open = panel(visit).tasks.filter(({ claimed }) => !claimed);
    if (open.length === 0) return Status.Done;
    return open.some(({ progress, target }) => progress >= target) ? Status.Claimable : Status.Partly;
  },
  panel,
  claims: {
    'cproto.DailyTaskRewardReq': (visit) => {
      const id = visit.sent.number('task_id');
      // Sought by number, since the place in the sorted panel changes with progress.
      const task = panel(visit).tasks.find(({ task_id }) => task_id === id);
      if (!task || task.claimed || task.progress < task.target)
        throw new Refusal(Code.NotAllowed, '任务还没有完成');
      // Must come before the second `panel` call, or the answer would still show the task as
      // unclaimed.
      today(visit).claimed.add(id);
      return { items: task.rewards, panel: panel(visit) };
    },
  },
};
