import { holder, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';

/** The icons of `MissingIconAnim`, from which the seats are counted. */
export const missingLayer: NodeSpec = holder(
  'layermissing',
  {},
  [
    { x: -596, y: 108 },
    { x: 398, y: 327 },
    { x: 596, y: 103 },
    { x: -600, y: -172 },
  ].map((place, side) => node(`missing${side}`, { ...place, active: false }, [sprite()])),
);
