import { kept, keptSwitch } from './kept';

// What is chosen for all mahjong tables, on this device.

const texts = { on: '2', off: '1' };

/** A discard takes two taps, so that none is made by mistake. */
export const twoTapDiscard = keptSwitch('DoubleClick', true, texts);
/** What others discard is held up. */
export const largeDiscards = keptSwitch('BigDisCardShow', true, texts);
/** Some rule sets explain the second tap, and note here that they have. */
export const twoTapsExplained = kept('ChangeDoubleClickTips', '');
