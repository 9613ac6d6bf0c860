/*
 * Puts together the mahjong table that ruleSet.test.ts plays on: the fields name the classes of
 * its parts, and the methods answer the hooks of MahjongPlayView. A discard goes out through
 * `system`, while a win and the result come in through hooks that start the animations. Some hooks
 * merely pass on to the base class or do nothing; they still matter, because the test counts a
 * hook only if it is declared here.
 */
import {
  component,
  type DiscardRequest,
  Highlight,
  MahjongEffectDef,
  MahjongEventDef,
  MahjongPlayView,
  type MatchInfo,
  msgCenter,
  type Point,
  Side,
  type TableRecord,
  type Won,
} from '../../../src/rulesets';
import { Bar, Curtain, Effects, Panel, Scores, Seat, Seats, WaitPanel, Waits } from './furniture';
import { Board, OtherHand, OwnHand } from './hands';
import { system } from './System';

/** The table: which parts it has, and what it does about its match. */
@component('Play')
export class Play extends MahjongPlayView {
  /**
   * These are instance fields, not prototype members, so the test's count of hooks passes them
   * over.
   */
  override mahjongBoardTemplate = Board;
  override ownHandViewTemplate = OwnHand;
  override otherHandViewTemplate = OtherHand;
  override characterManagerTemplate = Seats;
  override characterInfoTemplate = Seat;
  override gameInfoTemplate = Bar;
  override actionPanelTemplate = Panel;
  override tingInfoLayerTemplate = Waits;
  override tingViewTemplate = WaitPanel;
  override effectManagerTemplate = Effects;
  override scoreActionTemplate = Scores;

  /** All of them stand. */
  override initResultView(): void {
    this.initResultHideProxy(new Curtain());
    this.initBankRuptSequenceLayer();
  }
  override initOnlineNode(): void {}

  // ---- In a hand

  override onGameBegin(): void {
    // Adds nothing to the base, but the declaration puts the hook on this prototype, where the
    // test can wrap it.
    super.onGameBegin();
  }
  /** It has been dealt. */
  override playGoodTileAnim(): void {
    // The tile is fixed, not looked up in the hand: the test deals tile 1 four times to the
    // player.
    const tiles = [{ tileId: 1, state: Highlight.HIGHLIGHT_GANG }];
    msgCenter.notify(MahjongEventDef.GAME_HIGHLIGHT_GOOD_TILE, [tiles]);
  }
  override playLuckyDraw(): void {
    msgCenter.notify(MahjongEventDef.GAME_HIGHLIGHT_DRAW_TILE);
  }
  /**
   * An empty override switches the base behaviour off, unlike those that only call super and keep
   * it.
   */
  override checkShowTingBtn(): void {}
  override showRecommendTile(): void {}
  override removeRecommendView(): void {}
  override clearUserDetailView(): void {}

  /** The tile flies at once, though the server may say no. */
  override onRequestDiscardTile(discard: DiscardRequest): void {
    super.onRequestDiscardTile(discard);
    // Compared with undefined rather than tested for truth, so an id of 0 would still be sent.
    if (discard.tileId === undefined) return;
    this.advanceTakeTile(discard.tileId);
    system.sendDiscard(discard.tileId);
  }
  override onHuAck(win: Won): void {
    super.onHuAck(win);
    this.stopCountDown();
    this.mahjongBoard_.doWinTile(false, win);
    // Only the first winner is shown. The cast promises at least one entry; with an empty list,
    // reading `seat` would throw.
    const [{ seat }] = win.hu_data as [Won['hu_data'][number]];
    // A `pao_seat` of -1 means that nobody discarded the winning tile. That animation takes sides
    // as seen from the player, hence the conversion; the other takes the seat itself.
    if (win.pao_seat === -1) this.playZimoAnim({}, [this.data!.getSideBySeat(seat)]);
    else this.playEffectAnim(seat, MahjongEffectDef.EFFECT_HU);
  }
  override doScoreAction(scores: readonly number[]): void {
    super.doScoreAction(scores);
  }

  // ---- At its end

  override onResult(): void {
    super.onResult();
    // The event waits for the callback, so it goes out only when the result animation reports
    // back.
    this.playResultAnim(() => msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, true));
  }
  override switchResultView(isShown: boolean): void {
    super.switchResultView(isShown);
  }
  override enableShowTotalScoreOnClickTable(): boolean {
    return true;
  }
  override stopScoreAction(): void {}
  override stopWinAddGoldAnim(): void {}
  override onHideChatPanel(): void {}

  // ---- Around it

  override _playEmotionBySeat(data: TableRecord, from: number, to: number, emotion: number): void {
    // An id that is neither kind is dropped without a word, and the base never gets to see it.
    const isKnown = this.isMagicEmotionId(emotion) || this.isNormalEmotionId(emotion);
    if (isKnown) super._playEmotionBySeat(data, from, to, emotion);
  }
  /** Null: where it's usual. */
  override getMagicEmotionPosBySide(side: Side): Point | null {
    // Only the bottom side has a place of its own; for the other sides the answer is null.
    return side === Side.SIDE_BOTTOM ? { x: 0, y: -200 } : null;
  }
  override showJipaiqiTipState(): boolean {
    return super.showJipaiqiTipState();
  }
  override shouldShowFlowButton(match: MatchInfo | null): boolean {
    return super.shouldShowFlowButton(match);
  }
  override onClickTrustCancelCallback(): void {
    // Takes back what `sendTrust(true)` asked for; the test taps the trust view to get here.
    system.sendTrust(false);
  }
  /** The line is lost, or there again. */
  override onStateChange(): void {}
  override _onSwitchFront(): void {}
}
