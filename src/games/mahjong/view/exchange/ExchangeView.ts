/*
 * Lets the player confirm or drop the tiles picked for the exchange. On opening it takes the
 * wanted number and the tiles picked so far from the table's record; after that a bus message
 * tells it whether the button may be pressed. The picks themselves stay in that record, so
 * confirming sends a bare request and a click on the mask only announces that they are dropped.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { Button } from '../../../../engine/widgets/Button';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { uiManager } from '../../../../ui/UIManagerEx';
import { askRules } from '../../flow/askRules';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';

/** Over the table while the player picks the tiles that he gives away. */
@component('ExchangeView')
export class ExchangeView extends BaseWindow {
  override get usePool(): boolean {
    return false;
  }

  private enableConfirm(can: boolean): void {
    this.node.child('btn_exchange', Button).interactable = can;
  }

  override onEnable(): void {
    super.onEnable();
    const data = mahjongData();
    const hasChoice = data?.hasSelect2to5Confirm() ?? false;
    const count = data?.getExchangeCount() ?? 0;
    // The two pictures exclude each other: the number shows only where the rules leave a choice of
    // how many.
    this.node.child('img_tip').active = !hasChoice;
    this.node.child('img_count').active = hasChoice;
    this.node.child('img_count').child('count', Label).text = String(count);
    // Tiles picked before the window opened count too: with 3 wanted, 3 picked enable the button
    // and 2 don't. Without table data undefined is compared with 0, so it stays disabled.
    this.enableConfirm(data?.exchange.getExchangeTileIds().length === count);
    gameSystemMgr.curGameSystem?.offLayerBeforeDrawTile();
    uiManager.hideByName('saveConfirm.prefab', 'ExitConfirm.prefab');
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_VIEW_ENABLE_EXCHANGE_BTN, this, this.onPicked);
    this.node.child('btn_mask').on('click', this.dropChoice, this);
    this.node.child('btn_exchange').on('click', this.confirm, this);
  }

  override removeEvent(): void {
    super.removeEvent();
    // This covers the bus only; clicks are registered on the nodes and have to be taken off there.
    msgCenter.offAll(this);
    for (const name of ['btn_mask', 'btn_exchange']) this.node.child(name).offOwner(this);
  }

  private onPicked({ isExchange }: { isExchange: boolean }): void {
    this.enableConfirm(isExchange);
  }

  private dropChoice(): void {
    // The button is disabled at once, without waiting for the tiles to report back.
    this.enableConfirm(false);
    msgCenter.notify(MahjongEventDef.MJE_VIEW_UNSELECT_EXCHANGE);
  }

  /** The tiles are in the table's record. */
  private confirm(): void {
    askRules({ requestId: MahjongClientReqDef.MJE_REQ_EXCHANGE_SELECT });
  }
}
