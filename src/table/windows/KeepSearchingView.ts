import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { BaseView } from '../../ui/BaseView';
import { hearAnswer } from './question';

/** A coin table lacks opponents. Whatever ends that wait closes this window. */
@component('KeepSearchingView')
export class KeepSearchingView extends BaseView {
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.leave, () => gameSystem.waitOn());
  }

  private leave(): void {
    this.hide();
    gameSystemMgr.curGameSystem?.exitToHallFromGame();
  }
}
