/*
 * Exports the start node that ties GameType.RUNFAST to the shared system.
 */
import { GameType } from '../../../core/defs/GameDef';
import { startNode } from '../../../table/flow/startNode';
import { runfastSystem } from './RunfastSystem';

export default startNode(GameType.RUNFAST, runfastSystem);
