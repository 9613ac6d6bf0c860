import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { readRealFile } from '../realFiles';
import { effects } from './effects';
import { encode } from './mp3';
import { music } from './music';

type Recipe = keyof typeof effects | keyof typeof music;

const points = (from: number, to: number, name: (point: number) => string) =>
  Array.from({ length: to - from + 1 }, (_, i) => name(from + i));
const pair = (name: string) => [`${name}_1`, `${name}_2`];

/**
 * Which sound the client hears under which names, by asset bundle. Lines that only a voice could speak have the
 * sound of what they comment on.
 */
const names: Record<string, Partial<Record<Recipe, readonly string[]>>> = {
  module_login_common: {
    click: ['click_setting', 'click_general', 'click'],
    back: ['click_return'],
  },
  module_hall_common: {
    lobby: ['bg_normal_lobby'],
    coins: ['mtcashin', 'result_add_gold_sound', 'coindown'],
    score: ['jiesuan_paizi'],
    on: ['trust'],
    off: ['untrust'],
  },
  module_poker_common: {
    table: ['bg_normal'],
    shuffle: ['hllord_s_shuff_card'],
    laugh: ['gaoxing'],
    sob: ['weiqu'],
    growl: ['fennu'],
    incense: ['shaoxiang'],
  },
  module_ddz: {
    deal: ['lord_final_deal_cards'],
    turn: ['lord_final_turn_cards'],
    card: ['lord_product_card_1_3', ...points(3, 17, (p) => `lord_v_1card_${p}`)],
    pair: points(3, 15, (p) => `lord_v_2card_${p}`),
    triple: [...points(3, 15, (p) => `lord_v_3card_${p}`), 'lord_v_3with1', 'lord_v_3with2', 'lord_v_4with2'],
    row: ['straight', 'chainpairs', 'plane_1', 'bomb_1', 'rocket2'].map((play) => `lord_v_${play}`),
    pass: ['lord_v_pass_2'],
    call0: ['lord_v_callscore_0'],
    call1: ['lord_v_callscore_1'],
    call2: ['lord_v_callscore_2'],
    call3: ['lord_v_callscore_3'],
    double: ['lordhl_v_double1'],
    straight: ['lord_s_straight'],
    plane: ['lord_s_plane'],
    bomb: ['lord_s_bomb'],
    rocket: ['lord_s_rocket'],
    alarm: [...pair('lord_v_remain_single'), ...pair('lord_v_remain_couple')],
    win: ['lord_gamewin'],
    lose: ['lord_gamelose'],
    spring: ['lord_s_spring_win'],
    springLost: ['lord_s_spring_fail'],
  },
  module_mahjong_emotion: {
    kiss: ['kiss_e'],
    clink: ['cheer_s'],
    sling: ['sling_s'],
    splat: ['sling_e'],
    punch: ['emotion_boxing'],
    lash: ['lash_e'],
  },
  module_game_begin: { start: ['touxiang_zhuangji_putong'] },
  module_game_promote: {
    promoted: ['normal', 'final', 'award_first', 'award'].flatMap((stage) => pair(`promotion_${stage}`)),
    out: ['promotion_out'],
  },
  module_game_tournament: {
    champion: pair('diploma_champion'),
    diploma: ['runnerup', 'third', 'superior', 'tryhard'].flatMap((place) => pair(`diploma_${place}`)),
  },
};

const list = (folder: string) => (existsSync(folder) ? readdirSync(folder).sort() : []);

/** The sounds of a bundle, by path. A recording in "assets-src/<bundle>/audio" takes the place of what is made here. */
export function soundIndex(bundle: string): Record<string, { file: string }> {
  const made = Object.entries(names[bundle] ?? {}).flatMap(([recipe, known]) =>
    known.map((name) => [`audio/${name}.mp3`, { file: `${recipe}.mp3` }]),
  );
  const recorded = list(`assets-src/${bundle}/audio`).map((name) => [
    `audio/${name}`,
    { file: `${bundle}/audio/${name}` },
  ]);
  return Object.fromEntries([...made, ...recorded]);
}

export const soundBundles = [...new Set([...Object.keys(names), ...list('assets-src')])];

export const soundFiles = () => [
  ...new Set(soundBundles.flatMap((bundle) => Object.values(soundIndex(bundle)).map(({ file }) => file))),
];

/** Made once: playing and packing all of them takes some seconds. */
export function readSound(file: string): Buffer | null {
  const name = file.replace('.mp3', '') as Recipe;
  const isMusic = name in music;
  const play = { ...effects, ...music }[name];
  if (!play) return readRealFile(file);
  const folder = 'node_modules/.cache/sounds';
  const cached = `${folder}/${version()}-${file}`;
  if (existsSync(cached)) return readFileSync(cached);
  const encoded = encode(play(), isMusic);
  mkdirSync(folder, { recursive: true });
  for (const old of list(folder).filter((name) => !name.startsWith(version())))
    rmSync(`${folder}/${old}`, { force: true });
  writeFileSync(cached, encoded);
  return encoded;
}

/** Changes with the recipes. */
let ownVersion = '';
function version(): string {
  if (!ownVersion) {
    const hash = createHash('sha1');
    for (const source of list('art/sounds').filter((name) => !name.includes('test')))
      hash.update(readFileSync(`art/sounds/${source}`));
    ownVersion = hash.digest('hex').slice(0, 8);
  }
  return ownVersion;
}
