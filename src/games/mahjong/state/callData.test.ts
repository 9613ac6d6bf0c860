/*
 * Checks how the two kinds of call data pick a discard to recommend and how they follow new
 * offers. A small notation is turned into the server's format and parsed by MahjongAckDao, so the
 * parser is tested along the way. MyCallData and MahjongCommonCallData get the same offers and
 * differ in how they weigh fan and nines.
 */
import { expect, test } from 'vitest';
import { TING_SIGN } from '../../../core/defs/MahjongDef';
import { tile, tiles } from '../testTiles';
import { MahjongAckDao } from './MahjongAckDao';
import { MahjongCommonCallData } from './MahjongCommonCallData';
import { MahjongData } from './MahjongData';
import { MahjongPlayerInfo } from './MahjongPlayerInfo';
import { MyCallData } from './MyCallData';

/** By discard, what the hand waits for, each for one fan unless it says otherwise: `{ '9b': '1w 4w*3' }`. */
const offer = (discards: Record<string, string>) =>
  new MahjongAckDao().parseCallData(
    Object.fromEntries(
      Object.entries(discards).map(([discard, waits]) => {
        const infos = waits.split(' ').map((wait) => {
          // `4w*3` gives tile 4w with a multiple of 3; without a star it is 1.
          const [name, fan = 1] = wait.split('*');
          return [tile(name!), { multi: Number(fan), hu_types: [0] }];
        });
        return [tile(discard), { call_tiles: Object.fromEntries(infos) }];
      }),
    ),
  );

const table = new MahjongData(1, 5);
table.playerInfoMap_[0] = Object.assign(new MahjongPlayerInfo(), { seat: 0 });
table.selfSeat = 0;

// The last two columns are the picks of MyCallData and MahjongCommonCallData. In the third row two
// waits at 1 fan stand against one wait at 3, and only the second class prefers the latter.
test.each([
  ['as many waits: the lower tile', { '3w': '1d 2d 3d', '2w': '4d 5d 6d' }, '2w', '2w'],
  ['more waits', { '2w': '1d', '3w': '4d 5d' }, '3w', '3w'],
  ['fewer waits for more fan', { '2w': '1d 2d', '3w': '4d*3' }, '2w', '3w'],
  ['nothing else between them: the nine', { '2b': '1d', '9b': '4d' }, '2b', '9b'],
])('the discard that is recommended: %s', (_, discards, simple, weighed) => {
  for (const [calls, best] of [
    [new MyCallData(), simple],
    [new MahjongCommonCallData(), weighed],
  ] as const) {
    calls.setCallTilesAndHuResult(offer(discards));
    calls.checkRecommendCallTile(table);
    expect([calls.getRecommendCallTildId(), calls.getMyCallTileId()]).toEqual([tile(best), tile(best)]);
  }
});

test('what a hand waits for is kept up to date around the tile that the player looks at', () => {
  const calls = new MyCallData();
  calls.setFanCapNum(8);
  calls.setCallTilesAndHuResult(offer({ '2w': '9w*2 1w*2 5w*4', '3w': '1d' }));
  // Most fan first: 5w has 4, and 1w and 9w have 2 each, so the lower tile leads.
  expect(calls.getHuTilesByTingId(tile('2w'))!.map(({ huId }) => huId)).toEqual(tiles('5w 1w 9w'));
  calls.setMyCallTileId(tile('3w'));
  // 3w is still offered, so it stays the choice although the waits have changed.
  calls.updateCallHuResult(offer({ '2w': '1w', '3w': '1d' }));
  expect(calls.getRecommendCallTildId()).toBe(tile('3w'));
  // 3w is gone; 2w and 4w have one wait each, and the lower tile is taken. An empty offer then
  // clears the choice to -1 but keeps the fan cap.
  calls.updateCallHuResult(offer({ '2w': '1w', '4w': '1d' }));
  expect(calls.getMyCallTileId()).toBe(tile('2w'));
  calls.updateCallHuResult(offer({}));
  expect([calls.getMyCallTileId(), calls.getCanCallTiles(), calls.getFanCapNum()]).toEqual([-1, [], 8]);
});

test('a hand that wins on twenty-seven tiles wins on all; broken offers are none', () => {
  const calls = new MahjongCommonCallData();
  // Nine numbers in three suits make 27 waits for 1z; 2z gets 26 and must not count as winning on
  // all.
  const all = [...'123456789'].flatMap((number) => ['w', 'b', 'd'].map((suit) => number + suit));
  calls.setCallTilesAndHuResult(offer({ '1z': all.join(' '), '2z': all.slice(1).join(' ') }));
  expect(calls.getQuanHuTingIds()).toEqual([tile('1z')]);
  expect(calls.getCallSignTypes()[tile('1z')]).toBe(TING_SIGN.TING_SIGN_TYPE_NONE);
  // A key that is no number, an entry without waits and one without a value: none may reach the
  // map.
  const broken = { x: { call_tiles: {} }, 17: { call_tiles: {} }, 33: undefined } as never;
  expect(new MahjongAckDao().parseCallData(broken).size).toBe(0);
});
