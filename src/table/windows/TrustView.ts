import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Widget } from '../../engine/widgets/Widget';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';

/** What has the last word at the end of a hand. */
const results: ScreenName[] = ['landResult.prefab', 'wheelResultView.prefab', 'reviveView.prefab'];

export interface Trusted {
  callback?: () => void;
  /** How far from the middle the words stand, where they would hide his hand at the lower edge. */
  y?: number;
}

/** Lies over the table while the server plays for the player. A tap anywhere gives him his cards back. */
@component('TrustView')
@useBind
export class TrustView extends BaseView<Trusted> {
  @bindPath() private bg!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    this.bg.on('click', this.cancel, this);
    const { y } = this._data ?? {};
    if (y === undefined) return;
    for (const name of ['plate', 'btn_txt_qxtg'])
      assign(this.bg.child(name, Widget), { bottom: null, centerY: y });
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
