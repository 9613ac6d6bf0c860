/*
 * Builds the guide's tree: a shade over the whole screen, then one large button with a finger on
 * it. newUserForceGuideView binds GameNode, BtnLarge and finger by these paths, and its onLoad
 * sets the button's picture anew.
 */
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { fillScreen, shade, wholeScreen } from '../../ui/fullScreen';
import { newUserForceGuideView } from './newUserForceGuideView';

export default prefab(
  'newUserForceGuideView',
  wholeScreen,
  [comp(newUserForceGuideView), fillScreen()],
  [
    shade(),
    holder('GameNode', { y: 46 }, [
      node('BtnLarge', { y: -46, width: 357, height: 300 }, [sprite('icon_guandan.png'), button()]),
      node('finger', { x: 72, y: -72, width: 96, height: 96 }, [sprite('new_user_gift_finger.png')]),
    ]),
  ],
);
