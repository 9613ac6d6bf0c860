import { label } from '../engine/label';
import { type ComponentSpec, type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { ink } from '../ui/ink';

interface Purse {
  /** What lies in it. */
  picture: 'gold' | 'yuanbao';
  /** The name of the label. */
  amount: string;
  /** The name of the button that leads to more. */
  add?: string;
}

/** The button is larger to the finger than to the eye. */
const FINGER = { width: 72, height: 72 };

/** An amount that the player has. */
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
      ...(add
        ? [node(add, { x: 80, ...FINGER }, [button()], [node('face', {}, [sprite('ui_add.png')])])]
        : []),
    ],
  );
