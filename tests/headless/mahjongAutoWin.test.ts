/*
 * Plays a mahjong hand in which the player has called ting, then checks that it wins by itself
 * across a break of the line, shows its waits, and leaves the choice of a kong to him. The order
 * given to server.next fixes hands and wall, and each bot has its discard set, so events come in a
 * known order. Each test begins with call, directly or through waitToWin, and afterEach leaves the
 * table again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { tableOf } from '../../server/tables/Table';
import { message } from '../../server/wire/messages';
import { Action, REQUEST_TYPE_DISCARD_TILE, REQUEST_TYPE_GANG } from '../../src/core/defs/MahjongDef';
import { HaebData } from '../../src/rulesets/mjhaeb/HaebData';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { openClient } from './client';
import { touchTile } from './mahjongPlayer';
import { joinFirstMatch } from './matches';

const { h, server, scene } = await openClient({ seed: 4 });
await scene('hallScene', 30_000);
const honours = [769, 785, 801, 817, 1025, 1041, 1057];
const far = [385, 337, 641, 593];
const TRIPLET = 609;
const play = (request_type: number, tile: number) => ({ request_type, tile });
const data = () => haebSystem.gameData!;

async function touch(tile: number): Promise<void> {
  touchTile(h, tile);
  await h.advance(150);
}

/** Calls ting with the first discard. */
async function call(own = [1, 1, 17, 33, 49, 257, 273, 289, 513, 529, 545, 561, 561]): Promise<void> {
  server.next('mjhaeb', {
    banker: 0,
    hands: [
      [...own, 65],
      [769, 785, ...honours, ...far],
      [97, 97, ...honours, ...far],
      [1, 113, ...honours, ...far],
    ],
    wall: [1025, 1041, 1057, TRIPLET, 625],
  });
  server.bot(1, play(64, 769));
  // Seats 1 to 3 discard 769, 97 and 1 in turn. The default hand holds a pair of 1, so the tile of
  // seat 3 completes it.
  server.bot(2, play(64, 97));
  server.bot(3, play(64, 1));
  await joinFirstMatch(h, 'BtnMahjong');
  // The request may be there while the opening view still covers the table, so both have to be
  // waited for.
  await h.until(() => haebSystem.gameData?.getActionRequestId() && !h.find('fanpaiview'), 20_000);
  await h.advance(500);
  h.tap('btns/4');
  await h.advance(200);
  // It takes two touches on a tile to discard it.
  await touch(65);
  await touch(65);
  await h.until(() => h.find('btn_auto_hu'));
}

/** Lets the hand win by itself, and waits for the tile that another player gives. */
async function waitToWin(): Promise<void> {
  await call();
  h.tap('btn_auto_hu');
}

afterEach(async () => {
  haebSystem.exitToHallFromGame();
  await h.until(() => h.find('matchview'));
});

// The first case breaks the line at once, before the winning tile has come; the second waits until
// the win is offered and breaks it then.
test.each([
  ['before he is asked', () => true],
  ['while he is asked', () => data().hasActionPermission(Action.ACTION_TYPE_WIN)],
])('a hand that wins by itself does so after a short break of the line, %s', async (_, isTime) => {
  await waitToWin();
  await h.until(isTime, 30_000);
  server.fault({ drop: 'now' });
  await h.until(() => data().isResultStage(), 30_000);
  expect(data().isSelfWin()).toBe(true);
});

test('where the rules want no strip of waits, a button leads to them from the call on, also after a return', async () => {
  // Set on the prototype, so it also holds for a HaebData that the return may create.
  const rules = vi.spyOn(HaebData.prototype, 'getIsShowSmallTileView').mockReturnValue(false);
  await waitToWin();
  for (const isBack of [false, true]) {
    if (isBack) server.fault({ drop: 'now' });
    // The view from before the break must be gone, or the check below could read the old one.
    if (isBack) await h.until(() => !h.find('tingView'));
    h.tap(await h.until(() => h.find('tingBtn'), 1000));
    // Two waits: after the discard of 65 the hand has the pairs 1 and 561, and either can become a
    // triplet.
    expect(h.get('tingView/tileGroupView').children).toHaveLength(2);
  }
  await h.until(() => data().isResultStage(), 30_000);
  rules.mockRestore();
});

test('who has called ting and lets a kong pass discards what he has drawn', async () => {
  // Three tiles of TRIPLET in hand and the fourth in the wall: seats 1 to 3 draw the first three
  // wall tiles, then the player draws it. He can't win with it, but could make a kong.
  await call([TRIPLET, TRIPLET, TRIPLET, 17, 33, 49, 257, 273, 289, 513, 529, 561, 561]);
  const isAsked = () => data().hasActionPermission(Action.ACTION_TYPE_DISCARD);
  await h.until(isAsked, 30_000);
  const request_type = REQUEST_TYPE_DISCARD_TILE | REQUEST_TYPE_GANG;
  // The question takes the id of the request that is already running, so that the answer to it
  // fits what the server is waiting for.
  const question = { seat: 0, request_type, requestid: Number(data().getActionRequestId()) };
  tableOf(server, server.accounts.get('10001'))!.tell(
    message('pbmj.MJRequestAck', { ...question, hu_multi: 0, tings: {} }),
  );
  await h.until(() => h.find('btns/7'), 1000);
  await h.advance(1000);
  // After a second the discard is still open, so the client hasn't laid the tile while the kong
  // was undecided. Once he passes with btns/2, it goes by itself.
  expect(isAsked()).toBe(true);
  h.tap('btns/2');
  await h.until(() => data().getActiveSeat() === 1, 3000);
  expect(data().getSelfPlayerInfo()!.getHand().getDiscardTileList().at(-1)!.id).toBe(TRIPLET);
});
