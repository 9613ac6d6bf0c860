import { assetManager } from '../assets/AssetManager';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import type { OpenRequest } from './UIData';
import { uiManager } from './UIManagerEx';
import { add2Stage, getDepResList, instantiate, isScene } from './viewPrefabs';

/** What screens ask of the view layer in passing. */
export const UIHelper = {
  add2Stage,
  getDepResList,
  instantiate,
  isScene,
  showLoading: (data?: unknown) => uiManager.showCommon(YUX_COMMON_UI.UI_Loading, data),
  hideLoading: () => uiManager.hideCommon(YUX_COMMON_UI.UI_Loading),
  showBlockEventView: (data?: unknown) => uiManager.showCommon(YUX_COMMON_UI.UI_BlockEvent, data),
  hideBlockEventView: () => uiManager.hideCommon(YUX_COMMON_UI.UI_BlockEvent),
  /** Nothing happens when the prefab isn't loaded. */
  showSyncByInputParam(request: OpenRequest): void {
    if (assetManager.getAsset(request.name, 'prefab')) uiManager.showSyncByInputParam(request);
  },
};
