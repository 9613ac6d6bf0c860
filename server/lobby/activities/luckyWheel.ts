/*
 * Gives up to two spins a day, one for playing enough hands and one for a video after it. Two
 * marks in the day's state tell which spin is used, while the hands come from `handsToday`. A
 * claim checks both, marks the spin, picks a segment by chance and puts it at the head of the
 * winners' list that every player's panel shows.
 */
import { Item, type Items } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, Status, type Visit } from './Activity';
import { pickByChance } from './chances';
import { handsToday } from './hands';

const GOAL = 5;
const RECORDS = 20;

/** The segments clockwise from the pointer, and in how many of a hundred draws each comes. */
const wheel: readonly { items: Items; probability: number }[] = [
  { items: { 2000: 1 }, probability: 1 },
  { items: { [Item.sycee]: 30 }, probability: 4 },
  { items: { [Item.sycee]: 15 }, probability: 10 },
  { items: { [Item.sycee]: 10 }, probability: 15 },
  { items: { [Item.coin]: 88 }, probability: 10 },
  { items: { [Item.coin]: 68 }, probability: 15 },
  { items: { [Item.coin]: 38 }, probability: 20 },
  { items: { [Item.coin]: 18 }, probability: 25 },
];

/** The latest first. Somebody has always been lucky before. */
const records: { nickname: string; items: Items }[] = [
  { nickname: '清风徐来', items: { [Item.coin]: 88 } },
  { nickname: '爱打牌的小松鼠', items: { 2000: 1 } },
  { nickname: '竹影', items: { [Item.sycee]: 30 } },
];

/** 1: that draw is used. */
const today = eachDay(() => ({ match_rem: 0, video_rem: 0 }));

const isReached = (visit: Visit) => handsToday(visit) >= GOAL;

export const luckyWheel: Activity = {
  name: '幸运转盘',
  status: (visit) => {
    const { match_rem, video_rem } = today(visit);
    if (match_rem && video_rem) return Status.Done;
    // Only the spin for hands makes it claimable. Once that is used, the remaining video spin
    // counts as Partly.
    return isReached(visit) && !match_rem ? Status.Claimable : Status.Partly;
  },
  panel: (visit) => ({
    wheel: wheel.map(({ items }) => ({ items })),
    prize_records: records,
    goal: GOAL,
    cur_count: handsToday(visit),
    ...today(visit),
  }),
  claims: {
    /** By hands first, then by a video. */
    'cproto.EngageRewardReq': (visit) => {
      const state = today(visit);
      // Any action other than 'video' is taken as the spin for hands.
      const draw = visit.sent.text('action') === 'video' ? 'video_rem' : 'match_rem';
      // The video spin needs the goal and a used first spin, so the two can't be taken in reverse
      // order.
      const isOpen = isReached(visit) && !state[draw] && (draw === 'match_rem' || state.match_rem);
      if (!isOpen) throw new Refusal(Code.NotAllowed, '没有可用的抽奖机会');
      state[draw] = 1;
      const { items } = pickByChance(visit.world.random, wheel);
      records.unshift({ nickname: visit.account.nickname, items });
      // The minimum matters while the list is short: setting the length of a list of 4 to 20 would
      // append empty places. From 21 entries it drops the oldest.
      records.length = Math.min(records.length, RECORDS);
      return { items, ...state };
    },
  },
};
