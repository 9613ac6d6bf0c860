/** What `EffectManager` plays. */
export enum MahjongEffectDef {
  /**
   * These ids start above `MahjongLocalEffectIds`, which ends at 11000, so none overlap.
   */
  EFFECT_CHI = 20000,
  EFFECT_PENG = 20001,
  EFFECT_GANG = 20002,
  EFFECT_ANGANG = 20003,
  /**
   * 20004 is not assigned.
   */
  EFFECT_ZIMO = 20005,
  EFFECT_HU = 20006,
  EFFECT_TING = 20007,
}
