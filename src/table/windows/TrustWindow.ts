import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { uiManager } from '../../ui/UIManagerEx';
import type { Trusted } from './TrustView';

const NAME = 'trustView.prefab';

export function openTrustView(data: Trusted): void {
  uiSystem.openUI(NAME, { data, notUseLoading: true, finishCb: layOnTable });
}

/** Below the windows: the player may be asking for the end of his room. */
function layOnTable(): void {
  const table = sceneManager.getCurScenView();
  const index = table?.parent?.children.indexOf(table) ?? -1;
  if (index >= 0) uiManager.getNodeByName(NAME)?.setSiblingIndex(index + 1);
}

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
    openTrustView({ callback: () => this.cancel() });
  }

  close(): void {
    this.isOpen = false;
    uiManager.hideByName(NAME);
  }
}
