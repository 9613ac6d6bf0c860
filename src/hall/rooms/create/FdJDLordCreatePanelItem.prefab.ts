/*
 * Joins the DDZ rows to the component that runs them.
 */
import { comp } from '../../../engine/prefab';
import { ddzRows, FdJDLordCreatePanelItem } from './FdJDLordCreatePanelItem';
import { rulePanel } from './rulePanel';

export default rulePanel('FdJDLordCreatePanelItem', comp(FdJDLordCreatePanelItem), ddzRows);
