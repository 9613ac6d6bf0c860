/*
 * Turns the events of a running hand into what the player sees and hears: board moves, clock,
 * action buttons, effects and voices. Each handler reads the seat or tile from its event and the
 * rest from `data`. The clock has two sources: onServerRequestAction starts it for the own seat,
 * and the other handlers do so for the rest, through changeActiveSeat. Animations hold the message
 * queue by a HoldMsg bit and release it at their end, so a hold without its release keeps later
 * messages waiting. Own discards may be drawn early and are settled in onDiscardTile.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { GameType } from '../../../../core/defs/GameDef';
import { Action, GangType, HoldMsg, Initial, OfflineType, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { timer } from '../../../../core/Timer';
import { sameId } from '../../../../core/utils/sameId';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { bankruptGiftPopupController } from '../../../../hall/activities/bankrupt/BankruptGiftPopupController';
import { fdSystem } from '../../../../hall/rooms/FdSystem';
import { MahjongSoundDef } from '../../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../hall/sound/MahjongSoundProxy';
import { userinfo } from '../../../../net/records/UserInfo';
import { beginHand } from '../../../../table/flow/tableViews';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import type {
  Claimed,
  ClientRequest,
  DealtTiles,
  GangMade,
  TileMoved,
  TrustChange,
  Won,
} from '../../flow/events';
import { MahjongClientReqDef, MahjongHintDef } from '../../flow/MahjongClientReqDef';
import { hold, release } from '../../flow/QueueHolds';
import type { MahjongData } from '../../state/MahjongData';
import { MahjongEffectDef } from '../effects/MahjongEffectDef';
import { sides } from '../sides';
import { PlayParts } from './PlayParts';
import { showServerVersion } from './serverVersion';

/** The player sees his own tiles lie a moment before they move. */
const OWN_DELAY = 160;
/** What a clock shows that was given no time. */
const USUAL_SECONDS = 8;

const { EFFECT_GANG, EFFECT_ANGANG, EFFECT_CHI, EFFECT_PENG, EFFECT_TING } = MahjongEffectDef;
const sounds = MahjongSoundDef;

/**
 * Looks that differ from the usual one. Kinds not listed here fall back to plainGang in
 * onGangTile, and GANG_TYPE_BU differs from it by the voice alone.
 */
const gangLooks: Readonly<Record<number, { effect: MahjongEffectDef; sound: number; voice: number }>> = {
  [GangType.GANG_TYPE_AN]: { effect: EFFECT_ANGANG, sound: sounds.Effect_AnGang, voice: sounds.VOICE_ANGANG },
  [GangType.GANG_TYPE_BU]: { effect: EFFECT_GANG, sound: sounds.Effect_Gang, voice: sounds.VOICE_BUGANG },
};
const plainGang = { effect: EFFECT_GANG, sound: sounds.Effect_Gang, voice: sounds.VOICE_GANG };

const ask = (request: ClientRequest) => msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, request);

/** Which action of a hand holds the messages until it has been seen. */
const animationHolds: { readonly [action in Action]?: HoldMsg } = {
  [Action.ACTION_TYPE_DISCARD]: HoldMsg.HOLD_BIT_DISCARD_TILE,
  [Action.ACTION_TYPE_DRAW]: HoldMsg.HOLD_BIT_DRAW_TILE,
};

/**
 * Paused and resumed as a pair by pauseScores, so both ends must go through this one list.
 */
const scoreEvents = [MahjongEventDef.MJE_SCORE_CHANGE, MahjongEventDef.MJE_PLAYER_REFRESH_SCORE];

/** What the table shows of a hand, from the deal to the last discard. The record is up to date before each event. */
export abstract class PlayTurns extends PlayParts {
  /**
   * Ends the score pause now running, and does nothing when there is none. It also tells which
   * claim the pause belongs to, as resume compares itself with it.
   */
  private resumeScores = () => {};

  override onInit(): void {
    super.onInit();
    for (const side of sides) {
      this.mahjongBoard_.setMahjongActionStartListener(side, (action) =>
        this.onActionAnimStart(action, side),
      );
      this.mahjongBoard_.setMahjongActionEndListener(side, (action) => this.onActionAnimEnd(action, side));
    }
    this.actionPanel_.setOnActionButtonClickedListener(() => this.clearUserDetailView());
    this.tableClock_.setOnCountDownListener({ onCountDownTimeOut: (side) => this.onTimeOut(side) });
    this.initResultView();
    this.initOnlineNode();
    showServerVersion(this.node);
  }

  override reset(): void {
    super.reset();
    this.stopScoreAction();
    this.stopWinAddGoldAnim();
    this.removeRecommendView();
  }

  override refreshView(): void {
    super.refreshView();
    const { data } = this;
    // Before the door is open and at the result there is no turn to restore, so clock, buttons and
    // trust view stay as they are.
    if (!data?.hasOpenDoor() || data.isResultStage()) return;
    this.initTrustData();
    this.onServerRequestAction();
    const seat = data.getActiveSeat();
    // For the own seat onServerRequestAction has just started the clock with the time that is
    // really left; starting it here would overwrite that with the full discard time.
    if (seat !== -1 && seat !== data.selfSeat) this.changeActiveSeat(seat, data.getDiscardSeconds());
  }

  // ---- The deal

  onGameBegin(): void {
    // The floating scores of the last hand release this only when their animation ends. The new
    // hand doesn't wait for that.
    release(HoldMsg.HOLD_BIT_SCORE_CHANGE);
    bankruptGiftPopupController.resetRound();
    if (this.data) beginHand(this.data);
    this.initCharacterData();
    this.refreshChatPanel();
    this.scoreAction_.reset();
    showServerVersion(this.node);
  }

  onInitDealer(): void {
    this.initTableClockData();
    this.characterManager_.setCharacterIsVisible(true);
    this.characterManager_.refreshDealer();
  }

  onTidyTiles({ tiles }: DealtTiles): void {
    const data = this.data!;
    this.mahjongBoard_.initHand();
    // A copy, so whatever the animation does to its list leaves the hand in the record alone.
    // Without own player info the list is empty.
    const sorted = [...(data.getSelfPlayerInfo()?.getHand().getTiles() ?? [])];
    const isBanker = data.getDealerSeat() === data.selfSeat;
    // Gets the tiles both as dealt and in the order of the hand. The chat panel is refreshed only
    // when the animation reports its end.
    this.roundStartView_.playDispatchAnim(isBanker, { unsorted: [...tiles], sorted }, () =>
      this.refreshChatPanel(),
    );
  }

  onClientRequestAction({ requestId, step = 0 }: ClientRequest): void {
    if (requestId === MahjongClientReqDef.MJE_REQ_CANCEL) this.actionPanel_.showCurServerActionButton();
    if (requestId !== MahjongClientReqDef.MJE_REQ_DISPATCH) return;
    // A request without a step counts as step 0. Counters and clock are brought up to date before
    // the board takes that step.
    if (step === 0) this.onDispatchFinish();
    this.mahjongBoard_.onDispatchStep(step);
    // After a slow deal the own turn has begun already, and all tiles are new.
    if (step === 0) this.checkShowTingSign();
  }

  /** A rule set may praise the own hand. */
  playGoodTileAnim(): void {}

  private onDispatchFinish(): void {
    const { data } = this;
    if (!data || data.isResultStage()) return;
    this.refreshRemainTileCount();
    this.gameInfoView_.refreshGameInfoView();
    this.tableBackground_.setRank();
    const dealer = data.getDealerSeat();
    // When the own player deals, his clock comes with the server's request in
    // onServerRequestAction.
    if (dealer !== data.selfSeat) this.changeActiveSeat(dealer, data.getDiscardSeconds());
  }

  refreshRemainTileCount(): void {
    this.tableBackground_.refreshRemainTileCount();
  }

  // ---- The server asks the own player

  onServerRequestAction(): void {
    const { data } = this;
    // An active seat of -1 means nobody's turn. Without the check for an own seat of -1 the two
    // would be equal and pass for the own turn.
    if (!data || data.selfSeat === -1 || data.getActiveSeat() !== data.selfSeat) return;
    this.hintDealer(data);
    this.closeMenus();
    // After a win the help panel is closed only if a gang is offered; otherwise the player may go
    // on reading.
    const isStillIn = data.getSelfWinCount() === 0 || data.hasActionPermission(Action.ACTION_TYPE_GANG);
    if (isStillIn) uiManager.hideByName('helpPanel.prefab');
    this.tingInfoLayer_.showTingBtn(false);
    msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, false);
    // While the server plays for him there is nothing to choose.
    if (!data.isSelfTrust()) this.actionPanel_.showCurServerActionButton();
    // The seconds given here count only if getSelfDiscardTime() is 0, as changeActiveSeat prefers
    // that for the own seat.
    this.changeActiveSeat(data.selfSeat, this.getWaitSeconds(data));
    this.checkShowTingSign();
    if (data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) this.showRecommendTile();
  }

  private hintDealer(data: MahjongData): void {
    // The hint is for the very first discard: it needs the own player as dealer and no tile out
    // yet on the whole table.
    const isOpening = data.getDealerSeat() === data.selfSeat && data.getAllOutTileNum() === 0;
    const mayDiscard = data.hasActionPermission(Action.ACTION_TYPE_DISCARD) && !data.isResultStage();
    if (!isOpening || !mayDiscard || data.isInitialGoodTile()[0] !== Initial.NO_INITIAL_GOOD_TILE) return;
    msgCenter.notify(MahjongEventDef.GAME_HINT_MSG, { hintType: MahjongHintDef.HINT_TYPE_BANKER });
  }

  /** What is left of the own player's time. */
  getWaitSeconds(data: MahjongData): number {
    const mayDiscard = data.hasActionPermission(Action.ACTION_TYPE_DISCARD);
    // Extra seconds are added only for a discard; a decision on a claim has its plain waiting
    // time.
    const whole = mayDiscard ? data.getDiscardSeconds() + data.getExtraWaitSeconds() : data.getWaitSeconds();
    // The start is in milliseconds and `whole` in seconds. With a start at 10000 and 15 seconds
    // the end is 25000; at server time 13400 there are 11.6 seconds left, rounded up to 12.
    const end = data.getRequestStartTime() + 1000 * whole;
    const left = Math.ceil((end - YuxTime.getCurrentServerTime()) / 1000);
    // A rest outside 0 to `whole` can't be right for this request, so the full time is shown. In
    // the example above, server time 27000 gives -2 and therefore 15, and a time before the start
    // gives more than 15 and is cut to it.
    return left < 0 || left > whole ? whole : left;
  }

  changeActiveSeat(seat: number, seconds: number): void {
    const { data } = this;
    // A hand that is played back has no clock and no marked side.
    if (!data || data.isRecordMode()) return;
    const isOwn = seat === data.selfSeat;
    // The record's own discard time goes before the caller's seconds; 0 means that there is none.
    const given = isOwn ? data.getSelfDiscardTime() : 0;
    const side = data.getSideBySeat(seat);
    // The clock begins one second short: 12 becomes 11. The lower bound keeps 0 from turning into
    // -1, and startCountDown then takes its usual 8.
    this.startCountDown(side, Math.max((given || seconds) - 1, 0));
    this.characterManager_.refresDiscardSide(side);
    // In MJXZ a player who has won no longer gets the button while others play.
    const hasLeft = data.gameType === GameType.MJXZ && data.getSelfWinCount() > 0;
    if (!isOwn && this.canAct(data) && !data.isSelfCalled())
      this.tingInfoLayer_.showTingBtn(data.isSelfTing() && !hasLeft);
  }

  /**
   * Zero seconds count as no time given and become USUAL_SECONDS. Side and count are set before
   * the clock starts.
   */
  startCountDown(side: Side, seconds: number): void {
    this.tableClock_.setCurrentSide(side);
    this.tableClock_.setClockStartCount(seconds || USUAL_SECONDS);
    this.tableClock_.start();
  }

  private onTimeOut(side: Side): void {
    const { data } = this;
    // Only the bottom side is the own one. In a friend room a clock that runs out has no effect
    // here.
    const isOwn = side === Side.SIDE_BOTTOM && !fdSystem.isFdTable();
    if (isOwn && data?.hasActionPermission(Action.ACTION_TYPE_DISCARD) && data.isSelfTrust())
      this.onRequestTrust();
  }

  /** The own player decides himself, and not the server for him. */
  protected canAct(data: MahjongData): boolean {
    // In a friend room a player marked OFFLINE_BACK counts as deciding himself even while the
    // trust flag is still set.
    const isBack = data.getSelfPlayerInfo()?.getTrustType() === OfflineType.OFFLINE_BACK;
    return !data.isSelfTrust() || (fdSystem.isFdTable() && isBack);
  }

  /** Marks the tiles without which the hand would be ready; after a win only when forced. */
  checkShowTingSign(isForced = false): void {
    const { data } = this;
    if (!data || !this.canAct(data)) return;
    // Being forced overrides only the win count. checkShowTing() still has to agree, and a false
    // result takes away marks shown earlier.
    const isIn = isForced || data.getSelfWinCount() === 0;
    this.mahjongBoard_.showTingSign(isIn && data.checkShowTing());
  }

  // ---- Draws and discards

  onDrawTile({ seat, tileId }: TileMoved): void {
    const data = this.data!;
    this.doCleanHintJob();
    // The board's answer decides whether the queue has to wait after this draw.
    if (this.mahjongBoard_.doDrawTile(seat, tileId)) hold(HoldMsg.HOLD_BIT_MIYAN);
    this.refreshRemainTileCount();
    // Restarts the clock for the drawing seat. For an own draw onServerRequestAction sets the
    // remaining time when the request comes.
    this.changeActiveSeat(seat, data.getDiscardSeconds());
    this.refreshCallInfo();
  }

  /** A call may wait for other tiles now. */
  private refreshCallInfo(): void {
    if (this.data?.isSelfCalled() && this.data.isNeedUpdateCallInfo()) this.tingInfoLayer_.refreshTingInfo();
  }

  /** Shows the own discard before the server has agreed. */
  advanceTakeTile(tile: number): void {
    const { data } = this;
    // Only one early discard may be under way, so a second tap is refused until onDiscardTile sets
    // the tile back to null. Without a record the left side is undefined, which also differs from
    // null and returns.
    if (data?.getSelfTakeOutTile() !== null || !data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) return;
    // The record is changed along with the view, and the tile is remembered so that the server's
    // answer can be compared with it.
    data.getSelfPlayerInfo()?.discardTile(tile);
    data.setSelfTakeOutTile(tile);
    this.mahjongBoard_.doDiscard(data.selfSeat, tile, true);
  }

  onDiscardTile({ seat, tileId }: TileMoved): void {
    const data = this.data!;
    MahjongSoundProxy.Instance.playTileVoice(tileId);
    MahjongSoundProxy.Instance.playEffectByName(sounds.GAME_DISCARD);
    if (seat === data.selfSeat) {
      // Three cases. Null: nothing was shown early, so the discard is drawn now. Same tile: it
      // lies there already and nothing is drawn. Another tile, say 5 shown and 7 confirmed: the
      // own side is redrawn from the record, which follows the server.
      const early = data.getSelfTakeOutTile();
      this.endOwnTurn();
      if (early === null) this.mahjongBoard_.doDiscard(seat, tileId, true);
      else if (early !== tileId) this.mahjongBoard_.refreshSelfView();
      // Opens the way for the next early discard; if it were left set, advanceTakeTile would
      // refuse every later one.
      data.setSelfTakeOutTile(null);
    } else {
      this.mahjongBoard_.doDiscard(seat, tileId, true);
    }
    this.refreshPool();
    msgCenter.notify(MahjongEventDef.MJE_DISCARD_RESULT);
  }

  /**
   * Shared by the own discard and the own ting call: buttons, hints, the clock's warning,
   * highlights and recommendations all belong to the turn that ends.
   */
  protected endOwnTurn(): void {
    this.doCleanHintJob();
    this.doCleanOperationJob();
    this.tableClock_.setIsPlayWarning(false);
    this.mahjongBoard_.clearTileHightlight();
    this.mahjongBoard_.showTingSign(false);
    this.removeRecommendView();
  }

  /** More tiles have been seen: fewer of those that the own hand waits for may come. */
  private refreshPool(): void {
    // Goes out as a request on the bus, and only after a call, since before it no waiting tiles
    // are shown.
    if (this.data?.isSelfCalled()) ask({ requestId: MahjongClientReqDef.MJE_REQ_REFRESH_VISUAL_TILE_POOL });
  }

  // ---- Claims and calls

  onChiTile({ seat }: Claimed): void {
    this.claim(seat, EFFECT_CHI, () => this.mahjongBoard_.doChi(seat));
  }

  onPengTile({ seat }: Claimed): void {
    this.claim(seat, EFFECT_PENG, () => this.mahjongBoard_.doPeng(seat));
    MahjongSoundProxy.Instance.playEffectById(sounds.Effect_Peng);
    MahjongSoundProxy.Instance.playVoiceById(sounds.VOICE_PENG);
  }

  /**
   * The common part of chi and peng. An own claim leaves the clock alone, because the server's
   * request for the following discard starts it.
   */
  private claim(seat: number, effect: MahjongEffectDef, draw: () => void): void {
    const data = this.data!;
    this.doCleanHintJob();
    if (seat !== data.selfSeat) this.changeActiveSeat(seat, data.getDiscardSeconds());
    draw();
    // pauseScores() runs before the effect starts, and the resume function it returns is called
    // when the effect ends.
    this.playEffectAnim(seat, effect, this.pauseScores());
    this.refreshPool();
  }

  /**
   * What a claim costs is seen after it. Of several changes the last one counts. The bus is the whole program's:
   * whatever ends the table or the effect must call what this gives, which leaves a later claim's pause alone.
   */
  private pauseScores(): () => void {
    // Ends an earlier pause first, so each event is paused once at a time and a single resume is
    // enough.
    this.resumeScores();
    for (const event of scoreEvents) msgCenter.pause(event);
    const resume = () => {
      // If claim B follows while the effect of claim A still runs, B has already ended A's pause.
      // When A's effect finishes, the field holds B's function, so A's call does nothing. A second
      // call of the same function is harmless for the same reason.
      if (this.resumeScores !== resume) return;
      this.resumeScores = () => {};
      for (const event of scoreEvents) msgCenter.resume(event);
    };
    this.resumeScores = resume;
    return resume;
  }

  onGangTile({ seat, tileid, gangType }: GangMade): void {
    const { effect, sound, voice } = gangLooks[gangType] ?? plainGang;
    this.doCleanHintJob();
    // Held before drawSoon and not inside it: an own gang is drawn 160 ms later, and the next
    // message must not overtake it. The end of the effect releases the queue.
    hold(HoldMsg.HOLD_BIT_GANG_TILE);
    this.drawSoon(seat, () => {
      this.mahjongBoard_.doGang(seat, tileid, gangType);
      this.playEffectAnim(seat, effect, () => release(HoldMsg.HOLD_BIT_GANG_TILE));
      MahjongSoundProxy.Instance.playEffectById(sound);
      MahjongSoundProxy.Instance.playVoiceById(voice);
    });
    this.refreshPool();
    // Like refreshPool above, this works on the record and need not wait for the drawing.
    this.refreshCallInfo();
  }

  onTingTile({ seat, tileId }: TileMoved): void {
    hold(HoldMsg.HOLD_BIT_CALL_TILE);
    // The turn's marks and buttons go at once, although the own tiles move only after the delay.
    if (seat === this.data!.selfSeat) this.endOwnTurn();
    this.drawSoon(seat, () => {
      this.mahjongBoard_.doCallTile(seat, tileId);
      // Drawn together with the call, so the seats don't show it before the tiles do.
      this.initCharacterData();
      this.playEffectAnim(seat, EFFECT_TING, () => release(HoldMsg.HOLD_BIT_CALL_TILE));
    });
    this.refreshPool();
  }

  /**
   * For other seats `draw` has run when this returns; for the own seat it runs 160 ms later. Code
   * after the call must not count on the new look of the board.
   */
  private drawSoon(seat: number, draw: () => void): void {
    if (seat === this.data!.selfSeat) timer.once(OWN_DELAY, this, draw);
    else draw();
  }

  playEffectAnim(seat: number, effect: MahjongEffectDef, done?: () => void): void {
    this.effectManager_.playEffectBySide(effect, this.data!.getSideBySeat(seat), done);
  }

  /** How a win is drawn depends on the rules. */
  onHuAck(_win: Won): void {
    this.refreshPool();
  }

  // ---- What the hands show

  private onActionAnimStart(action: Action, side: Side): void {
    const bit = animationHolds[action];
    // Compared with undefined, so an action without an entry neither holds nor releases. Start and
    // end read the same table, which keeps the two in pairs.
    if (bit !== undefined) hold(bit);
    // An own gang changes the hand, so the marks are worked out again as soon as the tiles begin
    // to move.
    if (action === Action.ACTION_TYPE_GANG && side === Side.SIDE_BOTTOM) this.checkShowTingSign();
  }

  private onActionAnimEnd(action: Action, side: Side): void {
    const bit = animationHolds[action];
    if (bit !== undefined) release(bit);
    const isOwnDraw = action === Action.ACTION_TYPE_DRAW && side === Side.SIDE_BOTTOM;
    // Comes after the release, so the lucky draw doesn't itself hold up the queue.
    if (isOwnDraw && !this.data?.isRecordMode()) this.playLuckyDraw();
  }

  // ---- The server has its answer

  onRequestActionEnd(requestId: MahjongClientReqDef): void {
    const { MJE_REQ_CHI, MJE_REQ_PENG, MJE_REQ_CHITING, MJE_REQ_PENGTNG } = MahjongClientReqDef;
    // These four requests claim a meld, so their raised tiles stay; the end of every other request
    // clears the hint too.
    this.doCleanHintJob([MJE_REQ_CHI, MJE_REQ_PENG, MJE_REQ_CHITING, MJE_REQ_PENGTNG].includes(requestId));
    this.doCleanOperationJob();
    // Comes after the cleaning, and marks the request as answered in the record.
    this.data?.resetRequest();
  }

  /** `keepsHint`: the tiles of a claimed meld stay raised until they move. */
  doCleanHintJob(keepsHint = false): void {
    // The buttons go in either case; `keepsHint` spares only the raised tiles.
    this.actionPanel_.resetPanel();
    if (!keepsHint) msgCenter.notify(MahjongEventDef.GAME_CLEAN_HINT);
  }

  /** What was said to the player at the deal has its end when he acts. */
  doCleanOperationJob(): void {
    for (const name of ['goodTileView.prefab', 'dealerview.prefab']) uiManager.hideByName(name);
    msgCenter.notify(MahjongEventDef.GAME_CLEAN_OPERATION);
  }

  // ---- The server plays for the player

  onTrustPlay({ userId, trust }: TrustChange): void {
    if (!sameId(userId, userinfo.userId)) {
      // Another player's change matters only in a friend room, where it is shown at his seat.
      if (fdSystem.isFdTable()) msgCenter.notify(NotifyEvent.REFRESH_FD_TRUST, userId);
      return;
    }
    MahjongSoundProxy.Instance.playEffectByName(trust ? sounds.GAME_TRUST : sounds.GAME_UNTRUST);
    // The own tiles can't be touched while the server plays, and can again as soon as it stops.
    this.mahjongBoard_.enableTouchOwnHand(!trust);
    this.initTrustData();
    if (trust) {
      // The server chooses from here on, so open buttons and the recommended tile go.
      this.doCleanHintJob();
      this.removeRecommendView();
      return;
    }
    // It may still be his turn.
    if (this.data?.getActionRequestId()) this.onServerRequestAction();
    // Checked after the request above has been shown again, since onServerRequestAction hides the
    // ting button.
    if (!this.data?.isResultStage()) this.checkShowTingBtn();
  }

  initTrustData(): void {
    if (this.data?.isSelfTrust()) this.showTrustView();
    else this.removeTrustView();
  }

  /** In a friend room only when forced: there the others see who is away. */
  showTrustView(isForced = false): void {
    // Also returns when the view is already open, so initTrustData can be called on each refresh
    // without stacking a second one.
    if ((fdSystem.isFdTable() && !isForced) || uiManager.hasInView('trustView.prefab')) return;
    // Wrapped in an arrow function, so that `this` stays the table and a rule set's override is
    // the one called.
    const data = { callback: () => this.onClickTrustCancelCallback() };
    uiSystem.openUI('trustView.prefab', { data, notUseLoading: true });
  }

  removeTrustView(): void {
    uiManager.hideByName('trustView.prefab');
  }

  // ---- For rule sets

  protected initResultView(): void {}
  protected initOnlineNode(): void {}
  protected stopScoreAction(): void {}
  protected stopWinAddGoldAnim(): void {}
  protected clearUserDetailView(): void {}
  protected onRequestTrust(): void {}
  protected playLuckyDraw(): void {}
  protected checkShowTingBtn(): void {}
  protected showRecommendTile(): void {}
  protected removeRecommendView(): void {}
  protected onClickTrustCancelCallback(): void {}
}
