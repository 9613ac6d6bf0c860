import { prefab } from '../../engine/prefab';

/** Empty: callers of the match list name it among the files to load. */
export default prefab('productpage');
