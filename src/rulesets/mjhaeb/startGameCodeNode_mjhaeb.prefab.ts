/*
 * Makes the node that brings `haebSystem` in for its game type.
 */
import { GameType, startNode } from '../index';
import { haebSystem } from './HaebSystem';

export default startNode(GameType.MJHAEB, haebSystem);
