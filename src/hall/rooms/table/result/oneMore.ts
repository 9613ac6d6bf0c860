import { msgCenter } from '../../../../core/bus/MsgCenter';
import { EventId } from '../../../../core/defs/EventDef';
import { timer } from '../../../../core/Timer';
import type { RecvMessage } from '../../../../net/connection/envelope';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { leaveRoom } from '../leaveRoom';
import { preparePokerFdOneMore } from '../PokerFdWaitHost';

/** Milliseconds in which the server names the new room. */
const PATIENCE = 8000;
const owner = {};

/** The same friends go on in another room. Where none comes, the player is back in the lobby, and reads why. */
export function playOneMore(): void {
  preparePokerFdOneMore();
  friendRoomSystem.sendOneMore();
  const end = () => {
    msgCenter.offAll(owner);
    timer.clearAll(owner);
  };
  const giveUp = (reason: string) => {
    end();
    leaveRoom(reason);
  };
  msgCenter.on(EventId.START_CLIENT_ACK, owner, end);
  msgCenter.on('cproto.ErrorAck', owner, ({ data }: RecvMessage<'cproto.ErrorAck'>) =>
    giveUp(data.ack.message),
  );
  timer.once(PATIENCE, owner, giveUp, ['房间没有回应，请重新创建']);
}
