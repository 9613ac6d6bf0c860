import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import type { Component } from '../../../engine/component';
import { fdSystem } from '../../../hall/rooms/FdSystem';
import { readFdResult } from '../../../hall/rooms/table/result/FdResultData';
import { roomTable } from '../../../hall/rooms/table/roomTable';
import { followVotes } from '../../../hall/rooms/table/vote/votes';
import { ApiMsgEnum } from '../../../net/Api';
import type { RecvMessage } from '../../../net/connection/envelope';
import { uiSystem } from '../../../ui/BaseUISystem';

/** Lets a mahjong table follow the votes and the end of its room. The listeners are the view's own. */
export function followRoom(playView: Component & { doResultCleanJob(): void }): void {
  if (!fdSystem.isFdTable()) return;
  followVotes(playView, 'fdchoosedismissview.prefab');
  const showResult = ({ data: { ack } }: RecvMessage<'cproto.FDResultAck'>) => {
    playView.doResultCleanJob();
    uiSystem.openUI('fdTotalResult.prefab', { data: readFdResult(ack, roomTable()) });
  };
  msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.FDResultAck), playView, showResult);
}
