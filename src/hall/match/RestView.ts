/*
 * Asks the player whether to go on after a round and sends the answer for the same match. Both
 * buttons work on the ids from one getter, so continuing and leaving mean the same table. A first
 * request to continue goes out unconfirmed; if it fails with CONFIRM_CODE, the handler opens a
 * notice, and its OK button sends the request again as confirmed. The message listener and the
 * error handler are added and removed as a pair.
 */
import { assetManager } from '../../assets/AssetManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { Route } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { AckEnvelope, TableIds } from '../../net/connection/envelope';
import { userMatch } from '../../net/records/UserMatch';
import {
  type ErrorHandler,
  registerErrorHandler,
  unregisterErrorHandler,
} from '../../net/systems/errorHandlers';
import { gameSystem } from '../../net/systems/GameSystem';
import { ask } from '../../net/systems/requests';
import { ownSeat } from '../../net/systems/way/ownSeat';
import { signUps } from '../../net/systems/way/signUps';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../ui/BaseWindow';
import { bindPath, useBind } from '../../ui/bindPath';
import { growIn } from '../../ui/growIn';
import { uiManager } from '../../ui/UIManagerEx';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { CONFIRM_CODE, flashLoading } from './playOn';

/** In the lobby between two rounds of a coin table: on with it, or away from the table. */
@component('RestView')
@useBind
export class RestView extends BaseWindow<Pick<AckEnvelope, 'matchid' | 'serverid'>> {
  @bindPath('btns/btn_continue') private btnContinue!: Node;
  @bindPath('bg_back/btn_exit') private btnExit!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnContinue, this.playAgain);
    onTap(this, this.btnExit, this.leaveTable);
  }

  override onEnable(): void {
    uiManager.hideByName('MallView.prefab');
    super.onEnable();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_JIESUAN_PAIZI);
    // The prefab leaves both buttons inactive, and growIn switches them on. It stops running
    // tweens first, so enabling the window again starts the bounce afresh.
    growIn(this.btnContinue, 1.5);
    growIn(this.btnExit, 0.5);
    msgCenter.notify(MahjongEventDef.GAME_LAND_RESULT_OPEN);
  }

  override onDestroy(): void {
    assetManager.releaseBundleAssets('module_game_landResult');
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on('cproto.ExitMatchAck', this, this.hide);
    registerErrorHandler(CONFIRM_CODE, this.confirm);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.off('cproto.ExitMatchAck', this, this.hide);
    unregisterErrorHandler(CONFIRM_CODE, this.confirm);
  }

  /** The window stays until the next table opens. */
  private playAgain(): void {
    flashLoading();
    this.reqContinueGame(false);
  }

  private leaveTable(): void {
    flashLoading();
    // Taken once, ahead of takeBack and hide, so that the log and the request name the same ids.
    const { match } = this;
    engine.console.log('reqExitMatch:', match);
    signUps.takeBack();
    // Without a matchid there is nothing to leave on the server, but the window still closes. It
    // doesn't wait for the answer either.
    if (match.matchid) ownSeat.leave(ask(Route.island, 'cproto.ExitMatchReq', {}, match));
    this.hide();
  }

  /** Not every server names the match again; then it's the last one that the player was led to. */
  private get match(): TableIds {
    const { matchid, serverid } = this._data ?? {};
    // Both ids come from one source: if the data has no matchid, its serverid is dropped too. With
    // no current match the result is an empty object, so callers have to test matchid.
    return matchid ? { matchid, serverid } : (userMatch.current?.ids ?? {});
  }

  /**
   * The ids are read anew on each call, so a confirmed request uses those that hold when OK is
   * tapped.
   */
  private reqContinueGame(isConfirmed: boolean): void {
    const { matchid, serverid = '' } = this.match;
    if (matchid) gameSystem.reqContinueGame(matchid, serverid, isConfirmed);
    else this.hide(); // nobody knows it: the player chooses anew
  }

  /**
   * An arrow field keeps `this` and gives addEvent and removeEvent the same function to register
   * and unregister. It returns false without data, before a notice opens. Closing the notice sends
   * nothing and leaves this window open.
   */
  private readonly confirm: ErrorHandler = (_code, tips) => {
    if (!this._data) return false;
    const okBtnCallback = () => this.reqContinueGame(true);
    UIUtil.showNoticeWindowWithData({ tips, okBtnCallback, closeBtnCallback: () => {} });
    return true;
  };
}
