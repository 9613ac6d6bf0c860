import { node } from '../../../../engine/prefab';
import { richText } from '../../../../engine/richText';
import { align } from '../../../../engine/widgets/Widget';
import { ink } from '../../../../ui/ink';
import { atLeft, atRight, roomTools, waitingPrefab } from './waitingNodes';

/** The upper corners belong to the table's own numbers, and to a partner who plays with an open hand. */
export default waitingPrefab('GuanDanFdRoomView', {
  playView: 'GuandanPlayView',
  places: [{ ...atLeft, y: -200, bottom: 105 }, { ...atRight, y: 84 }, { y: 296 }, { ...atLeft, y: 84 }],
  boardY: -4,
  tools: [
    ...roomTools({ right: 24, bottom: 22 }, { right: 24, bottom: 102 }),
    // As wide as the own cards leave it.
    node(
      'jushudi',
      { width: 104, height: 26 },
      [align({ right: 18, bottom: 178 })],
      [node('txt', { x: 52, anchorX: 1, color: ink.cream }, [richText({ fontSize: 20, bold: true })])],
    ),
  ],
});
