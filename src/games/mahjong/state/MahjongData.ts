/*
 * Builds the class from which rule sets derive their table record. TableRecord is first retyped so
 * that its seats give MahjongPlayerInfo, then wrapped three times to take in the exchange, the
 * vote and the buying back in, and lastly given accessors that are listed as pairs of method name
 * and field name. What is written out by hand are two readings of the vote and the handing out of
 * score flows. A score change goes through flowsOf, which sorts it by seat, and ends in the player
 * records.
 */
import type { Side } from '../../../core/defs/MahjongDef';
import type { Reply } from '../../../net/replies/Schema';
import { answeringFor, withAccess } from './access';
import { DissolutionVote } from './DissolutionVote';
import { Exchange } from './Exchange';
import type { MahjongPlayerInfo } from './MahjongPlayerInfo';
import { Relives } from './Relives';
import { flowsOf } from './ScoreFlow';
import { TableRecord } from './TableRecord';

/** A rule set seats players of its own. */
interface Seats {
  /**
   * Undefined where no player is found, which is why dealFlow calls addFlow optionally.
   */
  getPlayerInfo(seat: number): MahjongPlayerInfo | undefined;
  getSelfPlayerInfo(): MahjongPlayerInfo | undefined;
  getPlayerInfoBySide(side: Side): MahjongPlayerInfo | undefined;
}
/**
 * Changes the type and nothing at run time: Table is TableRecord itself. Seats stands first in the
 * intersection, so its signatures are tried before those of TableRecord and the seat getters yield
 * the richer player type. No check is made when the program runs, so a rule set has to seat
 * players of that type itself.
 */
const Table = TableRecord as abstract new (
  ...args: ConstructorParameters<typeof TableRecord>
) => Seats & TableRecord;

/**
 * Each step takes the class made by the one before, so Whole ends up with all three parts. The
 * string is the property under which a part is reached: the getters below read `this.vote`, so
 * renaming it here means renaming it there.
 */
const withExchange = answeringFor(Table, 'exchange', Exchange);
const withVote = answeringFor(withExchange, 'vote', DissolutionVote);
const Whole = answeringFor(withVote, 'relives', Relives);

/**
 * What a rule set derives the record of its table from. Here stand the names by which only rule sets know its fields;
 * the program itself lives with `TableRecord`.
 */
export class MahjongData extends withAccess(
  Whole,
  {
    getCastDiceData: 'castDiceData_',
    getGameStatus: 'gameStatus_',
    getRequestActions: 'requestActions_',
    getRequestType: 'requestType_',
    getRecommendTileId: 'recommendTileId_',
    getBmustHu: 'bmusthu_',
    getTotalTileCount: 'totalTileCount_',
    getHunTileIds: 'hunTileIds_',
    getWinMsg: 'huMsg_',
    getWinMode: 'winMode_',
    getWinFan: 'winFan_',
    getHuTimes: '_huTimes',
    getPlayResultAddGoldNum: 'playResultAddGoldNum_',
    getResultAck: 'resultAck_',
    getBaseScore: 'scoreBase',
    isClickCheckTing: 'isClickCheckTing_',
    isRecordReplayMode: 'isRecord_',
    isOnlyWinZimo: 'isOnlyWinZimo_',
    getOnlyWinZimoFlag: 'aOnlyWinZimoFlag',
    getCMFBSState: 'inCMFBS_',
    haveCMFBSView: 'haveCMFBSView_',
    isCMFBSEnable: 'disableCMFBS_',
    isAfterGang: 'isAfterGang_',
    getDealerLastDrawTileId: '_dealerlastdrawtileid',
    isShowQys: 'showQysEffect',
    isCanChangeTable: 'canChangeTable_',
    getRecoverChangeTable: 'needRecoverChangeTableView_',
    getCanShowNote: 'canShowNote_',
    getQingKongState: 'isQingKong_',
    getCallInfo: 'callInfo_',
    getLostDrawChanceCount: 'lostDrawChanceCount_',
    getContinousZiMoCount: 'continousZiMoCount_',
    getContinousPaoCount: 'continousPaoCount_',
    isHasPaoThisTurn: 'hasPaoThisTurn_',
    isLeftSidePeng: 'isLeftSidePeng_',
    isZiMoAfterPeng: 'isZiMoAfterPeng_',
    isOutCardStage: 'outCardStage_',
  },
  {
    setDiscardSeconds: 'requestDiscardSeconds_',
    setWaitSeconds: 'requestWaitSeconds_',
    setRecommendOperate: 'recommendOperate_',
    setBmustHu: 'bmusthu_',
    setTotalTileCount: 'totalTileCount_',
    setHunTileIds: 'hunTileIds_',
    setIsQiangGangHu: 'isQiangGangHu_',
    setWinMode: 'winMode_',
    setWinFan: 'winFan_',
    setPlayResultAddGoldNum: 'playResultAddGoldNum_',
    setRecordMode: 'isRecordMode_',
    setRecord: 'isRecord_',
    setIsNoviceGuide: 'isNoviceGuide_',
    setOnlyWinZimo: 'isOnlyWinZimo_',
    setOnlyWinZimoFlag: 'aOnlyWinZimoFlag',
    setHaveCMFBSView: 'haveCMFBSView_',
    setPossibleDiHu: 'isPossibleDiHu',
    setDealerLastDrawTileId: '_dealerlastdrawtileid',
    setShowQys: 'showQysEffect',
    setCanChangeTable: 'canChangeTable_',
    setRecoverChangeTable: 'needRecoverChangeTableView_',
    setCanShowNote: 'canShowNote_',
    setQingKongState: 'isQingKong_',
    setCallInfo: 'callInfo_',
    setZiMoAfterPeng: 'isZiMoAfterPeng_',
  },
) {
  /** In minutes, as the server has told it. */
  get dissolutionTotalMinute(): number {
    // Read from the vote each time, so no second copy in this class can fall behind it.
    return this.vote.dissolutionTotalMinute;
  }

  /** In seconds. */
  get dissolutionTotalTime(): number {
    return this.vote.dissolutionTotalTime;
  }

  /** Tells each player why his score has changed. */
  dealFlow(change: Reply<'pbmj.MJScoreChangeAck'>): void {
    // A message must bring one score for each player. With four players and three scores it is
    // dropped whole, since the places in the list stand for seats.
    if (change.scores.length !== this.getPlayerCount()) return;
    // flowsOf gets a function that turns seats into sides, because sides depend on where the own
    // player sits, which this record knows. The flows of a seat are added in the order in which
    // they come.
    for (const [seat, flows] of flowsOf(change, (other) => this.getSideBySeat(other)).entries())
      for (const flow of flows) this.getPlayerInfo(seat)?.addFlow(flow);
  }
}
