import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import type { Component } from '../../../engine/component';
import { ProjectDef } from '../../../hall/defs/ProjectDef';
import { fdSystem } from '../../../hall/rooms/FdSystem';
import { readFdResult } from '../../../hall/rooms/table/result/FdResultData';
import { roomTable } from '../../../hall/rooms/table/roomTable';
import { followVotes } from '../../../hall/rooms/table/vote/votes';
import type { RecvMessage } from '../../../net/connection/envelope';
import { game } from '../../../net/records/Game';
import { uiSystem } from '../../../ui/BaseUISystem';

/** Lets a mahjong table follow the votes and the end of its room. The listeners are the view's own. */
export function followRoom(playView: Component & { doResultCleanJob(): void }): void {
  if (!fdSystem.isFdTable()) return;
  followVotes(playView, 'fdchoosedismissview.prefab');
  const showResult = ({ data: { ack } }: RecvMessage<'cproto.FDResultAck'>) => {
    playView.doResultCleanJob();
    const GameInfo = { FinishedGameCount: ack.game_count };
    const isNew = ProjectDef.getGameInfo(game.GameType)?.fdNewTotal ?? true;
    uiSystem.openUI(isNew ? 'fdTotalResult.prefab' : 'fdTotalResultView.prefab', {
      data: { ...readFdResult(ack, roomTable()), GameInfo },
    });
  };
  msgCenter.on(convertMsg2ViewMsg('cproto.FDResultAck'), playView, showResult);
}
