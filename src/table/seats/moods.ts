/*
 * Lists by emotion id which skeleton animation and sound PokerEmotions plays over the sender's
 * head, unless the table's seats choose moods by a `moodOf` of their own.
 */
import { CharacterEmotionDef } from '../../hall/defs/CharacterEmotionDef';

export interface Mood {
  file: string;
  animation: string;
  sound: string;
  /**
   * Size of the mood's node; `showMood` takes 1 where it is left out.
   */
  scale?: number;
}

/** What a player shows over his own head. */
export const moods: Readonly<Record<number, Mood>> = {
  [CharacterEmotionDef.EMOTION_ID_VICTORY]: {
    file: 'majiangzai1.json',
    animation: 'gaoxing',
    sound: 'gaoxing.mp3',
    scale: 1.2,
  },
  [CharacterEmotionDef.EMOTION_ID_COLD_SWEAT]: {
    file: 'majiangzai1.json',
    animation: 'weiqu',
    sound: 'weiqu.mp3',
    scale: 1.2,
  },
  [CharacterEmotionDef.EMOTION_ID_ANGRY]: {
    file: 'majiangzai1.json',
    animation: 'fennu',
    sound: 'fennu.mp3',
  },
  [CharacterEmotionDef.EMOTION_ID_SHAOXIANG]: {
    file: 'shaoxiang_baifo01.json',
    animation: 'animation',
    sound: 'shaoxiang.mp3',
  },
};
