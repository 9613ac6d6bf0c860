/*
 * Passes three server messages to the base handling first and then writes to the same record what
 * these tables add: the east wind's seat, the winners and the score flow.
 */
import type { Reply } from '../../../net/replies/Schema';
import { MahjongBaseMsgController } from '../flow/MahjongBaseMsgController';
import type { MahjongData } from '../state/MahjongData';

export class UsualMsgController extends MahjongBaseMsgController {
  override _handleGameBeginAck(data: MahjongData, ack: Reply<'pbmj.MJGameStartAck'>): void {
    super._handleGameBeginAck(data, ack);
    data.setWindEast(data.getDealerSeat());
  }

  override _handleHuAck(data: MahjongData, ack: Reply<'pbmj.MJHuAck'>): void {
    super._handleHuAck(data, ack);
    // One message can carry several winners, who are added in the order in which it lists them.
    for (const { seat } of ack.hu_data) data.addWinSeat(seat);
  }

  override _handleScoreChangeAck(data: MahjongData, ack: Reply<'pbmj.MJScoreChangeAck'>): void {
    super._handleScoreChangeAck(data, ack);
    data.dealFlow(ack);
  }
}
