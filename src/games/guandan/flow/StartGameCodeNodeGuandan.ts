import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { guandanSystem } from './GuandanSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeGuandan')
export class StartGameCodeNodeGuandan extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.GUANDAN, guandanSystem);
  }
}
