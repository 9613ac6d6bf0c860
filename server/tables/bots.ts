import { range } from 'es-toolkit';
import type { Random } from '../../src/cards/deck';
import type { Player } from '../accounts/Account';
import { Item } from '../accounts/Item';
import type { World } from '../World';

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

const avatarOf = (number: number) => String(1 + ((number - 1) % 10));

/** Somebody who isn't there yet and, if possible, looks like nobody there, with coins enough. */
export function newBot(
  random: Random,
  world: Pick<World, 'uidOf'>,
  there: readonly Player[],
  coins: number,
): Player {
  const strangers = range(1, names.length + 1).filter((number) =>
    there.every((player) => player.uid !== world.uidOf(number)),
  );
  const unlike = strangers.filter((number) => there.every((player) => player.avatar !== avatarOf(number)));
  const free = unlike.length > 0 ? unlike : strangers;
  const number = free[Math.floor(random() * free.length)]!;
  return {
    uid: world.uidOf(number),
    nickname: names[number - 1]!,
    avatar: avatarOf(number),
    items: { [Item.coin]: coins, [Item.honour]: (number - 1) * 500, [Item.vipPoints]: 0 },
    equipped: {},
  };
}

/** As people do it: a moment where there is no choice, now and then long over a hard one, and some are slower. */
export function thinkingTime(random: Random, { uid }: Player, hasChoice: boolean): number {
  const pace = 0.8 + (Number(uid.at(-1)) % 5) / 10;
  const ms = hasChoice ? 800 + 1000 * random() + 2500 * random() ** 4 : 500 + 600 * random();
  return Math.floor(pace * ms);
}
