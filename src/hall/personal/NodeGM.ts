/*
 * Opens customer service from one button: through the channel's own conversation inside WeChat,
 * through customerService elsewhere.
 */
import { sdkMgr } from '../../core/channel/SDKManager';
import { component } from '../../engine/registry';
import { customerService } from '../../net/systems/CustomerService';
import { BaseView } from '../../ui/BaseView';
import { onTap } from '../util/onTap';
import { isWx } from '../util/platform';

const conversation = {
  showMessageCard: false,
  sessionFrom: 'officalaccount',
  sendMessagePath: 'gift',
  sendMessageTitle: '',
  sendMessageImg: '',
};

/** The way to somebody who helps. */
@component('NodeGM')
export class NodeGM extends BaseView {
  /**
   * Inside WeChat a missing channel makes the tap do nothing; it doesn't fall back to
   * customerService.
   */
  override onLoad(): void {
    super.onLoad();
    onTap(this, this.node.child('BtnWeChat'), () => {
      if (isWx()) sdkMgr.channel?.openCustomerService(conversation);
      else customerService.open();
    });
  }
}
