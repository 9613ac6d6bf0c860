/*
 * Draws what appears between the steps of a hand: advice, suit choices, tiles laid out for an
 * exchange, words of praise and the tabs above the closing banners. Tables of names and texts are
 * run through a few drawing helpers, and the results are joined into two exported lists. The
 * exchange piles take their colours from the tile skins, so a skin added there gets its piles here
 * as well. Table keys go straight into file names, so they are not free to change.
 */
import { paint } from '../draw/paints';
import { caption, drawPlate } from '../draw/surface';
import { drawTile } from '../draw/tiles/pile';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { tileBacks } from './mahjongTiles';

/** A line of advice over the table. */
const prompt = (name: string, text: string, width: number) =>
  picture(
    `${name}.png`,
    width,
    48,
    () => drawPlate(width, 48, 24, 0.78) + caption(text, width / 2, 24, { size: 26, fill: color.glow }),
  );

/**
 * A tone lists light, base and edge in that order; the disc unpacks it by position.
 */
const suits = [
  { name: 'wan', word: '万', tone: ['#ff8a6a', '#c8321f', '#7a160e'] },
  { name: 'tiao', word: '条', tone: ['#6fdca8', '#1f8a63', '#0c4636'] },
  { name: 'tong', word: '筒', tone: ['#ffd67a', '#d8902a', '#7d4a10'] },
];

/**
 * Every measure follows from the radius, so one drawing serves both sizes. At 116 the radius is
 * 58, the rim 3.5 wide and the letter about 60; at 46 they are 23, 1.4 and about 24. The face is
 * raised by 4% of the radius, which lets more of the dark edge show below it.
 */
const disc = (name: string, size: number, word: string, [light, base, edge]: string[]) => {
  const r = size / 2;
  return picture(
    name,
    size,
    size,
    () => `
    <defs><radialGradient id="disc" cx=".4" cy=".3" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${base}"/></radialGradient></defs>
    <circle cx="${r}" cy="${r}" r="${r - 1}" fill="${edge}"/><circle cx="${r}" cy="${r - r * 0.04}" r="${r * 0.92}" fill="url(#disc)" stroke="${color.glow}" stroke-width="${(r * 0.06).toFixed(1)}"/>
    ${caption(word, r, r, { size: r * 1.04, family: 'title', fill: '#fffbe9', outline: edge, outlineWidth: r * 0.12 })}`,
  );
};

/** Before a hand the players do without a suit. */
const missing: Recipe[] = [
  ...suits.flatMap(({ name, word, tone }) => [
    disc(`missing_btn_${name}.png`, 116, word, tone),
    disc(`dq_${name}.png`, 46, word, tone),
  ]),
  prompt('tip_fixmissing_text', '请选择一门定缺的花色', 340),
  prompt('tip_fixmissing_wait', '等待其他玩家定缺', 300),
  prompt('tip_fixmissing_wrong', '这门花色不能定缺', 300),
  picture(
    'missing_advised.png',
    70,
    34,
    () =>
      `<rect x="1" y="1" width="68" height="32" rx="10" fill="${color.cinnabar}" stroke="${color.glow}" stroke-width="2"/>${caption('推荐', 35, 17, { size: 21, fill: '#fff' })}`,
  ),
  picture(
    'missing_warning.png',
    320,
    96,
    () =>
      `<path d="M16 4H304Q316 4 316 16V64Q316 76 304 76H60L18 94L34 76H16Q4 76 4 64V16Q4 4 16 4Z" fill="${paint.cream}" stroke="${color.brass}" stroke-width="2.5"/>`,
  ),
];

/** Before a hand the players exchange tiles; these lie face down, by their number and the side. */
const piles: Readonly<Record<number, readonly [row: number, left: number, right: number]>> = {
  2: [5, 11, 8],
  3: [1, 4, 2],
  4: [6, 12, 9],
  5: [7, 13, 10],
};
/**
 * Each skin gets three pictures for each of the four counts: one row and two columns. The second
 * prompt holds two full-width blanks before 张, and trimming them would close the gap in the
 * sentence.
 */
const exchange: Recipe[] = [
  prompt('tip_exchange_three', '请选择三张同花色的牌', 340),
  prompt('tip_exchange_count', '请选择　　张同花色的牌', 340),
  ...Object.entries(tileBacks).flatMap(([skin, back]) =>
    Object.entries(piles).flatMap(([key, [row, ...columns]]) => {
      // Object keys come back as strings, and the count is needed as a number for the length of
      // the array.
      const count = Number(key);
      // For three tiles the row is 142 wide, with tiles starting at 2, 48 and 94.
      const [width, height] = [count * 46 + 4, 66];
      const rows = picture(`face_${skin}_huanpai_${row}.png`, width, height, () =>
        Array.from({ length: count }, (_, i) => drawTile(back, 2 + i * 46, 2, 45, 44, 16)).join(''),
      );
      // Columns advance by 34: three tiles start at 2, 36 and 70 in a picture 122 high. The added
      // 20 gives the last one room for its lower edge. Tiles are joined from top to bottom, so a
      // nearer one is painted over the one behind it.
      const upright = columns.map((number) =>
        picture(`face_${skin}_huanpai_${number}.png`, 62, count * 34 + 20, () =>
          Array.from({ length: count }, (_, i) => drawTile(back, 2, 2 + i * 34, 58, 34, 14)).join(''),
        ),
      );
      return [rows, ...upright];
    }),
  ),
];

const praises: Readonly<Record<string, string>> = {
  angang: '暗杠',
  tianting: '天听',
  shuangke: '双刻',
  sanke: '三刻',
  sike: '四刻',
  shuanghun: '双混',
  sanhun: '三混',
  sidajingang: '四大金刚',
  yishangyiting: '一向听',
  gang_xuanfeng: '旋风杠',
  gang_xi: '喜杠',
  '1se4dui': '一色四对',
  '1se5dui': '一色五对',
  '1se6dui': '一色六对',
  '1se7dui': '一色七对',
};
const goodHands = Object.entries(praises).map(([name, text]) => {
  // Four letters at 40 would need 160 of the 136 available; at 32 they take 128. Three letters
  // still fit at 40, with 120.
  const size = text.length > 3 ? 32 : 40;
  return picture(`${name}.png`, 136, 46, () =>
    caption(text, 68, 23, { size, family: 'title', fill: paint.coin, outline: '#7c140f', outlineWidth: 6 }),
  );
});

export const mahjongSteps: Recipe[] = [...missing, ...exchange, ...goodHands];

/** Tabs above the banners at a hand's end. */
const tab = (name: string, text: string, [light, base, edge]: string[]) => {
  // A letter takes 38, its size of 36 plus the spacing of 2, and 60 is left for the slanted ends.
  // 胡 gives 98, 自摸 136 and 抢杠胡 174.
  const width = 60 + text.length * 38;
  return picture(
    `pf_txt_${name}.png`,
    width,
    54,
    () => `
    <defs><linearGradient id="tab" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${base}"/></linearGradient></defs>
    <path d="M14 3H${width - 14}L${width - 3} 52H3Z" fill="url(#tab)" stroke="${edge}" stroke-width="2.5"/>${caption(text, width / 2, 28, { size: 36, family: 'title', fill: '#fff3cf', outline: edge, outlineWidth: 5, spacing: 2 })}`,
  );
};
/**
 * Light, base and edge, as the tab unpacks them. Red marks the ways to win and blue the discard
 * that lets another win.
 */
const won = ['#e8553c', '#a82417', '#5e0f0a'];
const lost = ['#5f7fc4', '#2c4684', '#14234a'];
export const bannerWords: Recipe[] = [
  tab('zimo', '自摸', won),
  tab('hu', '胡', won),
  tab('qianggang', '抢杠胡', won),
  tab('dianpao', '点炮', lost),
];
