import { uiSystem } from '../../ui/BaseUISystem';
import { uiManager } from '../../ui/UIManagerEx';

/** The trust overlay of the tables whose prefab has none. */
export class TrustWindow {
  /** The player wants to play himself again. */
  cancel: () => void = () => {};
  private isOpen = false;

  /** Shows what the record says; true when that is news. */
  follow(isTrusted: boolean): boolean {
    const isNews = isTrusted !== this.isOpen;
    if (isNews && isTrusted) this.open();
    else if (isNews) this.close();
    return isNews;
  }

  private open(): void {
    this.isOpen = true;
    const data = { callback: () => this.cancel() };
    uiSystem.openUI('trustView.prefab', { data, notUseLoading: true });
  }

  close(): void {
    this.isOpen = false;
    uiManager.hideByName('trustView.prefab');
  }
}
