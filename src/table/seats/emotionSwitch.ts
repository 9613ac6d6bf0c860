import { audioMgr } from '../../core/AudioManager';
import { userMatch } from '../../net/records/UserMatch';

/** Whoever made a friend room may have forbidden emotions in it; at other tables they are always allowed. */
export function isOpenEmotion(): boolean {
  const match = userMatch.current;
  return !match?.isFdTableMatch() || String(match.fdproperty.emote ?? '') !== '0';
}

/** The player wants to see what others send. */
export const isInteractionOn = (): boolean => !audioMgr.isDuanyuPause;
