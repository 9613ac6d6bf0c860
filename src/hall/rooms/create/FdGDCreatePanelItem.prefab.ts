/*
 * Joins the guandan rows to the component that runs them.
 */
import { comp } from '../../../engine/prefab';
import { FdGDCreatePanelItem, guandanRows } from './FdGDCreatePanelItem';
import { rulePanel } from './rulePanel';

export default rulePanel('FdGDCreatePanelItem', comp(FdGDCreatePanelItem), guandanRows);
