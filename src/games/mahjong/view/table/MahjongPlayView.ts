import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef as Event } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { UIEventIds } from '../../../../core/defs/UIEventTypes';
import { timer } from '../../../../core/Timer';
import { events } from '../../../../engine/events';
import { bankruptGiftPopupController } from '../../../../hall/activities/bankrupt/BankruptGiftPopupController';
import { fdSystem } from '../../../../hall/rooms/FdSystem';
import { MahjongSoundDef } from '../../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../hall/sound/MahjongSoundProxy';
import { UIUtil } from '../../../../hall/UIUtil';
import { ApiMsgEnum } from '../../../../net/Api';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { hideZuzhuoView, showZuzhuoView } from '../../../../net/systems/tableOverlays';
import { beginHand, leaveSettlementLayer } from '../../../../table/flow/tableViews';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import type { ScoreChange } from '../../flow/events';
import { hold, release } from '../../flow/QueueHolds';
import { followRoom } from '../../room/followRoom';
import { sides } from '../sides';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { PlayServices } from './PlayServices';

/** The open hands are looked at before the result covers them. */
const RESULT_MS = 2200;

/**
 * A mahjong table. It alone hears what happens, and tells each part of the table what to do about it. A rule set
 * derives its own from it, and puts it beside its scene on the root of its prefab.
 */
export abstract class MahjongPlayView extends PlayServices {
  private isComposed = false;

  override onEnable(): void {
    if (!this.isComposed) this.onInit();
    this.isComposed = true;
    this.addEvent();
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_NORAML);
    UIUtil.setSex();
    UIUtil.setSoundDialect();
    uiManager.hideByName('matchview.prefab');
    this.refreshView();
  }

  /** The tiles go back before their scene takes them away. */
  override onDisable(): void {
    msgCenter.offAll(this);
    events.offOwner(this);
    timer.clearAll(this);
    this.reset();
    uiManager.hideByName('trustView.prefab');
  }

  addEvent(): void {
    this.bindPlayViewEvents();
    const news: readonly [Event, (told: never) => void][] = [
      [Event.MJE_GAME_BEGIN, this.onGameBegin],
      [Event.MJE_INIT_DEALER, this.onInitDealer],
      [Event.MJE_TIDY_TILES, this.onTidyTiles],
      [Event.MJE_ACTION_DRAWING, this.onDrawTile],
      [Event.MJE_ACTION_DISCARD, this.onDiscardTile],
      [Event.MJE_ACTION_CHI, this.onChiTile],
      [Event.MJE_ACTION_PENG, this.onPengTile],
      [Event.MJE_ACTION_GANG, this.onGangTile],
      [Event.MJE_ACTION_TING, this.onTingTile],
      [Event.MJE_ACTION_WIN, this.onHuAck],
      [Event.MJE_SERVER_REQUEST_ACTION, this.onServerRequestAction],
      [Event.MJE_CLIENT_REQUEST_ACTION, this.onClientRequestAction],
      [Event.GAME_REQUEST_DISCARD, this.onRequestDiscardTile],
      [Event.REQUEST_ACTION_END, this.onRequestActionEnd],
      [Event.MJE_TRUST_PLAY, this.onTrustPlay],
      [Event.MJE_SCORE_CHANGE, this.onScoreChange],
      [Event.MJE_PLAYER_REFRESH_SCORE, this.refreshPlayerScore],
      [Event.MJE_RESULT, this.onResult],
      [Event.MJE_SHOW_TOTAL_SCORE, this.onShowTotalScore],
      [Event.GAME_INITIAL_GOOD_TILE, this.playGoodTileAnim],
      [Event.GAME_JIPAIQI_STATE, this.onJipaiqiState],
      [Event.MJE_CALLDATA_NOTIFY, this.checkShowTingBtn],
      [Event.CLAEN_PLAYERCARD_NOTIFY, this.cleanPlayerCard],
      [Event.GAME_LAND_RESULT_OPEN, this.doOnLandResultOpen],
      [Event.CUSTOM_MATCH_CLEAR, this.msgClearDesk],
      [Event.GAME_REFRESH_TILE_START, this.msgClearDeskNoCharacter],
      [Event.GAME_FDGAMEVIEW_SHOW, this.initChatLayer],
      [Event.UPDATE_HEAD, this.onHeadUpdate],
      [Event.REFRESH_MAHJONG_TILE, this.refreshTileFace],
      [Event.REFRESH_PLAYVIEW, this.onRefreshPlayView],
    ];
    for (const [event, hear] of news) msgCenter.on(event, this, hear);
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.onRecover);
    msgCenter.on('MsgProcessForStackFinish', this, this.onRecover);
    msgCenter.on(convertMsg2ViewMsg(EventId.REST_ACK), this, this.onRest);
    msgCenter.on(convertMsg2ViewMsg(EventId.CONTINUE_ACK), this, this.onContinue);
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.GameOverAck), this, this.gameOverAck);
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.ExitMatchAck), this, this.onExitMatchAck);
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onStateChange);
    events.on('show', this._onSwitchFront, this);
    followRoom(this);
  }

  /** A rule set sends it. */
  onRequestDiscardTile(_discard: { tileId?: number }): void {
    this.removeRecommendView();
  }

  // ---- Scores and the end of a hand

  /** By seat. */
  onScoreChange({ scores }: ScoreChange): void {
    const { data } = this;
    if (!data || scores.every((score) => !score)) return;
    this.scoreAction_.addScoreLabel(sides.map((side) => scores[data.getSeatBySide(side)] ?? 0));
    hold(HoldMsg.HOLD_BIT_SCORE_CHANGE);
    this.scoreAction_.start(() => release(HoldMsg.HOLD_BIT_SCORE_CHANGE));
  }

  /** While the table is pressed after a hand, its result gives way to what everybody has won. */
  onShowTotalScore({ show }: { show: boolean }): void {
    const { data } = this;
    const isOver = data?.isResultStage() && data.isResultDataStage() && !userMatch.matchinfo?.isPlaying;
    if (!data || !isOver || !this.enableShowTotalScoreOnClickTable()) return;
    const result = uiManager.getNodeByName('landResult.prefab');
    if (result) result.active = !show;
    if (show) {
      const scores = sides.map((side) => data.getPlayerInfoBySide(side)?.getnCurScore() ?? 0);
      this.scoreAction_.showTotal(scores);
      return;
    }
    this.scoreAction_.reset();
    bankruptGiftPopupController.tryShowPendingInGame();
  }

  /** Some rules let the player look under a result. */
  onJipaiqiState(isPressed: boolean): void {
    if (this.data?.needSwitchResult && this.data.isResultStage()) this.switchResultView(isPressed);
  }

  enableShowTotalScoreOnClickTable(): boolean {
    return userMatch.matchinfo?.isZyzMatch() ?? false;
  }

  refreshPlayerScore(): void {
    for (const side of sides) {
      const score = this.data?.getPlayerInfoBySide(side)?.getScore();
      if (score !== undefined) this.characterManager_.setScoreBySide(side, score);
    }
  }

  onHeadUpdate({ headId }: { headId?: unknown } = {}): void {
    if (headId) this.initCharacterData();
  }

  onResult(): void {
    this.doResultCleanJob();
    this.refreshPlayerScore();
    this.onHideChatPanel();
    for (const side of sides) this.mahjongBoard_.layOpenHandViewBySide(side);
    hold(HoldMsg.HOLD_BIT_RESULT);
    timer.once(RESULT_MS, this, () => release(HoldMsg.HOLD_BIT_RESULT));
  }

  /** For rule sets in which others play on when somebody has nothing left. */
  refreshBankRuptState(isBroke = false): void {
    const { data } = this;
    if (!data) return;
    this.initCharacterData();
    const gone = sides.filter((side) => data.getPlayerInfoBySide(side)?.isBankruptStage());
    if (!gone.includes(Side.SIDE_BOTTOM) || data.isResultStage() || gone.length > 2) return;
    this.removeAllDialogView();
    this.onHideChatPanel();
    UIUtil.showHalfLandResult(isBroke);
  }

  removeAllDialogView(): void {
    this.doCleanHintJob();
    this.doCleanOperationJob();
    this.clearUserDetailView();
    this.removeRecommendView();
    this.tingInfoLayer_.reset();
    this.mahjongBoard_.doClean();
    this.cleanPlayerCard();
    this.closeMenus();
    for (const name of ['trustView.prefab', 'helpPanel.prefab', 'jipaiqiView.prefab', 'flowView.prefab'])
      uiManager.hideByName(name);
  }

  doResultCleanJob(): void {
    this.removeAllDialogView();
    if (!this.data?.isRecordMode()) this.tableClock_.cancel();
    this.characterManager_.refresDiscardSide(Side.SIDE_UNKNOW);
    this.mahjongBoard_.enableTouchOwnHand(false);
  }

  doOnLandResultOpen(): void {
    this.doResultCleanJob();
    this.gameInfoView_.setVisible(false);
    hideZuzhuoView();
  }

  cleanPlayerCard(): void {
    if (fdSystem.isFdTable()) msgCenter.notify(UIEventIds.FD_ROOM_VIEW_CLICK_PLAYER);
    this.characterManager_.clean();
  }

  /** Between two hands of a coin table. */
  override onRest(): void {
    this.data?.setResultStage(true);
    msgCenter.notify(NotifyEvent.HIDE_ONLINE_STATE);
    super.onRest();
  }

  /** The match of a lucky wheel has a result of its own. */
  gameOverAck(): void {
    if (!this.data || !userMatch.current?.isWheelMatch()) return;
    this.data.setResultStage(true);
    uiSystem.openUI('wheelResultView.prefab', { notUseLoading: true });
  }

  /** The server has let the player go already. */
  onExitMatchAck(): void {
    gameSystemMgr.curGameSystem?.exitToHallFromGame(false, undefined, false);
  }

  private onContinue(answer?: { param?: unknown }): void {
    if (answer?.param) return;
    leaveSettlementLayer();
    if (!fdSystem.isFdTable()) showZuzhuoView();
  }

  // ---- What nobody saw

  /** A hand has been played back, or what came while the program was away. */
  onRecover(): void {
    msgCenter.notify(NotifyEvent.HIDE_FANPAI_LAYER);
    if (this.data?.hasGameBegin() && !this.data.isResultStage()) beginHand(this.data);
    this.refreshView();
  }

  msgClearDesk(): void {
    this.reset();
    this.initChatLayer();
  }

  /** The players stay. */
  msgClearDeskNoCharacter(): void {
    this.reset();
    this.initCharacterData();
  }

  refreshTileFace(): void {
    TileViewGenerator.updateFace();
  }

  /** True: only the skin has changed. */
  onRefreshPlayView(isSkin?: boolean): void {
    if (isSkin === true) this.tableBackground_.updateTableBackground();
    else this.refreshView();
  }

  // ---- For rule sets

  protected onHideChatPanel(): void {}
  protected onStateChange(): void {}
  protected _onSwitchFront(): void {}
}
