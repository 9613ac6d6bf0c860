/*
 * Carries the exchange and the missing suit between server, record and table. OpeningMessages
 * writes each server message into the record, OpeningSystem then notifies the views through
 * msgCenter, and the player's choice comes back through onChoice as a request to the server. The
 * id of the open question ties these together: an Ack stores it, the answer sends it back, and
 * resetRequest clears it.
 */
import {
  type Body,
  type ClientRequest,
  HoldMsg,
  hold,
  MahjongClientReqDef,
  MahjongEventDef,
  msgCenter,
  type Reply,
  TileGenerator,
  type UsualData,
  UsualMsgController,
  UsualSystem,
} from '../../../../src/rulesets';

/**
 * These stand for three tiles whose ids this client is not told. They are used both to take from
 * another seat's hand and to add to it, so a hand of 13 goes to 10 and back to 13.
 */
const THREE_HIDDEN = [undefined, undefined, undefined];

/** What the server says changes the record, also of a hand that is played back. */
class OpeningMessages extends UsualMsgController {
  override registerMsgHandle(): void {
    super.registerMsgHandle();
    this.addMsgHandle('pbmj.MJSwapTilesAck', (data: UsualData, { requestid }) => {
      data.setActionRequest(requestid, {});
      data.exchange.setExchangeStage(true);
    });
    this.addMsgHandle('pbmj.MJSwapFinishAck', (data: UsualData, { seat, tiles }) => {
      const isOwn = seat === data.selfSeat;
      for (const id of isOwn ? tiles : THREE_HIDDEN) data.getPlayerInfo(seat)?.deleteTileById(id);
      // What follows concerns the player's own question, which stays open when somebody else has
      // answered.
      if (!isOwn) return;
      data.resetRequest();
      data.exchange.setSelfSelectExchangeFlag(true);
    });
    this.addMsgHandle('pbmj.MJSwapTilesResultAck', (data: UsualData, { swap_tiles }) => {
      data.exchange.setExchangeStage(false);
      for (const { to, tiles } of swap_tiles) {
        const isOwn = to === data.selfSeat;
        // Own tiles come with their ids; for other seats, three tiles are made without suit or
        // rank.
        const come = isOwn
          ? TileGenerator.newTilesByTileIds(tiles)
          : THREE_HIDDEN.map(() => TileGenerator.newTileBySuitRank());
        const player = data.getPlayerInfo(to);
        // The tiles that came are appended after those still held.
        player?.setHandTiles([...player.getHand().getTiles(), ...come]);
        if (isOwn) data.exchange.setExchangeNewTileIds(tiles);
      }
    });
    this.addMsgHandle('pbmj.MJDingQueAck', (data: UsualData, { requestid }) => {
      data.setActionRequest(requestid, {});
      data.exchange.setFixmissingStage(true);
    });
    this.addMsgHandle('pbmj.MJDingQueFinishAck', (data: UsualData, { seat, color }) => {
      // The choice of another seat is not recorded here; the result message brings the colours for
      // everybody.
      if (seat !== data.selfSeat) return;
      data.resetRequest();
      data.getPlayerInfo(seat)?.setFixMissingColor(color);
    });
    this.addMsgHandle('pbmj.MJDingQueResultAck', (data: UsualData, { colors }) => {
      data.exchange.setFixmissingStage(false);
      // The index is the seat: colours of [2, 0, 1, 2] give seat 1 the colour 0.
      for (const [seat, color] of colors.entries()) data.getPlayerInfo(seat)?.setFixMissingColor(color);
    });
  }
}

export class OpeningSystem extends UsualSystem {
  override newController(): OpeningMessages {
    return new OpeningMessages();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onChoice);
  }

  private onChoice({ requestId, color = 0 }: ClientRequest): void {
    const { MJE_REQ_EXCHANGE_SELECT, MJE_REQ_FIX_MISSING } = MahjongClientReqDef;
    // Other client requests arrive by the same event and are left alone here.
    if (requestId !== MJE_REQ_EXCHANGE_SELECT && requestId !== MJE_REQ_FIX_MISSING) return;
    const [data, requests] = [this.gameData!, this.getMahjongReq()];
    const question = data.getActionRequestId();
    if (!question) return; // it has been answered
    if (requestId === MJE_REQ_EXCHANGE_SELECT)
      requests?.sendMahjongExchangeSelect(null, question, data.exchange.getExchangeTileIds());
    else requests?.sendMahjongFixmissing(null, color, question);
    // Cleared once the answer is sent, so a second tap stops at the check for an open question.
    data.resetRequest();
  }

  /** Then the table hears of it. */
  override handleMsg(name: string, ack: Body): void {
    // The base goes first, so that listeners find the record already changed when they are
    // notified.
    super.handleMsg(name, ack);
    if (name === 'pbmj.MJSwapTilesAck') msgCenter.notify(MahjongEventDef.MJE_EXCHANGE_SELECTE);
    if (name === 'pbmj.MJSwapFinishAck') {
      const { seat } = ack as Reply<'pbmj.MJSwapFinishAck'>;
      msgCenter.notify(MahjongEventDef.MJE_EXCHANGE_SELECTE_OVER, { seat, isRecovery: false });
    }
    if (name === 'pbmj.MJSwapTilesResultAck') {
      hold(HoldMsg.HOLD_BIT_EXCHANGE_RESULT); // until the tiles have gone round
      const { swap_type } = ack as Reply<'pbmj.MJSwapTilesResultAck'>;
      msgCenter.notify(MahjongEventDef.MJE_EXCHANGE_RESULT, { exchangetype: swap_type });
    }
    if (name === 'pbmj.MJDingQueAck') msgCenter.notify(MahjongEventDef.MJE_FIXMISSING);
    if (name === 'pbmj.MJDingQueResultAck') msgCenter.notify(MahjongEventDef.MJE_FIXMISSING_RESULT);
  }
}
