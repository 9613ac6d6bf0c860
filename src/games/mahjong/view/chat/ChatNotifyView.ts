import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { stopTweens, tween } from '../../../../engine/tween';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';

/** A number that pops up over the table: how long the player has to wait with his next phrase. */
@component('ChatNotifyView')
@useBind
export class ChatNotifyView extends BaseView<{ countDown: number | string }> {
  @bindPath() private bg!: Node;
  @bindPath(Label, 'bg/label') private label!: Label;

  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    this.label.text = String(this._data?.countDown ?? '');
    this.bg.scale = 0;
    tween(this.bg)
      .to(0.3, { scale: 1 })
      .delay(1)
      .call(() => this.hide())
      .start();
  }

  override onDisable(): void {
    super.onDisable();
    stopTweens(this.bg);
  }
}
