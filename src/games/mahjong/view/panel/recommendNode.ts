/*
 * Describes the recommendation box, with words on the left and a tile on the right, all of it one
 * button. It starts inactive, and showRecommendTile turns it on.
 */
import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { ink } from '../../../../ui/ink';
import { RecommendView } from './RecommendView';

/**
 * RecommendView finds the picture by the path "tile/tileTexture", so both names must stay as they
 * are. That sprite starts without a picture, since setRecommendTile supplies it.
 */
export const recommendNode: NodeSpec = node(
  'recommendView',
  { x: -330, y: -160, width: 142, height: 84, active: false },
  [sprite('ui_box.png', { type: 'sliced' }), button({ transition: 'scale' }), comp(RecommendView)],
  [
    node('words', { x: -32, color: ink.lamp }, [label({ text: '推荐\n打出', fontSize: 24, bold: true })]),
    node(
      'tile',
      { x: 36, width: 54, height: 74 },
      [sprite('face_1_bottom_stand.png', { sizeMode: 'custom' })],
      [node('tileTexture', { y: -3, width: 43, height: 53 }, [sprite(undefined, { sizeMode: 'custom' })])],
    ),
  ],
);
