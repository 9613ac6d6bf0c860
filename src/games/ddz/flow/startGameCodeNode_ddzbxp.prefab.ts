import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeDdz } from './StartGameCodeNodeDdz';

export default prefab('startGameCodeNode_ddzbxp', {}, [comp(StartGameCodeNodeDdz)]);
