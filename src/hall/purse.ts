import { label } from '../engine/label';
import { type ComponentSpec, type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { ink } from '../ui/ink';

interface Purse {
  /** What lies in it. */
  picture: 'gold' | 'yuanbao';
  /** The names of the label and of the button that adds to it. */
  amount: string;
  add: string;
}

/** An amount that the player has, with the way to more. */
export const purse = (
  name: string,
  place: NodeFields,
  { picture, amount, add }: Purse,
  components: readonly ComponentSpec[] = [],
): NodeSpec =>
  node(
    name,
    { ...place, width: 200, height: 48 },
    [sprite(`hall_common_${picture}.png`, { type: 'sliced' }), ...components],
    [
      node(amount, { x: 6, width: 104, height: 40, color: ink.cream }, [
        label({ fontSize: 25, bold: true, overflow: 'shrink' }),
      ]),
      node(add, { x: 80 }, [sprite('ui_add.png'), button()]),
    ],
  );
