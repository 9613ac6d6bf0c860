import { GameType } from '../../../core/defs/GameDef';
import { game } from '../../../net/records/Game';
import { userMatch } from '../../../net/records/UserMatch';
import { ProjectDef } from '../../defs/ProjectDef';
import { friendRoomSystem } from '../FriendRoomSystem';
import { roomFacts, roomTable } from './roomTable';

// What a poker room is called and agreed on, wherever it's read.

/** So many hands stand for a room that ends when a team has passed the ace. */
const ENDLESS = 99;

const gameType = () => roomTable()?.gameType || game.GameType;

/** Dou Di Zhu without shuffling has a name and results of its own. */
export const isUnshuffled = (): boolean =>
  gameType() === GameType.DDZ && userMatch.current?.fdproperty.playmode === 1;

export const roomTitle = (): string => (isUnshuffled() ? '不洗牌斗地主' : ProjectDef.getGameName(gameType()));

/** The teams of a Guandan room play their way up to the ace, however many hands that takes. */
export function isPlayedToAce(): boolean {
  if (gameType() !== GameType.GUANDAN) return false;
  return userMatch.current?.fdproperty.upgrademode === 1 || roomFacts().total >= ENDLESS;
}

const brown = (text: string | number) => `<color=#944405>${text}</c>`;

export const numberText = (): string => `房间号：${brown(roomFacts().number)}`;
export const handsText = (isToAce = false): string =>
  `局数：${brown(isToAce ? '过A' : `${roomFacts().total}局`)}`;

/** For where the number of hands stands by itself. */
export const otherRules = (): string[] =>
  friendRoomSystem.getRoomRuleArray().filter((rule) => rule !== `${roomFacts().total}局`);

/** For the board of a poker room. */
export const boardTexts = (isToAce = false) => ({
  wf: roomTitle(),
  fh: numberText(),
  js: handsText(isToAce),
  rule: otherRules().join('、'),
});
