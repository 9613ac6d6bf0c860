/*
 * Builds the requests of the older protocol and passes them to a transport that a rule set
 * supplies. The choices at a table go through `sendRequestReq`, trust through `sendTrustPlayReq`,
 * and everything ends in `send`, which adds the match id. Without a transport a request is logged
 * and dropped, not kept for later.
 */
import { engine } from '../../../engine/engine';

/** How the older protocol sends: a rule set brings it. */
interface Transport {
  sendParaMsg(key: string, matchId: number, message: string, body: object): void;
}

/**
 * Separate bits, with 0 for `action_qi`. Each request below carries exactly one of them.
 */
enum Choice {
  action_qi = 0,
  action_chi = 1,
  action_peng = 2,
  action_gang = 4,
  action_ting = 8,
  action_hu = 16,
}

/**
 * The `type` that turns trust on; 0 turns it off.
 */
const TRUST = 2;

/** The requests of the older protocol. */
export class MahjongCommonReq {
  protected baseReq: Transport | null = null;

  constructor() {
    // Runs before the field initialisers of a subclass. An `initReq` that is overridden can't use
    // such fields yet, and a subclass that declares `baseReq` again with a value would overwrite
    // what was set here.
    this.initReq();
  }

  /** A rule set sets `baseReq` here. */
  initReq(): void {}

  dispose(): void {
    // Requests after this are only logged.
    this.baseReq = null;
  }

  sendHeartBeatReq(matchId: number): void {
    this.send(matchId, 'quormahjongheartbeat_req_msg', {});
  }

  sendRequestReq(
    matchId: number,
    seat: number,
    requesttype: number,
    requestid: number,
    tileid: number,
    gangtype?: number,
  ): void {
    // `gangtype` is undefined except for a gang whose caller names a type. The message names are
    // part of the protocol and have to stay as they are spelled.
    this.send(matchId, 'quormahjongrequst_req_msg', { seat, requesttype, requestid, tileid, gangtype });
  }

  sendQiReq(matchId: number, seat: number, requestId: number): void {
    // This choice concerns no tile, so the tile id is 0.
    this.sendRequestReq(matchId, seat, Choice.action_qi, requestId, 0);
  }

  sendChiReq(matchId: number, seat: number, requestId: number, tile: number): void {
    this.sendRequestReq(matchId, seat, Choice.action_chi, requestId, tile);
  }

  sendPengReq(matchId: number, seat: number, requestId: number, tile: number): void {
    this.sendRequestReq(matchId, seat, Choice.action_peng, requestId, tile);
  }

  sendGangReq(matchId: number, seat: number, requestId: number, tile: number, type?: number): void {
    this.sendRequestReq(matchId, seat, Choice.action_gang, requestId, tile, type);
  }

  sendTingReq(matchId: number, seat: number, requestId: number, tile: number): void {
    this.sendRequestReq(matchId, seat, Choice.action_ting, requestId, tile);
  }

  sendHuReq(matchId: number, seat: number, requestId: number, tile: number): void {
    this.sendRequestReq(matchId, seat, Choice.action_hu, requestId, tile);
  }

  sendDiscardTileReq(matchId: number, requestid: number, tileid: number | null | undefined): void {
    // Catches null and undefined, while a tile id of 0 is still sent.
    if (tileid == null) engine.console.error('discard tileId is null', matchId, requestid);
    else this.send(matchId, 'quormahjongdiscardtile_req_msg', { requestid, tileid });
  }

  sendTrustPlayReq(matchId: number, userid: number | string, type: number): void {
    this.send(matchId, 'quormahjongtrustplay_req_msg', { userid, type });
  }

  sendTrustReq(matchId: number, userId: number | string): void {
    this.sendTrustPlayReq(matchId, userId, TRUST);
  }

  sendUnTrustReq(matchId: number, userId: number | string): void {
    this.sendTrustPlayReq(matchId, userId, 0);
  }

  sendDissolutionReq(matchId: number, dissolutiontype: number): void {
    this.send(matchId, 'quormahjondissolution_req_msg', { dissolutiontype });
  }

  private send(matchId: number, message: string, body: object): void {
    if (this.baseReq) this.baseReq.sendParaMsg('matchid', matchId, message, body);
    else engine.console.error('MahjongCommonReq', 'has nothing to send with', message);
  }
}
