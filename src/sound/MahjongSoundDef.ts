import { soundFiles } from './soundFiles';
import { soundKeys as key } from './soundKeys';
import { VOICE_CONFIG } from './voiceSets';

type ByNumber<T> = Readonly<Record<number, T>>;

const sichuanEffects = {
  [key.Effect_Peng]: 'peng.mp3',
  [key.Effect_Gang]: 'guafengyx.mp3',
  [key.Effect_AnGang]: 'xiayuyx.mp3',
};

/** By game and effect id. */
const SOUND_CONFIG: ByNumber<ByNumber<string>> = {
  [key.MAHJONG_DEFAULT]: {
    [key.Effect_Chi]: 'peng.mp3',
    [key.Effect_Peng]: 'peng.mp3',
    [key.Effect_Gang]: 'peng.mp3',
    [key.Effect_AnGang]: 'peng.mp3',
  },
  [key.MAHJONG_HZXL]: { [key.Effect_Chi]: 'peng.mp3', ...sichuanEffects },
  [key.MAHJONG_SC]: sichuanEffects,
  [key.MAHJONG_CDXL]: { [key.Effect_Chi]: 'peng.mp3', ...sichuanEffects },
};

/** Every sound of the hall and the mahjong tables by name, and the tables that the sound player reads. */
export const MahjongSoundDef = {
  ...key,
  ...soundFiles,
  SOUND_BUTTON_CONFIG: { BUTTON_DEFAULT: 'click_setting.mp3', BUTTON_RETURN: 'click_return.mp3' },
  SOUND_CONFIG,
  VOICE_CONFIG,
  /** Played when a game is entered. */
  ENTER_GAME: {} as ByNumber<string>,
  WELCOME_SPEECH: { [key.MAHJONG_SC]: [] } as ByNumber<readonly string[]>,
} as const;
