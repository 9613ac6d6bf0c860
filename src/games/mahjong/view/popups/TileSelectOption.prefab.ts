import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { TileSelectOption } from './TileSelectView';

const box = { width: 90, height: 106 };
/** It hangs by its right edge, as the melds to choose from do. */
const middle = { x: -box.width / 2 };

export default prefab(
  'TileSelectOption',
  { ...box, anchorX: 1 },
  [comp(TileSelectOption), button()],
  [
    node('bg', { ...box, ...middle }, [sprite('ui_box.png', { type: 'sliced' })]),
    node('tilesNodeGroup', middle),
    node('effect', { ...box, ...middle }, [sprite('meld_dialog_advised.png', { sizeMode: 'custom' })]),
  ],
);
