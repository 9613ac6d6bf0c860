import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeStare } from './StartGameCodeNodeStare';

export default prefab('startGameCodeNode_stare', {}, [comp(StartGameCodeNodeStare)]);
