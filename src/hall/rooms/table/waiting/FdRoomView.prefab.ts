/*
 * Builds the waiting room with three places over the table drawn by DdzJdPlayView.
 */
import { threePlaces, toolsInCorner, waitingPrefab } from './waitingNodes';

export default waitingPrefab('FdRoomView', {
  playView: 'DdzJdPlayView',
  places: threePlaces,
  boardY: 20,
  tools: toolsInCorner,
});
