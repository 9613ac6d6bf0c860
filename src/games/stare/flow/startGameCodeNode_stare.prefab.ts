import { GameType } from '../../../core/defs/GameDef';
import { startNode } from '../../../table/flow/startNode';
import { stareSystem } from './StareSystem';

export default startNode(GameType.STARE, stareSystem);
