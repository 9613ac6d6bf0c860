/*
 * Joins the runfast rows to the component that runs them.
 */
import { comp } from '../../../engine/prefab';
import { FdRFCreatePanelItem, runfastRows } from './FdRFCreatePanelItem';
import { rulePanel } from './rulePanel';

export default rulePanel('FdRFCreatePanelItem', comp(FdRFCreatePanelItem), runfastRows);
