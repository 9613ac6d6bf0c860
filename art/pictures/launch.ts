/*
 * Builds the pictures for starting up and signing in: a background with a repair button and an age
 * notice, the logo, and the sign-in buttons. Captions are part of the drawings, so a change of
 * wording is made here. In the markup the layers run from back to front, with shadows and dark
 * plates written before what lies on them. signIn returns a plain picture and a second one for
 * each way to sign in, which is why its results are spread into the exported list.
 */
import { paint } from '../draw/paints';
import { drawLantern, drawRoom } from '../draw/room';
import { drawSuit, suits } from '../draw/suits';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/**
 * The lanterns hang in mirrored pairs: 222 and 1058 add up to the width of 1280, and so do 326 and
 * 954, so moving one means moving its partner. The dark band covers the lowest 160 of the 720
 * units and comes last, so that it dims the room behind it.
 */
export const launchScene: Recipe[] = [
  picture(
    'resources_bg.jpg',
    1280,
    720,
    () => `
    ${drawRoom({ x: 640, y: 330, radius: 262 })}${drawLantern(222, 130, 1)}${drawLantern(1058, 130, 1)}${drawLantern(326, 30, 0.62)}${drawLantern(954, 30, 0.62)}
    <rect y="560" width="1280" height="160" fill="${color.night}" opacity=".55"/>`,
  ),
  picture(
    'resources_btn_repair.png',
    120,
    48,
    () => `
    <rect x="1" y="1" width="118" height="46" rx="23" fill="${color.night}" fill-opacity=".65" stroke="${color.brass}" stroke-width="2"/>
    <path d="M24 32L34 22M33 13A8 8 0 0 0 24 23L17 30A3.5 3.5 0 0 0 22 35L29 28A8 8 0 0 0 39 19L34 23L30 19Z" fill="${color.lamp}"/>${caption('修复', 74, 24, { size: 26, fill: color.cream })}`,
  ),
  picture(
    'resources_age_approprite.png',
    80,
    104,
    () => `
    <rect x="1.5" y="1.5" width="77" height="101" rx="12" fill="#fff" stroke="#2f6fb0" stroke-width="3"/><path d="M3 66H77V90Q77 101 66 101H14Q3 101 3 90Z" fill="#2f6fb0"/>
    ${caption('16+', 40, 35, { size: 40, fill: '#2f6fb0' })}${caption('适龄提示', 40, 83, { size: 17, fill: '#fff' })}`,
  ),
];

/** A way to sign in: the picture is a whole button, shown at 0.27 of its size. */
const signIn = (name: string, text: string, [top, base]: [string, string], sign: string) =>
  ['', '_h'].map((ending) =>
    picture(
      `${name}${ending}.png`,
      800,
      260,
      () => `
      <defs><linearGradient id="face" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${base}"/></linearGradient></defs>
      <rect x="6" y="${ending ? 20 : 12}" width="788" height="${ending ? 236 : 244}" rx="118" fill="${color.night}" opacity=".5"/><rect x="6" y="${ending ? 16 : 4}" width="788" height="232" rx="116" fill="url(#face)" ${ending ? 'opacity=".86"' : ''}/>
      <rect x="16" y="${ending ? 26 : 14}" width="768" height="212" rx="106" fill="none" stroke="#fff" stroke-opacity=".4" stroke-width="7"/>
      <g transform="translate(0 ${ending ? 12 : 0})"><g transform="translate(-16 0)">${sign}</g>${caption(text, 510, 120, { size: 104, fill: '#fff', fit: 420 })}</g>`,
    ),
  );

/**
 * The name is written twice, 2 units apart: first dark with an outline of 22, then in coin with
 * one of 9, so the lower copy shows as a thick edge. The suits take their places by index from
 * four positions, mirrored about the middle (64 with 456, 98 with 422), so a fifth suit would have
 * none.
 */
export const loginScene: Recipe[] = [
  picture(
    'login_scene_logo.png',
    520,
    150,
    () => `
    <g transform="translate(260 74)"><path d="M-250 0C-200 -34 -150 -44 -110 -44H110C150 -44 200 -34 250 0C200 34 150 44 110 44H-110C-150 44 -200 34 -250 0Z" fill="${color.night}" opacity=".62"/><path d="M-236 0C-190 -30 -146 -39 -108 -39H108C146 -39 190 -30 236 0C190 30 146 39 108 39H-108C-146 39 -190 30 -236 0Z" fill="none" stroke="${color.brass}" stroke-width="2"/></g>
    ${suits.map((suit, i) => drawSuit(suit, [64, 98, 422, 456][i]!, 74, 28, paint.brassFlat)).join('')}
    ${caption('牌桌', 262, 74, { size: 122, family: 'title', fill: '#7a2414', outline: '#2b100a', outlineWidth: 22, spacing: 8 })}
    ${caption('牌桌', 262, 72, { size: 122, family: 'title', fill: paint.coin, outline: '#8a3416', outlineWidth: 9, spacing: 8 })}`,
  ),
];

/**
 * A call yields two pictures, the plain one and one ending in _h. In the second the face, sign and
 * caption sit 12 lower, while the shadow still ends at 256, and the face is slightly transparent,
 * so the button looks pushed in. A sign must stay left of the caption, which is centred at 510
 * with 420 to fit in and so may begin at 300. Signs are moved 16 to the left, so the first one,
 * reaching 302, ends at 286.
 */
export const signIns: Recipe[] = [
  ...signIn(
    'z_weixindenglu',
    '微信登录',
    ['#5fd08a', '#1f9a55'],
    '<path d="M150 118C150 84 176 62 208 62C240 62 264 82 266 110C234 110 210 130 212 158C196 158 188 156 180 153L160 164L164 146C155 139 150 129 150 118Z" fill="#fff"/><path d="M222 156C222 132 240 118 262 118C286 118 302 134 302 154C302 164 297 172 290 178L293 192L277 184C240 192 222 178 222 156Z" fill="#fff"/>',
  ),
  ...signIn(
    'z_appledenglu',
    'Apple 登录',
    ['#4a4c55', '#17181d'],
    '<circle cx="215" cy="92" r="32" fill="#fff"/><path d="M158 184C158 142 186 134 215 134C244 134 272 142 272 184Z" fill="#fff"/>',
  ),
];
