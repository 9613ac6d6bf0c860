import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { flashLoading } from '../../hall/match/playOn';
import { UIUtil } from '../../hall/UIUtil';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { showZuzhuoView } from '../../net/systems/tableOverlays';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { bindPath, useBind } from '../../ui/bindPath';
import { growIn } from '../../ui/growIn';
import { completeOutcome, showOutcome } from './outcome';
import { TableCover } from './TableCover';

/** Ends a hand of a wheel match, for each of which the player signs up anew. */
@component('WheelResultView')
@useBind
export class WheelResultView extends TableCover {
  @bindPath() private outcome!: Node;
  /** The prizes that he has seen: the server may say more than once that the hand is over. */
  private shown: object | null = null;

  override onEnable(): void {
    super.onEnable();
    showOutcome(this.outcome);
    this.bonusRewardAck();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_JIESUAN_PAIZI);
    growIn(this.btnContinue, 1.5);
    growIn(this.btnExit.child('Background'), 0.5);
    msgCenter.notify(MahjongEventDef.GAME_LAND_RESULT_OPEN);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.BonusRewardAck'), this, this.bonusRewardAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.SignupAck'), this, this.onSignedUp);
  }

  override _updateUIData(): void {
    completeOutcome(this.outcome);
    this.bonusRewardAck();
  }

  /** The prizes come in a window of their own, now or when the server names them. */
  private bonusRewardAck(): void {
    const prizes = gameSystemMgr.curGameSystem?.gameData?.bonusRewards ?? null;
    const bonus = Object.entries(prizes?.bonus ?? {});
    if (bonus.length === 0 || prizes === this.shown) return;
    this.shown = prizes;
    const rewards = bonus.map(([id, count]) => ({ dtId: Number(id), cbMount: count, rsId: 0 }));
    UIUtil.showRewards({ rewards, btnText: '确定' });
  }

  /** Opponents are sought, at an empty table. */
  private onSignedUp(): void {
    this.hide();
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
    showZuzhuoView();
  }

  protected onClickContinue(): void {
    flashLoading();
    const match = userMatch.current;
    if (match) gameSystem.SignupReq(match.matchTypeString, match.matchId, match.server_id);
  }

  protected onClickExit(): void {
    flashLoading();
    gameSystemMgr.curGameSystem?.exitToHallFromGame(false, undefined, false);
  }
}
