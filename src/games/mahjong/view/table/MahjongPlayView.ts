import { range } from 'es-toolkit';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef as Event } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { timer } from '../../../../core/Timer';
import { bankruptGiftPopupController } from '../../../../hall/activities/bankrupt/BankruptGiftPopupController';
import { fdSystem } from '../../../../hall/rooms/FdSystem';
import { MahjongSoundDef } from '../../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../hall/sound/MahjongSoundProxy';
import { UIUtil } from '../../../../hall/UIUtil';
import { userMatch } from '../../../../net/records/UserMatch';
import { hideZuzhuoView, showZuzhuoView } from '../../../../net/systems/tableOverlays';
import { beginHand, leaveSettlementLayer } from '../../../../table/flow/tableViews';
import { uiManager } from '../../../../ui/UIManagerEx';
import type { ScoreChange } from '../../flow/events';
import { followRoom } from '../../room/followRoom';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { hold, PlayTurns, release } from './PlayTurns';

const sides = range(4) as Side[];
/** The open hands are looked at before the result covers them. */
const RESULT_MS = 2200;

/**
 * A mahjong table. It alone hears what happens, and tells each part of the table what to do about it. A rule set
 * derives its own from it, and puts it beside its scene on the root of its prefab.
 */
export abstract class MahjongPlayView extends PlayTurns {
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
    timer.clearAll(this);
    this.reset();
    uiManager.hideByName('trustView.prefab');
  }

  addEvent(): void {
    this.bindPlayViewEvents();
    const events: readonly [Event, (told: never) => void][] = [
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
      [Event.GAME_INITIAL_GOOD_TILE, this.onInitialGoodTile],
      [Event.MJE_CALLDATA_NOTIFY, this.checkShowTingBtn],
      [Event.CLAEN_PLAYERCARD_NOTIFY, this.cleanPlayerCard],
      [Event.GAME_LAND_RESULT_OPEN, this.doOnLandResultOpen],
      [Event.CUSTOM_MATCH_CLEAR, this.msgClearDesk],
      [Event.REFRESH_MAHJONG_TILE, this.refreshTileFace],
      [Event.REFRESH_PLAYVIEW, this.onRefreshPlayView],
    ];
    for (const [event, hear] of events) msgCenter.on(event, this, hear);
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.onRecover);
    msgCenter.on('MsgProcessForStackFinish', this, this.onRecover);
    msgCenter.on(convertMsg2ViewMsg(EventId.REST_ACK), this, this.onRest);
    msgCenter.on(convertMsg2ViewMsg(EventId.CONTINUE_ACK), this, this.onContinue);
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

  enableShowTotalScoreOnClickTable(): boolean {
    return userMatch.matchinfo?.isZyzMatch() ?? false;
  }

  refreshPlayerScore(): void {
    for (const side of sides) {
      const score = this.data?.getPlayerInfoBySide(side)?.getScore();
      if (score !== undefined) this.characterManager_.setScoreBySide(side, score);
    }
  }

  onResult(): void {
    this.doResultCleanJob();
    this.refreshPlayerScore();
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
    this.characterManager_.clean();
  }

  /** Between two hands of a coin table. */
  override onRest(): void {
    this.data?.setResultStage(true);
    super.onRest();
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
  }

  refreshTileFace(): void {
    TileViewGenerator.updateFace();
  }

  /** True: only the skin has changed. */
  onRefreshPlayView(isSkin?: boolean): void {
    if (isSkin === true) this.tableBackground_.updateTableBackground();
    else this.refreshView();
  }
}
