/*
 * Builds the node tree of one meld choice: a clickable root with a background, an empty holder for
 * tiles and a hidden highlight, which MeldSelectOption sizes and fills.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { MeldSelectOption } from './MeldSelectOption';

export default prefab(
  'MeldSelectOption',
  {},
  [comp(MeldSelectOption), button({ transition: 'none' })],
  [
    node('bg', {}, [sprite('meld_dialog_bg_3.png', { sizeMode: 'custom' })]),
    node('tilesNodeGroup'),
    node('effect', { active: false }, [sprite('meld_dialog_advised.png')]),
  ],
  ['meld_dialog_bg_4.png'],
);
