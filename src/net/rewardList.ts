import type { ItemCounts } from './records/UserInfo';

export interface Reward {
  /** Item id. */
  dtId: number;
  cbMount: number | string;
  rsId?: number;
  /** Of a picture in place of the item's own. */
  url?: string;
}

/** What the reward window shows for an item map, by ascending id. */
export const rewardList = (items: ItemCounts = {}): Reward[] =>
  Object.entries(items)
    .map(([id, count]) => ({ dtId: Number(id), cbMount: Number(count), rsId: 0 }))
    .filter(({ dtId, cbMount }) => dtId && cbMount);
