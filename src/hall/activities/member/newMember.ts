import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import type { Reply } from '../../../net/replies/Schema';
import { rewardList } from '../../../net/rewardList';
import { openScreen } from '../../util/openScreen';

/** Welcomes a new member, who may have closed the window before his payment was through. */
export const newMember = {
  subscribe(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.BuyMemberAck'), newMember, newMember.welcome);
  },
  welcome({ bonus }: Reply<'cproto.BuyMemberAck'>): void {
    const data = { rewards: rewardList(bonus), tips: '购买会员成功' };
    openScreen({ name: 'CommonAwardTips.prefab', data, isMulty: true });
  },
};
