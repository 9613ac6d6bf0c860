/*
 * Builds a node whose one component registers the game on load.
 */
import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeDdz } from './StartGameCodeNodeDdz';

export default prefab('startGameCodeNode_ddz', {}, [comp(StartGameCodeNodeDdz)]);
