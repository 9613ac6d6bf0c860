/*
 * Wraps Main in the prefab that PreMain adds to its node.
 */
import { comp, prefab } from '../engine/prefab';
import { Main } from './Main';

export default prefab('main', {}, [comp(Main)]);
