import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { userinfo } from '../../net/records/UserInfo';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';

/** All levels of one kind, under what the player has come to. */
@component('LevelTable')
@useBind
export class LevelTable extends BaseViewEx {
  balance: 'vip' | 'exp' = 'vip';
  @bindPath(Label, 'content/lblexp') private lblexp!: Label;

  override onEnable(): void {
    super.onEnable();
    this.lblexp.text = `当前经验值：${userinfo[this.balance]}`;
  }
}
