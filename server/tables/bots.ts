import { range } from 'es-toolkit';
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

const avatarOf = (uid: number) => String(1 + ((uid - 1) % 10));

/** Somebody who isn't at the table yet and looks like nobody there, with coins enough for it. */
export function newBot(random: Random, seated: readonly Player[], coins: number): Player {
  const isFree = (uid: number) =>
    seated.every((player) => player.uid !== String(uid) && player.avatar !== avatarOf(uid));
  const free = range(1, names.length + 1).filter(isFree);
  const uid = free[Math.floor(random() * free.length)]!;
  return {
    uid: String(uid),
    nickname: names[uid - 1]!,
    avatar: avatarOf(uid),
    items: { [Item.coin]: coins, [Item.honour]: (uid - 1) * 500, [Item.vipPoints]: 0 },
    equipped: {},
  };
}
