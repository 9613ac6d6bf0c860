/*
 * Runs the lobby scene: music, version text, and the pop-ups that greet the player. A check for
 * pop-ups is scheduled when the scene is enabled with a player signed in, or when a login answer
 * arrives. It first offers the bankrupt player's gift and then the regular queue, with two flags
 * keeping the steps from running twice. Leaving the lobby calls off whatever is still waiting.
 */
import { TileLayoutMgr } from '../../cards/layout/TileLayoutMgr';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId } from '../../core/defs/EventDef';
import { GameConfig } from '../../core/GameConfig';
import { timer } from '../../core/Timer';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { userinfo } from '../../net/records/UserInfo';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { BaseScene } from '../../ui/BaseScene';
import { bindPath, useBind } from '../../ui/bindPath';
import { bankruptGiftPopupController } from '../activities/bankrupt/BankruptGiftPopupController';
import { activityPopupMgr } from '../activities/popups/ActivityPopupMgr';
import { Mgr } from '../start/Mgr';
import { openMall } from '../util/openScreen';

/** Frames from the lobby's display to its pop-ups: whatever else it starts comes first. */
const POPUP_DELAY = 10;

/** The lobby. One instance serves the whole run; it is enabled again after every game. */
@component('HallScene')
@useBind
export class HallScene extends BaseScene {
  @bindPath(Label, 'TextVer') textVer!: Label;
  /** The activities have had their turn; once a run. */
  private _hasCheckedPopup = false;
  /**
   * True from the start of a gift check until its callback, the next onDisable, or at once if no
   * gift is pending.
   */
  private _isWaitingBankruptGiftCheck = false;

  override onLoad(): void {
    super.onLoad();
    this.textVer.text = `Ver: ${GameConfig.Version}`;
  }

  override onEnable(): void {
    super.onEnable();
    Mgr.onLauch();
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_LOBBY);
    TileLayoutMgr.Instatce.LoadConfig();
    // Without a signed-in player the login answers registered in addEvent start the check instead.
    if (userinfo.isSignedIn) this.checkPopupSoon();
    Mgr.launchMgr.setLaunchOptions();
  }

  override onDisable(): void {
    super.onDisable();
    // A check still counting its frames must not open pop-ups over the next scene.
    timer.clear(this, this._checkPopup);
    // Should the cancelled flow not call back, a flag left true would make every later check
    // return at once.
    this._isWaitingBankruptGiftCheck = false;
    bankruptGiftPopupController.cancelHallFlow();
    sdkMgr.channel?.getLogin().destroyUserInfoButton?.();
  }

  override addEvent(): void {
    super.addEvent();
    for (const login of ['cproto.PlayerInfoAck', 'cproto.RegisterAck'] as const) {
      msgCenter.on(convertMsg2ViewMsg(login), this, this.checkPopupSoon);
    }
    // Whichever button has led to a table that costs more than the player has.
    msgCenter.on(EventId.INSUFFICIENT_BALANCE_MSG, this, () => openMall());
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private checkPopupSoon(): void {
    timer.frameOnce(POPUP_DELAY, this, this._checkPopup);
  }

  /** A bankrupt player's gift goes first. */
  private _checkPopup(): void {
    if (this._isWaitingBankruptGiftCheck) return;
    this._isWaitingBankruptGiftCheck = true;
    const isGiftPending = bankruptGiftPopupController.tryShowPendingOnHall(() => {
      this._isWaitingBankruptGiftCheck = false;
      // The gift may be done with after the lobby was left. The queue then stays unused, and the
      // next display of the lobby can still show it.
      if (this.isValid && this.node.activeInHierarchy) this._showRegularPopupQueue();
    });
    if (isGiftPending) return;
    this._isWaitingBankruptGiftCheck = false;
    this._showRegularPopupQueue();
  }

  private _showRegularPopupQueue(): void {
    if (this._hasCheckedPopup) return;
    // The scene is enabled again after each game; this flag is never reset, so the queue runs for
    // the first check that gets here.
    this._hasCheckedPopup = true;
    activityPopupMgr.checkAndShowPopups();
  }
}
