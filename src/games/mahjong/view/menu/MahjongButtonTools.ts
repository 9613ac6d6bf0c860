/*
 * Runs the slide-in menu of a table. On enabling, `refreshAllButton` picks the entries that fit
 * the table, and a frame later the column slides in. A choice plays a sound, starts the slide out
 * and acts at once, while a touch on the mask just slides the menu out. Leaving or dissolving a
 * friend room goes through a question box whose consent ends in `_doDismiss`.
 */
import { YUX_COMMON_UI } from '../../../../core/defs/UIEnum';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { stopTweens, tween } from '../../../../engine/tween';
import { friendRoomSystem } from '../../../../hall/rooms/FriendRoomSystem';
import { UIUtil } from '../../../../hall/UIUtil';
import { openScreen } from '../../../../hall/util/openScreen';
import { userinfo } from '../../../../net/records/UserInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { AdaptArea } from '../../../../ui/adapt/AdaptArea';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../../ui/bindPath';

const SLIDE = 0.1;
/** Seconds in which the player can think again. */
const COUNTDOWN = { isshowtime: true, time: 5 };

const DISSOLVE = '确定要解散桌子吗？';
const VOTE = '确定后会询问其他玩家解散意见，全部同意则完成解散，并进入结算界面。';

type Entry =
  'btn_help' | 'btn_setting' | 'btn_reaward' | 'btn_wanfa' | 'btn_dismiss' | 'btn_exit' | 'btn_tuisai';

/**
 * Read anew at each use; undefined while there is no current table.
 */
const table = () => gameSystemMgr.curGameSystem?.gameData;

/** The menu of a mahjong table: a column that slides in from the left, and out again with each choice. */
@component('MahjongButtonTools')
@useBind
export class MahjongButtonTools extends BaseWindow {
  @bindPath() private mask!: Node;
  @bindPath('layoout_node') private column!: Node;
  @bindPath('layoout_node/menu_layout') private menu!: Node;

  override onLoad(): void {
    super.onLoad();
    this.mask.on('touch-start', this.hideButtonTools, this);
    const actions: Record<Entry, () => void> = {
      btn_help: () => UIUtil.showHelpPanel(table()!.gameType),
      btn_setting: () => openScreen({ name: 'GameSettingView.prefab' }),
      btn_reaward: () => UIUtil.showGameInfoHolder(),
      btn_wanfa: () => openScreen({ name: 'friendinfoview.prefab' }),
      btn_dismiss: () => this.onClickDismiss(),
      btn_exit: () => this.ask('确定离开本房间？欢迎你随时回来', COUNTDOWN),
      btn_tuisai: () => openScreen({ name: 'ExitConfirm.prefab' }),
    };
    for (const [name, act] of Object.entries(actions)) {
      const choose = () => {
        MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.SOUND_BUTTON_CONFIG.BUTTON_RETURN);
        this.hideButtonTools();
        act();
      };
      this.menu.child(name).on('click', choose, this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    this.refreshAllButton();
    // It is placed at the edge of the screen first.
    this.column.opacity = 0;
    timer.frameOnce(1, this, this.showButtonTools);
  }

  /**
   * A window closed within the first frame or in mid slide must not be moved or hidden by what is
   * still pending.
   */
  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
    stopTweens(this.column);
  }

  /**
   * How far the column goes to be out of sight, notch included: 228 wide with a safe area that
   * starts at 44 makes 272.
   */
  private get way(): number {
    return this.column.width + AdaptArea.getSafeArea().x;
  }

  /**
   * The column jumps left by `way` and slides back by the same amount, so it ends where it stood
   * at the call. Opacity 255 undoes the 0 set in `onEnable`.
   */
  showButtonTools(): void {
    const { column, way } = this;
    assign(column, { opacity: 255, x: column.x - way });
    tween(column).by(SLIDE, { x: way }, 'sineOut').start();
  }

  /**
   * The window is hidden in the last step, so the slide stays visible to its end.
   */
  hideButtonTools(): void {
    tween(this.column)
      .by(SLIDE, { x: -this.way }, 'sineOut')
      .call(() => this.hide())
      .start();
  }

  refreshAllButton(): void {
    const isRoom = userMatch.isFdTable;
    const room = table()?.roomData;
    // Before the room has opened only its host may dissolve it; afterwards the other players may
    // ask for it too.
    const mayDissolve = friendRoomSystem.checkFdHasOpen() || Boolean(room?.isHost(userinfo.userId));
    // Exactly one way out is shown: dissolve or leave in a friend room, `btn_tuisai` elsewhere.
    const shown: Record<Entry, boolean> = {
      btn_help: true,
      btn_setting: true,
      btn_reaward: false,
      btn_wanfa: isRoom,
      btn_dismiss: isRoom && mayDissolve,
      btn_exit: isRoom && !mayDissolve,
      btn_tuisai: !isRoom,
    };
    for (const [name, isShown] of Object.entries(shown)) this.menu.child(name).active = isShown;
  }

  // ---- The way out of a friend room

  private ask(tips: string, more: object = {}): void {
    // `more` comes before the callbacks, so it cannot replace them.
    const data = { tips, ...more, okBtnCallback: () => this._doDismiss(), closeBtnCallback: () => {} };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data });
  }

  private onClickDismiss(): void {
    // A running game counts as opened too. Then the vote is explained and there is no countdown;
    // otherwise the box gets the five seconds.
    const hasOpened = friendRoomSystem.checkFdHasOpen() || userMatch.isPlaying;
    if (hasOpened) this.ask(`${DISSOLVE}\n${VOTE}`);
    else this.ask(DISSOLVE, COUNTDOWN);
  }

  /** Once the friends play, all have to agree. */
  private _doDismiss(): void {
    // Asked again at this point, since the room may have opened while the question stood on the
    // screen.
    if (friendRoomSystem.checkFdHasOpen()) friendRoomSystem.sendDissolve(true);
    else friendRoomSystem.askToLeave();
  }
}
