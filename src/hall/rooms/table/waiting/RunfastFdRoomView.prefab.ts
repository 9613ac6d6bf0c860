/*
 * Feeds the shared three-seat places and corner tools to waitingPrefab.
 */
import { threePlaces, toolsInCorner, waitingPrefab } from './waitingNodes';

export default waitingPrefab('RunfastFdRoomView', {
  playView: 'RunfastPlayView',
  places: threePlaces,
  boardY: 20,
  tools: toolsInCorner,
});
