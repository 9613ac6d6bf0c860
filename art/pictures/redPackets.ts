/*
 * Describes the pictures of a red packet: the packet, the coin that opens it, rays and two titles.
 * The drawing functions work around the origin, so each picture first moves them to its own
 * centre.
 */
import { drawOpenCoin, drawPacket } from '../draw/packet';
import { caption } from '../draw/surface';
import { drawRays } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';

/**
 * The picture grows with the text, 62 for each character, and the caption stands at half of that:
 * five characters give a width of 310 and a centre of 155. The count holds for Chinese characters
 * of one code unit each, as used here.
 */
const title = (name: string, text: string) =>
  picture(name, text.length * 62, 64, () =>
    caption(text, text.length * 31, 32, {
      size: 50,
      family: 'title',
      fill: '#fff3dc',
      outline: '#8e2118',
      outlineWidth: 7,
      spacing: 5,
    }),
  );

/**
 * The packet of 470 x 640 leaves a margin of 3 all round. The coin's picture is 196 high but
 * centred at 95, so 101 lies below the centre.
 */
export const redPacketPictures: Recipe[] = [
  picture('red_packet.png', 476, 646, () => `<g transform="translate(238 323)">${drawPacket(470, 640)}</g>`),
  picture('red_packet_open.png', 190, 196, () => `<g transform="translate(95 95)">${drawOpenCoin(92)}</g>`),
  picture(
    'red_packet_rays.png',
    384,
    384,
    () => `<g transform="translate(192 192)">${drawRays(190, 14, 0.7)}</g>`,
  ),
  title('red_packet_title_share.png', '分享红包'),
  title('red_packet_title_friend.png', '好友的红包'),
];
