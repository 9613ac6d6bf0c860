import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { CommonNodeTipsView } from './CommonNodeTipsView';

export default prefab(
  'commonNodeTips',
  wholeScreen,
  [comp(CommonNodeTipsView), fillScreen()],
  [
    node('mask', { ...wholeScreen, swallowTouches: false }, [fillScreen()]),
    node(
      'content',
      {},
      [],
      [
        node('bg', { width: 60, height: 40 }, [sprite('ui_box.png', { type: 'sliced' })]),
        node('tipsLabel', { color: 0xfff3dc }, [label({ fontSize: 24 })]),
      ],
    ),
  ],
);
