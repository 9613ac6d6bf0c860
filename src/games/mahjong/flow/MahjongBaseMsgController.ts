/*
 * Writes each reply of a mahjong table into its `TableRecord`, mostly through a `MahjongAckDao`,
 * and answers the server through a `MahjongReq` where an answer is due. A message first passes
 * `inOrder`, which may leave it out, and then goes to the handler that `registerMsgHandle` entered
 * under its name. `Start` has to run before that, since it makes both helpers, and `Stop` takes
 * them away. What the views hear of a message is raised elsewhere, in `MahjongSystem.handleMsg`.
 * Views can hold the queue meanwhile, which `QueueHolds` looks after.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import {
  Action,
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_CHITING,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_PENGTING,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
} from '../../../core/defs/MahjongDef';
import type { Body } from '../../../net/connection/envelope';
import { msgQueue } from '../../../net/queue/MsgQueue';
import type { Reply, ReplyName } from '../../../net/replies/Schema';
import { BaseMsgController } from '../../../net/systems/BaseMsgController';
import { Repeats } from '../../../net/systems/Repeats';
import { MahjongAckDao } from '../state/MahjongAckDao';
import type { TableRecord } from '../state/TableRecord';
import { AIDiscardMgr } from './AIDiscardMgr';
import { Early } from './Early';
import { MahjongMsgDef } from './MahjongMsgDef';
import { MahjongReq } from './MahjongReq';
import { QueueHolds } from './QueueHolds';

/** What the server permits by each bit of its request. */
const permissions: readonly (readonly [bit: number, action: Action])[] = [
  [REQUEST_TYPE_DISCARD_TILE, Action.ACTION_TYPE_DISCARD],
  [REQUEST_TYPE_PENG, Action.ACTION_TYPE_PENG],
  [REQUEST_TYPE_GANG, Action.ACTION_TYPE_GANG],
  [REQUEST_TYPE_WIN, Action.ACTION_TYPE_WIN],
  [REQUEST_TYPE_CHI, Action.ACTION_TYPE_CHI],
  [REQUEST_TYPE_TING, Action.ACTION_TYPE_CALL],
  [REQUEST_TYPE_CHITING, Action.ACTION_TYPE_CHITING],
  [REQUEST_TYPE_PENGTING, Action.ACTION_TYPE_PENGTING],
];

/** The server may recommend a discard with any message that makes the own player discard. */
type Recommending<Name extends ReplyName> = Reply<Name> & { recommendtileid?: number };

/** Leads the messages of a mahjong table from the queue into its record. */
export class MahjongBaseMsgController extends BaseMsgController {
  /** Milliseconds after which a forgotten hold of the queue ends. */
  readonly LockMsgInterval = 3000;
  protected gameData_: TableRecord | null = null;
  protected mahjongAckDao_: MahjongAckDao | null = null;
  protected mahjongReq_: MahjongReq | null = null;
  /**
   * Each name that came through `addMsgHandle`, also from a subclass, so that
   * `unRegisterMsgHandle` needs no second list to be kept in step.
   */
  private readonly names = new Set<string>();
  /**
   * Must stay below `LockMsgInterval`, as fields are set from top to bottom. A subclass that sets
   * another interval doesn't change this one, because the fields of the base class are set first.
   */
  private readonly holds = new QueueHolds(this.LockMsgInterval);
  /**
   * What has come so far in this hand. Both this and `early` are replaced as a whole when a
   * history begins, so neither can be readonly.
   */
  private repeats = new Repeats();
  private early = new Early();

  /** A rule set may have classes of its own. */
  initAckDao(): MahjongAckDao {
    return new MahjongAckDao();
  }

  initMahjongReq(): MahjongReq {
    return new MahjongReq();
  }

  /** Before the first message comes. */
  Start(data: TableRecord): void {
    this.gameData_ = data;
    this.mahjongAckDao_ = this.initAckDao();
    this.mahjongReq_ = this.initMahjongReq();
    this.startMsgSchedule();
    // Sweeps once a second for holds past their limit. A second call while the sweep runs adds no
    // other timer.
    this.holds.watch();
  }

  /**
   * From here on `dao` gives null in spite of its type, so no message may be handled until `Start`
   * has run again.
   */
  Stop(): void {
    this.mahjongAckDao_ = null;
    this.mahjongReq_ = null;
    msgQueue.reset();
  }

  /** @others */
  getAckDao(): MahjongAckDao | null {
    return this.mahjongAckDao_;
  }

  override getGameReq(): MahjongReq | null {
    return this.mahjongReq_;
  }

  startMsgSchedule(): void {
    msgQueue.startSchedule();
  }
  /** The lobby needs the queue too, so it goes on. @others */
  stopMsgSchedule(): void {}

  override addEvent(): void {
    this.holds.listen();
    // It tells the whole hand anew.
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_BEGIN_ACK), this, () => {
      // With the old memory, `inOrder` would drop every replayed message that had already come
      // live, and the record would lack it.
      this.repeats = new Repeats();
      this.early = new Early();
    });
  }

  override removeEvent(): void {
    // The holds listen under an owner of their own, so `offAll(this)` alone would leave them on
    // the bus and their timer running.
    this.holds.end();
    msgCenter.offAll(this);
  }

  /** Before any handler, those of rule sets too. */
  override inOrder(ack: Body): Body[] {
    // An empty array means that no handler sees the message. Repeats are dropped first, so `early`
    // never gets one.
    return this.repeats.has(ack) ? [] : this.early.putBehind(ack);
  }

  override addMsgHandle(...[name, handler]: Parameters<BaseMsgController['addMsgHandle']>): void {
    super.addMsgHandle(name, handler);
    this.names.add(name);
  }

  override unRegisterMsgHandle(): void {
    for (const name of this.names) this.removeMsgHandle(name);
  }

  /**
   * The handlers are looked up on `this`, so a subclass that overrides one has its own version
   * entered without registering it again. They are passed unbound and use `this.dao`, so they have
   * to be called on the controller.
   */
  override registerMsgHandle(): void {
    this.addMsgHandle(MahjongMsgDef.AnimationAck, this._handleGameAnimationAck);
    this.addMsgHandle(MahjongMsgDef.MJGameStartAck, this._handleGameBeginAck);
    this.addMsgHandle(MahjongMsgDef.MJOpenDoorAck, this._handleOpenDoorAck);
    this.addMsgHandle(MahjongMsgDef.MJDiscardAck, this._handleDiscardTileAck);
    this.addMsgHandle(MahjongMsgDef.MJRequestAck, this._handleActionAck);
    this.addMsgHandle(MahjongMsgDef.MJPonAck, this._handlePengAck);
    this.addMsgHandle(MahjongMsgDef.MJKonAck, this._handleGangAck);
    this.addMsgHandle(MahjongMsgDef.MJTingAck, this._handleCallAck);
    this.addMsgHandle(MahjongMsgDef.MJChowAck, this._handleChiAck);
    this.addMsgHandle(MahjongMsgDef.MJHuAck, this._handleHuAck);
    this.addMsgHandle(MahjongMsgDef.MJDrawAck, this._handleDrawTileAck);
    this.addMsgHandle(MahjongMsgDef.TrustAck, this._handleTrustAck);
    this.addMsgHandle(MahjongMsgDef.MJScoreChangeAck, this._handleScoreChangeAck);
    this.addMsgHandle(MahjongMsgDef.MJResultAck, this._handleResultAck);
    this.addMsgHandle(MahjongMsgDef.QUOR_MAHJONG_MESSAGE_ACK, this._handleQUORMessageAck);
    this.addMsgHandle(MahjongMsgDef.QUOR_MAHJONG_BANKRUPT_ACK, this._handleQuorBankrupt);
    this.addMsgHandle(MahjongMsgDef.MJCallDataAck, this._handleCallDataAck);
    this.addMsgHandle(MahjongMsgDef.MJRcmdFanAck, this._handleRcmdFanAck);
    this.addMsgHandle(MahjongMsgDef.MJTipAck, this._handleTipAck);
  }

  /** `Start` has run. */
  protected get dao(): MahjongAckDao {
    // The `!` only quiets the type checker: before `Start` or after `Stop` the first call on the
    // result throws.
    return this.mahjongAckDao_!;
  }

  _handleGameAnimationAck(data: TableRecord, { requestid }: Reply<'pbbase.AnimationAck'>): void {
    data.requestid = requestid;
    // The id is kept in any case, but either sign of a replay is enough to stay silent, since the
    // server waits for no answer to an animation of the past.
    if (!data.isInHistory && !msgQueue.inHistory)
      this.mahjongReq_?.sendMahjongAnimationReq(null, data.selfSeat, requestid);
  }

  _handleGameBeginAck(data: TableRecord, ack: Reply<'pbmj.MJGameStartAck'>): void {
    data.begin('game');
    data.setLeftTileCount(ack.tile_count);
    data.setRulerInfoEX(ack.property);
    this.dao.handleGameBeginData(data, ack);
  }

  _handleOpenDoorAck(data: TableRecord, { seat, tiles, call_data }: Reply<'pbmj.MJOpenDoorAck'>): void {
    this.dao.handleOpenDoorData(data, seat, tiles);
    // Call data are about the own hand. Another seat's tiles must not overwrite them.
    if (seat === data.selfSeat) this.dao.setCallData(data, call_data);
  }

  _handleDiscardTileAck(data: TableRecord, { seat, tile }: Reply<'pbmj.MJDiscardAck'>): void {
    this.dao.handleDiscardTileData(data, seat, tile);
  }

  _handleActionAck(data: TableRecord, ack: Reply<'pbmj.MJRequestAck'>): void {
    const { seat, requestid, hu_multi } = ack;
    const type = ack.request_type;
    // Holds only what is permitted: with the bits for peng and win set, it has those two actions
    // as true and no entry for the rest. Without a known bit it's empty. Bits that `permissions`
    // doesn't list are passed over here, but still reach the record through `setRequestType`.
    const actions = Object.fromEntries(
      permissions.filter(([bit]) => type & bit).map(([, action]) => [action, true]),
    );
    // Comes before the test of the seat, as the record follows the requests to all seats. What is
    // below concerns the own player alone.
    this.dao.handleActionData(data, seat, requestid, actions);
    if (seat !== data.selfSeat) return;
    data.setRequestType(type);
    if (type & REQUEST_TYPE_WIN) data.setHuTimes(hu_multi);
    // What is replayed has been answered.
    if (!msgQueue.inHistory) AIDiscardMgr.Instance._onDeal(ack);
  }

  _handlePengAck(data: TableRecord, ack: Recommending<'pbmj.MJPonAck'>): void {
    this.dao.handlePengData(data, ack.seat, ack.from, ack.tile);
    this.recommend(data, ack);
    // The peng has to be recorded for every seat, but only the own one replaces the call data.
    if (ack.seat === data.selfSeat) this.dao.setCallData(data, ack.call_data);
  }

  /**
   * Takes no call data, unlike peng and chi: a gang is followed by a draw, and
   * `_handleDrawTileAck` passes on those that come with it.
   */
  _handleGangAck(data: TableRecord, ack: Recommending<'pbmj.MJKonAck'>): void {
    this.dao.handleGangData(data, ack.seat, ack.from, ack.tile, ack.kon_type);
    this.recommend(data, ack);
  }

  _handleCallAck(data: TableRecord, { seat, tile }: Reply<'pbmj.MJTingAck'>): void {
    this.dao.handleCallTileData(data, seat, tile);
  }

  _handleChiAck(data: TableRecord, ack: Recommending<'pbmj.MJChowAck'>): void {
    this.dao.handleChiData(data, ack.seat, ack.from, ack.left_tile, ack.tile);
    this.recommend(data, ack);
    if (ack.seat === data.selfSeat) this.dao.setCallData(data, ack.call_data);
  }

  _handleHuAck(data: TableRecord, ack: Reply<'pbmj.MJHuAck'>): void {
    data.handleHuAck(ack);
    this.dao.handleWinData(data, ack);
  }

  _handleDrawTileAck(data: TableRecord, ack: Recommending<'pbmj.MJDrawAck'>): void {
    // The seat isn't tested here as it is for peng and chi. The DAO gets it together with the call
    // data.
    this.dao.handleDrawTileData(data, ack.seat, ack.tile, ack.call_data);
    this.recommend(data, ack);
  }

  _handleTrustAck(data: TableRecord, { seat, trust }: Reply<'pbbase.TrustAck'>): void {
    this.dao.handlePlayTrustData(data, seat, trust);
  }

  _handleScoreChangeAck(data: TableRecord, ack: Reply<'pbmj.MJScoreChangeAck'>): void {
    this.dao.handleScoreChangeData(data, ack);
  }

  _handleResultAck(data: TableRecord, ack: Reply<'pbmj.MJResultAck'>): void {
    this.dao.handleResultData(data, ack);
  }

  _handleQuorBankrupt(data: TableRecord, ack: Reply<'pbbase.BankruptAck'>): void {
    this.dao.handBankRuptData(data, ack);
  }

  /** Before the player's discard it replaces what was known, else it's brought up to date. */
  _handleCallDataAck(data: TableRecord, { seat, call_data }: Reply<'pbmj.MJCallDataAck'>): void {
    if (seat !== data.selfSeat) return;
    if (data.canDiscard()) this.dao.setCallData(data, call_data);
    else this.dao.updateCallData(data, call_data);
  }

  _handleRcmdFanAck(data: TableRecord, { fans }: Reply<'pbmj.MJRcmdFanAck'>): void {
    data.suggestFan = fans;
  }

  // For rule sets
  _handleTipAck(): void {}
  /**
   * Its name is already entered by `registerMsgHandle`, so a rule set only has to override it.
   */
  _handleQUORMessageAck(): void {}

  /** @others */
  dealPlayerWinScore(data: TableRecord, { totalscore = [] }: { totalscore?: number[] }): void {
    // Without `totalscore` the record gets an empty list instead of undefined.
    data.setPlayerWinScore(totalscore);
  }

  /** @others */
  handleOptDiscardTime(data: TableRecord, { newdistime }: { newdistime?: number }): void {
    // A missing time or 0 leaves the present one as it is.
    if (newdistime) data.setSelfDiscardTime(newdistime);
  }

  /**
   * Called after the DAO has recorded the move. Without a recommendation, or with 0, nothing is
   * written, so this never clears an earlier one.
   */
  private recommend(data: TableRecord, { recommendtileid }: { recommendtileid?: number }): void {
    if (recommendtileid) this.dao.setRecommendTileId(data, recommendtileid);
  }
}
