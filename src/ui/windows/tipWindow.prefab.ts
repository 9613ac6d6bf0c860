/*
 * The plain message window: the shared message prefab with its defaults.
 */
import { messagePrefab } from './messagePrefab';
import { TipsWindow } from './TipsWindow';

export default messagePrefab('tipWindow', TipsWindow);
