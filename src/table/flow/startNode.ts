import { type GameType, GameUtil } from '../../core/defs/GameDef';
import { Component } from '../../engine/component';
import { comp, prefab } from '../../engine/prefab';
import type { BaseGameSystem } from '../../net/systems/BaseGameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';

/** The prefab that comes with a game's code, and makes the game known. */
export function startNode(gameType: GameType, system: BaseGameSystem) {
  class StartGameCodeNode extends Component {
    override onLoad(): void {
      gameSystemMgr.addGameSystemMap(gameType, system);
    }
  }
  return prefab(`startGameCodeNode_${GameUtil.GameTypeType2String(gameType)}`, {}, [comp(StartGameCodeNode)]);
}
