/*
 * Lays out the full-screen window that shows received rewards: a shade, a band across the screen,
 * and the content with one item plate, a tip line and a button. CommonAwardTips finds its nodes by
 * path, such as content/holder/oneitem or content/btn/go, so a node renamed or moved here has to
 * change there too. The single plate is the pattern that the component copies for each reward.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { fillScreen, touchedShade, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { itemPlate } from '../../ui/itemPlate';
import { CommonAwardTips } from './CommonAwardTips';

/**
 * The tip label has no text until the component fills it, and shrinks to keep a long one on a
 * single line.
 */
export default prefab(
  'CommonAwardTips',
  wholeScreen,
  [comp(CommonAwardTips), fillScreen()],
  [
    // Twice as dark: it mostly opens over paper.
    node('dark', wholeScreen, [sprite('ui_mask.png', { type: 'sliced' }), fillScreen()]),
    touchedShade('mask'),
    node('band', { width: 1280, height: 208 }, [sprite('reward_band.png'), align({ left: 0, right: 0 })]),
    holder('content', { width: 1280, height: 720 }, [
      node('rays', { y: 140, width: 920, height: 920, zIndex: -1 }, [sprite('reward_rays.png')]),
      node('drummer', { x: -346, y: 200 }, [sprite('match_view_mascot_drum_celebrant.png')]),
      node('dancer', { x: 362, y: 200 }, [sprite('match_view_mascot_lantern_dancer.png')]),
      node('ribbon', { y: 158 }, [sprite('reward_ribbon.png')]),
      holder('holder', { y: 16 }, [itemPlate('oneitem')]),
      node('tips', { y: -130, width: 1100, height: 36, color: ink.glow }, [
        label({ fontSize: 24, bold: true, wrap: false, overflow: 'shrink' }),
      ]),
      node(
        'btn',
        { y: -196, width: 260, height: 84 },
        [sprite('ui_btn_yellow.png', { type: 'sliced' }), button()],
        [node('go', { y: 3, color: ink.onYellow }, [label({ text: '确定', fontSize: 34, bold: true })])],
      ),
      node('hint', { y: -282, color: ink.sand }, [label({ text: '点击任意位置继续', fontSize: 22 })]),
    ]),
  ],
);
