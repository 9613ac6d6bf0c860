import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { stareSystem } from './StareSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeStare')
export class StartGameCodeNodeStare extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.STARE, stareSystem);
  }
}
