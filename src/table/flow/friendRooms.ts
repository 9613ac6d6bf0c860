import type { Node } from '../../engine/node';
import type { GameData } from '../../net/records/GameData';
import { userMatch } from '../../net/records/UserMatch';

// Stand-ins for what the tables need of the friend rooms, which are still to come. Whoever builds them replaces the
// imports of this file and deletes it.

export const fdSystem = {
  isFdTable: (): boolean => (userMatch.startMatchinfo ?? userMatch.matchinfo)?.isFdTableMatch() ?? false,
};

export const PokerFdRule = {
  applyToGameData: (_gameType: number, _table: GameData, _rules: Record<string, number>): void => {},
};

export const ensurePokerFdWaitView = (_scene: Node, _prefab: string): void => {};
export const showPokerFdWaiting = (_scene: Node, _prefab: string): void => {};
export const hidePokerFdWaitPlaying = (_scene: Node): void => {};
export const bindPokerFdPlayEvents = (_playView: object): void => {};
