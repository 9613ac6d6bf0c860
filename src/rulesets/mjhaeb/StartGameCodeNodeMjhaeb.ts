import { Component, component, GameType, gameSystemMgr } from '../index';
import { haebSystem } from './HaebSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeMjhaeb')
export class StartGameCodeNodeMjhaeb extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.MJHAEB, haebSystem);
  }
}
