import { GameUtil } from '../../src/core/defs/GameDef';
import { ProjectDef } from '../../src/hall/defs/ProjectDef';
import { games } from './games';
import { mahjongTable } from './mahjongRecord';
import type { PlayedGame } from './PlayedGame';

/** What a tool was told to play. */
export function chooseGame(name: string): PlayedGame {
  const game = games[name];
  if (!game) throw new Error(`${name} can't be played yet, but ${Object.keys(games)} can`);
  // The lobby has one button for mahjong, which opens the first game of these.
  if (game.system === mahjongTable) ProjectDef.getMahjongGames = () => [GameUtil.GameTypeString2Type(name)];
  return game;
}
