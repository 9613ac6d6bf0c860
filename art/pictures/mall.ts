/*
 * Draws the pictures for rewards, the shop and the exchange of balls for coins. Most are assembled
 * from shared drawing helpers for icons, treasures, buttons and titles, with gradients and frames
 * added where a picture needs its own ground. Plates and cards are kept apart from the things
 * shown on them, so one ground can serve many goods. The reward band fades out at both ends and
 * has no detail that would suffer from being stretched sideways. The order of shapes within a
 * drawing matters, since later ones cover earlier ones.
 */
import { edgeTab } from '../draw/edgeTab';
import { drawIcon, type Icon } from '../draw/icons';
import { paint } from '../draw/paints';
import { caption, drawButton } from '../draw/surface';
import { pageTitle, windowTitle } from '../draw/titles';
import { drawPile, drawRays, drawTreasure } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { roundButton } from './kit';

/** The plate under a thing that is given, and what hangs around it. */
export const rewardPictures: Recipe[] = [
  picture(
    'reward_item.png',
    118,
    118,
    () => `
    <defs><radialGradient id="lit" cx=".5" cy=".45" r=".6"><stop stop-color="#fffdf2"/><stop offset="1" stop-color="#ffd98a"/></radialGradient></defs>
    <rect x="2" y="5" width="114" height="112" rx="22" fill="${color.night}" opacity=".5"/><rect x="2" y="1" width="114" height="112" rx="22" fill="${paint.brass}"/><rect x="7" y="6" width="104" height="102" rx="17" fill="url(#lit)"/>`,
  ),
  // Stretched over the width of any screen.
  picture(
    'reward_band.png',
    640,
    208,
    () => `
    <defs><linearGradient id="band"><stop stop-color="#8c1f17" stop-opacity="0"/><stop offset=".16" stop-color="#8c1f17" stop-opacity=".92"/><stop offset=".5" stop-color="#b8321f"/><stop offset=".84" stop-color="#8c1f17" stop-opacity=".92"/><stop offset="1" stop-color="#8c1f17" stop-opacity="0"/></linearGradient>
    <linearGradient id="thread"><stop stop-color="#ffd27a" stop-opacity="0"/><stop offset=".2" stop-color="#ffd27a"/><stop offset=".8" stop-color="#ffd27a"/><stop offset="1" stop-color="#ffd27a" stop-opacity="0"/></linearGradient></defs>
    <rect width="640" height="208" fill="url(#band)"/><path d="M0 0H640V4H0ZM0 204H640V208H0Z" fill="url(#thread)"/><path d="M0 10H640V11.5H0ZM0 196.5H640V198H0Z" fill="url(#thread)" opacity=".6"/>`,
  ),
  picture(
    'reward_ribbon.png',
    504,
    108,
    () => `<g transform="translate(252 58)">
    <path d="M-250 -18L-190 -26V34L-250 42L-232 12ZM250 -18L190 -26V34L250 42L232 12Z" fill="#8c1f17"/>
    <path d="M-214 -38Q0 -56 214 -38V30Q0 12 -214 30Z" fill="${paint.cinnabar}"/><path d="M-214 -33Q0 -51 214 -33M-214 25Q0 7 214 25" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>
    ${caption('恭喜获得', 4, -12, { size: 46, family: 'title', fill: '#ffe9a8', outline: '#7a1a12', outlineWidth: 7, spacing: 8 })}</g>`,
  ),
  picture(
    'reward_rays.png',
    460,
    460,
    () => `<g transform="translate(230 230)">${drawRays(230, 18, 0.5)}</g>`,
  ),
];

/**
 * Painted from back to front: shadow, brass frame, ground, light, the shadow under the goods and
 * last the cloth along the top. The light starts at y 46, above the cloth's lower edge at 52 to
 * 58, so its upper border is hidden. Goods are meant to stand at about y 197, where the flat
 * ellipse lies. Only the cloth differs between the cards.
 */
const goodsCard = (name: string, cloth: string) =>
  picture(
    name,
    238,
    284,
    () => `
    <defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="#fff0c8"/><stop offset="1" stop-color="#f3b45c"/></linearGradient><radialGradient id="light" cx=".5" cy=".48" r=".5"><stop stop-color="#fff" stop-opacity=".85"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
    <rect x="2" y="6" width="234" height="278" rx="24" fill="${color.night}" opacity=".45"/><rect x="2" y="1" width="234" height="278" rx="24" fill="${paint.brass}"/>
    <rect x="7" y="6" width="224" height="268" rx="19" fill="url(#ground)"/><rect x="7" y="46" width="224" height="166" fill="url(#light)"/><ellipse cx="119" cy="197" rx="74" ry="9" fill="${color.night}" opacity=".2"/>
    <path d="M7 26Q7 6 26 6H212Q231 6 231 26V52Q119 64 7 52Z" fill="${cloth}"/><path d="M7 52Q119 64 231 52" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>`,
  );

/**
 * Unlike the other helpers here this one yields several recipes, so its result has to be spread
 * into a list. The name is passed on without an ending.
 */
const shopTab = (name: string, icon: Icon, text: string) =>
  edgeTab(`mall_tab_${name}`, 180, () => drawIcon(icon, 10, 20, 40), text);

/**
 * Each tier is drawn once in coins and once in ingots. The ingots are numbered 10 higher, so tier
 * 3 is store_item_3.png in coins and store_item_13.png in ingots. More than ten tiers would make
 * the two ranges collide.
 */
const tiers = [1, 2, 3, 4, 5, 6];

/**
 * The cost plates are bare buttons without any lettering, so a price has to be laid over them.
 * Both share one size, and so do the two goods cards, which lets either currency use the same
 * layout.
 */
export const mallPictures: Recipe[] = [
  pageTitle('mall_title.png', '商城'),
  goodsCard('mall_goods_coin.png', '#17604f'),
  goodsCard('mall_goods_sycee.png', '#7a1f2c'),
  picture('mall_cost_coin.png', 200, 58, () => drawButton(200, 58, 'yellow')),
  picture('mall_cost_sycee.png', 200, 58, () => drawButton(200, 58, 'green')),
  picture('mall_sycee.png', 46, 46, () => drawIcon('ingot', 0, 0, 46)),
  ...shopTab('bankrupt', 'piggy', '破产礼包'),
  ...shopTab('special', 'gift', '特惠礼包'),
  ...shopTab('coin', 'coin', '金币'),
  ...shopTab('sycee', 'ingot', '元宝'),
  ...tiers.map((tier) => picture(`store_item_${tier}.png`, 150, 150, () => drawTreasure('coin', tier))),
  ...tiers.map((tier) => picture(`store_item_${tier + 10}.png`, 150, 150, () => drawTreasure('ingot', tier))),
];

/**
 * Drawn around 0, 0, from -30 to 34 across and 24 up and down. The shift by 34 and 28 where it is
 * used brings it to 4 to 68 in a picture 72 wide and 4 to 52 in one 56 high, which leaves an even
 * margin of 4.
 */
const arrow = `<path d="M-30 -9H6V-24L34 0L6 24V9H-30Z" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="2" stroke-linejoin="round"/>`;

/**
 * In a pile the first two numbers of a triple are the place and the third the size: the single
 * ball at 65, 55 sits in the middle of its 130 by 110 picture. The pictures of balls and coins
 * share that size, so they can stand in for each other on either side of the arrow. Minus and plus
 * use the same horizontal bar from -10 to 10 and so line up as a pair. The knob's shadow lies 3
 * lower than the knob and ends exactly at the lower edge, 31 + 25 = 56.
 */
export const exchangePictures: Recipe[] = [
  windowTitle('exchange_title.png', '龙珠兑换'),
  picture('exchange_arrow.png', 72, 56, () => `<g transform="translate(34 28)">${arrow}</g>`),
  picture('exchange_ball.png', 130, 110, () => drawPile('ball', [[65, 55, 84]])),
  picture('exchange_balls.png', 130, 110, () =>
    drawPile('ball', [
      [35, 72, 62],
      [95, 72, 62],
      [65, 36, 62],
    ]),
  ),
  picture('exchange_coin.png', 130, 110, () =>
    drawPile('coin', [
      [46, 54, 70],
      [86, 56, 72],
    ]),
  ),
  picture('exchange_coins.png', 130, 110, () =>
    drawPile('coin', [
      [65, 32, 58],
      [34, 58, 60],
      [96, 58, 60],
      [65, 76, 62],
    ]),
  ),
  roundButton('ui_minus.png', 76, '<path d="M-10 0H10"/>', 'skin_green'),
  roundButton('ui_plus.png', 76, '<path d="M0 -10V10M-10 0H10"/>', 'skin_green'),
  picture(
    'ui_slider_knob.png',
    56,
    56,
    () => `
    <circle cx="28" cy="31" r="25" fill="${color.night}" opacity=".4"/><circle cx="28" cy="28" r="25" fill="${paint.brass}"/><circle cx="28" cy="28" r="19" fill="${paint.coin}"/><path d="M22 19V37M28 17V39M34 19V37" stroke="#a65f14" stroke-width="2.5" stroke-linecap="round"/>`,
  ),
];
