/**
 * Records which animations, events and slots each animation file has to offer, keyed by the file's
 * name. The table starts as a literal and is filled up while the module loads, by loops for groups
 * of names with equal needs and by two `Object.assign` calls for the rest. A later entry under the
 * same name replaces the earlier one whole; the lists aren't merged. Some names share one object,
 * so a change made through one of them shows in the others too.
 */
export interface Wanted {
  /** Played once: what waits for their end would wait for ever without them. */
  once?: string[];
  /**
   * Kept apart from `once`, since nothing can count on a loop to end: `stare_chain` loops
   * `beiguan` and plays `jiechu` once.
   */
  loops?: string[];
  /**
   * Names of events, not of animations: `jinji_02` plays `animation` and lists `coin_taizi` and
   * `jinji_xianjie` here.
   */
  events?: string[];
  /** Filled or cleared by the client. */
  slots?: string[];
}

/** What the client asks of each file, whoever made it: a table waits for the end of an animation. */
export const wanted: Record<string, Wanted> = {
  login_scene_runner: { loops: ['pao'] },
  login_common_loading: { loops: ['animation'] },
  hallscene_SpineEffect: { loops: ['idle'] },
  match_click: { loops: ['click'] },
  reward_light: { loops: ['start'] },
  blast: { once: ['blast_landmine', 'rocket', 'blast'] },
  plan: { once: ['Plan'] },
  shunzi: { once: ['animation'] },
  liandui: { once: ['liandui'] },
  shoupaihuoyan: { loops: ['two', 'four'] },
  zhadanpaixing: { loops: ['1', '2', '3', '4'] },
  clock_flame: { loops: ['animation'] },
  Spring01: { once: ['chuntian'] },
  baozha_path: { once: ['down', 'right', 'top', 'left'] },
  guandan_blast: { once: ['blast_landmine', 'rocket', 'blast'] },
  guandan_level_tips: { once: ['start'], slots: ['cardNum'] },
  stare_chain: { once: ['jiechu'], loops: ['beiguan'] },
  stare_cage: { once: ['idle'] },
  stare_flash: { once: Array.from({ length: 11 }, (_, i) => `${i + 1}`) },
  stare_start_multiple: { once: ['animation'] },
  stare_closed: { once: ['animation'] },
  guan_jia: { once: ['guan1jia', 'guan2jia', '32_guan1jia', '32_guan2jia'] },
  nzha_meishuzi: { once: ['nzha', 'nzha_guan1jia', 'nzha_guan2jia'], slots: ['count'] },
  fanpai: {
    once: ['start'],
    slots: [1, 2, 3, 4, 5].flatMap((i) =>
      ['shuzi', 'hua_1', 'hua_2'].map((sign) => `paizhang/pai${i}_${sign}`),
    ),
  },
  majiangzai1: { once: ['gaoxing', 'weiqu', 'fennu'] },
  shaoxiang_baifo01: { once: ['animation'] },
  huEffect: { once: ['animation'] },
  mj_bisaikaishi: { once: ['KaiJu'] },
  anim_poker_jinji: {
    once: ['up_jump', 'up_down', 'taotai'],
    loops: ['up_idle1', 'taotai2', 'daiding'],
    slots: ['wait2'],
  },
  jinji_01: { once: ['animation'] },
  jinji_02: { once: ['animation'], events: ['coin_taizi', 'jinji_xianjie'] },
  eff_jinji_bg: { loops: ['1', '2', '3'] },
  eff_jinji_loop: { once: ['jinji_xianjie'], loops: ['jinji_loop', 'daiding_taotai'] },
  anim_poker_ace: {
    once: ['jiesuan', 'jiangpai', 'jiangzhuang'],
    loops: ['jiesuan_idle', 'jiangpai_idle', 'jiangzhuang_idle'],
    slots: ['five', 'ribbon', 'number', 'number_jz', 'rw_12_01'],
  },
};

/** What the five cards of a treasure make. */
const treasures = [
  ...['weiwoduzun', 'wanguolaichao', 'youfenglaiyi', 'longtengsihai', 'fulushuangquan'],
  ...['fenghuaxueyue', 'fengchidianche', 'sanzudingli', 'shuanglongxizhu', 'tianshengyidui'],
];
/**
 * The spreads just group the names by line; the result is one flat list of 14.
 */
const guandanEffects = [
  ...['shunzi_guandan', 'sanliandui', 'gangban', 'sandaier', 'eff_tonghuashun', 'eff_jiefeng'],
  ...['shuangShang', 'danShang', 'shengLi', 'shuangXia', 'danXia', 'shiBai'],
  ...['fanshanchenggong', 'fanshanshibai'],
];
// Each name gets an object of its own here, so a single effect can be altered later without
// touching the others.
for (const effect of guandanEffects) wanted[effect] = { once: ['animation'] };
/**
 * One object for the four cards set below, so their events and slots can't drift apart.
 */
const adventure: Wanted = {
  once: ['animation'],
  events: ['yinxiao1', 'yinxiao2', 'feixing'],
  slots: ['shuzi', 'huase', 'beishu'],
};
// The empty ending gives plain `qyfp_pai`; the others give `qyfp_pai_ql` and so on. All four keys
// point to the same object.
for (const card of ['', '_ql', '_hj', '_lj']) wanted[`qyfp_pai${card}`] = adventure;
// Seven files whose one animation is simply called `animation`.
for (const end of ['qyfp_glow', 'DG', 'SG', 'FG', 'BG', 'BP', 'BBP']) wanted[end] = { once: ['animation'] };
// The names are used as keys without a prefix, so a treasure must not be called like another file
// in the table.
for (const treasure of treasures) wanted[treasure] = { once: ['animation'] };

/**
 * The numbers have gaps, so they are listed instead of counted.
 */
const mahjongSkins = [1, 4, 6, 7];
/**
 * Padded to two digits: index 0 gives `huanfu01`, index 8 `huanfu09` and index 13 `huanfu14`.
 * Without the padding the first nine would miss their slots.
 */
const huanfu = Array.from({ length: 14 }, (_, i) => `huanfu${String(i + 1).padStart(2, '0')}`);
/**
 * Shared by all skins, and its slots are the `huanfu` array itself, not a copy.
 */
const deal: Wanted = {
  once: ['13zhang', '14zhang'],
  events: ['01', '02', '03', '04', 'qiehuan'],
  slots: huanfu,
};
// Two files for each skin: skin 4 adds `face_4_fanpai` with all 14 slots and `face_4_fanpainew`
// with just the first. A new number in `mahjongSkins` is enough to demand both.
for (const skin of mahjongSkins) {
  wanted[`face_${skin}_fanpai`] = deal;
  wanted[`face_${skin}_fanpainew`] = { once: ['open', 'close'], slots: ['huanfu01'] };
}
// `Object.assign` alone would accept values of any shape, so `satisfies` checks each entry against
// `Wanted`, and a misspelt `loop` fails to compile. An empty entry, as for `mahjong_faces`, names
// a file without asking for any animation, event or slot.
Object.assign(wanted, {
  mahjong_faces: {},
  mahjong_sweep: { once: ['4zhang', '5zhang', '13zhang', '14zhang'] },
  mahjong_dealer: { once: ['animation'] },
  good_hand_ground: { once: ['mj_gongzai_2'], events: ['wenzi_chuxian', 'wenzi_xiaoshi'] },
  good_hand_light: { once: ['mj_gongzai_1'] },
  good_hand_title: { once: ['dui-hengfu-DZYS'] },
  ml_jiehu: { once: ['jh'] },
  ml: { once: ['ml'] },
  dapai: { once: ['d_Weiting', 'd_Xigang', 'd_Xuanfenggang'] },
  PPH: { once: ['PPH'] },
  fengyise: { once: ['fys'] },
  jys: { once: ['jys'] },
  ddc: { once: ['ddc'] },
  hys: { once: ['hys'] },
  sh: { once: ['sh'] },
  shisanlan: { once: ['ssl'] },
  hhqd: { once: ['hhqd'] },
  '3DMJ_fx_qingjingoudiao': { once: ['FX_qingjingoudiao'] },
  ssbk: { once: ['ssbk'] },
  wordart_green: { once: ['hp'] },
  qixingssl: { once: ['qxssl'] },
  ssy: { once: ['ssy'] },
  eff_wx_qinglongqidui: { once: ['animation'] },
  mj_wt_bh: { once: ['buhua'] },
  haeb_win: { once: ['hu', 'zimo'] },
  eff_light_bg: { once: ['blue', 'green'] },
  eff_tingpai: { once: ['animation'] },
  tongyongpaixing: { once: ['animation'], slots: ['animation', 'text'] },
  mjzzzhuangche: { once: ['mjzz_zhuangche'] },
  jieshuanwenzi: {
    once: ['huang', 'lan', 'huangHu_start', 'lanHu_start'],
    loops: ['huangHu_loop', 'lanHu_loop'],
    slots: ['huang', 'huang_add', 'lan'],
  },
  numAnimation: { once: ['yellow', 'blue'] },
  mj_piaofen_gaoji_yanhua: { once: ['gaoji_yanhua'] },
  mj_piaofen_gaoji_guangxian_234: { once: ['gaoji_guangxin'] },
  mj_piaofen_gaoji_guangxian_56: { once: ['gaoji_guangxin'] },
  zhuanpai: { once: ['shun', 'ni'] },
  huanpai: { once: ['animation'] },
  missing_ring: { loops: ['red', 'green', 'yellow'] },
  mahjong_peek_behind: { once: ['7-minpai1'] },
  mahjong_peek_before: { once: ['7-minpai2'] },
  eff_opentile: { once: ['eff_opentile'], events: ['instead', 'cover'] },
  xuezhandaodi: { once: ['xuezhandaodi'] },
} satisfies Record<string, Wanted>);

/** What players throw at each other: some have an animation for each way over the table. */
const seats = [1, 2, 3, 4];
/**
 * Ordered pairs of different seats: 4 * 3 = 12, from `1_2`, `1_3`, `1_4`, `2_1` to `4_3`. The
 * direction counts, so `1_2` and `2_1` are two ways.
 */
const ways = seats.flatMap((from) => seats.filter((to) => to !== from).map((to) => `${from}_${to}`));
// `emotion_boxing` combines four letters with three digits into 12 names, `a00` to `d02`.
// `emotion_lash_dash` has one animation per way, such as `daji_1_2`. The blow and the return can't
// be built from `ways`: names like `baozha_13_23` stand for a single animation, so they are
// written out.
Object.assign(wanted, {
  emotion_kiss: { once: ['animation'] },
  emotion_cheer: { once: ['animation'] },
  emotion_sling: { once: ['animation'] },
  emotion_splash: { once: ['animation'] },
  emotion_boxing: { once: ['a', 'b', 'c', 'd'].flatMap((from) => [0, 1, 2].map((to) => `${from}0${to}`)) },
  emotion_burst: { once: ['qjst_baozha'] },
  emotion_lash_dash: { once: ways.map((way) => `daji_${way}`) },
  emotion_lash_blow: {
    once: ['12', '13_23', '14', '21', '24', '34', '41_31', '42', '43'].map((way) => `baozha_${way}`),
  },
  emotion_lash_return: {
    once: ['12_32_42', '13_23_43', '14_24_34', '21_31_41'].map((way) => `chuxian_${way}`),
  },
} satisfies Record<string, Wanted>);
