/*
 * Runs the screen of a Harbin table on top of the usual play view. It listens for bankruptcies and
 * chat phrases, puts the result banners up when a round ends, and takes them down on a reset or
 * when the settlement opens. `resultView` is shared by these steps and is set by `initResultView`
 * alone, which therefore has to run before them.
 */
import {
  Action,
  CharacterEmotionDef,
  component,
  convertMsg2ViewMsg,
  FLOW_TYPE_HU,
  fdSystem,
  Initial,
  isInteractionOn,
  MahjongEventDef,
  msgCenter,
  onTap,
  RecommendView,
  type Reply,
  type ScoreChange,
  UsualPlayView,
  uiManager,
  uiSystem,
} from '../index';
import { HaebEffectManager } from './HaebEffectManager';
import { HaebResultView } from './HaebResultView';

const CHAT = 'chatContentPanel.prefab';

@component('HaebPlayView')
export class HaebPlayView extends UsualPlayView {
  override effectManagerTemplate = HaebEffectManager;
  private resultView!: HaebResultView;

  override onInit(): void {
    super.onInit();
    const openChat = () => uiSystem.openUI(CHAT, { notUseLoading: true });
    onTap(this, this.part('gameInfo/btnChat'), openChat);
  }

  /**
   * Nothing later checks that `resultView` is there: a reset or a result before this call would
   * fail.
   */
  override initResultView(): void {
    this.resultView = this.part('effect/resultView').addComponent(HaebResultView);
    this.resultView.onInit(this.part('effect/scoreEndAction'));
  }

  override addEvent(): void {
    super.addEvent();
    // The arrow drops what the event carries: the refresh takes no arguments.
    msgCenter.on(MahjongEventDef.MJE_BANKRUPT_RESULT, this, () => this.refreshBankRuptState());
    msgCenter.on(convertMsg2ViewMsg('cproto.EmoteAck'), this, this.onPhrase);
  }

  private onPhrase({ emote_id, from_seat }: Reply<'cproto.EmoteAck'>): void {
    // `in` looks at the keys of the table, not at its values. Other emotes are ignored here.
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

  /** A win's are on the banners. */
  override onScoreChange(change: ScoreChange): void {
    if (change.score_reason !== FLOW_TYPE_HU) super.onScoreChange(change);
  }

  override playGoodTileAnim(): void {
    // With no data yet this counts as no good tile, and no window opens.
    const [state, tIndex] = this.data?.isInitialGoodTile() ?? [Initial.NO_INITIAL_GOOD_TILE, []];
    if (state === Initial.NO_INITIAL_GOOD_TILE) return;
    uiSystem.openUI('goodTileView.prefab', { data: { state, tIndex }, notUseLoading: true });
  }

  override onResult(): void {
    super.onResult();
    // A drawn round has no hand to put a banner over.
    if (!this.data?.liuju) this.resultView.playResultView();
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
    // The tile may have left the hand since it was recommended, so it is looked up there again. If
    // it is gone, or any condition fails, `undefined` is passed in place of an id.
    const id = data.getRecommendTileId();
    const isHeld = data.getSelfPlayerInfo()?.getHand().getTileById(id) !== undefined;
    const isFree = !hasMore && !data.isSelfTrust() && !data.isSelfCalled() && !fdSystem.isFdTable();
    this.recommendView.showRecommendTile(isFree && isHeld ? id : undefined);
  }

  override removeRecommendView(): void {
    this.recommendView.showRecommendTile();
  }
}
