/*
 * Registers the one shared ddzSystem under both DDZ and DDZBXP when the node loads, so the two
 * game types use the same system object and its table record.
 */
import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { ddzSystem } from './DdzSystem';

/** Comes with the game's code and makes the game known. */
@component('StartGameCodeNodeDdz')
export class StartGameCodeNodeDdz extends Component {
  override onLoad(): void {
    for (const type of [GameType.DDZ, GameType.DDZBXP]) gameSystemMgr.addGameSystemMap(type, ddzSystem);
  }
}
