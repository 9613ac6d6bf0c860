import { uniq } from 'es-toolkit';
import type { GameType } from '../../../core/defs/GameDef';
import { engine } from '../../../engine/engine';
import { parseJson } from '../../../net/codec/text';
import { ProjectDef } from '../../defs/ProjectDef';
import { LocalStorageUtil } from '../../util/LocalStorageUtil';

const KEY = 'fdtable_player_save_game';

/** The games that are offered whatever the player has chosen. */
const getUsualGameTypes = (): GameType[] =>
  ProjectDef.getFdOpenGames()
    .filter(({ room }) => room)
    .map(({ gameType }) => gameType);

/** The games for which the player wants to make rooms, in the order in which he sees them. */
export const offeredGames = {
  PlayerSelectList: [] as GameType[],

  ReadPlayerSelectGame(): void {
    const open = ProjectDef.getFdGameTypes();
    offeredGames.PlayerSelectList = uniq([
      ...getUsualGameTypes(),
      ...readSaved().filter((type) => open.includes(type)),
    ]);
  },

  isChosen: (type: GameType): boolean => offeredGames.PlayerSelectList.includes(type),

  savePlayerSelectGameId: (): void => LocalStorageUtil.set(KEY, offeredGames.PlayerSelectList),

  /** Takes a game in or out. One has to stay. */
  toggle(type: GameType): void {
    const list = offeredGames.PlayerSelectList;
    if (!list.includes(type)) offeredGames.PlayerSelectList = [...list, type];
    else if (list.length > 1) offeredGames.PlayerSelectList = list.filter((other) => other !== type);
  },
};

function readSaved(): GameType[] {
  try {
    const saved = parseJson(LocalStorageUtil.get(KEY, '[]'));
    return Array.isArray(saved) ? saved : [];
  } catch {
    engine.console.warn('FriendRoomSystem ReadPlayerSelectGame parse failed');
    return [];
  }
}
