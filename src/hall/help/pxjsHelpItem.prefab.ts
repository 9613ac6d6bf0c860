/*
 * A rule scroll view that starts without children, run by LocalHelpItemCom.
 */
import { comp, prefab } from '../../engine/prefab';
import { LocalHelpItemCom } from './LocalHelpItemCom';
import { ruleScroll } from './rulePage';

export default prefab('pxjsHelpItem', {}, [comp(LocalHelpItemCom)], [ruleScroll('ScrollView', [])]);
