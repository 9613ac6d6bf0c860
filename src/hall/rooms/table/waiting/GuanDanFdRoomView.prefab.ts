import { atLeft, atRight, handCount, roomTools, waitingPrefab } from './waitingNodes';

/** The upper corners belong to the table's own numbers. */
export default waitingPrefab('GuanDanFdRoomView', {
  playView: 'GuandanPlayView',
  places: [{ ...atLeft, y: -200, bottom: 105 }, { ...atRight, y: 84 }, { y: 296 }, { ...atLeft, y: 84 }],
  boardY: -4,
  tools: [
    ...roomTools({ right: 10, bottom: 18 }, { right: 10, bottom: 102 }),
    // Below the levels: a partner's open hand lies beside them.
    handCount({ left: 108, top: 64 }, false),
  ],
});
