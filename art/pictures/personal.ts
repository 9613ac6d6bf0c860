import { paint } from '../draw/paints';
import { caption, corners } from '../draw/surface';
import { windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { color, skin } from '../theme';

const switchFace = (isOn: boolean) => {
  const state = isOn ? 'on' : 'off';
  const tone = isOn ? 'green' : 'gray';
  return picture(
    `ui_switch_${state}.png`,
    124,
    60,
    () => `
    <rect x="1" y="2" width="122" height="57" rx="28.5" fill="${skin[tone].edge}"/><rect x="1" y="1" width="122" height="54" rx="27" fill="${paint[`skin_${tone}`]}"/>
    ${caption(isOn ? '开' : '关', isOn ? 40 : 84, 28, { size: 26, fill: '#fffbe9' })}<circle cx="${isOn ? 94 : 30}" cy="29" r="25" fill="${color.night}" opacity=".35"/><circle cx="${isOn ? 94 : 30}" cy="27" r="24" fill="${paint.cream}" stroke="${color.brass}" stroke-width="2.5"/>`,
  );
};

export const personalPictures: Recipe[] = [
  switchFace(true),
  switchFace(false),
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
];

/** Titles of the form in which a prize is claimed. */
export const formPictures: Recipe[] = [
  windowTitle('recv_addr_title_txhm.png', '填写手机号码'),
  windowTitle('recv_addr_title_txshdz.png', '填写收货地址'),
  windowTitle('recv_addr_title_xxqr.png', '信息确认'),
];

export const vipPictures: Recipe[] = [
  windowTitle('vip_title.png', 'VIP特权'),
  windowTitle('vip_levels_title.png', 'VIP等级'),
  windowTitle('honour_levels_title.png', '荣誉等级'),
];
