/*
 * Sets out a short tip for `CommonNodeTipsView`, a line of text on a sliced ground. The `mask`
 * spans the screen but does not swallow touches, so what lies below can still be tapped.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { CommonNodeTipsView } from './CommonNodeTipsView';

export default prefab(
  'commonNodeTips',
  wholeScreen,
  [comp(CommonNodeTipsView), fillScreen()],
  [
    node('mask', { ...wholeScreen, swallowTouches: false }, [fillScreen()]),
    holder('content', {}, [
      node('bg', { width: 60, height: 40 }, [sprite('ui_toast.png', { type: 'sliced' })]),
      node('tipsLabel', { color: ink.cream }, [label({ fontSize: 24 })]),
    ]),
  ],
);
