interface Phrase {
  soundName: string;
  /** Its place in the menu, from 1. */
  id: number;
  /** What the bubble says. */
  str: string;
}

/** The ids are the servers' own: tables send and receive them. */
const ids = {
  // On the player's own seat.
  EMOTION_ID_VICTORY: 1001,
  EMOTION_ID_COLD_SWEAT: 1002,
  EMOTION_ID_ANGRY: 1003,
  EMOTION_ID_SHAOXIANG: 1004,
  EMOTION_ID_SNICKER: 1005,
  /** At mahjong tables only. */
  EMOTION_ID_ZHAXIN: 1006,

  EMOTION_ID_HURRYUP: 140,
  EMOTION_ID_DRAWHAPPY: 141,
  EMOTION_ID_WHATYOURWANT: 142,
  EMOTION_ID_THINKING: 143,
  EMOTION_ID_GOODPLAY: 144,
  EMOTION_ID_GOTOBATHROOM: 145,
  EMOTION_ID_DONTLEAVE: 146,
  EMOTION_ID_ISITALL: 147,

  // Thrown at another player.
  MAGIC_EMOTION_ID_KISS: 2001,
  MAGIC_EMOTION_ID_SLING: 2002,
  MAGIC_EMOTION_ID_CHEER: 2003,
  PAYMENT_EMOTION_ID_BOXING: 2004,
  MAGIC_EMOTION_ID_WATER: 2005,
  PAYMENT_EMOTION_ID_LASH: 2006,
  PAYMENT_EMOTION_ID_LASH_FREE: 2007,
  PAYMENT_EMOTION_ID_BOXING_FREE: 2008,

  // @others. Prices come with the table.
  EMOTION_ID_START: 1000,
  EMOTION_ID_END: 1100,
  MAGIC_EMOTION_ID_MSG_START: 2000,
  PAYMENT_EMOTION_ID_START: 2000,
  PAYMENT_EMOTION_ID_BOXING_LIMIT: 500,
  PAYMENT_EMOTION_ID_BOXING_COST: 50,
  PAYMENT_EMOTION_ID_LASH_LIMIT: 500,
  PAYMENT_EMOTION_ID_LASH_COST: 50,
  PART_VISIBLE_EMOTION_ID_STEP: 10000,
  PART_VISIBLE_EMOTION_ID_START: 11000,
  PART_VISIBLE_EMOTION_ID_END: 31000,
} as const;

const phrases = (...list: [soundName: string, str: string][]): Readonly<Record<number, Phrase>> =>
  Object.fromEntries(
    list.map(([soundName, str], i) => [ids.EMOTION_ID_HURRYUP + i, { soundName, id: i + 1, str }]),
  );

/** What players can show and say to each other at a table. */
export const CharacterEmotionDef = {
  ...ids,

  /** The prefabs that fly from seat to seat. An emotion without one here has no such effect. */
  SRC_LIST: {
    [ids.MAGIC_EMOTION_ID_KISS]: 'emotionEffectKissView_v2.prefab',
    [ids.MAGIC_EMOTION_ID_SLING]: 'emotionEffectSlingView_v2.prefab',
    [ids.MAGIC_EMOTION_ID_CHEER]: 'emotionEffectCheerView.prefab',
    [ids.PAYMENT_EMOTION_ID_BOXING]: 'emotionEffectBoxingView_v2.prefab',
    [ids.PAYMENT_EMOTION_ID_LASH]: 'emotionEffectLashView.prefab',
    [ids.PAYMENT_EMOTION_ID_LASH_FREE]: 'emotionEffectLashView.prefab',
    [ids.PAYMENT_EMOTION_ID_BOXING_FREE]: 'emotionEffectBoxingView_v2.prefab',
  } as Readonly<Record<number, string>>,

  /** In Sichuan dialect. */
  EMOTION_IDS_CHAT0: phrases(
    ['hurryupSc.mp3', '几哈打三，紧到悬啥子喃'],
    ['drawhurrySc.mp3', '快点打三，瞌睡都等出来了'],
    ['whatyourwantSc.mp3', '兄弟，你割啥子我打给你三'],
    ['thingkingSc.mp3', '催啥子，我在想割哪张'],
    ['goodplaySc.mp3', '你娃儿的牌也打得太好了！'],
    ['gotobathroomSc.mp3', '等我一哈，我去个厕所'],
    ['dontLeaveSc.mp3', '不要走，决战到天亮'],
    ['isitallSc.mp3', '就这？'],
  ),
  /** In standard Mandarin. */
  EMOTION_IDS_CHAT1: phrases(
    ['harrynormal.mp3', '打快点，三下五除二'],
    ['drwhappynormal.mp3', '快点打牌，我都快睡着了'],
    ['whatyourwantnormal.mp3', '朋友，你要啥牌我打给你'],
    ['thinkingnormal.mp3', '不要催，让我再想一下'],
    ['goodplaynormal.mp3', '你的牌打的太好了！'],
    ['gotobathroomnormal.mp3', '等一下，我去上个厕所'],
    ['dontleavenormal.mp3', '不要走，决战到天亮'],
    ['isitallnormal.mp3', '就这？'],
  ),
};
