import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef as Event } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { UIEventIds } from '../../../../core/defs/UIEventTypes';
import { timer } from '../../../../core/Timer';
import { sameId } from '../../../../core/utils/sameId';
import { events } from '../../../../engine/events';
import type { Point } from '../../../../engine/transform';
import { UIUtil } from '../../../../hall/UIUtil';
import { userinfo } from '../../../../net/records/UserInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { hideZuzhuoView } from '../../../../net/systems/tableOverlays';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { openLandResult, uncoverTable } from '../../../../table/flow/tableViews';
import { uiManager } from '../../../../ui/UIManagerEx';
import type {
  Claimed,
  ClientRequest,
  DealtTiles,
  GangMade,
  MahjongNews,
  ScoreChange,
  TileMoved,
  TrustChange,
  Won,
} from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { hold, release } from '../../flow/QueueHolds';
import { followRoom } from '../../room/followRoom';
import { mahjongData, tableData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import { MahjongEffectDef } from '../effects/MahjongEffectDef';
import { sides } from '../sides';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { MahjongParts } from './MahjongParts';
import { showServerVersion } from './serverVersion';
import { TableHooks } from './TableHooks';

/** The open hands are looked at before the result covers them, unless a tap on the table goes on at once. */
const RESULT_MS = 4000;

/**
 * The view of a mahjong table. It alone hears what happens, and says to each part of the table what to do about it.
 * What nobody saw is drawn from the record.
 */
export abstract class MahjongTableView extends TableHooks {
  protected table!: MahjongParts;

  /** The record is up to date before each event. */
  private get news(): { [Name in keyof MahjongNews]: (told: MahjongNews[Name]) => void } {
    return {
      [Event.MJE_GAME_BEGIN]: this.onGameBegin,
      [Event.MJE_INIT_DEALER]: this.onInitDealer,
      [Event.MJE_TIDY_TILES]: this.onTidyTiles,
      [Event.GAME_INITIAL_GOOD_TILE]: this.playGoodTileAnim,
      [Event.MJE_EXCHANGE_SELECTE]: this.waitForAll,
      [Event.MJE_FIXMISSING]: this.waitForAll,
      [Event.MJE_FIXMISSING_RESULT]: this.giveDealer,

      [Event.MJE_SERVER_REQUEST_ACTION]: this.onServerRequestAction,
      [Event.MJE_CLIENT_REQUEST_ACTION]: this.onClientRequestAction,
      [Event.GAME_REQUEST_DISCARD]: this.onRequestDiscardTile,
      [Event.REQUEST_ACTION_END]: this.onRequestActionEnd,
      [Event.MJE_TRUST_PLAY]: this.onTrustPlay,
      [Event.MJE_CALLDATA_NOTIFY]: this.checkShowTingBtn,

      [Event.MJE_ACTION_DRAWING]: this.onDrawTile,
      [Event.MJE_ACTION_DISCARD]: this.onDiscardTile,
      [Event.MJE_ACTION_CHI]: this.onChiTile,
      [Event.MJE_ACTION_PENG]: this.onPengTile,
      [Event.MJE_ACTION_GANG]: this.onGangTile,
      [Event.MJE_ACTION_TING]: this.onTingTile,
      [Event.MJE_ACTION_WIN]: this.onHuAck,

      [Event.MJE_SCORE_CHANGE]: this.onScoreChange,
      [Event.MJE_PLAYER_REFRESH_SCORE]: this.refreshPlayerScore,
      [Event.MJE_RESULT]: this.onResult,
      [Event.MJE_SHOW_TOTAL_SCORE]: this.onShowTotalScore,
      [Event.GAME_JIPAIQI_STATE]: this.onJipaiqiState,
      [Event.GAME_LAND_RESULT_OPEN]: this.doOnLandResultOpen,

      [Event.CLAEN_PLAYERCARD_NOTIFY]: this.cleanPlayerCard,
      [Event.CUSTOM_MATCH_CLEAR]: this.msgClearDesk,
      [Event.GAME_REFRESH_TILE_START]: this.msgClearDeskNoCharacter,
      [Event.GAME_FDGAMEVIEW_SHOW]: this.initChatLayer,
      [Event.UPDATE_HEAD]: this.onHeadUpdate,
      [Event.REFRESH_MAHJONG_TILE]: this.refreshTileFace,
      [Event.REFRESH_PLAYVIEW]: this.onRefreshPlayView,
    };
  }

  override onEnable(): void {
    if (!this.table) this.onInit();
    this.addEvent();
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_NORAML);
    UIUtil.setSex();
    UIUtil.setSoundDialect();
    uiManager.hideByName('matchview.prefab');
    this.refreshView();
  }

  /** Once, when the furniture stands in its places. */
  onInit(): void {
    this.table = new MahjongParts(this);
    this.initResultView();
    this.initOnlineNode();
    showServerVersion(this.node);
  }

  /** The tiles go back before their scene takes them away. */
  override onDisable(): void {
    this.removeEvent();
    this.reset();
    this.table.trust.hide();
  }

  addEvent(): void {
    this.bindPlayViewEvents();
    for (const [event, hear] of Object.entries(this.news))
      msgCenter.on(Number(event), this, hear as (told: unknown) => void);
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.onRecover);
    msgCenter.on('MsgProcessForStackFinish', this, this.onRecover);
    msgCenter.on(convertMsg2ViewMsg(EventId.REST_ACK), this, this.onRest);
    msgCenter.on(convertMsg2ViewMsg('cproto.GameOverAck'), this, this.gameOverAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.ExitMatchAck'), this, this.onExitMatchAck);
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onStateChange);
    events.on('show', this._onSwitchFront, this);
    followRoom(this);
  }

  removeEvent(): void {
    msgCenter.offAll(this);
    events.offOwner(this);
    timer.clearAll(this);
  }

  /** An empty table. */
  reset(): void {
    this.table.clear();
    this.stopScoreAction();
    this.stopWinAddGoldAnim();
    this.removeRecommendView();
  }

  /** The whole table as the record has it. */
  refreshView(): void {
    this.reset();
    this.table.showFlowButton();
    const data = mahjongData();
    const isPlaying = userMatch.current?.isPlaying === true;
    if (userMatch.isFdTable && isPlaying) msgCenter.notify(NotifyEvent.REFRESH_FD_TRUST);
    if (data && (isPlaying || data.isResultDataStage())) this.table.draw(data);
  }

  // ---- The deal

  onGameBegin(): void {
    this.reset();
    release(HoldMsg.HOLD_BIT_SCORE_CHANGE);
    uncoverTable();
    this.table.seats.initData();
    this.table.showFlowButton();
    this.table.floats.reset();
    showServerVersion(this.node);
  }

  onInitDealer(): void {
    const { seats } = this.table;
    this.table.drawClock(tableData());
    seats.setCharacterIsVisible(true);
    seats.refreshDealer();
  }

  onTidyTiles({ tiles }: DealtTiles): void {
    const data = tableData();
    const sorted = [...(data.getSelfPlayerInfo()?.getHand().getTiles() ?? [])];
    const isBanker = data.getDealerSeat() === data.selfSeat;
    this.table.board.initHand();
    this.table.deal.playDispatchAnim(isBanker, { unsorted: [...tiles], sorted }, () =>
      this.table.showFlowButton(),
    );
  }

  private onDealt(): void {
    const data = mahjongData();
    if (!data || data.isResultStage()) return;
    const { background, bar } = this.table;
    bar.refreshRemainTileCount();
    bar.refreshGameInfoView();
    background.setRank();
    this.giveDealer();
  }

  /** The own turn comes with its request. */
  private giveDealer(): void {
    const dealer = tableData().getDealerSeat();
    if (dealer !== tableData().selfSeat) this.table.turn.give(dealer);
  }

  /** It's nobody's turn yet. */
  private waitForAll(): void {
    this.table.clock.node.active = false; // it forgets what it has counted
    this.table.drawClock(tableData());
    this.table.seats.refresDiscardSide(Side.SIDE_UNKNOW);
  }

  // ---- Requests, the server's and the player's

  onServerRequestAction(): void {
    this.table.turn.ask();
  }

  onClientRequestAction({ requestId, step = 0 }: ClientRequest): void {
    const { board, panel, turn } = this.table;
    if (requestId === MahjongClientReqDef.MJE_REQ_CANCEL) panel.showCurServerActionButton();
    if (requestId !== MahjongClientReqDef.MJE_REQ_DISPATCH) return;
    if (step === 0) this.onDealt();
    board.onDispatchStep(step);
    // After a slow deal the own turn has begun already, and all tiles are new.
    if (step === 0) turn.markCalls();
  }

  /** A rule set sends it. */
  onRequestDiscardTile(_discard: { tileId?: number }): void {
    this.removeRecommendView();
  }

  /** The server has its answer. */
  onRequestActionEnd(requestId: MahjongClientReqDef): void {
    const { MJE_REQ_CHI, MJE_REQ_PENG, MJE_REQ_CHITING, MJE_REQ_PENGTNG } = MahjongClientReqDef;
    const { turn } = this.table;
    turn.clearOffer([MJE_REQ_CHI, MJE_REQ_PENG, MJE_REQ_CHITING, MJE_REQ_PENGTNG].includes(requestId));
    turn.clearHints();
    mahjongData()?.resetRequest();
  }

  onTrustPlay({ userId, trust }: TrustChange): void {
    if (sameId(userId, userinfo.userId)) this.table.trust.follow(trust);
    else if (userMatch.isFdTable) msgCenter.notify(NotifyEvent.REFRESH_FD_TRUST, userId);
  }

  // ---- Draws, discards and claims

  onDrawTile({ seat, tileId }: TileMoved): void {
    const { bar, board, moves, turn } = this.table;
    turn.clearOffer();
    if (board.doDrawTile(seat, tileId)) hold(HoldMsg.HOLD_BIT_MIYAN);
    bar.refreshRemainTileCount();
    turn.give(seat);
    moves.refreshCall();
  }

  onDiscardTile(discard: TileMoved): void {
    this.table.moves.discard(discard);
    msgCenter.notify(Event.MJE_DISCARD_RESULT);
  }

  onChiTile({ seat }: Claimed): void {
    const { board, moves } = this.table;
    moves.claim(seat, MahjongEffectDef.EFFECT_CHI, () => board.doChi(seat));
  }

  onPengTile({ seat }: Claimed): void {
    const { board, moves } = this.table;
    moves.claim(seat, MahjongEffectDef.EFFECT_PENG, () => board.doPeng(seat));
    MahjongSoundProxy.Instance.playEffectById(MahjongSoundDef.Effect_Peng);
    MahjongSoundProxy.Instance.playVoiceById(MahjongSoundDef.VOICE_PENG);
  }

  onGangTile(gang: GangMade): void {
    this.table.moves.gang(gang);
  }

  onTingTile(call: TileMoved): void {
    this.table.moves.call(call);
  }

  /** How a win is drawn depends on the rules. */
  onHuAck(_win: Won): void {
    this.table.turn.clearOffer();
    this.table.moves.recount();
  }

  // ---- Scores and the end of a hand

  onScoreChange({ scores }: ScoreChange): void {
    this.doScoreAction(scores);
  }

  /** By seat. */
  doScoreAction(scores: readonly number[]): void {
    const data = mahjongData();
    if (data) this.table.scores.float(data, scores);
  }

  refreshPlayerScore(): void {
    this.table.scores.refresh();
  }

  /** While the table is pressed; the next hand may have begun under the finger. */
  onShowTotalScore({ show }: { show: boolean }): void {
    const data = mahjongData();
    const isOver = data?.isResultStage() && data.isResultDataStage() && !userMatch.isPlaying;
    if (data && (isOver || !show) && this.enableShowTotalScoreOnClickTable())
      this.table.scores.showTotal(data, show);
  }

  onJipaiqiState(isPressed: boolean): void {
    const data = mahjongData();
    if (data?.needSwitchResult && data.isResultStage() && this.canSwitchResult())
      this.switchResultView(isPressed);
  }

  onResult(): void {
    this.doResultCleanJob();
    this.refreshPlayerScore();
    this.onHideChatPanel();
    for (const side of sides) this.table.board.layOpenHandViewBySide(side);
    hold(HoldMsg.HOLD_BIT_RESULT);
    timer.once(RESULT_MS, this, () => release(HoldMsg.HOLD_BIT_RESULT));
  }

  removeAllDialogView(): void {
    const { board, turn, waits } = this.table;
    turn.clearOffer();
    turn.clearHints();
    this.clearUserDetailView();
    this.removeRecommendView();
    waits.reset();
    board.doClean();
    this.cleanPlayerCard();
    this.table.closeMenus();
    uiManager.hideByName(
      'ExitConfirm.prefab',
      'trustView.prefab',
      'helpPanel.prefab',
      'jipaiqiView.prefab',
      'flowView.prefab',
    );
  }

  doResultCleanJob(): void {
    const { board, clock, seats } = this.table;
    this.removeAllDialogView();
    if (!mahjongData()?.isRecordMode()) clock.cancel();
    seats.refresDiscardSide(Side.SIDE_UNKNOW);
    board.enableTouchOwnHand(false);
  }

  doOnLandResultOpen(): void {
    this.doResultCleanJob();
    this.table.bar.setVisible(false);
    hideZuzhuoView();
  }

  /** Back on the line between two hands, the player still looks at the open tiles. */
  override resetDesk(): void {
    if (!userMatch.current?.isBetweenHands || !mahjongData()?.isResultDataStage()) super.resetDesk();
  }

  /** Between two hands of a coin table. */
  override onRest(): void {
    mahjongData()?.setResultStage(true);
    msgCenter.notify(NotifyEvent.HIDE_ONLINE_STATE);
    super.onRest();
  }

  /** That he rests after a hand of a wheel match, not every server says. */
  gameOverAck(): void {
    const data = mahjongData();
    if (!data || !userMatch.current?.isWheelMatch()) return;
    data.setResultStage(true);
    openLandResult();
  }

  /** The server has let the player go already. Out of a friend room `followRoom` leads him. */
  onExitMatchAck(): void {
    if (!userMatch.isFdTable) gameSystemMgr.curGameSystem?.exitToHallFromGame(false, undefined, false);
  }

  // ---- What nobody saw, and what has changed around the table

  /** A hand has been played back, or what came while the program was away. */
  onRecover(): void {
    const data = mahjongData();
    msgCenter.notify(NotifyEvent.HIDE_FANPAI_LAYER);
    if (data?.hasGameBegin() && !data.isResultStage()) uncoverTable();
    this.refreshView();
  }

  protected override awaitHand(): void {
    this.table.turn.end();
    mahjongData()?.resetRequest();
  }

  msgClearDesk(): void {
    this.reset();
    this.initChatLayer();
  }

  /** The players stay. */
  msgClearDeskNoCharacter(): void {
    this.reset();
    this.table.seats.initData();
  }

  initChatLayer(): void {
    this.table.showFlowButton(false);
  }

  _playEmotionBySeat(_data: TableRecord, from: number, to: number, emotion: number): void {
    this.table.seats.emotions.play(from, to, emotion, (side) => this.getMagicEmotionPosBySide(side));
  }

  /** Where an emotion starts or ends, as the layer of the emotions has it. */
  getMagicEmotionPosBySide(side: Side): Point | null {
    const { characterInfoMap_, emotions } = this.table.seats;
    return emotions.placeOf(characterInfoMap_[side]?.head);
  }

  cleanPlayerCard(): void {
    if (userMatch.isFdTable) msgCenter.notify(UIEventIds.FD_ROOM_VIEW_CLICK_PLAYER);
    this.table.seats.clean();
  }

  onHeadUpdate({ headId }: { headId?: unknown } = {}): void {
    if (headId) this.table.seats.initData();
  }

  refreshTileFace(): void {
    TileViewGenerator.updateFace();
    // The waits stand as wide as their pictures.
    const data = mahjongData();
    if (data) this.table.drawWaits(data);
  }

  /** True: only the skin has changed. */
  onRefreshPlayView(isSkin?: boolean): void {
    if (isSkin === true) this.table.background.updateTableBackground();
    else this.refreshView();
  }
}
