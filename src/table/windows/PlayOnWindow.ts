/*
 * Adds to the covering window a request for another hand and a way out to the lobby. The continue
 * button sends the request unconfirmed. An acknowledgement without a reason closes the window,
 * while the error codes registered here open a tip. One kind of tip explains a refusal and then
 * leads out; the other asks, and on OK sends the same request again as confirmed. Both end the
 * wait before they open.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { GameType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { engine } from '../../engine/engine';
import { CONFIRM_CODE, flashLoading } from '../../hall/match/playOn';
import { UIUtil } from '../../hall/UIUtil';
import { game } from '../../net/records/Game';
import { userMatch } from '../../net/records/UserMatch';
import {
  type ErrorHandler,
  registerErrorHandler,
  unregisterErrorHandler,
} from '../../net/systems/errorHandlers';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { uiSystem } from '../../ui/BaseUISystem';
import { UIHelper } from '../../ui/UIHelper';
import { TableCover } from './TableCover';

/** There is no further hand at this table; the server says why. */
const REFUSALS = [2002, 2013];

/** Leads on to another hand of the match, or back to the lobby. */
export abstract class PlayOnWindow extends TableCover {
  override addEvent(): void {
    super.addEvent();
    for (const code of REFUSALS) registerErrorHandler(code, this.refuse);
    registerErrorHandler(CONFIRM_CODE, this.confirm);
  }

  override removeEvent(): void {
    super.removeEvent();
    for (const code of REFUSALS) unregisterErrorHandler(code, this.refuse);
    unregisterErrorHandler(CONFIRM_CODE, this.confirm);
  }

  protected onClickContinue(): void {
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
    flashLoading();
    if (!reqContinueGame(false)) engine.console.error('there is no match to continue');
  }

  protected onClickExit(): void {
    flashLoading();
    // `||` also passes over a type of 0, which then gives way to the next source, with `DDZ` as
    // the last resort.
    const gameType = gameSystemMgr.curGameSystem?.gameData?.gameType || game.GameType || GameType.DDZ;
    gameSystemMgr.curGameSystem?.exitToHallFromGame(false, () => UIUtil.showProductView(gameType));
  }

  /**
   * `TableCover` subscribes `this.onContinueAck`, so this override is what hears the answer. With
   * a reason in it the window stays open behind the tip.
   */
  protected override onContinueAck(answer: { param?: string } = {}): void {
    if (answer.param) this.showContinueFailTips(answer.param);
    else super.onContinueAck(answer);
  }

  /**
   * An arrow field keeps `this` when called as a bare function, and gives `removeEvent` the very
   * reference that `addEvent` registered.
   */
  private readonly refuse: ErrorHandler = (_code, message) => {
    this.showContinueFailTips(message);
    return true;
  };

  private showContinueFailTips(text: string): void {
    endWait();
    const okBtnCallback = () => {
      if (!userMatch.isPlaying) this.onClickExit(); // a hand may have begun all the same
    };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips: text || '再来一局失败', okBtnCallback } });
  }

  private readonly confirm: ErrorHandler = (_code, tips) => {
    // Without both ids nothing could be sent again on OK, so no question is opened and the wait is
    // left as it is.
    if (!canContinue()) return false;
    endWait();
    const okBtnCallback = () => {
      flashLoading();
      reqContinueGame(true);
    };
    const data = { tips, okBtnCallback, closeBtnCallback: () => {} };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data });
    return true;
  };
}

/** The server has answered, however long the player reads it. */
function endWait(): void {
  UIHelper.hideLoading();
  gameSystem.clearContinueGameFlow();
}

/**
 * An id of 0 or an empty one counts as missing.
 */
const canContinue = () => Boolean(userMatch.current?.matchId && userMatch.current.server_id);

/**
 * True says only that the request went out; whether there is another hand comes later, as an
 * acknowledgement or an error code.
 */
function reqContinueGame(isConfirmed: boolean): boolean {
  const match = userMatch.current;
  if (!match || !canContinue()) return false;
  gameSystem.reqContinueGame(match.matchId, match.server_id, isConfirmed);
  return true;
}
