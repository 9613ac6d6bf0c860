import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { signUps } from '../../net/systems/way/signUps';
import { way } from '../../net/systems/way/way';
import { BaseView } from '../../ui/BaseView';
import { hearAnswer } from './question';

/** A coin table lacks opponents, perhaps before the player sees it. Whatever ends that wait closes this window. */
@component('KeepSearchingView')
export class KeepSearchingView extends BaseView {
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_200; // before the card that covers the lobby
  }

  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.leave, this.waitOn);
  }

  private leave(): void {
    this.hide();
    if (way.isOnWay) signUps.giveUp();
    else gameSystemMgr.curGameSystem?.exitToHallFromGame();
  }

  private waitOn(): void {
    if (way.isOnWay) this.hide();
    else gameSystem.waitOn();
  }
}
