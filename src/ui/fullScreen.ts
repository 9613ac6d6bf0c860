import { type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { inputBlocker } from '../engine/widgets/InputBlocker';
import { align } from '../engine/widgets/Widget';

// For prefabs that take the whole screen, whatever its shape.

export const wholeScreen = { width: 1280, height: 720 };
/** For a ground with `AdaptBgComp`: a square window sees more of it, and nothing larger. */
export const tallScreen = { width: 1280, height: 960 };
export const fillScreen = () => align({ left: 0, right: 0, top: 0, bottom: 0 });

/** Dims what lies behind a window and keeps touches from it. */
export const shade = (): NodeSpec =>
  node('mask', wholeScreen, [sprite('ui_mask.png', { type: 'sliced' }), inputBlocker(), fillScreen()]);

/** The same, under a name of its own, for a window that hears touches beside it. */
export const touchedShade = (name: string): NodeSpec =>
  node(name, wholeScreen, [
    sprite('ui_mask.png', { type: 'sliced' }),
    button({ transition: 'none' }),
    fillScreen(),
  ]);
