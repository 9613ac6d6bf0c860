/*
 * Carries the component that registers this game's system on loading.
 */
import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeMjhaeb } from './StartGameCodeNodeMjhaeb';

export default prefab('startGameCodeNode_mjhaeb', {}, [comp(StartGameCodeNodeMjhaeb)]);
