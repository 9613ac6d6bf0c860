import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { MAX_Z } from '../../engine/node';
import { uiSystem } from '../../ui/BaseUISystem';
import { uiManager } from '../../ui/UIManagerEx';

const loading = 'gameLoading.prefab';

/** Says that a table is being put together, or what has to end before, in front of everything else. */
export function showZuzhuoView(notUseLoading = true): void {
  uiManager.hideByName(loading);
  uiSystem.openUI(YUX_COMMON_UI.UI_ZuZhuo, { notUseLoading, finishCb: raiseZuzhuoToFront });
}

export function raiseZuzhuoToFront(): void {
  const node = uiManager.getNodeByName(uiSystem.getCommonUIName(YUX_COMMON_UI.UI_ZuZhuo)!);
  if (!node) return;
  node.zIndex = MAX_Z;
  node.setSiblingIndex(-1);
}

/** Takes away what covers a table until it is ready. */
export function hideZuzhuoView(): void {
  uiSystem.closeUI(YUX_COMMON_UI.UI_ZuZhuo);
  uiManager.hideByName(loading);
}
