import { msgCenter } from '../../../../core/bus/MsgCenter';
import { GameType } from '../../../../core/defs/GameDef';
import { Action, Initial, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { userMatch } from '../../../../net/records/UserMatch';
import { uiManager } from '../../../../ui/UIManagerEx';
import { MahjongHintDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import type { MahjongParts } from './MahjongParts';

/** What a clock shows that was given no time. */
const USUAL_SECONDS = 8;

/** Whose turn it is, and what the own player can do in his. */
export class Turn {
  constructor(private readonly table: MahjongParts) {
    table.clock.setOnCountDownListener({ onCountDownTimeOut: (side) => this.onTimeOut(side) });
  }

  /** Of another player's turn the whole time is left. */
  give(seat: number, seconds = mahjongData()?.getDiscardSeconds() ?? 0): void {
    const data = mahjongData();
    if (!data || data.isRecordMode()) return;
    const isOwn = seat === data.selfSeat;
    const given = isOwn ? data.getSelfDiscardTime() : 0;
    const side = data.getSideBySeat(seat);
    this.startClock(side, Math.max((given || seconds) - 1, 0));
    this.table.seats.refresDiscardSide(side);
    const hasLeft = data.isSelfWin() || (data.gameType === GameType.MJXZ && data.getSelfWinCount() > 0);
    const isStripShown = data.isSelfCalled() && data.getIsShowSmallTileView();
    if (!isOwn && !data.isSelfTrust() && !isStripShown)
      this.table.waits.showTingBtn(data.isSelfTing() && !hasLeft);
  }

  startClock(side: Side, seconds: number): void {
    const { clock } = this.table;
    clock.setCurrentSide(side);
    clock.setClockStartCount(seconds || USUAL_SECONDS);
    clock.start();
  }

  private onTimeOut(side: Side): void {
    const data = mahjongData();
    const isOwn = side === Side.SIDE_BOTTOM && !userMatch.isFdTable;
    if (isOwn && data?.hasActionPermission(Action.ACTION_TYPE_DISCARD) && data.isSelfTrust())
      this.table.rules.onRequestTrust();
  }

  // ---- The own one

  /** Offers what the server's request permits. */
  ask(): void {
    const data = mahjongData();
    if (!data || data.selfSeat === -1 || data.getActiveSeat() !== data.selfSeat) return;
    const { panel, rules, waits } = this.table;
    hintDealer(data);
    this.table.closeMenus();
    const isStillIn = data.getSelfWinCount() === 0 || data.hasActionPermission(Action.ACTION_TYPE_GANG);
    if (isStillIn) uiManager.hideByName('helpPanel.prefab');
    waits.showTingBtn(false);
    msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, false);
    // While the server plays for him there is nothing to choose.
    if (!data.isSelfTrust()) panel.showCurServerActionButton();
    this.give(data.selfSeat, secondsLeft(data));
    this.markCalls();
    if (data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) rules.showRecommendTile();
  }

  /** Marks the tiles without which the hand would be ready; after a win only when forced. */
  markCalls(isForced = false): void {
    const data = mahjongData();
    if (!data || data.isSelfTrust()) return;
    const isIn = isForced || data.getSelfWinCount() === 0;
    this.table.board.showTingSign(isIn && data.checkShowTing());
  }

  /** The player has discarded. */
  end(): void {
    const { board, clock, rules } = this.table;
    this.clearOffer();
    this.clearHints();
    clock.setIsPlayWarning(false);
    board.clearTileHightlight();
    board.showTingSign(false);
    rules.removeRecommendView();
  }

  /** `keepsTiles`: those of a claimed meld stay raised until they move. */
  clearOffer(keepsTiles = false): void {
    this.table.panel.resetPanel();
    if (!keepsTiles) msgCenter.notify(MahjongEventDef.GAME_CLEAN_HINT);
  }

  /** What was said to the player at the deal has its end when he acts. */
  clearHints(): void {
    uiManager.hideByName('goodTileView.prefab', 'dealerview.prefab');
    msgCenter.notify(MahjongEventDef.GAME_CLEAN_OPERATION);
  }
}

function hintDealer(data: TableRecord): void {
  const isOpening = data.getDealerSeat() === data.selfSeat && data.getAllOutTileNum() === 0;
  const mayDiscard = data.hasActionPermission(Action.ACTION_TYPE_DISCARD) && !data.isResultStage();
  if (!isOpening || !mayDiscard || data.isInitialGoodTile()[0] !== Initial.NO_INITIAL_GOOD_TILE) return;
  msgCenter.notify(MahjongEventDef.GAME_HINT_MSG, { hintType: MahjongHintDef.HINT_TYPE_BANKER });
}

/** What is left of the own player's time. */
export function secondsLeft(data: TableRecord): number {
  const mayDiscard = data.hasActionPermission(Action.ACTION_TYPE_DISCARD);
  const whole = mayDiscard ? data.getDiscardSeconds() + data.getExtraWaitSeconds() : data.getWaitSeconds();
  const end = data.getRequestStartTime() + 1000 * whole;
  const left = Math.ceil((end - YuxTime.getCurrentServerTime()) / 1000);
  return left < 0 || left > whole ? whole : left;
}
