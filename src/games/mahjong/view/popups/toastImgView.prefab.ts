import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ToastImgView } from './ToastImg';

/** Higher than asked for, where the own hand lies. */
const ABOVE_HAND = 190;

export default prefab(
  'toastImgView',
  {},
  [comp(ToastImgView)],
  [
    node(
      'bg',
      { y: ABOVE_HAND, width: 400, height: 68 },
      [sprite('ui_toast.png', { type: 'sliced' })],
      [node('tipsImage', {}, [sprite()])],
    ),
  ],
);
