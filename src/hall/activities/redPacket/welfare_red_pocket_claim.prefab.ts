/*
 * The window of ShareRedPacketClaimView. The label starts empty because draw writes it, and
 * btnAgain, like the coin, is shown or hidden there by the number of packets opened.
 */
import { node } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { videoButton } from '../videoButton';
import { openCoin, prize } from './openCoin';
import { packetFoot, packetText, packetWindow } from './packetWindow';
import { ShareRedPacketClaimView } from './ShareRedPacketClaimView';

export default packetWindow(
  'welfare_red_pocket_claim',
  ShareRedPacketClaimView,
  'red_packet_title_friend.png',
  [
    node('rays', { y: 20 }, [sprite('red_packet_rays.png')]),
    openCoin,
    prize,
    packetText('labelTip', -140),
    videoButton('btnAgain', packetFoot, '再领一次'),
  ],
);
