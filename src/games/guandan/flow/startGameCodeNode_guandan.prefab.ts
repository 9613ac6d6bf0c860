import { comp, prefab } from '../../../engine/prefab';
import { StartGameCodeNodeGuandan } from './StartGameCodeNodeGuandan';

export default prefab('startGameCodeNode_guandan', {}, [comp(StartGameCodeNodeGuandan)]);
