/*
 * Gives FanCell its one child, which has to be called "fan" because the component looks it up by
 * that name.
 */
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { ink } from '../../../../ui/ink';
import { FanCell } from './FanCell';

export default prefab(
  'fanCell',
  {},
  [comp(FanCell)],
  [
    node('fan', { color: 0xffe14d }, [
      label({ fontSize: 29, bold: true, outline: { color: ink.umber, width: 3 } }),
    ]),
  ],
);
