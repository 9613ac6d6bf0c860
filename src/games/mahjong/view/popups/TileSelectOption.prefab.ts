import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { TileSelectOption } from './TileSelectView';

const box = { width: 90, height: 106 };

export default prefab(
  'TileSelectOption',
  box,
  [comp(TileSelectOption), button()],
  [
    node('bg', box, [sprite('ui_box.png', { type: 'sliced' })]),
    node('tilesNodeGroup'),
    node('effect', box, [sprite('meld_dialog_advised.png', { sizeMode: 'custom' })]),
  ],
);
