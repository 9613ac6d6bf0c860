import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';

/** What has the last word at the end of a hand. */
const results: ScreenName[] = ['landResult.prefab', 'reviveView.prefab'];

/** Lies over the table while the server plays for the player. A tap anywhere gives him his cards back. */
@component('TrustView')
@useBind
export class TrustView extends BaseView<{ callback?: () => void }> {
  @bindPath() private bg!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    this.bg.on('click', this.cancel, this);
  }

  override onEnable(): void {
    super.onEnable();
    if (results.some((name) => uiManager.hasInView(name))) this.hide();
  }

  private cancel(): void {
    this._data?.callback?.();
    this.hide();
  }
}
