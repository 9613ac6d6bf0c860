import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { align } from '../../engine/widgets/Widget';
import { ink } from '../../ui/ink';

/** Says that the server plays for the player. Without a plate the words would be lost among the cards' ranks. */
export const trustPlate = [
  node('plate', { width: 430, height: 156 }, [
    sprite('ui_toast.png', { type: 'sliced' }),
    align({ bottom: 34 }),
  ]),
  node('text', { color: ink.cream }, [
    label({ text: '正在托管，系统会替您出牌', fontSize: 28 }),
    align({ bottom: 140 }),
  ]),
];

/** The button that ends it stands on the plate. */
export const onTrustPlate = () => align({ bottom: 50 });
