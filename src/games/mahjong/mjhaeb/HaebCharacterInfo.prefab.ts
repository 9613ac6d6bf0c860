/*
 * Wraps the shared seat nodes in one full-screen root named characterInfo.
 */
import { prefab } from '../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { characterNodes } from '../view/seats/characterNodes';

export default prefab('characterInfo', wholeScreen, [fillScreen()], characterNodes);
