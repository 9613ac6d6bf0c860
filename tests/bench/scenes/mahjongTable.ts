// A mahjong table without a screen, all tiles in view, on which play goes on. The last line tells what its frames took.
import { round } from 'es-toolkit';
import { MahjongUtil } from '../../../src/cards/MahjongUtil';
import { engine } from '../../../src/engine/engine';
import { MahjongAckDao } from '../../../src/games/mahjong/state/MahjongAckDao';
import { TileGenerator } from '../../../src/games/mahjong/state/TileGenerator';
import { h, openTable } from '../../../src/games/mahjong/view/testTable';

const ROUNDS = 40;
const TILES = 136;
const wallTime = performance.now.bind(performance);

const frames: number[] = [];
const { frame } = engine;
engine.frame = (dt) => {
  const start = wallTime();
  frame.call(engine, dt);
  frames.push(wallTime() - start);
};

const dao = new MahjongAckDao();
const { data, bord, player } = await openTable('1w 2w 3w 4w 5w 6w 7w 8w 9w 1b 2b 3b 4b');
const seats = [0, 1, 2, 3];
const anyTile = (i: number) => MahjongUtil.TileId(i % 3, (i * 7) % 9);

/** Every seat with 13 tiles, the rest in the rivers but for the last eight. */
function layOut(): void {
  for (const seat of seats) {
    const hand = player(seat).getHand();
    hand.clear();
    hand.setHandTiles(
      seat === 0 ? TileGenerator.newTilesByTileIds(Array.from({ length: 13 }, (_, i) => anyTile(i))) : 13,
    );
    player(seat).setHandReal(seat === 0);
    for (let i = 0; i < (TILES - 8 - 4 * 13) / 4; i++)
      hand.pushDiscardTile(TileGenerator.newTileByID(anyTile(i + seat)));
  }
  bord.initData();
}

for (let i = 0; i < ROUNDS; i++) {
  layOut();
  await h.advance(100);
  frames.length -= 6; // nobody draws a whole table while he plays
  for (let turn = 0; turn < 8; turn++) {
    const seat = turn % 4;
    const id = anyTile(turn + i);
    // Within a frame, as messages come.
    bord.scheduleOnce(() => {
      dao.handleDrawTileData(data, seat, id, {});
      bord.doDrawTile(seat, id);
    }, 0);
    bord.scheduleOnce(() => {
      dao.handleDiscardTileData(data, seat, id);
      bord.doDiscard(seat, id, true);
    }, 0.5);
    await h.advance(1500);
  }
}
frames.sort((a, b) => a - b);
const share = (part: number) => round(frames[Math.floor(frames.length * part)]!, 3);
console.log(
  JSON.stringify({ frames: frames.length, median: share(0.5), slow: share(0.99), slowest: share(0.9999) }),
);
process.exit();
