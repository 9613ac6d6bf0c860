import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { UIHelper } from '../../ui/UIHelper';

// What the windows share that ask for another hand.

/** Another table would suit the player's purse better: he has to confirm this one. */
export const CONFIRM_CODE = 2031;

/** Keeps a second tap away for a moment. */
export const flashLoading = () => UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: 1 });
