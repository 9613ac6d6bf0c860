/*
 * Names the sound files for what a mahjong player calls out and for the tiles, looked up by game,
 * then sex, then dialect. The small helpers spell out numbered file names, the sets gather them
 * under the ids from `soundKeys`, and `VOICE_CONFIG` ties the sets to the games. These are plain
 * tables built once on loading: several games share the same set objects, so a change to one set
 * is heard in each of them.
 */
import { range } from 'es-toolkit';
import { soundKeys as key } from './soundKeys';

/** A file, or several of which one is played at random. */
export type Voice = string | readonly string[];

/** What a voice says, by voice id, and the names of the tiles: by suit, then by rank from 0. */
export interface VoiceSet {
  readonly [voiceId: number]: Voice | undefined;
  readonly TILE?: readonly (readonly Voice[])[];
}

/** By game, sex and dialect. Every game has a female voice. */
type VoiceConfig = Readonly<Record<number, Readonly<Record<number, Readonly<Record<number, VoiceSet>>>>>>;

/**
 * `range` leaves out its end, so this gives nine names, and index 0 holds the name for number 1.
 */
const oneToNine = (nameOf: (number: number) => string): string[] => range(1, 10).map(nameOf);
/**
 * `takes('g_chi', 3)` gives g_chi_01.mp3 to g_chi_03.mp3. The zero is fixed text, so a count above
 * 9 would yield names like g_chi_010.mp3.
 */
const takes = (name: string, count: number): string[] =>
  range(1, count + 1).map((take) => `${name}_0${take}.mp3`);

/**
 * The order within TILE is the suit number: wan, tiao and bing are 0 to 2, the winds 3, the
 * dragons 4.
 */
const femaleMandarin: VoiceSet = {
  [key.VOICE_CHI]: takes('g_chi', 3),
  [key.VOICE_PENG]: takes('g_peng', 3),
  [key.VOICE_GANG]: takes('g_gang', 2),
  [key.VOICE_ANGANG]: 'g_angang_01.mp3',
  [key.VOICE_TING]: takes('g_ting', 3),
  [key.VOICE_HU]: takes('g_hu', 3),
  [key.VOICE_QIANGGANGHU]: 'g_effect_gangrob.mp3',
  [key.VOICE_YIPAODUOXIANG]: 'g_yipaoduoxiang.mp3',
  [key.VOICE_ZIMO]: takes('g_zimo', 3),
  [key.VOICE_CHANGE_FLOWER]: 'g_changeflower.mp3',
  [key.VOICE_BUGANG]: 'g_bugang.mp3',
  [key.VOICE_HAIDILAOYUE]: takes('g_haidilaoyue', 2),
  [key.VOICE_GANG_PAO]: 'g_gangshangpao.mp3',
  [key.VOICE_GANG_KAI]: [...takes('g_gangkai', 2), 'g_gangshangkaihua.mp3'],
  [key.VOICE_SANREN_ZIMO]: takes('g_zimoyingdale', 2),
  [key.VOICE_YIPAOSHUANGXIANG]: 'g_yipaoshuangxiang.mp3',
  [key.VOICE_YIPAOSANXIANG]: 'g_yipaosanxiang.mp3',
  TILE: [
    ...['wan', 'tiao', 'bing'].map((suit) => oneToNine((number) => `g_${number}${suit}.mp3`)),
    ['g_dongfeng.mp3', 'g_nanfeng.mp3', 'g_xifeng.mp3', 'g_beifeng.mp3'],
    ['g_hongzhong.mp3', 'g_lvfa.mp3', 'g_baiban.mp3'],
  ],
};

/**
 * Has no chi or ting, and TILE ends after the third suit, so a lookup there can come back
 * undefined.
 */
const sichuan: VoiceSet = {
  [key.VOICE_PENG]: 'pengSCF.mp3',
  [key.VOICE_GANG]: 'guafengSCF.mp3',
  [key.VOICE_ANGANG]: 'xiayuSCF.mp3',
  [key.VOICE_BUGANG]: 'guafengSCF.mp3',
  [key.VOICE_HU]: 'huSCF.mp3',
  [key.VOICE_QIANGGANGHU]: 'qianggangSCF.mp3',
  [key.VOICE_YIPAODUOXIANG]: 'yipaoduoxiangSCF.mp3',
  [key.VOICE_ZIMO]: 'zimoSCF.mp3',
  TILE: ['wan', 'tiao', 'tong'].map((suit) => oneToNine((number) => `${number}${suit}SCF.mp3`)),
};

/**
 * The empty list in TILE holds the place of the winds, so that hongzhong stays at suit 4, rank 0,
 * as in the Mandarin set.
 */
function harbin(speaker: 'ma' | 'fe'): VoiceSet {
  const file = (word: string) => `haeb_${speaker}_${word}.mp3`;
  return {
    [key.VOICE_PENG]: [file('peng'), file('peng2')],
    [key.VOICE_GANG]: [file('gang')],
    [key.VOICE_CHI]: [file('chi')],
    [key.VOICE_ANGANG]: [file('angang')],
    [key.VOICE_BUGANG]: [file('gang')],
    [key.VOICE_TING]: [file('ting')],
    [key.VOICE_HU]: [file('hu'), file('hu2')],
    TILE: [
      ...['wan', 'tiao', 'tong'].map((suit) => oneToNine((number) => file(`${suit}${number}`))),
      [],
      [file('hongzhong')],
    ],
  };
}

const sichuanGame = {
  [key.SEX_FEMALE]: { [key.DIALECT_SICHUAN]: sichuan, [key.DIALECT_PUTONGHUA]: femaleMandarin },
};

/**
 * Only MAHJONG_HAEB has a male voice, and its one dialect is DIALECT_HAEB, so a lookup with
 * another sex or dialect needs a fallback.
 */
export const VOICE_CONFIG: VoiceConfig = {
  [key.MAHJONG_DEFAULT]: { [key.SEX_FEMALE]: { [key.DIALECT_PUTONGHUA]: femaleMandarin } },
  [key.MAHJONG_HZXL]: sichuanGame,
  [key.MAHJONG_SC]: sichuanGame,
  [key.MAHJONG_CDXL]: sichuanGame,
  [key.MAHJONG_HAEB]: {
    [key.SEX_MALE]: { [key.DIALECT_HAEB]: harbin('ma') },
    [key.SEX_FEMALE]: { [key.DIALECT_HAEB]: harbin('fe') },
  },
};
