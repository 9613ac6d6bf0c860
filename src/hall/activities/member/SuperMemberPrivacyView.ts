/*
 * Lets the opener decide through its data whether the agreement can be agreed to. A tap on the
 * button runs the opener's callback, then hides the window.
 */
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { BaseViewEx } from '../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';

interface Asked {
  showAgreeBtn?: boolean;
  onAgreeCallback?: () => void;
}

/** The members' agreement, to read or to agree to. */
@component('SuperMemberPrivacyView')
@useBind
export class SuperMemberPrivacyView extends BaseViewEx<Asked> {
  @bindPath('content/btn_read') private btn_read!: Node;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_read, () => {
      this._data?.onAgreeCallback?.();
      this.hide();
    });
  }

  override onEnable(): void {
    super.onEnable();
    // Set at each enabling, as one opening may want the button and the next not; without data it
    // stays hidden.
    this.btn_read.active = this._data?.showAgreeBtn ?? false;
  }
}
