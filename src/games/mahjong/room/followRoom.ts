/*
 * Ties the table view to its friend room: it follows the votes, opens the room's window when the
 * player is seated, and shows the total result when that arrives. At a table that isn't a friend
 * room's it does nothing. Both listeners read the acknowledgement out of the message and open a
 * window through uiSystem.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { sameId } from '../../../core/utils/sameId';
import type { Component } from '../../../engine/component';
import { ProjectDef } from '../../../hall/defs/ProjectDef';
import { readFdResult } from '../../../hall/rooms/table/result/FdResultData';
import { roomTable } from '../../../hall/rooms/table/roomTable';
import { followVotes } from '../../../hall/rooms/table/vote/votes';
import type { RecvMessage } from '../../../net/connection/envelope';
import { game } from '../../../net/records/Game';
import { userinfo } from '../../../net/records/UserInfo';
import { userMatch } from '../../../net/records/UserMatch';
import { uiSystem } from '../../../ui/BaseUISystem';
import { uiManager } from '../../../ui/UIManagerEx';

const ROOM = 'friendroomgameview.prefab';

/** Lets a mahjong table follow its room, from the player's seat to the end. The listeners are the view's own. */
export function followRoom(playView: Component & { doResultCleanJob(): void }): void {
  if (!userMatch.isFdTable) return;
  followVotes(playView, 'fdchoosedismissview.prefab');
  const openRoom = ({ data: { ack } }: RecvMessage<'cproto.TablePlayerAck'>) => {
    const isOpen = uiManager.getNodeByName(ROOM)?.active || roomTable()?.isMatchOver; // it would cover the result
    // News of another player's seat opens nothing, and neither does the own while the window is
    // up.
    if (sameId(ack.uid, userinfo.userId) && !isOpen) uiSystem.openUI(ROOM);
  };
  const showResult = ({ data: { ack } }: RecvMessage<'cproto.FDResultAck'>) => {
    playView.doResultCleanJob();
    // Stands after the spread below, so it replaces a field of the same name in the result that
    // was read.
    const GameInfo = { FinishedGameCount: ack.game_count };
    // A game without this setting, or one that isn't known, gets the new window.
    const isNew = ProjectDef.getGameInfo(game.GameType)?.fdNewTotal ?? true;
    uiSystem.openUI(isNew ? 'fdTotalResult.prefab' : 'fdTotalResultView.prefab', {
      data: { ...readFdResult(ack, roomTable()), GameInfo },
    });
  };
  msgCenter.on(convertMsg2ViewMsg('cproto.TablePlayerAck'), playView, openRoom);
  msgCenter.on(convertMsg2ViewMsg('cproto.FDResultAck'), playView, showResult);
}
