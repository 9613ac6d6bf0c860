/*
 * Builds the recipes for the lobby: its room, the signs of the games, the icon buttons along the
 * edges and the two purses. signButton and purse work out a layout from the picture's size, while
 * the lists supply name, icon and text. The game signs come from the games table, one for each
 * entry, so a game added there gets its sign without a change here. hallRoom uses the same room
 * drawing at the same size, but without the circle and the lantern that the lobby passes in.
 */
import { drawSign, games } from '../draw/games';
import { drawIcon, type Icon } from '../draw/icons';
import { drawLantern, drawTallRoom, tallRoom } from '../draw/room';
import { caption, drawButton, drawPlate } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color, skin } from '../theme';

/** A sign with its name below, as along the edges of the lobby. */
const signButton = (name: string, width: number, height: number, icon: Icon, text: string, size = 22) =>
  picture(name, width, height, () => {
    // Side of the square icon: what the caption and a gap of 8 leave of the height. A button 84
    // high with type of 22 has 54 left, the shop with 96 and 26 has 62, so larger type shrinks the
    // icon.
    const room = height - size - 8;
    // The shadow is written first so that the icon covers part of it. The icon is centred by (76 -
    // 54) / 2 = 11.
    return `<ellipse cx="${width / 2}" cy="${room - 2}" rx="${room * 0.42}" ry="6" fill="${color.night}" opacity=".4"/>
    ${drawIcon(icon, (width - room) / 2, 0, room)}
    ${caption(text, width / 2, height - size / 2 - 2, { size, fill: '#fff3d6', outline: color.umber, outlineWidth: 5 })}`;
  });

export const lobby: Recipe[] = [
  picture('hallscene_background.jpg', tallRoom.width, tallRoom.height, () =>
    drawTallRoom({ x: 232, y: 345, radius: 205 }, drawLantern(404, 150, 0.62)),
  ),
  ...Object.values(games).map((game) =>
    picture(`hallscene_${game.button}.png`, 250, 210, () => drawSign(game, 250, 210)),
  ),
  signButton('hallscene_BtnActivity.png', 76, 84, 'gift', '活动'),
  signButton('hallscene_BtnWelfare.png', 76, 84, 'envelope', '福利'),
  signButton('hallscene_BtnSuperVip.png', 76, 84, 'crown', '会员'),
  signButton('hallscene_BtnPiggyBank.png', 76, 84, 'piggy', '存钱罐'),
  signButton('hallscene_BtnMahjong.png', 76, 84, 'tile', '麻将'),
  signButton('hallscene_BtnMall.png', 110, 96, 'shop', '商城', 26),
  signButton('hallscene_Btn1yRecharge.png', 110, 96, 'coin', '一元礼', 24),
  picture(
    'hallscene_fastplay.png',
    300,
    84,
    () => `
    ${drawButton(300, 84, 'yellow', 'normal', 30)}
    <path d="M30 24V54L54 39Z" fill="${skin.yellow.text}" stroke="${skin.yellow.text}" stroke-width="6" stroke-linejoin="round"/>
    ${caption('快速开始', 168, 27, { size: 34, fill: skin.yellow.text, spacing: 3 })}`,
  ),
];

/** What the player owns: the thing at the left, room for the amount, and for the plus button at the right. */
const purse = (name: string, icon: Icon) =>
  picture(
    name,
    200,
    48,
    () => `<g transform="translate(14 4)">${drawPlate(186, 40, 20, 0.7)}</g>${drawIcon(icon, 0, 0, 48)}`,
    [52, 0, 44, 0],
  );

/** Behind whatever the lobby's buttons open. */
export const hallRoom = picture('hall_common_bg.jpg', tallRoom.width, tallRoom.height, () => drawTallRoom());

export const hallFurniture: Recipe[] = [
  purse('hall_common_gold.png', 'coin'),
  purse('hall_common_yuanbao.png', 'ingot'),
];
