import { uniq } from 'es-toolkit';
import type { GameType } from '../../../core/defs/GameDef';
import { kept } from '../../../core/kept';
import { ProjectDef } from '../../defs/ProjectDef';

const chosen = kept<GameType[]>('fdtable_player_save_game', [], Array.isArray);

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
      ...chosen.value.filter((type) => open.includes(type)),
    ]);
  },

  isChosen: (type: GameType): boolean => offeredGames.PlayerSelectList.includes(type),

  savePlayerSelectGameId(): void {
    chosen.value = offeredGames.PlayerSelectList;
  },

  /** Takes a game in or out. One has to stay. */
  toggle(type: GameType): void {
    const list = offeredGames.PlayerSelectList;
    if (!list.includes(type)) offeredGames.PlayerSelectList = [...list, type];
    else if (list.length > 1) offeredGames.PlayerSelectList = list.filter((other) => other !== type);
  },
};
