/*
 * Lays out one card of the match list, which is a button as a whole. The two backgrounds share one
 * place and only bgjbc starts active, and the icon has no picture until one is set.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { ink } from '../../ui/ink';
import { guestPictures, ProductItem } from './ProductItem';

/**
 * Shared by the root and both backgrounds. The guidemask in the matchview prefab is 16 larger each
 * way, so a new size here needs a new one there.
 */
const card = { width: 268, height: 420 };

export default prefab(
  'product_item',
  card,
  [comp(ProductItem), button({ zoomScale: 0.96 })],
  [
    node('bgjbc', card, [sprite('match_bgjbc.png')]),
    node('bgbsc', { ...card, active: false }, [sprite('match_bgbsc.png')]),
    node('icon', { y: 36, width: 210, height: 230 }, [sprite()]),
    node('name', { y: 174, width: 230, height: 48, color: ink.glow }, [
      label({ fontSize: 30, bold: true, overflow: 'shrink', wrap: false }),
    ]),
    node('id', { active: false }, [label({ fontSize: 16 })]),
    holder('layout', { x: -62, y: -112 }, [
      node('lbl_count', { anchorX: 0, color: ink.cream }, [label({ fontSize: 22, bold: true })]),
    ]),
    node('lbl_cond', { y: -168, width: 238, height: 52, color: ink.lamp }, [
      label({ fontSize: 21, lineHeight: 25, bold: true, overflow: 'shrink' }),
    ]),
    // High enough for the finger to leave the texts alone.
    node('spinelayer', { y: 30 }),
  ],
  guestPictures,
);
