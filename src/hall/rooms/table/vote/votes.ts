import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { timer } from '../../../../core/Timer';
import { sameId } from '../../../../core/utils/sameId';
import type { Component } from '../../../../engine/component';
import { showToast } from '../../../../net/notices';
import type { Reply } from '../../../../net/replies/Schema';
import { leaveTable } from '../../../../net/systems/way/leaveTable';
import { uiSystem } from '../../../../ui/BaseUISystem';
import type { ScreenName } from '../../../../ui/screens';
import { uiManager } from '../../../../ui/UIManagerEx';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { roomTable } from '../roomTable';

const CALLED_OFF = '房主提前解散了房间!';

/** How long the table waits for a result that may never come, as without a whole hand. Else it follows at once. */
const RESULT_MS = 1500;
/** How long for one that must come. */
const RESULT_LIMIT = 10_000;

/**
 * Lets a table follow the votes on the end of its room, with that window. The server counts them. The listeners
 * are the view's own.
 */
export function followVotes(playView: Component, window: ScreenName): void {
  const close = () => uiManager.hideByName(window);
  const on = <Told>(name: string, hear: (told: Told) => void) =>
    msgCenter.on(convertMsg2ViewMsg(name), playView, hear);

  // Back at the table after a lost line. The server repeats a vote that still runs.
  on(EventId.ENTER_MATCH_ACK, () => {
    roomTable()?.clearDissolve();
    close();
  });
  on('cproto.GameDissolveAck', ({ agreed }: Reply<'cproto.GameDissolveAck'>) => {
    if (!friendRoomSystem.checkFdHasOpen()) return;
    const refusal = Object.keys(agreed).find((seat) => !agreed[seat]);
    if (refusal === undefined) {
      uiSystem.openUI(window, { notUseLoading: true });
      return;
    }
    close();
    const name = roomTable()?.getPlayerInfo(Number(refusal))?.nickName || '有玩家';
    showToast(`${name}拒绝解散，牌局继续！`);
  });
  on('cproto.GameDissolveResultAck', (isDissolved: boolean) => {
    close();
    if (!isDissolved) return;
    if (friendRoomSystem.checkFdHasOpen()) awaitResult(playView);
    else leave(friendRoomSystem.isOwner() ? '' : CALLED_OFF);
  });
  on('cproto.FDResultAck', () => {
    timer.clear(playView, leave);
    close(); // the last hand was faster than the vote
  });
  on('cproto.ExitMatchAck', () => leave());
  // A server may tell the others in the same words as the owner.
  on('cproto.CancelRoomAck', ({ tableid }: Reply<'cproto.CancelRoomAck'>) => {
    if (sameId(roomTable()?.roomData?.roomId, tableid)) leave(friendRoomSystem.isOwner() ? '' : CALLED_OFF);
  });
}

/** The room is gone. Once its result has come, that leads the player on. */
function leave(reason = ''): void {
  if (!roomTable()?.isMatchOver) leaveTable(reason);
}

/** Only the server knows whether there is one: the player may have been away as a hand ended. */
function awaitResult(playView: Component): void {
  showToast('房间解散成功!');
  const { isMatchOver, roomData } = roomTable()!;
  if (isMatchOver) return;
  const isSure = roomData?.isAtleastPlayOnce();
  timer.once(isSure ? RESULT_LIMIT : RESULT_MS, playView, leave);
}
