/*
 * Takes a new nickname from an edit box, checks its length and sends it to the server. The view
 * closes as soon as the request is sent, without waiting for the reply.
 */
import { component } from '../../engine/registry';
import { EditBox } from '../../engine/widgets/EditBox';
import { showToast } from '../../net/notices';
import { accountSystem } from '../../net/systems/AccountSystem';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { onTap } from '../util/onTap';

/**
 * The toast in confirm spells this number out, so the two must change together. A name of 11
 * passes, one of 12 doesn't.
 */
const LONGEST = 11;

/** Another name for the player, who sees it once the server has taken it. */
@component('ModifyNicknameView')
@useBind
export class ModifyNicknameView extends BaseViewEx {
  @bindPath(EditBox, 'content/edit_nickname') private field!: EditBox;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this._content!.child('btn_ok'), this.confirm);
    onTap(this, this._content!.child('btn_cancel'), this.hide);
  }

  /**
   * Emptied each time, so that an earlier attempt doesn't reappear.
   */
  override onEnable(): void {
    super.onEnable();
    this.field.text = '';
  }

  private confirm(): void {
    const { text } = this.field;
    if (!text) showToast('昵称不能为空');
    else if (text.length > LONGEST) showToast('昵称不能超过11个字符');
    else {
      accountSystem.UpdateAccountReq(text, '');
      this.hide();
    }
  }
}
