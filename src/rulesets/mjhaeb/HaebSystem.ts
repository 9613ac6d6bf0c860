import { type GameType, type Id, UsualSystem } from '../index';
import { HaebData } from './HaebData';

/** A small set of rules, to try mahjong tables with. It is no part of a released client. */
export class HaebSystem extends UsualSystem {
  constructor() {
    super('mjhaebScene.prefab', ['chatCell1.prefab', 'chatCell2.prefab', 'chatContentPanel.prefab']);
  }

  override createGameData(matchId: Id, gameType: GameType): void {
    this.gameData = new HaebData(matchId, gameType);
  }
}

export const haebSystem = new HaebSystem();
