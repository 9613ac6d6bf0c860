import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action, HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../../../core/defs/UIEnum';
import { assets } from '../../../../engine/assets';
import type { Node } from '../../../../engine/node';
import { CharacterEmotionDef } from '../../../../hall/defs/CharacterEmotionDef';
import { UIUtil } from '../../../../hall/UIUtil';
import { userMatch } from '../../../../net/records/UserMatch';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { moods } from '../../../../table/seats/moods';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import { hold, release } from '../../flow/QueueHolds';
import { mahjongData, tableData } from '../../state/currentTable';
import type { MahjongData } from '../../state/MahjongData';
import { MahjongEffectDef } from '../effects/MahjongEffectDef';
import { ResultHideProxy } from '../hands/ResultHideProxy';
import type { ButtonStates } from '../panel/ActionPanel';
import { sides } from '../sides';
import { partOf } from './MahjongParts';
import { MahjongTableView } from './MahjongTableView';
import { secondsLeft } from './Turn';

/** How a rule set celebrates a win by the own draw, where it isn't as usual. Lists are by side. */
export interface ZimoLook {
  huEffectType?: readonly number[];
  effectSoundType?: readonly string[];
  voiceSoundType?: number;
}

/**
 * What a rule set derives its play view from, and puts beside its scene on the root of its prefab. Here
 * stand the names by which it knows the table and its operations; nothing else in the program uses them. What it can
 * override stands in `TableHooks`, and what it can hear in `MahjongTableView`.
 * @others
 */
export abstract class MahjongPlayView extends MahjongTableView {
  protected resultHideProxy: ResultHideProxy | null = null;

  // ---- The table

  /** Rule sets make no other. */
  get data(): MahjongData | null {
    return mahjongData() as MahjongData | null;
  }
  get tableBackground_() {
    return this.table.background;
  }
  get tableClock_() {
    return this.table.clock;
  }
  get mahjongBoard_() {
    return this.table.board;
  }
  get roundStartView_() {
    return this.table.deal;
  }
  get characterManager_() {
    return this.table.seats;
  }
  get gameInfoView_() {
    return this.table.bar;
  }
  get actionPanel_() {
    return this.table.panel;
  }
  get effectManager_() {
    return this.table.effects;
  }
  get tingInfoLayer_() {
    return this.table.waits;
  }
  get scoreAction_() {
    return this.table.floats;
  }

  get scoreActionNode_(): Node {
    return this.part('effect/scoreAction');
  }
  get mahjongSystemNode(): Node {
    return this.part('systeInfoLayer');
  }
  get btnFlow(): Node | null {
    return this.table.flowButton;
  }
  get isGameDataExist(): boolean {
    return mahjongData() !== null;
  }

  getCharacterManager() {
    return this.table.seats;
  }
  /** By side. */
  getCharacterNodes(): Node[] {
    return this.table.seats.characterViews_;
  }
  protected part(path: string): Node {
    return partOf(this.node, path);
  }
  /** The first seat and the last. */
  getForIndex(): [first: number, last: number] {
    return [0, Math.max(0, (mahjongData()?.getPlayerCnt() ?? 0) - 1)];
  }

  // ---- Drawing parts of it anew

  refreshFace(): void {
    this.table.background.updateTableBackground();
  }
  updateTableBackground(): void {
    this.table.background.updateTableBackground();
  }
  refreshGameInfo(): void {
    this.table.bar.refreshGameInfoView();
  }
  refreshRemainTileCount(): void {
    this.table.bar.refreshRemainTileCount();
  }
  initTableClockData(): void {
    const data = mahjongData();
    if (data) this.table.drawClock(data);
  }
  initMahjongBoardData(): void {
    this.table.board.initData();
  }
  initCharacterData(): void {
    this.table.seats.initData();
  }
  initTingInfoData(): void {
    const data = mahjongData();
    if (data) this.table.drawWaits(data);
  }
  initTrustData(): void {
    this.table.trust.draw();
  }
  /** Also turns to whoever has to act. */
  initRequestAcionBtn(): void {
    const data = mahjongData();
    if (data) this.table.drawTurn(data);
  }
  initRecommondTileData(): void {
    if (mahjongData()?.hasActionPermission(Action.ACTION_TYPE_DISCARD)) this.showRecommendTile();
  }

  // ---- Turns

  changeActiveSeat(seat: number, seconds: number): void {
    this.table.turn.give(seat, seconds);
  }
  startCountDown(side: Side, seconds: number): void {
    this.table.turn.startClock(side, seconds);
  }
  stopCountDown(): void {
    this.table.clock.stop();
  }
  getWaitSeconds(): number {
    const data = mahjongData();
    return data ? secondsLeft(data) : 0;
  }
  checkShowTingSign(isForced = false): void {
    this.table.turn.markCalls(isForced);
  }
  /** Shows the own discard before the server has agreed. */
  advanceTakeTile(tile: number): void {
    this.table.moves.discardEarly(tile);
  }
  showActionPanel(states: ButtonStates): void {
    this.table.panel.setButtons(states);
    this.table.panel.node.active = true;
  }
  showTrustView(isForced = false): void {
    this.table.trust.show(isForced);
  }
  removeTrustView(): void {
    this.table.trust.hide();
  }

  // ---- Clearing up

  /** `keepsHint`: the tiles of a claimed meld stay raised until they move. */
  doCleanHintJob(keepsHint = false): void {
    this.table.turn.clearOffer(keepsHint);
  }
  doCleanOperationJob(): void {
    this.table.turn.clearHints();
  }
  doCleanTingJob(): void {
    if (mahjongData()) msgCenter.notify(MahjongEventDef.GAME_CLEAN_TING);
  }
  removeGoodTileAnim(): void {
    uiManager.hideByName('goodTileView.prefab');
  }
  hideFlowView(): void {
    uiManager.hideByName('flowView.prefab');
  }
  getFlowButtonNodes(): Node[] {
    const own = this.table.flowButton;
    return own ? [own] : [];
  }
  setFlowButtonVisible(isVisible: boolean): void {
    this.table.showFlowButton(isVisible);
  }
  refreshChatPanel(): void {
    this.table.showFlowButton();
  }
  cleanAllDiscardTiles(): void {
    for (const side of sides) this.table.board.getHandView(side)?.discards.resetUI();
  }
  /** For an asset that may come after the table has been left. */
  paixingComplete(_error: unknown, asset: object | null): void {
    if (asset && !this.isValid) assets.release(asset);
  }

  // ---- Words and effects

  readonly showTxtMessage = UIUtil.showGameLabelTips;
  readonly showImgMessage = UIUtil.showGameImgTips;

  /** Nobody's (null) plays in the middle. */
  playEffectAnim(seat: number | null, effect: MahjongEffectDef, done?: () => void, isSilent = false): void {
    const side = seat === null ? Side.SIDE_UNKNOW : tableData().getSideBySeat(seat);
    this.table.effects.playEffectBySide(effect, side, done, isSilent);
  }

  /** One that flies to another player, and one that its sender shows himself. */
  isMagicEmotionId(emotion: number): boolean {
    return emotion in CharacterEmotionDef.SRC_LIST;
  }
  isNormalEmotionId(emotion: number): boolean {
    return emotion in moods;
  }

  playZimoAnim(look: ZimoLook, [side = Side.SIDE_UNKNOW]: readonly Side[], done?: () => void): void {
    const player = MahjongSoundProxy.Instance;
    const effect = look.huEffectType?.[side] ?? MahjongEffectDef.EFFECT_ZIMO;
    this.table.effects.playEffectBySide(effect, side, done);
    player.playVoiceById(look.voiceSoundType ?? MahjongSoundDef.VOICE_ZIMO);
    player.playEffectByName(look.effectSoundType?.[side] ?? 'hu_effect_zimo.mp3');
  }

  /** A rule set's own show of a result; here there is none to wait for. */
  playResultAnim(done: () => void): void {
    done();
  }

  /** Players meet before the first hand of a coin table; its messages wait for them. */
  doStartAnim(): void {
    const { seats } = this.table;
    uiManager.hideByName('gameLoading.prefab');
    const isMeeting = userMatch.isCoinTable;
    seats.setCharacterIsVisible(!isMeeting);
    if (!isMeeting) return;
    hold(HoldMsg.HOLD_BIT_GAME_START);
    const callback = () => {
      release(HoldMsg.HOLD_BIT_GAME_START);
      if (this.isValid) seats.setCharacterIsVisible(true);
      uiSystem.closeUI(YUX_COMMON_UI.UI_MatchBegin);
    };
    const finishCb = (error?: unknown) => {
      if (error) callback();
    };
    uiSystem.openUI(YUX_COMMON_UI.UI_MatchBegin, { data: { callback }, notUseLoading: true, finishCb });
  }

  // ---- When others play on, or a result can be looked under

  /** For a table with a place "bankrupt", which has a mark for each side. */
  initBankRuptSequenceLayer(isBroke = false, _gone?: { seat: number }): void {
    this.markBankrupt([]);
    this.refreshBankRuptState(isBroke);
  }

  private markBankrupt(gone: readonly Side[]): void {
    for (const side of sides) {
      const mark = this.node.getChildByPath(`bankrupt/${side}`);
      if (mark) mark.active = gone.includes(side);
    }
  }

  /** Somebody has nothing left. */
  refreshBankRuptState(isBroke = false, _gone?: { seat: number }): void {
    const data = mahjongData();
    if (!data) return;
    this.table.seats.initData();
    const gone = sides.filter((side) => data.getPlayerInfoBySide(side)?.isBankruptStage());
    this.markBankrupt(gone);
    if (!gone.includes(Side.SIDE_BOTTOM) || data.isResultStage() || gone.length > 2) return;
    this.removeAllDialogView();
    this.onHideChatPanel();
    UIUtil.showHalfLandResult(isBroke);
  }

  initResultHideProxy(proxy = new ResultHideProxy()): void {
    for (const side of sides) {
      const hand = this.table.board.getHandView(side);
      if (hand) proxy.push(hand.discards);
    }
    proxy.setNode(this.part('effect/scoreEndAction'), this.table.background.getRemainNode());
    this.resultHideProxy = proxy;
  }
  override canSwitchResult(): boolean {
    return this.resultHideProxy?.canSwitchResult() ?? false;
  }
  override switchResultView(isShown: boolean): void {
    if (isShown) this.resultHideProxy?.show();
    else this.resultHideProxy?.hide();
  }
}
