import { comp, prefab } from '../index';
import { StartGameCodeNodeMjhaeb } from './StartGameCodeNodeMjhaeb';

export default prefab('startGameCodeNode_mjhaeb', {}, [comp(StartGameCodeNodeMjhaeb)]);
