import { isAutoPass } from './autoPass';
import { getPrompCardIndex } from './autoRaise';
import { findTips } from './rankTips';
import { getSelectCards, repickClick } from './smartSelection';

/** What the table offers the player on the own turn. */
export const DdzCardPromotMgr = { findTips, getPrompCardIndex, isAutoPass, repickClick, getSelectCards };
