/*
 * Describes the pictures of a membership offer: titles, a card ground, a crown on rays, buy
 * buttons and short labels. Buttons take the ground and the colour of their words from the same
 * tone, so the two can't drift apart. Prices and coin amounts serve only to build file names and
 * are not drawn.
 */
import { drawIcon } from '../draw/icons';
import { drawLitCard } from '../draw/litCard';
import { caption, corners, drawButton } from '../draw/surface';
import { ribbonTitle, windowTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';
import { skin } from '../theme';

/** The price stands on the left of it, in its own label. */
const buyButton = (name: string, tone: 'yellow' | 'gray', text: string) =>
  picture(
    name,
    400,
    96,
    () => `${drawButton(400, 96, tone)}${caption(text, 276, 44, { size: 38, fill: skin[tone].text })}`,
  );

/**
 * The crown is 150 wide from 45, so its middle is at 120 like that of the rays, and it is painted
 * after them to lie on top. In the coin names the separator disappears: 15_000 gives
 * ui_super_member_text_coin_15000.png. The three labels differ in name only.
 */
export const membershipPictures: Recipe[] = [
  ribbonTitle('super_member_title.png', '超级会员'),
  picture(
    'super_member_card.png',
    90,
    160,
    () => drawLitCard(90, 160, ['#6a4a9c', '#2d1d52'], 0.2),
    corners(32),
  ),
  picture(
    'super_member_crown.png',
    240,
    240,
    () => `<g transform="translate(120 120)">${drawRays(118, 14, 0.8)}</g>${drawIcon('crown', 45, 41, 150)}`,
  ),
  buyButton('super_vip_btn_ykt.png', 'gray', '已开通'),
  ...[30, 78, 298].map((price) => buyButton(`ui_super_member_btn_${price}.png`, 'yellow', '立即开通')),
  // Named for what they gave once; the number beside them is the server's.
  ...[15_000, 45_000, 150_000].map((coins) =>
    picture(`ui_super_member_text_coin_${coins}.png`, 140, 40, () =>
      caption('开通立得', 70, 20, { size: 30, fill: '#ffe9b8' }),
    ),
  ),
  windowTitle('super_member_privacy_title.png', '会员服务协议'),
];
