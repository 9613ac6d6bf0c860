/*
 * The window of a friend's packet, run by ShareRedPacketGuideView. The seal starts hidden and lies
 * where the coin does, at y 20, since the view shows one in place of the other. The amount of
 * 50-200 is fixed text that the view doesn't bind, so it won't follow what the server gives.
 */
import { label } from '../../../engine/label';
import { node } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { seal } from '../seal';
import { openCoin, prize } from './openCoin';
import { packetText, packetWindow } from './packetWindow';
import { ShareRedPacketGuideView } from './ShareRedPacketGuideView';

export default packetWindow(
  'welfare_red_pocket_guide',
  ShareRedPacketGuideView,
  'red_packet_title_friend.png',
  [
    packetText('title_note', 188, '群友请你拆一个'),
    node('rays', { y: 20 }, [sprite('red_packet_rays.png')]),
    seal('taken', { y: 20, scale: 1.6, active: false }),
    openCoin,
    prize,
    node(
      'jbamountbg',
      { y: -168, width: 340, height: 76 },
      [sprite('ui_plate.png', { type: 'sliced' })],
      [
        node('coin', { x: -124, width: 56, height: 56 }, [sprite('1000.png')]),
        node('jbtext', { x: 28, color: 0xffd65a }, [label({ text: '50-200金币', fontSize: 40, bold: true })]),
      ],
    ),
    packetText('tips', -246, '拆开就是你的'),
  ],
);
