/*
 * Builds the page of NodeSycee on the layout NodeCoin also uses.
 */
import { comp } from '../../engine/prefab';
import { NodeSycee } from './NodeSycee';
import { shopPage } from './shelf';

export default shopPage('NodeSycee', comp(NodeSycee), 'match_view_mascot_lantern_dancer.png');
