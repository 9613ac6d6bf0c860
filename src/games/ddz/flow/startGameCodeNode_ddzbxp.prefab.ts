/*
 * Builds the DDZBXP start node around the same shared ddzSystem.
 */
import { GameType } from '../../../core/defs/GameDef';
import { startNode } from '../../../table/flow/startNode';
import { ddzSystem } from './DdzSystem';

export default startNode(GameType.DDZBXP, ddzSystem);
