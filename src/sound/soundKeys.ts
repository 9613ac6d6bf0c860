import { GameType } from '../core/defs/GameDef';

/** By what the tables of sounds and voices are read. */
export const soundKeys = {
  // Games, by their type. The first mahjong game has the default's number and so its sounds.
  MAHJONG_DEFAULT: 1,
  MAHJONG_DZ: GameType.MJDZ,
  MAHJONG_HZXL: GameType.MJHZXL,
  MAHJONG_SC: GameType.MJXZ,
  MAHJONG_CDXL: GameType.MJXL,
  MAHJONG_HAEB: GameType.MJHAEB,
  MAHJONG_TDH: GameType.MJTDH,

  SEX_FEMALE: 1,
  SEX_MALE: 2,

  DIALECT_PUTONGHUA: 1,
  DIALECT_GUANGDONGHUA: 2,
  DIALECT_TANGSHANHUA: 3,
  DIALECT_SICHUAN: 4,
  DIALECT_HAEB: 100,

  Effect_Chi: 1,
  Effect_Peng: 2,
  Effect_Gang: 3,
  Effect_AnGang: 4,

  VOICE_CHI: 1,
  VOICE_PENG: 2,
  VOICE_GANG: 3,
  VOICE_ANGANG: 4,
  VOICE_TING: 5,
  VOICE_HU: 6,
  VOICE_QIANGGANGHU: 7,
  VOICE_YIPAODUOXIANG: 8,
  VOICE_ZIMO: 9,
  VOICE_CHANGE_FLOWER: 10,
  VOICE_BUGANG: 11,
  VOICE_HAIDILAOYUE: 12,
  VOICE_GANG_PAO: 13,
  VOICE_GANG_KAI: 14,
  VOICE_SANREN_ZIMO: 15,
  VOICE_YIPAOSHUANGXIANG: 16,
  VOICE_YIPAOSANXIANG: 17,
} as const;
