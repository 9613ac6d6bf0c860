/*
 * Puts the four seat nodes into one prefab that fills the screen.
 */
import { prefab } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { characterNodes } from './characterNodes';

export default prefab('characterInfo', wholeScreen, [fillScreen()], characterNodes);
