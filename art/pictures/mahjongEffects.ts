/*
 * Makes golden lettering for what is called out or won, and the cloth plates that lie behind the
 * names of wins. The texts come from the client's own effect config, with a local table for
 * entries that carry no name. Words and plates are then joined into one list and dealt out again:
 * what any table may need goes to one export, the rest to a list by level. All of this runs while
 * the module loads, so a config entry that lacks a text or a known level fails there and not at
 * drawing time.
 */
import { uniqBy } from 'es-toolkit';
import { MahjongLocalEffectCfg } from '../../src/games/mahjong/view/effects/MahjongCommonEffectDef';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** What is called out over the table, and those wins whose names the client doesn't know. */
const spoken: Readonly<Record<string, string>> = {
  effect_texiaozi_chi: '吃',
  effect_texiaozi_peng: '碰',
  effect_texiaozi_gang: '杠',
  effect_texiaozi_ting: '听',
  effect_texiaozi_hu: '胡',
  effect_texiaozi_guo: '过',
  effect_texiaozi_chiting: '吃听',
  effect_texiaozi_pengting: '碰听',
  effect_texiaozi_kanbao: '看宝',
  yipaoduoxiang_zhongdeng: '一炮多响',
  gangshangpao_zhongdeng: '杠上炮',
  qiangganghu_zhongdeng: '抢杠胡',
  gangkai_zhongdeng: '杠上开花',
  haidilaoyue_zhongdeng: '海底捞月',
};

/**
 * The prefix decides three things: the size of the letters, the colour of their edge and the list
 * they end in. Names in the table above without it, such as gangkai_zhongdeng, are treated as
 * wins.
 */
const isClaim = (name: string) => name.startsWith('effect_');

/** Golden letters that can be read over tiles of any colour. */
function lettering(name: string, text: string, size: number, edge: string): Recipe {
  // A letter takes its size plus 4% spacing, and the rest is room for the outlines. Two letters at
  // 92 give 191.36 + 33.12, rounded up to 225 wide and 126 high. The length counts UTF-16 units,
  // so a rare character outside the basic plane would count twice.
  const [width, height] = [Math.ceil(text.length * size * 1.04 + size * 0.36), Math.ceil(size * 1.36)];
  const [x, y] = [width / 2, height / 2];
  // Shared by the three layers so that their letters lie exactly over each other. They go from the
  // widest outline to the narrowest, since each later layer hides the middle of the one before.
  const look = { size, family: 'title', spacing: size * 0.04 } as const;
  return picture(
    name,
    width,
    height,
    () =>
      caption(text, x, y + size * 0.04, {
        ...look,
        fill: color.night,
        outline: color.night,
        outlineWidth: size * 0.22,
      }) +
      caption(text, x, y, { ...look, fill: edge, outline: edge, outlineWidth: size * 0.18 }) +
      caption(text, x, y, { ...look, fill: paint.coin, outline: '#fff6d8', outlineWidth: size * 0.05 }),
  );
}

interface Cloth {
  light: string;
  base: string;
  /**
   * Also edges the letters of a win of the same level, which ties the word to its plate.
   */
  fold: string;
}

/**
 * Keyed by level. The lookups assume the key exists, so a win with a new level needs an entry here
 * first.
 */
const cloths: Record<number, Cloth> = {
  1: { light: '#3fae8c', base: '#1f7361', fold: '#0e3b34' },
  2: { light: '#7c8ff0', base: '#4450b8', fold: '#222a6c' },
  3: { light: '#ff7a4e', base: '#d0301f', fold: '#7c140f' },
};

const HEIGHT = 176;

/** Behind a win's name; the dearest ones shine. */
function plate(level: number, word: string, width: number): Recipe {
  const { light, base, fold } = cloths[level]!;
  const [x, y] = [width / 2, HEIGHT / 2];
  const body = `M34 ${y - 40}Q${x} ${y - 62} ${width - 34} ${y - 40}L${width - 10} ${y}L${width - 34} ${y + 40}Q${x} ${y + 62} 34 ${y + 40}L10 ${y}Z`;
  // A wedge is 84 long, just short of the half height of 88. Level three stretches the wreath
  // sideways by width / 190: at 540 that is 2.84, so a ray reaches about 239 of the 270 to the
  // side.
  const rays = around(
    18,
    0,
    (_x, _y, angle) => `<path d="M-9 -84L0 0L9 -84Z" transform="rotate(${angle})"/>`,
  );
  return picture(
    `lv${level}_${word}.png`,
    width,
    HEIGHT,
    () => `
    <defs><linearGradient id="cloth" x2="0" y2="1"><stop stop-color="${light}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${fold}"/></linearGradient></defs>
    ${level === 3 ? `<g transform="translate(${x} ${y}) scale(${(width / 190).toFixed(2)} 1)" fill="${color.lamp}" opacity=".6">${rays}</g>` : ''}
    <path d="${body}" transform="translate(0 5)" fill="${color.night}" opacity=".5"/><path d="${body}" fill="url(#cloth)" stroke="${paint.brass}" stroke-width="4"/>
    <path d="M46 ${y - 28}Q${x} ${y - 50} ${width - 46} ${y - 28}M46 ${y + 28}Q${x} ${y + 50} ${width - 46} ${y + 28}" fill="none" stroke="${color.lamp}" stroke-opacity=".7" stroke-width="${level}"/>`,
  );
}

const widths = { erzi: 340, sanzi: 440, sizi: 540 };
/**
 * Level one has no sizi plate, which leaves eight: two, three and three.
 */
const plates = [1, 2, 3].flatMap((level) =>
  Object.entries(widths)
    .filter(([word]) => level > 1 || word !== 'sizi')
    .map(([word, width]) => plate(level, word, width)),
);

/**
 * Several effects may share one picture, and the first in the config settles its text and level.
 */
const words = uniqBy(
  Object.values(MahjongLocalEffectCfg).flatMap((config) => {
    // Without a level of its own an effect counts as level two.
    const { imgPath, displayName, fanLevel = 2 } = config!;
    if (!imgPath) return [];
    const text = displayName ?? spoken[imgPath.replace('.png', '')]!;
    const size = isClaim(imgPath) ? 116 : 92;
    return [
      {
        fanLevel,
        recipe: lettering(imgPath, text, size, isClaim(imgPath) ? '#7d1c17' : cloths[fanLevel]!.fold),
      },
    ];
  }),
  ({ recipe }) => recipe.name,
);

/** Those that every table may show. */
const common = ['zimo_pt', 'dianpao_pt', 'pinghu_pt', 'liuju', 'weiting'].map((name) => `${name}.png`);
/**
 * Of level one only the plates count as common by their name; its words do so only if they are
 * claims or listed above.
 */
const isCommon = (name: string) => isClaim(name) || common.includes(name) || name.startsWith('lv1_');

/**
 * A plate's level is read back from its file name: the third character of lv3_erzi.png is 3.
 * Renaming the plates would break the sorting below.
 */
const all = [...plates.map((recipe) => ({ fanLevel: Number(recipe.name[2]), recipe })), ...words];
/**
 * The complement of winWords: the same test sends a recipe either here or to the list of its
 * level, where index 0 stands for level one.
 */
export const claimWords = all.flatMap(({ recipe }) => (isCommon(recipe.name) ? [recipe] : []));
/** By how much the wins are worth: few hands show more than one. */
export const winWords = [1, 2, 3].map((level) =>
  all.flatMap(({ fanLevel, recipe }) => (fanLevel === level && !isCommon(recipe.name) ? [recipe] : [])),
);
