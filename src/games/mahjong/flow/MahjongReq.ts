import type { Id } from '../../../core/utils/sameId';
import { sendToTable } from '../../../table/flow/sendToTable';

/** What the own player tells the table. The arguments named `_` are those of an older protocol. @others */
export class MahjongReq {
  /** `type` is one of the `REQUEST_TYPE_` bits. */
  sendMahjongRequest(_: unknown, seat: number, requestid: Id, type: number, tile: number): void {
    sendToTable('pbmj.MJRequestReq', { seat, request_type: type, requestid, tile });
  }

  sendMahjongDiscardTile(_: unknown, seat: number, requestid: Id, type: number, tile: number): void {
    this.sendMahjongRequest(_, seat, requestid, type, tile);
  }

  sendMahjongTrust(seat: number, trust: boolean): void {
    sendToTable('pbbase.TrustReq', { seat, trust });
  }

  sendMahjongExchangeSelect(_: unknown, requestid: Id, tiles: readonly number[]): void {
    sendToTable('pbmj.MJSwapTilesReq', { requestid, tiles });
  }

  sendMahjongFixmissing(_: unknown, color: number, requestid: Id): void {
    sendToTable('pbmj.MJDingQueReq', { requestid, color });
  }

  sendMahjongAnimationReq(_: unknown, seat: number, requestid: Id): void {
    sendToTable('pbbase.AnimationReq', { seat, requestid });
  }
}
