import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { runfastSystem } from './RunfastSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeRunfast')
export class StartGameCodeNodeRunfast extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.RUNFAST, runfastSystem);
  }
}
