import { atLeft, atRight, roomTools, waitingPrefab } from './waitingNodes';

/** The corners belong to the table's own numbers, which also count the hands. */
export default waitingPrefab('GuanDanFdRoomView', {
  playView: 'GuandanPlayView',
  places: [{ ...atLeft, y: -200, bottom: 105 }, { ...atRight, y: 84 }, { y: 296 }, { ...atLeft, y: 84 }],
  boardY: -4,
  tools: roomTools({ right: 10, bottom: 18 }, { right: 10, bottom: 102 }),
});
