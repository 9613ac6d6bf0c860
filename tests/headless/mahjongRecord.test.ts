/*
 * Plays fifteen hands through messages alone, choosing each move from the client's record instead
 * of tapping views. At each question, and at the end of a hand, the record is compared with what
 * the witness knows. Moves are partly random and the line is dropped now and then, so the record
 * also has to survive being rebuilt. Refusals by the server are gathered along the way and have to
 * be none at the end.
 */
import { expect, it } from 'vitest';
import { chooseMove } from '../../server/games/mjhaeb/bot';
import { Player } from '../../server/games/mjhaeb/Player';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { Action } from '../../src/core/defs/MahjongDef';
import { MahjongEventDef } from '../../src/core/defs/MahjongEventDef';
import { MahjongClientReqDef } from '../../src/games/mahjong/flow/MahjongClientReqDef';
import { haebSystem } from '../../src/games/mahjong/mjhaeb/HaebSystem';
import { ApiMsgEnum } from '../../src/net/Api';
import type { RecvMessage } from '../../src/net/connection/envelope';
import { openClient } from './client';
import { mahjongTable } from './mahjongRecord';
import { MahjongWitness } from './mahjongWitness';

const { h, server, scene } = await openClient({ seed: 11 });
await scene('hallScene', 30_000);
const witness = new MahjongWitness();
const refused: unknown[] = [];
msgCenter.on(ApiMsgEnum.ErrorAck, null, ({ data }: RecvMessage) => refused.push(data.ack));
// Clears the request once it's answered, so that `isUpToDate` doesn't find the old id still
// matching and have it answered twice.
msgCenter.on(MahjongEventDef.REQUEST_ACTION_END, null, () => haebSystem.gameData!.resetRequest());

const { MJE_REQ_HU, MJE_REQ_PASS_ACTION, MJE_REQ_CHI, MJE_REQ_PENG, MJE_REQ_GANG, MJE_REQ_CHECK_TING } =
  MahjongClientReqDef;

/** Does something of what the record offers, as the views would. */
function decide(): void {
  const data = haebSystem.gameData!;
  const self = data.getSelfPlayerInfo()!;
  const ask = (requestId: MahjongClientReqDef, more = {}) =>
    msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, { requestId, ...more });
  // An empty list leaves `run` or `gang` undefined. A win goes before a gang, and either is taken
  // whenever offered; a peng or a run is taken half the time, and without leave to discard the
  // rest ends in a pass.
  const [run] = data.getSelfChiMelds();
  const [gang] = data.getSelfGangMelds();
  if (data.hasActionPermission(Action.ACTION_TYPE_WIN)) return void ask(MJE_REQ_HU);
  if (gang) return void ask(MJE_REQ_GANG, { gangId: gang.getTiles()[0]!.id });
  if (data.getSelfPengMelds().length > 0 && Math.random() < 0.5) return void ask(MJE_REQ_PENG);
  if (run && Math.random() < 0.5) return void ask(MJE_REQ_CHI, { chiId: run.getTiles()[0]!.id });
  if (!data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) return void ask(MJE_REQ_PASS_ACTION);
  const calls = data.getMyCallData();
  if (data.checkShowTing()) ask(MJE_REQ_CHECK_TING, { isTing: true });
  const player = new Player(
    self
      .getHand()
      .getTiles()
      .map(({ id }) => id!),
  );
  for (const meld of self.getHand().getMeldList())
    player.melds.push({ tile: meld.getTiles()[0]!.id!, isTriplet: false });
  const drawn = self.getDrawTile()?.id;
  // A hand that is called ready stays as it is, so the drawn tile is the one to go.
  const usual = data.isSelfCalled() ? drawn! : chooseMove(player, [], Math.random).tile;
  const tile = data.checkShowTing() ? calls.getRecommendCallTildId() : usual;
  if (Math.random() < 0.5) {
    // The table shows it before the server has agreed.
    self.discardTile(tile);
    data.setSelfTakeOutTile(tile);
  }
  haebSystem.sendDiscard(tile);
}

const matches = () => h.find('listbg/list/view/content')?.children.filter(({ active }) => active) ?? [];

/** The player is asked, or the hand is over: also on the client's side. */
function isUpToDate(): boolean {
  // Between hands the server rests and asks nothing new, so the client's result stage counts in
  // place of the request id.
  const table = mahjongTable.gameData;
  const { lastRequest, isResting } = server.accounts.get('10001').table ?? {};
  if (!table || !lastRequest) return false;
  return isResting ? table.isResultStage() : table.currentRequestId === lastRequest;
}

async function playHand(): Promise<void> {
  for (;;) {
    await h.until(isUpToDate, 90_000);
    expect(witness.compare(mahjongTable.gameData!)).toBeNull();
    if (mahjongTable.gameData!.isResultStage()) return;
    decide();
    // Played back after a broken line, the table has to stand as before.
    if (Math.random() < 0.1) server.fault({ drop: 'now' });
    // Gives the answer time to go out before `isUpToDate` looks again, as the question just
    // answered could otherwise pass for a new one.
    await h.advance(20);
  }
}

it('the record says what the server says, hand after hand', async () => {
  server.pauses = false;
  h.tap('BtnMahjong');
  for (let hand = 0; hand < 15; hand++) {
    await h.until(() => matches().length > 0);
    await h.advance(500);
    h.tap(matches()[0]!);
    await playHand();
    haebSystem.exitToHallFromGame();
  }
  expect(refused).toEqual([]);
});
