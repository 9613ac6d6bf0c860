/** How an effect is made. */
export enum EFFECTRESTYPE {
  SPINE = 0,
  /** Played by the rule set that has such effects. */
  DRAGONBONES = 1,
  FRAME = 2,
  STATIC_IMAGE = 3,
}

/** The words on the banners at a hand's end; `MAHJONT_EFFECT_FEN_SPINE` of `MahjongDef` shows them. */
export const MAHJONT_EFFECT_FEN_ATLAS = 'module_game_pf_img.png';

// @others
export const WUHAN_FENG_JU = 99;
export const WUHAN_QUOR_COMMONPROTO_ROUNDBILL_NEW = 28;
