import type { Random } from '../../src/cards/deck';
import type { Player } from '../accounts/Account';
import { Item } from '../accounts/items';

const names = [
  '小河',
  '阿杰',
  '老周',
  '春风',
  '七月',
  '团子',
  '听雨',
  '大海',
  '木木',
  '星星',
  '南瓜',
  '青山',
];

/** Somebody who isn't at the table yet, with coins enough for it. */
export function newBot(random: Random, seated: readonly Player[], coins: number): Player {
  const uids = names.map((_, index) => String(index + 1));
  const free = uids.filter((uid) => seated.every((player) => player.uid !== uid));
  const uid = free[Math.floor(random() * free.length)]!;
  const index = Number(uid) - 1;
  return {
    uid,
    nickname: names[index]!,
    avatar: String(1 + (index % 10)),
    items: { [Item.coin]: coins, [Item.honour]: index * 500, [Item.vipPoints]: 0 },
    equipped: {},
  };
}
