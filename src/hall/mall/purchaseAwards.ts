import { AWARD_CAME } from '../../channels/pay/events';
import { isOwn, purchases, savePurchases } from '../../channels/pay/purchases';
import { msgCenter } from '../../core/bus/MsgCenter';
import { UIStateType } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { isInLobby } from '../../net/systems/inLobby';
import { uiSystem } from '../../ui/BaseUISystem';
import { uiManager } from '../../ui/UIManagerEx';

const WINDOW = 'CommonAwardTips.prefab';

/** In the lobby, or where a table offers a pack: a window would cover a running hand, and go unread with the login. */
const isAtLeisure = (): boolean => isInLobby() || uiManager.hasInView('activity_bankrupt_gift.prefab');

/** Shows what came with each purchase: once, and whatever window is open by then. */
class PurchaseAwards {
  /** What the last of its windows shows. */
  private shown: unknown;

  subscribe(): void {
    msgCenter.on(AWARD_CAME, this, this.showNext);
    msgCenter.on(UIStateType.Open, this, this.onOpen);
    msgCenter.on(UIStateType.Close, this, this.showSoon);
  }

  private onOpen({ data }: { data: unknown }): void {
    const purchase = purchases.find(({ award }) => award && award === data);
    if (purchase) {
      this.shown = purchase.award;
      delete purchase.award;
      savePurchases();
    }
    this.showSoon();
  }

  /** What changes the screen may do more to it at once. */
  private showSoon(): void {
    timer.frameOnce(1, this, this.showNext);
  }

  /** One after the other, each over whatever else the player has just received. */
  private showNext(): void {
    const data = purchases.find((each) => each.award && isOwn(each))?.award;
    const isBusy =
      uiManager.getWaitAsyncUnitByName(WINDOW) ||
      uiManager.getViewStack().some((view) => view.data && view.data === this.shown);
    if (data && !isBusy && isAtLeisure()) uiSystem.openUI(WINDOW, { data, isMulty: true });
  }
}

export const purchaseAwards = new PurchaseAwards();
