/*
 * Holds the looks and the sounds of the common effects in two lookup tables keyed by effect id,
 * both built once as the module loads. Looks are made by small builders, one for still pictures
 * and one for skeletons. Sounds are written down by group and then flattened to one entry per id.
 * The tables are independent of each other: an id may have a look without a sound, a sound without
 * a look, or neither, and a lookup that misses gives undefined, which the caller has to handle.
 */
import type { Point } from '../../../../engine/transform';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { EFFECTRESTYPE } from './MahjongCommonDef';

/** What the common mahjong games can show of a move, a win or a table's event. */
export enum MahjongLocalEffectIds {
  /**
   * Has a row in neither table, so both lookups give undefined for it.
   */
  EF_NULL = 10000,
  EF_MODE_ZiMo = 10001,
  EF_MODE_DianPao = 10002,
  EF_MODE_YiPaoDuoX = 10003,
  EF_MODE_GangPao = 10004,
  EF_MODE_QiangGang = 10005,
  EF_MODE_JieHu = 10006,
  EF_MODE_GangKai = 10007,
  EF_MODE_HaiDiLao = 10008,
  /**
   * From here to `EF_MODE_LouBao` no id has a row in `SOUND_CFG`.
   */
  EF_MODE_MingLou = 10009,
  /**
   * Unlike its neighbours it has no look in `MahjongLocalEffectCfg` either.
   */
  EF_MODE_DuiBao = 10010,
  EF_MODE_MoBao = 10011,
  EF_MODE_GuaDaFeng = 10012,
  EF_MODE_BaoZhongBao = 10013,
  EF_MODE_LouBao = 10014,
  /**
   * Shares its sound with `EF_MODE_HaiDiLao` but has a picture of its own.
   */
  EF_MODE_HaiDiPao = 10015,
  EF_NO_TING = 10016,
  /**
   * The `EF_OP_` ids all have a look but no row in `SOUND_CFG`, so their sound has to come from
   * elsewhere.
   */
  EF_OP_Chi = 10020,
  EF_OP_Peng = 10021,
  EF_OP_Ting = 10022,
  EF_OP_Gang = 10023,
  /**
   * Shows the same picture as `EF_OP_Gang`; only the id tells the two apart.
   */
  EF_OP_AnGang = 10024,
  EF_OP_XiGang = 10025,
  EF_OP_XuanGang = 10026,
  EF_OP_ChiTing = 10027,
  EF_OP_PengTing = 10028,
  EF_OP_KanBao = 10029,
  EF_OP_Hu = 10030,
  EF_OP_Guo = 10031,
  /**
   * The numbers are written out and leave gaps, such as 10044 to 10049, so a value can't be worked
   * out from a member's position.
   */
  EF_FAN_PingHu = 10040,
  EF_FAN_JiHu = 10041,
  EF_FAN_MenQing = 10042,
  EF_FAN_KaDang = 10043,
  EF_FAN_PengPengHu = 10050,
  EF_FAN_QiDui = 10051,
  EF_FAN_QingYiSe = 10052,
  EF_FAN_JinGouGou = 10053,
  EF_FAN_FengYiSe = 10054,
  EF_FAN_JiangYiSe = 10055,
  /**
   * Has a sound but no look in these tables, as does `EF_FAN_WuHuaGuo`.
   */
  EF_FAN_QuanQiuRen = 10056,
  EF_FAN_DaDiaoChe = 10057,
  EF_FAN_HunYiSe = 10058,
  EF_FAN_WuHuaGuo = 10059,
  EF_FAN_YiTiaoLong = 10061,
  EF_FAN_SiHun = 10062,
  EF_FAN_ShiSanLan = 10063,
  EF_FAN_HaoHuaQiDui = 10070,
  EF_FAN_QingQiDui = 10071,
  EF_FAN_QingPeng = 10072,
  EF_FAN_QingJinGouGou = 10073,
  EF_FAN_ShiSanBuKao = 10080,
  EF_FAN_HunPeng = 10081,
  EF_FAN_QXShiSanLan = 10082,
  /**
   * Shares `qidui.mp3` with `EF_FAN_QiDui`, while `EF_FAN_HaoHuaQiDui` and `EF_FAN_QingQiDui` use
   * `sound_32fan.mp3`.
   */
  EF_FAN_LongQiDui = 10083,
  /**
   * This id and the three after it have pictures but no row in `SOUND_CFG`.
   */
  EF_FAN_SanAnKe = 10084,
  EF_FAN_SiAnKe = 10085,
  EF_FAN_LianLiu = 10086,
  EF_FAN_ShuangAnKe = 10087,
  EF_FAN_ShuangLongQiDui = 10088,
  EF_FAN_SanJieGao = 10089,
  EF_FAN_TianHu = 10090,
  EF_FAN_DiHu = 10091,
  EF_FAN_ShiErJinCha = 10092,
  EF_FAN_SiJieGao = 10093,
  EF_FAN_LianQiDui = 10094,
  EF_FAN_ShiBaLuoHan = 10095,
  EF_FAN_ShiSanYao = 10096,
  /**
   * The picture is `jiubaoliandeng_qiang.png`, with the syllables in another order, so a file name
   * can't be derived from the member's name.
   */
  EF_FAN_JiuLianBaoDeng = 10097,
  EF_FAN_JiangDui = 10098,
  /**
   * One of the two looks with a light animation behind them, here 'green'; `EF_FAN_QingJinGouGou`
   * has 'blue'. It has no row in `SOUND_CFG`.
   */
  EF_FAN_QingLongQi = 10099,
  EF_FAN_DuanYaoJiu = 10100,
  EF_FAN_BianZhang = 10101,
  EF_FAN_QuanDa = 10102,
  EF_FAN_QuanXiao = 10103,
  EF_FAN_QuanZhong = 10104,
  EF_FAN_DaYuWu = 10105,
  EF_FAN_XiaoYuWu = 10106,
  EF_FAN_LaoShaoFu = 10107,
  EF_FAN_LvYiSe = 10108,
  EF_FAN_SanLongQiDui = 10109,
  EF_FAN_ShuangTongKe = 10110,
  EF_FAN_SuHu = 10111,
  EF_FAN_QuanDan = 10112,
  EF_FAN_QuanShuang = 10113,
  EF_FAN_QuanDaiYao = 10114,
  EF_FAN_KanZhang = 10115,
  EF_FAN_QingYaoJiu = 10116,
  EF_FAN_YiBanGao = 10117,
  EF_FAN_JueZhang = 10118,
  /**
   * From here to the end the ids have still pictures and no row in `SOUND_CFG`.
   */
  EF_LIU_JU = 10150,
  EF_GUAFENG = 10151,
  EF_XIAYU = 10152,
  /**
   * A still picture, whereas `EF_NO_TING` plays the animation `d_Weiting` of a skeleton. Its
   * number stands well apart from the 10152 before it.
   */
  EF_WEI_TING = 11000,
}

/**
 * A short alias that keeps the computed keys and the sound groups below readable; it is the same
 * enum object.
 */
const Id = MahjongLocalEffectIds;

/** How an effect is shown. Lists have an entry for each side. */
export interface EffectConfig {
  /** A skeleton when absent. */
  effectResType?: EFFECTRESTYPE;
  /** A skeleton's file and animation. */
  url?: string | readonly string[];
  /**
   * Has to name an animation that the file in `url` contains. One file can serve several effects:
   * `dapai.json` is used with `d_Weiting`, `d_Xigang` and `d_Xuanfenggang`.
   */
  anime?: string | readonly string[];
  /**
   * `film` sets this to true for every skeleton in the table; `word` leaves it out, so it is
   * undefined for pictures.
   */
  premultipliedAlpha?: boolean;
  /** How fast it plays. */
  time?: number;
  /**
   * No row of the table below sets this, nor the slot, the prefab or the position fields; they are
   * there for configs made elsewhere.
   */
  skinName?: string;
  /** The attachment that a slot shows from its start on. */
  slot?: string;
  attachment?: string;
  /** An animation of light behind it, for the own player alone. */
  bgAnima?: string;
  /**
   * Goes with `EFFECTRESTYPE.STATIC_IMAGE`, where it takes the place of `url` and `anime`.
   */
  imgPath?: string;
  /** How long a picture stays, in milliseconds. */
  duration?: number;
  /** What a win is worth, from 1 to 3, and what it's called: the plate behind the picture depends on both. */
  fanLevel?: number;
  /**
   * In the table below it is given whenever `fanLevel` is, and left out with it, so that a plate
   * never gets only half of what it depends on.
   */
  displayName?: string;
  /** A prefab's file. */
  res?: string;
  /**
   * `word` sets 1 here, while `film` leaves it undefined.
   */
  scale?: number;
  /** From the side's place. */
  offset?: { readonly [side in number]?: Point };
  /** In place of the side's place, unless they are 0. */
  posX?: number;
  posY?: number;
  /** It stands where its prefab has it. */
  ignorePos?: boolean;
}

/**
 * A picture for a move, which stays 523 ms instead of the default 1023, so it is gone sooner than
 * a win's. The two undefined arguments leave level and name empty. It may use `word` although that
 * is declared below, because it is first called when the table is built, after both exist.
 */
const claim = (imgPath: string): EffectConfig => word(imgPath, undefined, undefined, 523);

/**
 * The default duration applies only when the argument is left out or undefined:
 * `word('zimo_pt.png', 1, '自摸', 700)` stays 700 ms, `word('gangkai_zhongdeng.png')` stays 1023 ms
 * and has no level or name. The level isn't read from the file name either: `jiangdui_qiang.png`
 * is given 1 and `qingyise_qiang.png` 3, so a new row has to state it.
 */
const word = (imgPath: string, fanLevel?: number, displayName?: string, duration = 1023): EffectConfig => ({
  effectResType: EFFECTRESTYPE.STATIC_IMAGE,
  imgPath,
  duration,
  scale: 1,
  fanLevel,
  displayName,
});

/**
 * Sets no `effectResType`, which by the rule of `EffectConfig` means a skeleton. Without a third
 * argument `bgAnima` is undefined and there is no light behind it.
 */
const film = (url: string, anime: string, bgAnima?: string): EffectConfig => ({
  url,
  anime,
  premultipliedAlpha: true,
  bgAnima,
});

/**
 * Not every id has a row, which is why the value type is optional. `MahjongCommonEffectManager`
 * looks here first and asks its base class about an id that is absent.
 */
export const MahjongLocalEffectCfg: { readonly [id in number]?: EffectConfig } = {
  [Id.EF_MODE_ZiMo]: word('zimo_pt.png', 1, '自摸', 700),
  [Id.EF_MODE_DianPao]: word('dianpao_pt.png', 1, '点炮', 700),
  [Id.EF_MODE_YiPaoDuoX]: word('yipaoduoxiang_zhongdeng.png'),
  [Id.EF_MODE_GangPao]: word('gangshangpao_zhongdeng.png'),
  [Id.EF_MODE_QiangGang]: word('qiangganghu_zhongdeng.png'),
  [Id.EF_MODE_JieHu]: film('ml_jiehu.json', 'jh'),
  [Id.EF_MODE_GangKai]: word('gangkai_zhongdeng.png'),
  [Id.EF_MODE_HaiDiLao]: word('haidilaoyue_zhongdeng.png'),
  [Id.EF_MODE_MingLou]: film('ml.json', 'ml'),
  [Id.EF_MODE_MoBao]: word('mobao_zhongdeng.png', 2, '摸宝'),
  [Id.EF_MODE_GuaDaFeng]: word('guadafeng_qiang.png', 3, '刮大风'),
  [Id.EF_MODE_BaoZhongBao]: word('baozhongbao_qiang.png', 3, '宝中宝'),
  [Id.EF_MODE_LouBao]: word('loubao_qiang.png', 3, '搂宝'),
  [Id.EF_MODE_HaiDiPao]: word('haidipao_zhongdeng.png', 2, '海底炮'),
  [Id.EF_NO_TING]: film('dapai.json', 'd_Weiting'),
  [Id.EF_OP_Chi]: claim('effect_texiaozi_chi.png'),
  [Id.EF_OP_Peng]: claim('effect_texiaozi_peng.png'),
  [Id.EF_OP_Ting]: claim('effect_texiaozi_ting.png'),
  [Id.EF_OP_Gang]: claim('effect_texiaozi_gang.png'),
  [Id.EF_OP_AnGang]: claim('effect_texiaozi_gang.png'),
  [Id.EF_OP_XiGang]: film('dapai.json', 'd_Xigang'),
  [Id.EF_OP_XuanGang]: film('dapai.json', 'd_Xuanfenggang'),
  [Id.EF_OP_ChiTing]: claim('effect_texiaozi_chiting.png'),
  [Id.EF_OP_PengTing]: claim('effect_texiaozi_pengting.png'),
  [Id.EF_OP_KanBao]: claim('effect_texiaozi_kanbao.png'),
  [Id.EF_OP_Hu]: claim('effect_texiaozi_hu.png'),
  [Id.EF_OP_Guo]: claim('effect_texiaozi_guo.png'),
  [Id.EF_FAN_PingHu]: word('pinghu_pt.png', 1, '平胡'),
  [Id.EF_FAN_JiHu]: film('PPH.json', 'PPH'),
  [Id.EF_FAN_MenQing]: word('menqing_pt.png', 1, '门清'),
  [Id.EF_FAN_KaDang]: word('kadang_pt.png', 2, '卡当'),
  [Id.EF_FAN_PengPengHu]: word('pengpenghu_zhongdeng.png', 2, '碰碰胡'),
  [Id.EF_FAN_QiDui]: word('qidui_zhongdeng.png', 2, '七对'),
  [Id.EF_FAN_QingYiSe]: word('qingyise_qiang.png', 3, '清一色'),
  [Id.EF_FAN_JinGouGou]: word('jingougou_zhongdeng.png', 2, '金钩钩'),
  [Id.EF_FAN_FengYiSe]: film('fengyise.json', 'fys'),
  [Id.EF_FAN_JiangYiSe]: film('jys.json', 'jys'),
  [Id.EF_FAN_DaDiaoChe]: film('ddc.json', 'ddc'),
  [Id.EF_FAN_HunYiSe]: film('hys.json', 'hys'),
  [Id.EF_FAN_YiTiaoLong]: word('yitiaolong_pt.png', 2, '一条龙'),
  [Id.EF_FAN_SiHun]: film('sh.json', 'sh'),
  [Id.EF_FAN_ShiSanLan]: film('shisanlan.json', 'ssl'),
  [Id.EF_FAN_HaoHuaQiDui]: film('hhqd.json', 'hhqd'),
  [Id.EF_FAN_QingQiDui]: word('qingqidui_qiang.png', 3, '清七对'),
  [Id.EF_FAN_QingPeng]: word('qingpeng_qiang.png', 3, '清碰'),
  [Id.EF_FAN_QingJinGouGou]: film('3DMJ_fx_qingjingoudiao.json', 'FX_qingjingoudiao', 'blue'),
  [Id.EF_FAN_ShiSanBuKao]: film('ssbk.json', 'ssbk'),
  [Id.EF_FAN_HunPeng]: film('wordart_green.json', 'hp'),
  [Id.EF_FAN_QXShiSanLan]: film('qixingssl.json', 'qxssl'),
  [Id.EF_FAN_LongQiDui]: word('longqidui_qiang.png', 3, '龙七对'),
  [Id.EF_FAN_SanAnKe]: word('sananke_zhongdeng.png', 2, '三暗刻'),
  [Id.EF_FAN_SiAnKe]: word('sianke_qiang.png', 3, '四暗刻'),
  [Id.EF_FAN_LianLiu]: word('lianliu_pt.png', 1, '六连顺'),
  [Id.EF_FAN_ShuangAnKe]: word('shuanganke_pt.png', 1, '双暗刻'),
  [Id.EF_FAN_ShuangLongQiDui]: word('shuanglongqidui_qiang.png', 3, '双龙七对'),
  [Id.EF_FAN_SanJieGao]: word('sanjiegao_qiang.png', 2, '三节高'),
  [Id.EF_FAN_TianHu]: word('tianhu_qiang.png', 3, '天胡'),
  [Id.EF_FAN_DiHu]: word('dihe_qiang.png', 3, '地胡'),
  [Id.EF_FAN_ShiErJinCha]: word('shierjincha_qiang.png', 3, '十二金钗'),
  [Id.EF_FAN_SiJieGao]: word('sijiegao_qiang.png', 3, '四节高'),
  [Id.EF_FAN_LianQiDui]: word('lianqidui_qiang.png', 3, '连七对'),
  [Id.EF_FAN_ShiBaLuoHan]: word('shibaluohan_qiang.png', 3, '十八罗汉'),
  [Id.EF_FAN_ShiSanYao]: film('ssy.json', 'ssy'),
  [Id.EF_FAN_JiuLianBaoDeng]: word('jiubaoliandeng_qiang.png', 3, '九莲宝灯'),
  [Id.EF_FAN_JiangDui]: word('jiangdui_qiang.png', 1, '将对'),
  [Id.EF_FAN_QingLongQi]: film('eff_wx_qinglongqidui.json', 'animation', 'green'),
  [Id.EF_FAN_DuanYaoJiu]: word('duanyaojiu_pt.png', 1, '断幺九'),
  [Id.EF_FAN_BianZhang]: word('bianzhang_pt.png', 1, '边张'),
  [Id.EF_FAN_QuanDa]: word('quanda_zhongdeng.png', 2, '全大'),
  [Id.EF_FAN_QuanXiao]: word('quanxiao_zhongdeng.png', 2, '全小'),
  [Id.EF_FAN_QuanZhong]: word('quanzhong_zhongdeng.png', 2, '全中'),
  [Id.EF_FAN_DaYuWu]: word('dayuwu_zhongdeng.png', 1, '大于五'),
  [Id.EF_FAN_XiaoYuWu]: word('xiaoyuwu_zhongdeng.png', 1, '小于五'),
  [Id.EF_FAN_LaoShaoFu]: word('laoshaofu_pt.png', 1, '老少副'),
  [Id.EF_FAN_LvYiSe]: word('lvyise_qiang.png', 3, '绿一色'),
  [Id.EF_FAN_SanLongQiDui]: word('sanlongqidui_qiang.png', 3, '三龙七对'),
  [Id.EF_FAN_ShuangTongKe]: word('shuangtongke_pt.png', 1, '双同刻'),
  [Id.EF_FAN_SuHu]: word('suhu_pt.png', 1, '素胡'),
  [Id.EF_FAN_QuanDan]: word('quandan_zhongdeng.png', 2, '全单'),
  [Id.EF_FAN_QuanShuang]: word('quanshuang_zhongdeng.png', 2, '全双'),
  [Id.EF_FAN_QuanDaiYao]: word('quandaiyao_pt.png', 2, '全带幺'),
  [Id.EF_FAN_KanZhang]: word('kanzhang_pt.png', 1, '坎张'),
  [Id.EF_FAN_QingYaoJiu]: word('qingyaojiu_qiang.png', 3, '清幺九'),
  [Id.EF_FAN_YiBanGao]: word('yibangao_pt.png', 1, '一般高'),
  [Id.EF_FAN_JueZhang]: word('juezhang.png', 1, '绝张'),
  [Id.EF_LIU_JU]: word('liuju.png', 1, '流局'),
  [Id.EF_GUAFENG]: word('guafeng_pt.png', 1, '刮风'),
  [Id.EF_XIAYU]: word('xiayu_pt.png', 1, '下雨'),
  [Id.EF_WEI_TING]: word('weiting.png', 1, '未听'),
};

/** A file, or several of which one is played. */
export type EffectSound = string | readonly string[];

/**
 * The default game's female voice in Putonghua. The lookups run as the module loads and the
 * assertions check nothing at run time, so a missing game or sex in `VOICE_CONFIG` would make the
 * import itself throw.
 */
const voices =
  MahjongSoundDef.VOICE_CONFIG[MahjongSoundDef.MAHJONG_DEFAULT]![MahjongSoundDef.SEX_FEMALE]![
    MahjongSoundDef.DIALECT_PUTONGHUA
  ]!;
/**
 * Keeps at most the first two recordings. The cast relies on this voice being a list: on a single
 * string, `slice` would cut out its first two characters instead.
 */
const gangKai = (voices[MahjongSoundDef.VOICE_GANG_KAI] as readonly string[]).slice(0, 2);
/**
 * May be one file or a list of them. It goes into the table below as one choice, so a list stays
 * nested and a file is picked from it when it is played.
 */
const seaBottom = voices[MahjongSoundDef.VOICE_HAIDILAOYUE]!;

/**
 * Each pair gives the sounds to choose from and the ids that use them. The first part is a list
 * even for one sound: `gangKai` offers its recordings as separate choices, while `[seaBottom]` is
 * one. Flattening turns the pair for `dihu.mp3` into a single entry and the one for `qidui.mp3`
 * into five. An id put into two groups would keep only the later one, since `Object.fromEntries`
 * overwrites.
 */
const sounds: readonly [of: readonly EffectSound[], ids: readonly MahjongLocalEffectIds[]][] = [
  [['g_zimo_01.mp3'], [Id.EF_MODE_ZiMo]],
  [['g_hu_02.mp3'], [Id.EF_MODE_DianPao]],
  [['g_yipaoduoxiang.mp3'], [Id.EF_MODE_YiPaoDuoX]],
  [['g_gangpao.mp3'], [Id.EF_MODE_GangPao]],
  [['g_effect_gangrob.mp3'], [Id.EF_MODE_QiangGang]],
  [['sound_jiehu.mp3'], [Id.EF_MODE_JieHu]],
  [gangKai, [Id.EF_MODE_GangKai]],
  [[seaBottom], [Id.EF_MODE_HaiDiLao, Id.EF_MODE_HaiDiPao]],
  [
    ['hu_effect_rob.mp3'],
    [
      Id.EF_FAN_PingHu,
      Id.EF_FAN_JiHu,
      Id.EF_FAN_MenQing,
      Id.EF_FAN_KaDang,
      Id.EF_FAN_JiangDui,
      Id.EF_FAN_DuanYaoJiu,
      Id.EF_FAN_BianZhang,
      Id.EF_FAN_QuanDa,
      Id.EF_FAN_QuanXiao,
      Id.EF_FAN_QuanZhong,
      Id.EF_FAN_DaYuWu,
      Id.EF_FAN_XiaoYuWu,
      Id.EF_FAN_LaoShaoFu,
      Id.EF_FAN_ShuangTongKe,
      Id.EF_FAN_SuHu,
      Id.EF_FAN_QuanDan,
      Id.EF_FAN_QuanShuang,
      Id.EF_FAN_QuanDaiYao,
      Id.EF_FAN_KanZhang,
      Id.EF_FAN_YiBanGao,
    ],
  ],
  [['m_pengpengwin.mp3'], [Id.EF_FAN_PengPengHu]],
  [
    ['qidui.mp3'],
    [
      Id.EF_FAN_QiDui,
      Id.EF_FAN_LongQiDui,
      Id.EF_FAN_ShuangLongQiDui,
      Id.EF_FAN_LianQiDui,
      Id.EF_FAN_SanLongQiDui,
    ],
  ],
  [['m_qingwin_zimo.mp3'], [Id.EF_FAN_QingYiSe]],
  [['m_jingoudiao.mp3'], [Id.EF_FAN_JinGouGou]],
  [['sound_qingyisest.mp3'], [Id.EF_FAN_FengYiSe, Id.EF_FAN_WuHuaGuo]],
  [['sound_qingyisezimo.mp3'], [Id.EF_FAN_JiangYiSe]],
  [
    ['sound_32fan.mp3'],
    [
      Id.EF_FAN_QuanQiuRen,
      Id.EF_FAN_DaDiaoChe,
      Id.EF_FAN_HunYiSe,
      Id.EF_FAN_YiTiaoLong,
      Id.EF_FAN_SiHun,
      Id.EF_FAN_ShiSanLan,
      Id.EF_FAN_HaoHuaQiDui,
      Id.EF_FAN_QingQiDui,
      Id.EF_FAN_ShiSanBuKao,
      Id.EF_FAN_HunPeng,
      Id.EF_FAN_QXShiSanLan,
      Id.EF_FAN_SanJieGao,
      Id.EF_FAN_ShiErJinCha,
      Id.EF_FAN_SiJieGao,
      Id.EF_FAN_ShiBaLuoHan,
      Id.EF_FAN_ShiSanYao,
      Id.EF_FAN_JiuLianBaoDeng,
      Id.EF_FAN_LvYiSe,
      Id.EF_FAN_QingYaoJiu,
    ],
  ],
  [['m_qingpengwin.mp3'], [Id.EF_FAN_QingPeng]],
  [['m_qinggoudiao.mp3'], [Id.EF_FAN_QingJinGouGou]],
  [['tianhu.mp3'], [Id.EF_FAN_TianHu]],
  [['dihu.mp3'], [Id.EF_FAN_DiHu]],
];

/** One of the sounds is played with an effect; a number stands for those of another effect. */
export const SOUND_CFG: { readonly [id in number]?: readonly EffectSound[] | number } = Object.fromEntries(
  sounds.flatMap(([of, ids]) => ids.map((id) => [id, of])),
);
