import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';

/** Who answers questions, and what he says. */
export const serviceHost = (texts: readonly NodeSpec[], y = 56): NodeSpec[] => [
  node('host', { x: -164, y: -16, scale: 1.7 }, [sprite('match_view_mascot_tea_host.png')]),
  node('bubble', { x: 250, y, width: 500, height: 230 }, [sprite('ui_sheet.png', { type: 'sliced' })]),
  ...texts,
];
