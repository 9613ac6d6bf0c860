/*
 * Draws the stock from which windows are put together: buttons, panels, plates, fields, tabs,
 * progress bars, switches, tick boxes and captions. Surfaces are small pieces with border sizes as
 * a last argument, either corners(n) or four numbers; signs and switches are drawn at one size and
 * go without. Where a corner radius is written here, the border is at least as large, as with 22
 * against a radius of 15 for ui_input.png, so a rounder corner may need a larger border too.
 * Colours come mostly from the theme and the shared paints, so a change there reaches many pieces
 * at once.
 */
import { dusk } from '../draw/dusk';
import { edgeTabRoots } from '../draw/edgeTab';
import { paint } from '../draw/paints';
import { caption, corners, drawButton, drawPanel, drawPlate, type State } from '../draw/surface';
import { titleDash, windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName, skin } from '../theme';

/**
 * The value is the ending in the file name. The normal state has none, so ui_btn_yellow.png is the
 * plain button and ui_btn_yellow_pressed.png the same one held down. A state that is left out here
 * gets no picture.
 */
const states: Partial<Record<State, string>> = { normal: '', pressed: '_pressed', hover: '_hover' };

/**
 * Four colours in three states give twelve pictures. Object.entries returns its keys as plain
 * strings, hence the cast back to State, which holds because the type of states admits no other
 * keys. Gray is not in this list: it has the normal look alone and is added by itself in kit.
 */
const buttons = (['yellow', 'green', 'red', 'blue'] as SkinName[]).flatMap((name) =>
  Object.entries(states).map(([state, ending]) =>
    picture(
      `ui_btn_${name}${ending}.png`,
      76,
      76,
      () => drawButton(76, 76, name, state as State),
      corners(30),
    ),
  ),
);

/** A round wooden button with a sign in a box of 24 around its middle. */
export const roundButton = (
  name: string,
  size: number,
  sign: string,
  tone: 'wood' | 'cinnabar' | 'skin_green' = 'wood',
) =>
  picture(name, size, size, () => {
    // Leaves 2 units to the edge, which the shadow needs because it sits 1.5 below the middle. At
    // size 64 the radius is 30 and the shadow ends at 32 + 1.5 + 30 = 63.5, just inside the
    // picture.
    const r = size / 2 - 2;
    // Three discs lie over each other: shadow, brass, face. The face is smaller by 6% of the size,
    // so at 64 a brass rim of 3.84 - 0.5 = 3.34 stays visible. Signs are drawn for a button of 52
    // and scaled by size / 52 along with their pen, which is 5 wide at 52 and about 6.2 at 64.
    // They must be centred on the origin and bring strokes only, as the group sets fill to none.
    return `
    <circle cx="${size / 2}" cy="${size / 2 + 1.5}" r="${r}" fill="${color.night}" opacity=".5"/><circle cx="${size / 2}" cy="${size / 2 - 0.5}" r="${r - 0.5}" fill="${paint.brass}"/>
    <circle cx="${size / 2}" cy="${size / 2 - 0.5}" r="${r - size * 0.06}" fill="${paint[tone]}"/>
    <g transform="translate(${size / 2} ${size / 2 - 0.5}) scale(${size / 52})" fill="none" stroke="${color.cream}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`;
  });

/**
 * Caption and knob change places: when on, the caption is centred at 40 and the knob at 94; when
 * off, they are at 84 and 30. The knob with its edge reaches 94 + 24 + 1.25 = 119.25 at most, so
 * it stays within the 124 of the picture.
 */
const switchFace = (isOn: boolean) => {
  const state = isOn ? 'on' : 'off';
  // Off uses the gray skin, so the state can be read from colour, caption and side alike.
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

/**
 * Both states use this same box, so that it does not shift or change size when the tick appears;
 * only colours differ, and the tick is drawn over it.
 */
const tickBox = (fill: string, line: string) =>
  `<rect x="3" y="3" width="38" height="38" rx="10" fill="${fill}" stroke="${line}" stroke-width="3"/>`;

/**
 * The cross on the close button, two strokes around the origin as roundButton needs them. It is a
 * path, unlike color.glow, which is a colour.
 */
const glow = 'M-9 -9L9 9M9 -9L-9 9';

/** Surfaces and buttons that all windows share. */
export const kit: Recipe[] = [
  ...buttons,
  picture('ui_btn_gray.png', 76, 76, () => drawButton(76, 76, 'gray'), corners(30)),
  roundButton('ui_close.png', 64, `<path d="${glow}"/>`, 'cinnabar'),
  roundButton('ui_back.png', 64, '<path d="M5 -11L-7 0L5 11"/>'),
  roundButton('ui_help.png', 52, '<path d="M-6 -6C-6 -13 7 -13 7 -5C7 0 0 0 0 5M0 12V12.2"/>'),
  roundButton('ui_add.png', 40, '<path d="M0 -10V10M-10 0H10"/>', 'skin_green'),
  switchFace(true),
  switchFace(false),
  picture('ui_panel.png', 140, 140, () => drawPanel(140, 140), corners(52)),
  picture('ui_plate.png', 64, 44, () => drawPlate(64, 44, 21.5), [26, 0, 26, 0]),
  picture('ui_box.png', 64, 64, () => drawPlate(64, 64, 16), corners(22)),
  // The same for paper.
  picture(
    'ui_plaque.png',
    64,
    48,
    () =>
      `<rect x="1" y="1" width="62" height="46" rx="21" fill="${color.walnut}" stroke="${color.brass}" stroke-width="2"/>`,
    corners(22),
  ),
  picture('ui_pill.png', 64, 60, () => '<rect width="64" height="60" rx="30" fill="#fff"/>', corners(30)),
  picture('ui_toast.png', 72, 64, () => drawPlate(72, 64, 22, 1), corners(28)),
  picture(
    'ui_mask.png',
    8,
    8,
    () => `<rect width="8" height="8" fill="${color.night}" opacity=".72"/>`,
    corners(2),
  ),
  dusk('ui_dusk.png'),
  picture(
    'ui_input.png',
    64,
    60,
    () =>
      `<rect x="1" y="1" width="62" height="58" rx="15" fill="#fffaf0" stroke="${color.brass}" stroke-width="2.5"/>`,
    corners(22),
  ),
  picture(
    'ui_sheet.png',
    64,
    64,
    () =>
      `<rect x="1" y="1" width="62" height="62" rx="15" fill="#fffaf0"/><rect x="1.5" y="1.5" width="61" height="61" rx="14.5" fill="none" stroke="#dcbd8c" stroke-width="2"/>`,
    corners(22),
  ),
  picture(
    'ui_row.png',
    64,
    64,
    () =>
      `<rect width="64" height="62" rx="14" fill="#f0d7ab"/><rect x="1" y="1" width="62" height="58" rx="13" fill="#fff8ea"/>`,
    corners(20),
  ),
  picture(
    'ui_tab_on.png',
    76,
    64,
    () =>
      `<rect x="1" y="1" width="74" height="62" rx="18" fill="${color.brassDark}"/><rect x="1" y="1" width="74" height="57" rx="18" fill="${paint.skin_yellow}"/><rect x="3" y="3" width="70" height="53" rx="16" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="1.8"/>`,
    corners(28),
  ),
  picture(
    'ui_tab_off.png',
    76,
    64,
    () =>
      `<rect x="1" y="1" width="74" height="62" rx="18" fill="${paint.woodDark}"/><rect x="2" y="2" width="72" height="60" rx="17" fill="none" stroke="${color.teak}" stroke-width="2"/>`,
    corners(28),
  ),
  titleDash,
  ...edgeTabRoots,
  picture(
    'ui_progress_back.png',
    40,
    22,
    () =>
      `<rect width="40" height="22" rx="11" fill="${color.night}" opacity=".75"/><rect x="1" y="1" width="38" height="20" rx="10" fill="none" stroke="${color.brass}" stroke-opacity=".7" stroke-width="1.6"/>`,
    [16, 0, 16, 0],
  ),
  picture(
    'ui_progress_bar.png',
    40,
    22,
    () =>
      `<rect x="3" y="3" width="34" height="16" rx="8" fill="${paint.skin_yellow}"/><path d="M11 7H29" stroke="#fff" stroke-opacity=".8" stroke-width="2.4" stroke-linecap="round"/>`,
    [16, 0, 16, 0],
  ),
  picture(
    'ui_radio_off.png',
    44,
    44,
    () => `<circle cx="22" cy="22" r="19" fill="#fffaf0" stroke="${color.teak}" stroke-width="3"/>`,
  ),
  picture(
    'ui_radio_on.png',
    44,
    44,
    () =>
      `<circle cx="22" cy="22" r="19" fill="#fffaf0" stroke="${color.jade}" stroke-width="3.5"/><circle cx="22" cy="22" r="11" fill="${paint.skin_green}"/>`,
  ),
  picture('ui_tick_off.png', 44, 44, () => tickBox('#fffaf0', color.teak)),
  picture(
    'ui_tick_on.png',
    44,
    44,
    () =>
      `${tickBox(paint.skin_green, color.jade)}<path d="M12 22L20 30L33 14" fill="none" stroke="#fffbe9" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"/>`,
  ),
  picture(
    'ui_redflag.png',
    26,
    26,
    () =>
      `<circle cx="13" cy="13" r="12" fill="#fff6e4"/><circle cx="13" cy="13" r="9.5" fill="#ee2f24"/><ellipse cx="10" cy="9" rx="4" ry="2.6" fill="#fff" opacity=".7"/>`,
  ),
  picture(
    'ui_arrow.png',
    28,
    28,
    () =>
      `<path d="M10 5L19 14L10 23" fill="none" stroke="${color.teak}" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"/>`,
  ),
];

/**
 * The text colours of these skins are meant for captions on buttons of the same skin: yellow for
 * going ahead, as in '确定' and '重新连接', blue for '取消' and '退出'.
 */
const { yellow, blue } = skin;
/**
 * The width is not worked out from the text, so it has to be chosen with some room. Two characters
 * at 34 with a spacing of 2 take about 72 of the 90, and the four of '重新连接' at 32 about 136 of the
 * 150, which is why that one has smaller type. The height is the same for all, with the text
 * centred at 22.
 */
const title = (name: string, width: number, text: string, fill: string, size = 34) =>
  picture(name, width, 44, () => caption(text, width / 2, 22, { size, fill, spacing: 2 }));

/** Captions that windows set as pictures. */
export const windowCaptions: Recipe[] = [
  title('tipwindow_btn_qr.png', 90, '确定', yellow.text),
  title('tipwindow_btn_qx.png', 90, '取消', blue.text),
  title('tipwindow_btn_chongzhi.png', 90, '充值', yellow.text),
  title('login_common_btn_retry.png', 150, '重新连接', yellow.text, 32),
  title('login_common_btn_quit.png', 90, '退出', blue.text),
  windowTitle('login_common_tishiTitle.png', '提示'),
  windowTitle('login_common_lost_title.png', '网络连接失败'),
];
