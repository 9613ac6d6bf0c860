import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeRunfast } from './StartGameCodeNodeRunfast';

export default prefab('startGameCodeNode_runfast', {}, [comp(StartGameCodeNodeRunfast)]);
