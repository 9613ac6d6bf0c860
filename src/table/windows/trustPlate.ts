import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { align } from '../../engine/widgets/Widget';
import { ink } from '../../ui/ink';

/**
 * Says that the server plays for the player. It's low, as he goes on watching his cards, whose ranks are at their upper
 * edge. Without a plate the words would be lost among them.
 */
export const trustPlate = [
  node(
    'plate',
    { width: 660, height: 92 },
    [sprite('ui_toast.png', { type: 'sliced' }), align({ bottom: 6 })],
    [
      node('text', { x: -134, color: ink.cream }, [
        label({ text: '正在托管，系统会替您出牌', fontSize: 28 }),
      ]),
    ],
  ),
];

/** The button that ends it stands on the plate, beside the words. */
export const onTrustPlate = () => align({ bottom: 12, centerX: 190 });
