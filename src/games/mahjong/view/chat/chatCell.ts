import { label } from '../../../../engine/label';
import { comp, node, type Prefab, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ChatCellView } from './ChatCellView';

/** Its tip points at who speaks. */
export const chatCell = (name: string, tip: 'left' | 'right'): Prefab =>
  prefab(
    name,
    {},
    [comp(ChatCellView)],
    [
      node(
        'bg',
        { height: 60, anchorX: tip === 'left' ? 0 : 1 },
        [sprite(`mahjong_bubble_${tip}.png`, { type: 'sliced' })],
        [node('lab', { color: 0x2b1a14 }, [label({ fontSize: 24, bold: true })])],
      ),
    ],
  );
