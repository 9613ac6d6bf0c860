/*
 * Builds the start node that pairs GameType.GUANDAN with guandanSystem.
 */
import { GameType } from '../../../core/defs/GameDef';
import { startNode } from '../../../table/flow/startNode';
import { guandanSystem } from './GuandanSystem';

export default startNode(GameType.GUANDAN, guandanSystem);
