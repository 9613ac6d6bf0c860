/*
 * Maps the sound names that each client bundle knows to recipes of synthesised sound, and turns a
 * recipe into an MP3 when it is asked for. The table `names` is what the index reads: soundIndex
 * turns one bundle's part of it into paths, and soundFiles gathers the distinct files behind all
 * bundles. A file is called after its recipe plus ".mp3"; readSound gets the recipe back from that
 * name, plays and encodes it, and keeps the result on disk under a hash of the sources. The
 * folders are relative, so the process has to run where art/sounds and node_modules lie.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { effects } from './effects';
import { encode } from './mp3';
import { music } from './music';
import type { Sound } from './synth';
import { spokenTiles, type TileName, tileNames } from './tileNames';

/**
 * The keys of `names` are checked against this union, so a recipe that is misspelt or was removed
 * there fails to compile instead of leaving a name without its sound.
 */
type Recipe = keyof typeof effects | keyof typeof music | TileName;

/**
 * Both ends are included: points(3, 5, String) gives '3', '4' and '5', hence the + 1 in the
 * length.
 */
const points = (from: number, to: number, name: (point: number) => string) =>
  Array.from({ length: to - from + 1 }, (_, i) => name(from + i));
/**
 * Spelled as in the names of module_guandan, with capitals. Each rank gives two names per recipe
 * there, so '10' under call1 becomes v_f_p_single_10 and v_f_p_single_10_level.
 */
const ranks = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', 'blackjoker', 'redjoker'];
/**
 * The small letters matter, as these go straight into the names of module_runfast; `ranks` can't
 * stand in for them, and there are no jokers here. The order has no effect on the index.
 */
const runfastRanks = [...points(3, 10, String), 'j', 'q', 'k', 'a', '2'];
/** A man and a woman at the mahjong table. */
const harbin = (word: string) => [`haeb_fe_${word}`, `haeb_ma_${word}`];
/**
 * The zero is fixed text, not padding: takes('g_chi', 3) ends in g_chi_03, but a tenth take would
 * be called _010. Counts therefore stay below ten.
 */
const takes = (name: string, count: number) => points(1, count, (take) => `${name}_0${take}`);
/**
 * Names are matched letter by letter, so 'thinking' and 'thingking', or 'dontLeave' and
 * 'dontleave', are entries of their own and neither covers the other. Each phrase is listed twice,
 * once ending in Sc and once in normal.
 */
const phrases = [
  'whatyourwant',
  'thinking',
  'thingking',
  'goodplay',
  'gotobathroom',
  'dontLeave',
  'dontleave',
  'isitall',
];
/**
 * For names numbered without a zero, unlike `takes`. The recipe key `pair` in the table has
 * nothing to do with this function.
 */
const pair = (name: string) => [`${name}_1`, `${name}_2`];
/** At the Stare table. One more has two names. */
const treasures = ['wwdz', 'wglc', 'yfly', 'ltsh', 'flsq', 'fhxy', 'szdl', 'slxz', 'tsyd'];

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
  module_guandan: {
    deal: ['sfx_deal_cards'],
    card: ['sfx_takeout_cards_1', 'sfx_takeout_cards_2'],
    row: ['sfx_double_straight', 'sfx_triple_straight'],
    triple: ['sfx_triple_carry_pair'],
    spring: ['sfx_straight_flush'],
    bomb: ['sfx_bomb'],
    rocket: ['sfx_bomb_joker'],
    pass: ['sfx_takeout_pass'],
    back: ['v_f_takeout_pass'],
    // A string for each card of the rank.
    call1: ranks.flatMap((rank) => [`v_f_p_single_${rank}`, `v_f_p_single_${rank}_level`]),
    call2: ranks.flatMap((rank) => [`v_f_p_pair_${rank}`, `v_f_p_pair_${rank}_level`]),
    call3: [
      ...ranks.flatMap((rank) => [`v_f_p_triple_${rank}`, `v_f_p_triple_${rank}_level`]),
      ...ranks.map((rank) => `v_f_level_${rank}`),
      'v_f_p_s_triple_carry_pair',
      'v_f_finish_jiefeng',
    ],
    straight: ['single', 'double', 'triple'].map((row) => `v_f_p_s_${row}_straight`),
    double: [
      ...['straight_flush', 'bomb', 'bomb_super', 'bomb_joker'].map((play) => `v_f_p_s_${play}`),
      'v_f_kanggong',
    ],
    alarm: ['single', 'double', 'less'].map((few) => `v_f_alert_${few}`),
    promoted: ['v_f_finish_first'],
    win: points(1, 3, (result) => `v_f_result_win${result}`),
    lose: points(1, 3, (result) => `v_f_result_lose${result}`),
  },
  module_stare: {
    table: ['gdy-table-01'],
    deal: ['05get'],
    turn: ['g65', 'g66', 'g67'],
    start: ['sfx_start_multiple'],
    flick: points(1, 3, (take) => `01TheCards-0${take}`),
    card: ['02HardCards'],
    call1: points(0, 12, (p) => `g${p}`),
    call2: ['g0d', ...points(13, 24, (p) => `g${p}`)],
    call3: ['g27', 'g29', 'g30', 'g31'],
    pass: ['g37', 'g38'],
    bomb: ['bomb_effect'],
    double: points(47, 51, (p) => `g${p}`),
    straight: ['dragon_effect', 'sp_v_chainpairs'],
    // With the last cards of a hand.
    promoted: ['g33', 'g46', 'g52', 'g53', 'g54'],
    out: ['g57'],
    springLost: ['g59'],
    win: ['08victory'],
    lose: ['09loss'],
    score: points(60, 64, (p) => `g${p}`),
    coins: ['11gold'],
    shuffle: ['sfx_tc_turn1', 'sfx_tc_turn2'],
    champion: [...treasures, 'fcdx'].map((treasure) => `sfx_tc_${treasure}`),
    on: [...treasures, 'fcdc'].map((treasure) => `v_f_tc_${treasure}`),
  },
  module_runfast: {
    flick: ['effect_discard'],
    card: runfastRanks.map((rank) => `nan_rf_voice_card_1_${rank}`),
    pair: runfastRanks.map((rank) => `nan_rf_voice_card_2_${rank}`),
    triple: [
      ...runfastRanks.map((rank) => `nan_rf_voice_card_3_${rank}`),
      ...['3d1', '3d2', '4d1', '4d2', '4d3'].map((play) => `nan_rf_voice_${play}`),
    ],
    row: [
      ...points(1, 3, (p) => `nan_rf_voice_plane_${p}`),
      ...[1, 3, 4].map((p) => `nan_rf_voice_bomb_${p}`),
    ],
    straight: ['straight', 'big_straight', 'pairs', 'big_pairs'].map((play) => `nan_rf_voice_${play}`),
    plane: ['effect_plane'],
    bomb: ['effect_bomb'],
    pass: points(1, 3, (p) => `nan_rf_voice_no_big_${p}`),
    call1: ['nan_rf_voice_first'],
    alarm: ['effect_alarm'],
    on: ['nan_rf_voice_alarm'],
    coins: ['effect_bomb_money'],
    start: ['effect_qiyu_start'],
    double: ['effect_qiyu_flip'],
    win: ['effect_win'],
    lose: ['effect_lose'],
  },
  module_friendroom_hall: {
    click: ['UI_button_default'],
    back: ['UI_button_back'],
    tileRaised: ['UI_button_tab'],
    flick: ['UI_tip_popup'],
  },
  module_mahjong_common: {
    tile: ['discard'],
    tileRaised: ['select'],
    tiles: ['opendoor1'],
    tilesDown: ['opendoor'],
    meld: ['peng', 'guafengyx', 'xiayuyx'],
    coins: ['scorechange_effect'],
    promoted: ['initial_good_tile'],
    on: ['sound_dingque'],
    bomb: ['zhaxin'],
  },
  module_mahjong_audio: {
    ...spokenTiles,
    // The ready phrases: who hurries the others knocks on the table.
    pass: ['hurryupSc', 'drawhurrySc', 'harrynormal', 'drwhappynormal'],
    call0: phrases.flatMap((phrase) => [`${phrase}Sc`, `${phrase}normal`]),
    call1: [...takes('g_chi', 3), ...harbin('chi')],
    call2: [...takes('g_peng', 3), ...harbin('peng'), ...harbin('peng2')],
    call3: [...takes('g_gang', 2), 'g_angang_01', 'g_bugang', ...harbin('gang'), ...harbin('angang')],
    on: [...takes('g_ting', 3), ...harbin('ting')],
    mahjong: [
      ...[...takes('g_hu', 3), ...takes('g_zimo', 3), ...harbin('hu'), ...harbin('hu2')],
      ...['g_effect_gangrob', 'g_gangpao', 'g_yipaoduoxiang', 'hu_effect_rob', 'sound_jiehu'],
      ...takes('g_gangkai', 2),
      ...takes('g_haidilaoyue', 2),
    ],
    win: ['m_pengpengwin', 'qidui', 'm_jingoudiao', 'm_qinggoudiao', 'm_qingpengwin'],
    spring: ['m_qingwin_zimo', 'sound_qingyisest', 'sound_qingyisezimo', 'sound_32fan'],
    champion: ['tianhu', 'dihu'],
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

/** The sounds of a bundle, by path. */
export function soundIndex(bundle: string): Record<string, { file: string }> {
  // A bundle that isn't in the table gives an empty index, not an error. Many names may share one
  // file: in module_hall_common mtcashin and coindown both lead to coins.mp3, so that sound is
  // made and stored once.
  const made = Object.entries(names[bundle] ?? {}).flatMap(([recipe, known = []]) =>
    known.map((name) => [`audio/${name}.mp3`, { file: `${recipe}.mp3` }]),
  );
  // Should a name stand under two recipes of the same bundle, the later one in the table wins.
  return Object.fromEntries(made);
}

/**
 * In the order of the table, and complete without further care when a bundle is added to it.
 */
export const soundBundles = Object.keys(names);

/**
 * The set is needed because bundles share recipes: click.mp3 is wanted by the login and by the
 * friend room, yet is listed once. A recipe that no bundle names doesn't appear.
 */
export const soundFiles = () => [
  ...new Set(soundBundles.flatMap((bundle) => Object.values(soundIndex(bundle)).map(({ file }) => file))),
];

/**
 * Only functions are gathered here, so loading the module synthesises nothing. The three sources
 * share one set of names; on a clash the later spread would replace the earlier.
 */
const recipes: Readonly<Record<string, () => Sound>> = { ...effects, ...music, ...tileNames };

/** Made once: playing and packing all of them takes some seconds. */
export function readSound(file: string): Buffer | null {
  const name = file.replace('.mp3', '');
  // Decides how it is packed: music is encoded as a loop, in parts of five seconds and at a lower
  // bit rate, effects as a single file.
  const isMusic = name in music;
  const play = recipes[name];
  // Unknown names end here, before the sources are hashed or the disk is touched.
  if (!play) return null;
  const folder = 'node_modules/.cache/sounds';
  // With the version in its name, a file made from older recipes is never found again, so no dates
  // need comparing.
  const cached = `${folder}/${version()}-${file}`;
  if (existsSync(cached)) return readFileSync(cached);
  const encoded = encode(play(), isMusic);
  mkdirSync(folder, { recursive: true });
  // Clears out what earlier versions left, or the folder would grow with every change to a recipe.
  // Files of the current version stay, and `force` ignores one that has vanished in the meantime.
  for (const old of readdirSync(folder).filter((name) => !name.startsWith(version())))
    rmSync(`${folder}/${old}`, { force: true });
  // Written only after encoding has succeeded, so a recipe that throws leaves nothing in the
  // cache.
  writeFileSync(cached, encoded);
  return encoded;
}

/** Changes with the recipes. */
let ownVersion = '';
/**
 * Hashes the sources on the first call and keeps the result for the life of the process, since
 * readSound asks for it several times per file.
 */
function version(): string {
  if (!ownVersion) {
    const hash = createHash('sha1');
    // The order in which a folder is read isn't guaranteed, and the hash depends on it, hence the
    // sorting. Tests are left out because they don't alter a sound. This module counts too, so a
    // change to `names` also renews the cache.
    for (const source of readdirSync('art/sounds')
      .sort()
      .filter((name) => !name.includes('test')))
      hash.update(readFileSync(`art/sounds/${source}`));
    // Eight hex digits are enough to tell versions apart and keep the file names short.
    ownVersion = hash.digest('hex').slice(0, 8);
  }
  return ownVersion;
}
