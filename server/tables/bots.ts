import { range } from 'es-toolkit';
import type { Random } from '../../src/cards/deck';
import type { Player } from '../accounts/Account';
import { Item } from '../accounts/Item';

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
  '小满',
  '二胖',
  '晴天',
  '阿芳',
  '老李',
  '柚子',
  '北风',
  '月半',
  '大刘',
  '可可',
  '石头',
  '海棠',
];

const avatarOf = (uid: number) => String(1 + ((uid - 1) % 10));

/** Somebody who isn't there yet and, if possible, looks like nobody there, with coins enough. */
export function newBot(random: Random, there: readonly Player[], coins: number): Player {
  const strangers = range(1, names.length + 1).filter((uid) =>
    there.every((player) => player.uid !== String(uid)),
  );
  const unlike = strangers.filter((uid) => there.every((player) => player.avatar !== avatarOf(uid)));
  const free = unlike.length > 0 ? unlike : strangers;
  const uid = free[Math.floor(random() * free.length)]!;
  return {
    uid: String(uid),
    nickname: names[uid - 1]!,
    avatar: avatarOf(uid),
    items: { [Item.coin]: coins, [Item.honour]: (uid - 1) * 500, [Item.vipPoints]: 0 },
    equipped: {},
  };
}

/** As people do it: a moment where there is no choice, now and then long over a hard one, and some are slower. */
export function thinkingTime(random: Random, { uid }: Player, hasChoice: boolean): number {
  const pace = 0.8 + (Number(uid) % 5) / 10;
  const ms = hasChoice ? 800 + 1000 * random() + 2500 * random() ** 4 : 500 + 600 * random();
  return Math.floor(pace * ms);
}
