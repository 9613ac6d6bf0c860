import {
  Action,
  CharacterEmotionDef,
  type ClientRequest,
  component,
  convertMsg2ViewMsg,
  type DiscardRequest,
  FLOW_TYPE_HU,
  fdSystem,
  HoldMsg,
  hold,
  Initial,
  isInteractionOn,
  MahjongClientReqDef,
  MahjongEffectDef,
  MahjongEventDef,
  MahjongPlayView,
  MahjongSoundDef,
  MahjongSoundProxy,
  msgCenter,
  onTap,
  RecommendView,
  type Reply,
  release,
  type ScoreChange,
  Side,
  type TileMoved,
  type TrustChange,
  timer,
  uiManager,
  uiSystem,
  type Won,
} from '../index';
import { HaebEffectManager } from './HaebEffectManager';
import { HaebOwnHandView } from './HaebOwnHandView';
import { HaebResultView } from './HaebResultView';
import { haebSystem } from './HaebSystem';

const CHAT = 'chatContentPanel.prefab';

/** A drawn tile is seen so long before it goes by itself. */
const DRAWN_MS = 600;

@component('HaebPlayView')
export class HaebPlayView extends MahjongPlayView {
  override ownHandViewTemplate = HaebOwnHandView;
  override effectManagerTemplate = HaebEffectManager;
  private resultView!: HaebResultView;

  private get ownHand(): HaebOwnHandView {
    return this.mahjongBoard_.getHandView(Side.SIDE_BOTTOM) as HaebOwnHandView;
  }

  override onInit(): void {
    super.onInit();
    const openChat = () => uiSystem.openUI(CHAT, { notUseLoading: true });
    onTap(this, this.part('gameInfo/btnChat'), openChat);
  }

  override initResultView(): void {
    this.resultView = this.part('effect/resultView').addComponent(HaebResultView);
    this.resultView.onInit(this.part('effect/scoreEndAction'));
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_BANKRUPT_RESULT, this, () => this.refreshBankRuptState());
    msgCenter.on(convertMsg2ViewMsg('cproto.EmoteAck'), this, this.onPhrase);
  }

  private onPhrase({ emote_id, from_seat }: Reply<'cproto.EmoteAck'>): void {
    const isPhrase = emote_id in CharacterEmotionDef.EMOTION_IDS_CHAT1;
    if (isPhrase && isInteractionOn())
      this.characterManager_.say(this.data!.getSideBySeat(from_seat), emote_id);
  }

  override reset(): void {
    super.reset();
    this.resultView.hideResultView();
    this.onHideChatPanel();
  }

  override onHideChatPanel(): void {
    uiManager.hideByName(CHAT);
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
    haebSystem.sendDiscard(tileId);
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

  /** A win's are on the banners. */
  override onScoreChange(change: ScoreChange): void {
    if (change.score_reason !== FLOW_TYPE_HU) super.onScoreChange(change);
  }

  override playGoodTileAnim(): void {
    const [state, tIndex] = this.data?.isInitialGoodTile() ?? [Initial.NO_INITIAL_GOOD_TILE, []];
    if (state === Initial.NO_INITIAL_GOOD_TILE) return;
    uiSystem.openUI('goodTileView.prefab', { data: { state, tIndex }, notUseLoading: true });
  }

  override onResult(): void {
    super.onResult();
    if (this.data?.liuju)
      this.effectManager_.playEffectBySide(MahjongEffectDef.EFFECT_LIU_JU, Side.SIDE_UNKNOW);
    else this.resultView.playResultView();
  }

  override doOnLandResultOpen(): void {
    super.doOnLandResultOpen();
    this.resultView.hideResultView();
  }

  private get recommendView(): RecommendView {
    return this.part('recommendView').requireComponent(RecommendView);
  }

  /** Only while there is nothing better to do than to discard. */
  override showRecommendTile(): void {
    const data = this.data!;
    const { ACTION_TYPE_CALL, ACTION_TYPE_WIN, ACTION_TYPE_GANG } = Action;
    const hasMore = [ACTION_TYPE_CALL, ACTION_TYPE_WIN, ACTION_TYPE_GANG].some((action) =>
      data.hasActionPermission(action),
    );
    const id = data.getRecommendTileId();
    const isHeld = data.getSelfPlayerInfo()?.getHand().getTileById(id) !== undefined;
    const isFree = !hasMore && !data.isSelfTrust() && !data.isSelfCalled() && !fdSystem.isFdTable();
    this.recommendView.showRecommendTile(isFree && isHeld ? id : undefined);
  }

  override removeRecommendView(): void {
    this.recommendView.showRecommendTile();
  }

  override onClickTrustCancelCallback(): void {
    haebSystem.sendTrust(false);
  }
}
