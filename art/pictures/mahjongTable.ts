/*
 * Draws the controls and signs of the table itself: the decision buttons, their glowing frames,
 * the grounds of dialogs, badges and the clock. The clock is the involved part. Sides are numbered
 * 0 to 3 by their place in one table of edges, and the side that sits east decides which wind is
 * written where. A dial is drawn for each east, and a matching highlight for each pair of side and
 * east is laid over it, so both must use the same geometry.
 */
import { caption, drawButton, drawPlate } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName, skin } from '../theme';

/** A decision of the own seat: one large sign. */
const action = (name: string, text: string, tone: SkinName) =>
  picture(
    `action_${name}.png`,
    120,
    120,
    () =>
      drawButton(120, 120, tone, 'normal', 30) +
      caption(text, 60, 57, {
        size: text.length > 1 ? 44 : 76,
        family: text.length > 1 ? 'text' : 'title',
        fill: '#fffbe9',
        outline: skin[tone].edge,
        outlineWidth: 7,
      }),
  );

/**
 * A wide faint line under a narrow bright one gives the glow. The wide one reaches from .5 to
 * 11.5, so it just stays inside the picture. The frames are larger than what they surround: 150
 * against a button of 120, and 231 by 122 against the smaller dialog of 215 by 106, which is 15
 * and 8 more on each side.
 */
const ring = (name: string, width: number, height: number, corner: number) =>
  picture(
    name,
    width,
    height,
    () =>
      `<rect x="6" y="6" width="${width - 12}" height="${height - 12}" rx="${corner + 4}" fill="none" stroke="#ffe14d" stroke-width="11" opacity=".35"/><rect x="9" y="9" width="${width - 18}" height="${height - 18}" rx="${corner}" fill="none" stroke="#ffe14d" stroke-width="6"/>`,
  );

const badge = (name: string, text: string, fill: string) =>
  picture(
    name,
    34,
    34,
    () =>
      `<circle cx="17" cy="17" r="15.5" fill="${fill}" stroke="${color.glow}" stroke-width="2.5"/>${caption(text, 17, 17, { size: 20, fill: '#fff' })}`,
  );

// ---- The clock

/** As it lies on the table, a little flatter than high. */
const dial = { width: 112, height: 94 };
/**
 * Indexed by the number of steps in the order of play from the east seat, not by side.
 */
const winds = ['東', '南', '西', '北'];
/** In the order of play, with the middle of its edge and how far that is turned. By side: left, opposite, right, own. */
const edges = [
  { name: 'left', x: -1, y: 0, turn: 90 },
  { name: 'opposite', x: 0, y: -1, turn: 180 },
  { name: 'right', x: 1, y: 0, turn: 270 },
  { name: 'bottom', x: 0, y: 1, turn: 0 },
];
/**
 * Sides as play passes them: own, right, opposite, left. It runs against the numbering of the
 * edges, so a wind can't be found by subtracting side numbers directly.
 */
const round = [3, 2, 1, 0];

/**
 * Marks are drawn on a square around 0, 0 and flattened here. The ground with its stroke measures
 * 111, which becomes about 93 of the 94 high picture.
 */
const onDial = (marks: string) =>
  `<g transform="translate(${dial.width / 2} ${dial.height / 2}) scale(1 .84)">${marks}</g>`;
/**
 * Drawn for the lower edge and turned clockwise from there, so 90 brings it to the left and 270 to
 * the right.
 */
const quarter = (turn: number, fill: string) =>
  `<path d="M-26 27L-45 49H45L26 27Z" transform="rotate(${turn})" fill="${fill}"/>`;

/**
 * With side 0 and east 3 the places are 3 and 0, so three steps give 北. With side 3 and east 0 the
 * difference is -3; adding 4 makes it 1, which gives 南. Without that, the remainder would stay
 * negative and find no wind.
 */
function windAt(side: number, east: number): string {
  const steps = (round.indexOf(side) - round.indexOf(east) + 4) % 4;
  return winds[steps]!;
}

/**
 * The distance of 38 is the middle of a quarter, which spans 27 to 49. Only the place follows the
 * side; the letter itself is not turned.
 */
function sign(side: number, east: number, fill: string): string {
  const { x, y } = edges[side]!;
  return caption(windAt(side, east), x * 38, y * 38, { size: 19, fill });
}

/**
 * The number in the file name is the side that sits east, and that side's wind is picked out in a
 * brighter colour.
 */
const dialOf = (east: number) =>
  picture(`face_1_table_clock_bg${east}.png`, dial.width, dial.height, () =>
    onDial(
      `<rect x="-54" y="-54" width="108" height="108" rx="18" fill="${color.night}" stroke="${color.brass}" stroke-width="3"/>${edges.map(({ turn }) => quarter(turn, color.walnut)).join('')}<rect x="-26" y="-26" width="52" height="52" rx="9" fill="#140b0d"/>${edges.map((_, side) => sign(side, east, side === east ? '#ff9a7a' : '#c9a98a')).join('')}`,
    ),
  );

/** Lies over the whole dial. */
const focusOf = (side: number, east: number) =>
  picture(`face_1_clock_focus_${edges[side]!.name}${east}.png`, dial.width, dial.height, () =>
    onDial(quarter(edges[side]!.turn, color.lamp) + sign(side, east, '#5e2a08')),
  );

const sides = [0, 1, 2, 3];

/**
 * Four dials, sixteen highlights and one frame. The frame is 8 larger than the dial on each side
 * and has to be placed with that offset to surround it.
 */
export const mahjongClock: Recipe[] = [
  ...sides.map(dialOf),
  ...sides.flatMap((east) => sides.map((side) => focusOf(side, east))),
  picture('face_1_table_clock_aperture.png', dial.width + 16, dial.height + 16, () => {
    const [width, height] = [dial.width + 16, dial.height + 16];
    return `<rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="20" fill="none" stroke="#ff4b36" stroke-width="8"/>`;
  }),
];

/**
 * A sign of two letters, such as 取消, is set at 44 in the text face, a single one at 76 in the
 * title face. The two auto_win pictures keep their captions at the same spots, so the letters
 * don't jump when one replaces the other.
 */
export const mahjongTable: Recipe[] = [
  action('quxiao', '取消', 'gray'),
  action('chupai', '出牌', 'yellow'),
  action('guo', '过', 'gray'),
  action('hu', '胡', 'red'),
  action('ting', '听', 'blue'),
  action('chi', '吃', 'green'),
  action('peng', '碰', 'green'),
  action('gang', '杠', 'green'),
  ring('action_advised.png', 150, 150, 38),
  picture('meld_dialog_bg_3.png', 215, 106, () => drawPlate(215, 106, 16, 0.78)),
  picture('meld_dialog_bg_4.png', 309, 134, () => drawPlate(309, 134, 16, 0.78)),
  ring('meld_dialog_advised.png', 231, 122, 22),
  picture(
    'ting_button.png',
    100,
    100,
    () =>
      `<circle cx="50" cy="52" r="46" fill="${color.brassDark}"/><circle cx="50" cy="49" r="44" fill="${color.umber}" stroke="${color.lamp}" stroke-width="5"/>${caption('听口', 50, 49, { size: 34, fill: color.lamp })}`,
  ),
  picture(
    'auto_win.png',
    96,
    96,
    () =>
      `<circle cx="48" cy="50" r="42" fill="${skin.gray.edge}"/><circle cx="48" cy="47" r="41" fill="${skin.gray.base}" stroke="${color.cream}" stroke-width="4"/>${caption('自动', 48, 34, { size: 25, fill: '#fff' })}${caption('胡牌', 48, 62, { size: 25, fill: '#fff' })}`,
  ),
  picture(
    'auto_win_on.png',
    96,
    96,
    () =>
      `<circle cx="48" cy="47" r="41" fill="${skin.red.base}" stroke="${color.lamp}" stroke-width="5"/>${caption('自动', 48, 34, { size: 25, fill: color.lamp })}${caption('胡牌', 48, 62, { size: 25, fill: color.lamp })}`,
  ),
  picture(
    'mahjong_turn.png',
    128,
    128,
    () =>
      `<defs><radialGradient id="halo" cx="64" cy="64" r="59" gradientUnits="userSpaceOnUse"><stop offset=".8" stop-color="${color.lamp}" stop-opacity=".7"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient></defs><circle cx="64" cy="64" r="59" fill="url(#halo)"/><circle cx="64" cy="64" r="47" fill="none" stroke="#fff3c0" stroke-width="6"/>`,
  ),
  badge('mahjong_dealer.png', '庄', '#cf2e26'),
  badge('mahjong_ready.png', '听', '#24916f'),
];
