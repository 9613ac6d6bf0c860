/*
 * Describes the pictures of a player's personal pages, with the titles of the prize form, the VIP
 * windows and the nickname window. Titles come from windowTitle, while the other pieces are drawn
 * here as plain SVG shapes. Frames that must fit different sizes carry corners as their last
 * argument; pictures without it are made for one size.
 */
import { drawIcon } from '../draw/icons';
import { paint } from '../draw/paints';
import { caption, corners } from '../draw/surface';
import { windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/**
 * For a piece with corners, the number must be larger than where its curve ends and less than half
 * the side. The strip has a radius of 24 and gets 28, which leaves 8 of 64 in between; the chosen
 * frame ends its curve at 3 + 13 = 16 and gets 22. In personal_worn the words stand at 36 and not
 * at 40, because the notch cuts the ribbon down to 70 at that height. In personal_edge the
 * even-odd rule leaves a hole in the middle, so only the corners and the rim cover what lies
 * below.
 */
export const personalPictures: Recipe[] = [
  picture(
    'personal_side.png',
    214,
    636,
    () =>
      `<path d="M0 18Q0 0 18 0H212V634H18Q0 634 0 616Z" fill="${paint.wood}"/><path d="M212 0V634" stroke="${color.brass}" stroke-width="3"/>`,
  ),
  picture(
    'personal_strip.png',
    64,
    76,
    () =>
      `<rect width="64" height="76" rx="24" fill="${paint.woodDark}"/><rect x="1.5" y="1.5" width="61" height="73" rx="22.5" fill="none" stroke="${color.brass}" stroke-width="2"/>`,
    corners(28),
  ),
  picture(
    'personal_chosen.png',
    64,
    64,
    () => `<rect x="3" y="3" width="58" height="58" rx="13" fill="none" stroke="#f08a24" stroke-width="6"/>`,
    corners(22),
  ),
  picture(
    'personal_lock.png',
    40,
    40,
    () =>
      `<circle cx="20" cy="20" r="20" fill="${color.night}" opacity=".78"/><path d="M14 17V12A6 6 0 0 1 26 12V17" fill="none" stroke="${color.lamp}" stroke-width="3.5"/><rect x="10" y="17" width="20" height="15" rx="4" fill="${paint.coin}"/>`,
  ),
  picture(
    'personal_worn.png',
    80,
    34,
    () =>
      `<path d="M0 14Q0 0 14 0H80L70 17L80 34H0Z" fill="${paint.skin_green}"/>${caption('使用中', 36, 17, { size: 20, fill: '#fffbe9' })}`,
  ),
  picture(
    'personal_time.png',
    84,
    32,
    () => `<rect width="84" height="32" rx="16" fill="${color.night}" opacity=".78"/>`,
  ),
  // Over a table's picture: rounds its corners on a sheet.
  picture(
    'personal_edge.png',
    64,
    64,
    () =>
      `<path fill-rule="evenodd" d="M0 0H64V64H0ZM18 2Q2 2 2 18V46Q2 62 18 62H46Q62 62 62 46V18Q62 2 46 2Z" fill="#fffaf0"/><rect x="2" y="2" width="60" height="60" rx="15" fill="none" stroke="${paint.brass}" stroke-width="3"/>`,
    corners(22),
  ),
];

/** Titles of the form in which a prize is claimed. */
export const formPictures: Recipe[] = [
  windowTitle('recv_addr_title_txhm.png', '填写手机号码'),
  windowTitle('recv_addr_title_txshdz.png', '填写收货地址'),
  windowTitle('recv_addr_title_xxqr.png', '信息确认'),
];

/**
 * The shield is drawn around the point 150, 126. Its tip reaches 226, and half of its stroke of 7
 * brings that to 229.5, just inside the height of 230.
 */
export const vipPictures: Recipe[] = [
  windowTitle('vip_title.png', 'VIP特权'),
  windowTitle('vip_levels_title.png', 'VIP等级'),
  windowTitle('honour_levels_title.png', '荣誉等级'),
  picture('vip_shield.png', 300, 230, () => {
    // Only the right wing is described; the left one is the same markup mirrored by scale(-1 1).
    // The second path needs its own fill="none", or it would inherit the coin fill of the group.
    const wing =
      '<path d="M52 -26C84 -28 116 -36 142 -52C142 -34 138 -20 130 -8C126 6 118 16 108 24C98 38 80 48 54 50Z"/><path d="M60 -6C88 -4 112 -4 130 -8M60 22C80 26 96 26 108 24" fill="none"/>';
    // The wings come first so that the shield hides their inner ends, which start at 52 while the
    // shield reaches 78. The crown is outside the moved group, so its place counts from the corner
    // of the picture: 114 + 36 = 150 puts it in the middle.
    return `<g transform="translate(150 126)"><g fill="${paint.coin}" stroke="#b06a1c" stroke-width="3" stroke-linejoin="round">${wing}<g transform="scale(-1 1)">${wing}</g></g>
    <path d="M0 -70C24 -56 50 -50 78 -50V14C78 58 40 82 0 100C-40 82 -78 58 -78 14V-50C-50 -50 -24 -56 0 -70Z" fill="${paint.cinnabar}" stroke="${color.brass}" stroke-width="7" stroke-linejoin="round"/>
    <path d="M0 -58C22 -46 45 -40 68 -39V14C68 51 35 72 0 88" fill="#fff" opacity=".1"/></g>${drawIcon('crown', 114, 4, 72)}`;
  }),
];

export const nicknamePictures: Recipe[] = [windowTitle('modify_nickname_title.png', '修改昵称')];
