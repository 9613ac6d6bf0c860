import { audioMgr } from '../../core/AudioManager';

/** The player wants to see what others send. */
export const isInteractionOn = (): boolean => !audioMgr.isDuanyuPause;
