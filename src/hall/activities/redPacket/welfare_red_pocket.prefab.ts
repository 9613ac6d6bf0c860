/*
 * The window from which a packet is sent to a group. ShareRedPacketPopupView binds
 * content/btn_share, so that name has to stay; the view changes none of the other nodes.
 */
import { node } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { textButton } from '../../../ui/textButton';
import { packetFoot, packetText, packetWindow } from './packetWindow';
import { ShareRedPacketPopupView } from './ShareRedPacketPopupView';

export default packetWindow('welfare_red_pocket', ShareRedPacketPopupView, 'red_packet_title_share.png', [
  packetText('lbl_invitation', 188, '一起拆，人人有份'),
  node('rays', { y: 36 }, [sprite('red_packet_rays.png')]),
  node('coins', { y: 30 }, [sprite('act_heap.png')]),
  packetText('lbl_desc', -132, '分享到微信群，再点击群聊的链接进来即可拆红包'),
  textButton('btn_share', packetFoot, 'yellow', '分享到群'),
]);
