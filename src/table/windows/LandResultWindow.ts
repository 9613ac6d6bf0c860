import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { tween } from '../../engine/tween';
import { faceMgr } from '../../hall/dress/FaceMgr';
import { CONFIRM_CODE, flashLoading } from '../../hall/match/playOn';
import { MahjongSoundDef } from '../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../hall/sound/MahjongSoundProxy';
import { UIUtil } from '../../hall/UIUtil';
import { onTap } from '../../hall/util/onTap';
import { isTournamentMatchType } from '../../hall/util/platform';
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
import { BaseWindow } from '../../ui/BaseWindow';
import { bindPath, useBind } from '../../ui/bindPath';
import { growIn } from '../../ui/growIn';
import { UIHelper } from '../../ui/UIHelper';
import { uiManager } from '../../ui/UIManagerEx';
import { showAwards } from './awards';
import { showOutcome } from './outcome';

const NAME = 'landResult.prefab';

/** Seconds in which the buttons come in. */
const CONTINUE_GROWTH = 1.5;
const EXIT_GROWTH = 0.5;

/** There is no further hand at this table; the server says why. */
const REFUSALS = [2002, 2013];

const table = () => gameSystemMgr.curGameSystem?.gameData;

/**
 * Ends a hand at a coin table: how it went for the player, what he was given, and the way on to another hand or back
 * to the lobby. It takes all of it from the records, so that it needs no data. Tournaments have results of their own.
 */
@component('LandResultWindow')
@useBind
export class LandResultWindow extends BaseWindow {
  awardCell: Prefab | null = null;
  @bindPath(Sprite, 'bg_back') private background!: Sprite;
  @bindPath('bg_back/btn_exit') private btnExit!: Node;
  @bindPath('btns/btn_continue') private btnContinue!: Node;
  @bindPath() private awardContainer!: Node;
  @bindPath() private outcome!: Node;
  @bindPath('btns/eff_btn') private glow!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnContinue, this.onClickContinue);
    onTap(this, this.btnExit, this.onClickExit);
  }

  override onEnable(): void {
    if (isTournamentMatchType(userMatch.current?.matchType ?? 0)) {
      uiManager.hideByName(NAME);
      return;
    }
    uiManager.hideByName('MallView.prefab');
    super.onEnable();
    this.background.setSFAsyncEx(faceMgr.composeSceneFace('play_bg_table.jpg'));
    const rewards = table()?.bonusRewards;
    if (rewards) showAwards(this.awardContainer, this.awardCell!, rewards);
    showOutcome(this.outcome, this.awardContainer.children.length > 0);
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_JIESUAN_PAIZI);
    growIn(this.btnContinue, CONTINUE_GROWTH);
    growIn(this.btnExit.getChildByName('Background')!, EXIT_GROWTH);
    this.scheduleOnce(this.beReady, CONTINUE_GROWTH);
    msgCenter.notify(MahjongEventDef.GAME_LAND_RESULT_OPEN);
  }

  private beReady(): void {
    tween(this.glow)
      .to(0.8, { opacity: 230 }, 'sineInOut')
      .to(0.8, { opacity: 0 }, 'sineInOut')
      .forever()
      .start();
    msgCenter.notify(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, { prefabName: NAME });
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg(EventId.CONTINUE_ACK), this, this.onContinueAck);
    for (const code of REFUSALS) registerErrorHandler(code, this.refuse);
    registerErrorHandler(CONFIRM_CODE, this.confirm);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
    for (const code of REFUSALS) unregisterErrorHandler(code, this.refuse);
    unregisterErrorHandler(CONFIRM_CODE, this.confirm);
  }

  private onClickContinue(): void {
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
    flashLoading();
    if (!reqContinueGame(false)) engine.console.error('LandResultWindow', 'no match to continue');
  }

  private onClickExit(): void {
    flashLoading();
    const gameType = table()?.gameType || game.GameType || GameType.DDZ;
    gameSystemMgr.curGameSystem?.exitToHallFromGame(false, () => UIUtil.showProductView(gameType));
  }

  /** `param` says why there is no further hand. */
  private onContinueAck({ param = '' }: { param?: string } = {}): void {
    if (param) {
      this.showContinueFailTips(param);
      return;
    }
    uiManager.closeOtherWindow(['zuZhuo.prefab']);
    this.hide();
  }

  private readonly refuse: ErrorHandler = (_code, message) => {
    this.showContinueFailTips(message);
    return true;
  };

  private showContinueFailTips(text: string): void {
    UIHelper.hideLoading();
    const okBtnCallback = () => {
      gameSystem.clearContinueGameFlow();
      this.onClickExit();
    };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips: text || '再来一局失败', okBtnCallback } });
  }

  private readonly confirm: ErrorHandler = (_code, tips) => {
    if (!canContinue()) return false;
    UIHelper.hideLoading();
    const okBtnCallback = () => {
      flashLoading();
      reqContinueGame(true);
    };
    const data = { tips, okBtnCallback, closeBtnCallback: () => {} };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data });
    return true;
  };
}

const canContinue = () => Boolean(userMatch.current?.matchId && userMatch.current.server_id);

function reqContinueGame(isConfirmed: boolean): boolean {
  const match = userMatch.current;
  if (!match || !canContinue()) return false;
  gameSystem.reqContinueGame(match.matchId, match.server_id, isConfirmed);
  return true;
}
