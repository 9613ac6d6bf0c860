/*
 * Builds the page of NodeCoin on the layout NodeSycee also uses.
 */
import { comp } from '../../engine/prefab';
import { NodeCoin } from './NodeCoin';
import { shopPage } from './shelf';

export default shopPage('NodeCoin', comp(NodeCoin), 'match_view_mascot_fan_strategist.png');
