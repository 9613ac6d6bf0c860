// @others

import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';

/** What a rule set's own plate says while players are waited for. */
@component('zuzhuo')
@useBind
export class zuzhuo extends BaseView {
  @bindPath(Label, 'tip/label') protected label!: Label;

  override onEnable(): void {
    super.onEnable();
    this.updateLabel();
  }

  protected updateLabel(): void {}

  show(): void {
    this.node.active = true;
  }
}
