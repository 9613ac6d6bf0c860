/*
 * Drives the table of this rule set: server and client requests change the board, and the player's
 * choices go out through haebSystem. A discard that is requested here, by the player or by the
 * timer, runs through onRequestDiscardTile, which moves the tile before the server has answered.
 * The next server request refreshes the hand if it has gone stale by then. Once the player has
 * called, his drawn tile goes by itself after a short delay.
 */
import { Action, Side } from '../../../core/defs/MahjongDef';
import { timer } from '../../../core/Timer';
import { component } from '../../../engine/registry';
import { MahjongSoundDef } from '../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../hall/sound/MahjongSoundProxy';
import { onTap } from '../../../hall/util/onTap';
import { fdSystem } from '../../../table/flow/friendRooms';
import type { ClientRequest, DiscardRequest, Won } from '../flow/events';
import { MahjongClientReqDef } from '../flow/MahjongClientReqDef';
import { MahjongEffectDef } from '../view/effects/MahjongEffectDef';
import { RecommendView } from '../view/panel/RecommendView';
import { MahjongPlayView } from '../view/table/MahjongPlayView';
import { HaebOwnHandView } from './HaebOwnHandView';
import { haebSystem } from './HaebSystem';

/** A drawn tile is seen so long before it goes by itself. */
const DRAWN_MS = 600;

@component('HaebPlayView')
export class HaebPlayView extends MahjongPlayView {
  protected override ownHandViewTemplate = HaebOwnHandView;

  /**
   * The cast relies on ownHandViewTemplate above, which names the class for the own hand.
   */
  private get ownHand(): HaebOwnHandView {
    return this.mahjongBoard_.getHandView(Side.SIDE_BOTTOM) as HaebOwnHandView;
  }

  override onInit(): void {
    super.onInit();
    onTap(this, this.part('exit/btn_exit'), () => haebSystem.exitToHallFromGame());
  }

  /**
   * The reset comes first, so that it can't undo what the parent sets up for the new game.
   */
  override onGameBegin(): void {
    this.reset();
    super.onGameBegin();
  }

  override onClientRequestAction(request: ClientRequest): void {
    super.onClientRequestAction(request);
    // The offer opens only if the request says isTing; a cancel ends it.
    if (request.requestId === MahjongClientReqDef.MJE_REQ_CHECK_TING && request.isTing) {
      this.ownHand.offerCalls();
      this.actionPanel_.hideChuPai();
    } else if (request.requestId === MahjongClientReqDef.MJE_REQ_CANCEL) {
      this.ownHand.endOffer();
    }
  }

  /** An early discard that the server hasn't taken is in the hand again. */
  override onServerRequestAction(): void {
    // Done before the parent handles the request, so that it works on the refreshed hand.
    if (this.ownHand.isStale) this.mahjongBoard_.refreshSelfView();
    super.onServerRequestAction();
    if (!this.data?.isSelfCalled()) return;
    this.mahjongBoard_.enableTouchOwnHand(false);
    timer.once(DRAWN_MS, this, this.discardDrawn);
  }

  /** After a ting call there is nothing to choose, but for a win or a kong. */
  private discardDrawn(): void {
    const data = this.data!;
    const { ACTION_TYPE_DISCARD, ACTION_TYPE_WIN, ACTION_TYPE_GANG } = Action;
    const may = (action: Action) => data.hasActionPermission(action);
    const drawn = data.getSelfPlayerInfo()?.getDrawTile()?.id;
    // Looked at when the timer fires, not when it was set: by then the tile may be gone or trust
    // may be on.
    if (drawn === undefined || data.isSelfTrust()) return;
    // If a win or a kong is allowed as well, nothing is sent and the choice stays with the player.
    if (may(ACTION_TYPE_DISCARD) && !may(ACTION_TYPE_WIN) && !may(ACTION_TYPE_GANG))
      this.onRequestDiscardTile({ tileId: drawn });
  }

  /** The tile flies at once, from where the player let it go. */
  override onRequestDiscardTile(discard: DiscardRequest): void {
    super.onRequestDiscardTile(discard);
    const { tileId } = discard;
    // Compared with undefined, so a tile id of 0 still goes through.
    if (tileId === undefined) return;
    this.ownHand.endOffer();
    this.advanceTakeTile(tileId);
    haebSystem.sendDiscard(tileId);
  }

  override onHuAck(win: Won): void {
    super.onHuAck(win);
    const data = this.data!;
    // A negative pao_seat marks a self-drawn win: -1 gives the zimo effect and voice, 2 gives
    // those of hu.
    const isSelfDrawn = win.pao_seat < 0;
    this.doCleanHintJob();
    this.mahjongBoard_.doWinTile(data.isQiangGangHu(), win);
    const effect = isSelfDrawn ? MahjongEffectDef.EFFECT_ZIMO : MahjongEffectDef.EFFECT_HU;
    for (const { seat } of win.hu_data) this.playEffectAnim(seat, effect);
    const { VOICE_ZIMO, VOICE_HU } = MahjongSoundDef;
    MahjongSoundProxy.Instance.playVoiceById(isSelfDrawn ? VOICE_ZIMO : VOICE_HU);
  }

  private get recommendView(): RecommendView {
    return this.part('recommendView').getComponent(RecommendView)!;
  }

  /** Only while there is nothing better to do than to discard. */
  protected override showRecommendTile(): void {
    const data = this.data!;
    const { ACTION_TYPE_CALL, ACTION_TYPE_WIN, ACTION_TYPE_GANG } = Action;
    const hasMore = [ACTION_TYPE_CALL, ACTION_TYPE_WIN, ACTION_TYPE_GANG].some((action) =>
      data.hasActionPermission(action),
    );
    const id = data.getRecommendTileId();
    // A recommended tile that is no longer in the hand must not be shown.
    const isHeld = data.getSelfPlayerInfo()?.getHand().getTileById(id) !== undefined;
    const isFree = !hasMore && !data.isSelfTrust() && !data.isSelfCalled() && !fdSystem.isFdTable();
    this.recommendView.showRecommendTile(isFree && isHeld ? id : undefined);
  }

  protected override removeRecommendView(): void {
    // No id means the same as the undefined that showRecommendTile passes when it has no hint.
    this.recommendView.showRecommendTile();
  }

  protected override onClickTrustCancelCallback(): void {
    haebSystem.sendTrust(false);
  }
}
