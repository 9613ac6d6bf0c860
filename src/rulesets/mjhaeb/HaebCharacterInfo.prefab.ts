/*
 * Puts the shared character nodes on a node that fills the screen.
 */
import { characterNodes, fillScreen, prefab, wholeScreen } from '../index';

export default prefab('characterInfo', wholeScreen, [fillScreen()], characterNodes);
