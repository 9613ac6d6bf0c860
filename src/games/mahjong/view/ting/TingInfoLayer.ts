import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { type ComponentMaker, component } from '../../../../engine/registry';
import { Button } from '../../../../engine/widgets/Button';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { uiManager } from '../../../../ui/UIManagerEx';
import { AIDiscardMgr } from '../../flow/AIDiscardMgr';
import { askRules } from '../../flow/askRules';
import type { ClientRequest, ServerRequest, TileMoved } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import { onTaps, showPart } from '../optionalParts';
import { TingFanView } from './TingFanView';
import { TingView, waits } from './TingView';
import { TingViewSmall } from './TingViewSmall';

const { MJE_REQ_CHECK_TING, MJE_REQ_CANCEL_CHECK_TING, MJE_REQ_CANCEL, MJE_REQ_REFRESH_VISUAL_TILE_POOL } =
  MahjongClientReqDef;

/** The second one only cancels. */
const autoHuButtons = ['btn_auto_hu', 'btn_cancel_auto_hu'];

/**
 * Everything that the player sees of his ready hand: what each discard would leave him waiting for, and after a ting
 * call the tiles that he waits for. A rule set may do each of its steps otherwise, and its table needs only "tingBtn",
 * "tingView" and "tingViewSmall".
 */
@component('TingInfoLayer')
export class TingInfoLayer extends BaseComponent {
  private template: ComponentMaker<TingView> = TingView;
  private view: TingView | null = null;
  private smallView: TingViewSmall | null = null;

  /** A rule set may have a panel of its own. */
  onInit(template: ComponentMaker<TingView> = TingView): void {
    this.template = template;
    this.reset();
  }

  private get isViewShown(): boolean {
    return this.view?.node.active === true;
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, this, this.onServerRequestAction);
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onClientRequestAction);
    msgCenter.on(MahjongEventDef.MJE_ACTION_TING, this, this.onTingTile);
    msgCenter.on(MahjongEventDef.MJE_ACTION_WIN, this, this.onHuAck);
    msgCenter.on(MahjongEventDef.MJE_ACTION_TING_UPDATE, this, this.onTianUpdate);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_OPERATION, this, this.onCleanOperation);
    msgCenter.on(MahjongEventDef.MJE_ACTION_DISCARD, this, this.onDiscardTile);
    msgCenter.on(MahjongEventDef.MJE_ACTION_DRAWING, this, this.onDrawTile);
    this.addClickEvent();
  }

  addClickEvent(): void {
    this.node.child('tingBtn').on('touch-end', this.toggle, this);
    this.node
      .child('tingBtn')
      .on('touch-cancel', () => askRules({ requestId: MJE_REQ_CANCEL_CHECK_TING }), this);
    this.node.getChildByName('touchNode')?.on('touch-start', this.onTouchHide, this);
    onTaps(this, autoHuButtons, this.OnClickAutoHu);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    this.node.child('tingBtn').offOwner(this);
    for (const name of ['touchNode', ...autoHuButtons]) this.node.getChildByName(name)?.offOwner(this);
  }

  /** The hand is over for the player. */
  reset(): void {
    AIDiscardMgr.Instance.isAIDiscarding = false;
    this.clear();
  }

  /** For a table that is drawn anew. The hand may go on, and goes on winning by itself. */
  clear(): void {
    this.showAutoHuBtn(false);
    this.showTingBtn(false);
    this.view?.reset();
    this.smallView?.reset();
    showPart(this, 'tingFanView', false);
    this.showTingTips(false);
    showPart(this, 'touchNode', false);
  }

  // ---- The button that shows what the hand waits for

  showTingBtn(isShown: boolean): void {
    this.node.child('tingBtn').active = isShown;
    if (isShown) this.enableTingBtn(true);
  }

  enableTingBtn(isOn: boolean): void {
    this.node.child('tingBtn', Button).interactable = isOn;
  }

  // ---- The switch that lets the hand win by itself

  OnClickAutoHu(): void {
    AIDiscardMgr.Instance.isAIDiscarding = !AIDiscardMgr.Instance.isAIDiscarding;
    this.checkSelectAutoHu();
  }

  /** @others */
  OnCancelAutoHu(): void {
    AIDiscardMgr.Instance.isAIDiscarding = false;
    this.checkSelectAutoHu();
  }

  /** A rule set offers it, mostly after a ting call. */
  showAutoHuBtn(isShown: boolean): void {
    showPart(this, 'btn_auto_hu', isShown);
    this.checkSelectAutoHu();
  }

  checkSelectAutoHu(): void {
    const isOn = AIDiscardMgr.Instance.isAIDiscarding;
    showPart(this, 'btn_auto_hu/select', isOn);
    showPart(this, 'btn_cancel_auto_hu', isOn);
  }

  private toggle(): void {
    msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, false);
    askRules({ requestId: this.isViewShown ? MJE_REQ_CANCEL_CHECK_TING : MJE_REQ_CHECK_TING });
  }

  onTouchHide(): void {
    if (this.isViewShown) askRules({ requestId: MJE_REQ_CANCEL });
  }

  // ---- The panels

  showTingView(): void {
    const node = this.node.child('tingView');
    node.active = true;
    if (this.view) this.view.onLoad();
    else this.view = node.addComponent(this.template);
    this.showTingFanView();
    this.showTingTips(true);
    showPart(this, 'touchNode', this.isViewShown);
  }

  /** Beside the panel, where the table has a place for it. */
  showTingFanView(): void {
    const node = this.node.getChildByName('tingFanView');
    if (!node) return;
    node.active = true;
    (node.getComponent(TingFanView) ?? node.addComponent(TingFanView)).onLoad();
  }

  showTingTips(isShown: boolean): void {
    showPart(this, 'tips', isShown && waits().length > 0);
    if (!isShown) uiManager.hideByName('tingTipView.prefab');
  }

  /** The switch goes with it, unless the hand is called and may win at any time. */
  removeTingView(): void {
    if (this.view) this.view.node.active = false;
    if (!mahjongData()?.isSelfCalled()) this.showAutoHuBtn(false);
    showPart(this, 'tingFanView', false);
    this.showTingTips(false);
    showPart(this, 'touchNode', false);
  }

  showSmallTingView(): void {
    const node = this.node.child('tingViewSmall');
    node.active = true;
    this.smallView ??= node.addComponent(TingViewSmall);
  }

  removeSmallTingView(): void {
    this.node.child('tingViewSmall').active = false;
  }

  refreshTingInfo(): void {
    this.removeSmallTingView();
    if (this.hasSmallView) this.showSmallTingView();
  }

  /** The rules want it, and there is something to show. */
  private get hasSmallView(): boolean {
    return mahjongData()?.getIsShowSmallTileView() === true && waits().length > 0;
  }

  // ---- What happens at the table

  onClientRequestAction({ requestId, tingTileId, isTing }: ClientRequest): void {
    const data = mahjongData();
    if (!data) return;
    const hasReadyHand = data.isSelfTing();
    this.checkSelectAutoHu();
    if (requestId === MJE_REQ_CHECK_TING) {
      if (tingTileId !== undefined) data.getMyCallData().setMyCallTileId(tingTileId);
      if (!hasReadyHand) this.showTingBtn(false);
      this.removeTingView();
      this.showTingView();
      if (!isTing) data.setClickCheckTing(true);
    } else if (requestId === MJE_REQ_CANCEL_CHECK_TING || requestId === MJE_REQ_CANCEL) {
      if (requestId === MJE_REQ_CANCEL && !data.isResultStage())
        this.showTingBtn(hasReadyHand || data.checkShowTing());
      this.removeTingView();
      data.setClickCheckTing(false);
    } else if (requestId === MJE_REQ_REFRESH_VISUAL_TILE_POOL) {
      this.smallView?.updateTingTileCount();
      this.view?.updateTingTileCount();
      if (data.isSelfCalled() && data.getIsShowSmallTileView()) this.showTingBtn(false);
    }
  }

  onServerRequestAction(): void {
    const data = mahjongData();
    if (data && data.getActiveSeat() === data.selfSeat) this.closeStale();
  }

  /** A call stands, and so does what it waits for. */
  onCleanOperation(): void {
    if (!mahjongData()?.isSelfCalled()) this.closeStale();
  }

  /** Where hands go on after a win, the panel stays open in the own turns. */
  private closeStale(): void {
    const data = mahjongData();
    const hasWon = (data?.getSelfWinCount() ?? 0) > 0;
    if (!hasWon || data?.hasActionPermission(Action.ACTION_TYPE_GANG)) this.removeTingView();
  }

  onTingTile({ seat }: ServerRequest): void {
    if (seat !== mahjongData()?.selfSeat) return;
    this.showCalled();
    this.offerWaits();
  }

  /** Some rules call a hand that was ready from the start. */
  onTianUpdate(): void {
    const data: (TableRecord & { tianTing?: boolean }) | null = mahjongData();
    if (data?.tianTing) this.showCalled();
  }

  private showCalled(): void {
    if (!this.hasSmallView) return;
    this.removeTingView();
    this.refreshTingInfo();
  }

  onDiscardTile({ seat }: ServerRequest): void {
    const data = mahjongData();
    if (!data || seat !== data.selfSeat) return;
    if (this.isViewShown) this.showTingView();
    if (this.smallView?.node.active) this.smallView.initData();
    this.offerWaits();
  }

  /** The button, which a called hand needs only where the rules want no strip. */
  private offerWaits(): void {
    const data = mahjongData();
    if (!data || data.isSelfTrust()) return;
    this.showTingBtn(data.getIsShowSmallTileView() ? data.isSelfTingNotCalled() : data.isSelfTing());
  }

  /** Here a drawn tile changes nothing. */
  onDrawTile(_drawn: TileMoved): void {}

  /** A rule set in which others play on may let it stay. */
  onHuAck(): void {
    this.reset();
  }
}
