import { comp, prefab } from '../../../src/engine/prefab';
import { button } from '../../../src/engine/widgets/Button';
import { DropDownItem } from '../../../src/ui/forOthers/DropDownItem';
import { text } from './kit';

/** A line of the drop-down box. */
export default prefab(
  'cityItem',
  { width: 250, height: 36 },
  [button({ transition: 'none' }), comp(DropDownItem)],
  [text('name', { x: -107, anchorX: 0 }, '', 24)],
);
