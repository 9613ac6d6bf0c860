/*
 * Lays an item plate over a light animation; RecieveAwardItem finds the plate by its name and
 * fills it.
 */
import { comp, node, prefab } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { itemPlate } from '../../ui/itemPlate';
import { RecieveAwardItem } from './RecieveAwardItem';

export default prefab(
  'RecieveAwardItem',
  { width: 118, height: 118 },
  [comp(RecieveAwardItem)],
  [node('light', {}, [skeleton('reward_light.json', { defaultAnimation: 'start' })]), itemPlate('plate')],
);
