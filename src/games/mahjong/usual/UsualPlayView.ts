import { msgCenter } from '../../../core/bus/MsgCenter';
import { Action, HoldMsg, Side } from '../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import { component } from '../../../engine/registry';
import { showToast } from '../../../net/notices';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../sound/MahjongSoundProxy';
import type { ClientRequest, DiscardRequest, TileMoved, TrustChange, Won } from '../flow/events';
import { MahjongClientReqDef } from '../flow/MahjongClientReqDef';
import { hold, release } from '../flow/QueueHolds';
import { MahjongEffectDef } from '../view/effects/MahjongEffectDef';
import { MahjongPlayView } from '../view/table/MahjongPlayView';
import { UsualOwnHandView } from './UsualOwnHandView';
import type { UsualSystem } from './UsualSystem';

/** A drawn tile is seen so long before it goes by itself. */
const DRAWN_MS = 600;

/** The table of a rule set whose system is a `UsualSystem`. */
@component('UsualPlayView')
export class UsualPlayView extends MahjongPlayView {
  override ownHandViewTemplate = UsualOwnHandView;

  private get system(): UsualSystem {
    return gameSystemMgr.curGameSystem as UsualSystem;
  }

  private get ownHand(): UsualOwnHandView {
    return this.mahjongBoard_.getHandView(Side.SIDE_BOTTOM) as UsualOwnHandView;
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_ROUND_RESULT, this, this.showRoundResult);
  }

  /** Between two hands of a friend room the player asks what the last one has brought to whom. */
  showRoundResult(): void {
    if (this.data?.isResultDataStage()) this.table.scores.recall(this.data);
    else showToast('这一局的结果已经看不到了');
  }

  override onClientRequestAction(request: ClientRequest): void {
    super.onClientRequestAction(request);
    if (request.requestId === MahjongClientReqDef.MJE_REQ_CHECK_TING && request.isTing) {
      this.ownHand.offerCalls();
      this.actionPanel_.hideChuPai();
    } else if (request.requestId === MahjongClientReqDef.MJE_REQ_CANCEL) {
      this.ownHand.endOffer();
    }
  }

  /** An early discard that the server hasn't taken is in the hand again. */
  override onServerRequestAction(): void {
    if (this.ownHand.isStale) this.mahjongBoard_.refreshSelfView();
    super.onServerRequestAction();
    if (!this.data?.isSelfCalled()) return;
    this.mahjongBoard_.enableTouchOwnHand(false);
    timer.once(DRAWN_MS, this, this.discardDrawn);
  }

  override onTingTile(call: TileMoved): void {
    super.onTingTile(call);
    this.offerAutoWin();
  }

  override refreshView(): void {
    super.refreshView();
    this.offerAutoWin();
    this.offerHand();
  }

  override onTrustPlay(change: TrustChange): void {
    super.onTrustPlay(change);
    this.offerHand();
  }

  /** In a friend room the table leaves it to its rules how the player takes his hand back from the server. */
  private offerHand(): void {
    if (this.data?.isSelfTrust()) this.showTrustView(true);
  }

  private offerAutoWin(): void {
    const { data } = this;
    this.tingInfoLayer_.showAutoHuBtn(Boolean(data?.isSelfCalled() && !data.isResultStage()));
  }

  /** After a ting call there is nothing to choose, but for a win or a kong. */
  private discardDrawn(): void {
    const data = this.data!;
    const { ACTION_TYPE_DISCARD, ACTION_TYPE_WIN, ACTION_TYPE_GANG } = Action;
    const may = (action: Action) => data.hasActionPermission(action);
    const drawn = data.getSelfPlayerInfo()?.getDrawTile()?.id;
    if (drawn === undefined || data.isSelfTrust()) return;
    if (may(ACTION_TYPE_DISCARD) && !may(ACTION_TYPE_WIN) && !may(ACTION_TYPE_GANG))
      this.onRequestDiscardTile({ tileId: drawn });
  }

  /** The tile flies at once, from where the player let it go. */
  override onRequestDiscardTile(discard: DiscardRequest): void {
    super.onRequestDiscardTile(discard);
    const { tileId } = discard;
    if (tileId === undefined) return;
    this.ownHand.endOffer();
    this.advanceTakeTile(tileId);
    this.system.sendDiscard(tileId);
  }

  override onHuAck(win: Won): void {
    super.onHuAck(win);
    const data = this.data!;
    const isSelfDrawn = win.pao_seat < 0;
    this.doCleanOperationJob();
    this.tableClock_.cancel();
    this.mahjongBoard_.doWinTile(data.isQiangGangHu(), win);
    const effect = isSelfDrawn ? MahjongEffectDef.EFFECT_ZIMO : MahjongEffectDef.EFFECT_HU;
    // The scores wait until it has been taken in who has won.
    hold(HoldMsg.HOLD_BIT_WIN);
    for (const { seat } of win.hu_data)
      this.playEffectAnim(seat, effect, () => release(HoldMsg.HOLD_BIT_WIN));
    const { VOICE_ZIMO, VOICE_HU } = MahjongSoundDef;
    MahjongSoundProxy.Instance.playVoiceById(isSelfDrawn ? VOICE_ZIMO : VOICE_HU);
  }

  override onResult(): void {
    super.onResult();
    if (this.data?.liuju)
      this.effectManager_.playEffectBySide(MahjongEffectDef.EFFECT_LIU_JU, Side.SIDE_UNKNOW);
  }

  override onClickTrustCancelCallback(): void {
    this.system.sendTrust(false);
  }
}
