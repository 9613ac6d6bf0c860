import { holder, node } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';

/** A banner for each side. */
export const bannerNodes = holder(
  'resultView',
  { active: false },
  [
    { x: -255, y: 0 },
    { x: 0, y: 144 },
    { x: 255, y: 0 },
    { x: 0, y: -141 },
  ].map((place, side) => node(`${side}`, place, [skeleton()])),
);
