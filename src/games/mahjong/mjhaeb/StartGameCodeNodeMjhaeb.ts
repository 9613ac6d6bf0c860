import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { haebSystem } from './HaebSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeMjhaeb')
export class StartGameCodeNodeMjhaeb extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.MJHAEB, haebSystem);
  }
}
