import { component } from '../../engine/registry';
import { userMatch } from '../../net/records/UserMatch';
import { BaseView } from '../../ui/BaseView';

/** Says that a table is being put together. It may be asked for late, when the hand runs already. */
@component('ZuZhuoView')
export class ZuZhuoView extends BaseView {
  override onEnable(): void {
    super.onEnable();
    if (userMatch.matchinfo?.isPlaying) this.hide();
  }
}
