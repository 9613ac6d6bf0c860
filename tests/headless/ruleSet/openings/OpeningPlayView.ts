/*
 * Adds an exchange of tiles and the choice of a missing suit to the usual table view. Events from
 * msgCenter drive it: a request opens a prefab, an answer redraws the hand, and the results
 * rebuild the board or show the suit icons. The stage is kept in mahjongData and not here, so a
 * refreshed view can read where the hand stands and carry on from there.
 */
import {
  component,
  MahjongEventDef,
  MissingIconAnim,
  mahjongData,
  msgCenter,
  UsualPlayView,
  uiManager,
  uiSystem,
} from '../../../../src/rulesets';

const sides = [0, 1, 2, 3];

@component('OpeningPlayView')
export class OpeningPlayView extends UsualPlayView {
  private missing!: MissingIconAnim;

  override onInit(): void {
    super.onInit();
    this.missing = this.part('layermissing').addComponent(MissingIconAnim);
    this.missing.onInit();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_EXCHANGE_SELECTE, this, this.offerExchange);
    msgCenter.on(MahjongEventDef.MJE_EXCHANGE_SELECTE_OVER, this, this.onGiven);
    msgCenter.on(MahjongEventDef.MJE_VIEW_EXCHANGE_ANIM_END, this, () => this.initMahjongBoardData());
    msgCenter.on(MahjongEventDef.MJE_FIXMISSING, this, this.offerSuits);
    msgCenter.on(MahjongEventDef.MJE_FIXMISSING_RESULT, this, this.onSuitsNamed);
  }

  override reset(): void {
    super.reset();
    this.missing.reset();
  }

  /** For who comes back. */
  override refreshView(): void {
    super.refreshView();
    const { exchange } = mahjongData() ?? {};
    // Sending the same event as a live request leads through offerExchange, with its check of the
    // flag.
    if (exchange?.isExchangeStage()) msgCenter.notify(MahjongEventDef.MJE_EXCHANGE_SELECTE);
    else if (exchange?.isFixmissingStage()) msgCenter.notify(MahjongEventDef.MJE_FIXMISSING);
    else this.showSuits();
  }

  private offerExchange(): void {
    // Whoever has already given his tiles is not asked again when he comes back.
    if (!mahjongData()!.exchange.getSelfSelectExchangeFlag())
      uiSystem.openUI('exchangeview.prefab', { notUseLoading: true });
  }

  private onGiven({ seat }: { seat: number }): void {
    const data = mahjongData()!;
    this.mahjongBoard_.getHandView(data.getSideBySeat(seat))?.initHandTiles();
    // Another seat's answer must not close the prefab while the player is still choosing.
    if (seat === data.selfSeat) uiManager.hideByName('exchangeview.prefab');
  }

  private offerSuits(): void {
    uiSystem.openUI('fixmissingview.prefab', { notUseLoading: true });
  }

  private showSuits(): void {
    this.missing.initData(true);
    // A seat without a record or a colour gets -1; colour 0 is kept, since ?? replaces only null
    // and undefined.
    for (const side of sides)
      this.missing.setMissingIcon(side, mahjongData()?.getPlayerInfoBySide(side)?.getFixMissingColor() ?? -1);
  }

  private onSuitsNamed(): void {
    this.showSuits();
    for (const side of sides) this.missing.playMissingAnimation(side);
  }
}
