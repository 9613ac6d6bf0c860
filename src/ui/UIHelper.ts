/*
 * Gathers view helpers and shortcuts to uiManager in one object without state.
 */
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import type { Node } from '../engine/node';
import type { OpenRequest } from './UIData';
import { uiManager } from './UIManagerEx';
import { add2Stage, getDepResList, instantiate, isScene } from './viewPrefabs';

/** What screens ask of the view layer in passing. @others */
export const UIHelper = {
  add2Stage,
  removeFromStage: (node: Node) => node.removeFromParent(),
  getDepResList,
  instantiate,
  isScene,
  showSyncByInputParam: (request: OpenRequest) => uiManager.showSyncByInputParam(request),
  // Nothing shows unless a view is registered for this id and its prefab is loaded; one already
  // shown ignores the new data.
  showLoading: (data?: unknown) => uiManager.showCommon(YUX_COMMON_UI.UI_Loading, data),
  showBlockEventView: (data?: unknown) => uiManager.showCommon(YUX_COMMON_UI.UI_BlockEvent, data),
  // Without effect while `uiManager.keepsLoading` is set.
  hideLoading: () => uiManager.hideCommon(YUX_COMMON_UI.UI_Loading),
  hideBlockEventView: () => uiManager.hideCommon(YUX_COMMON_UI.UI_BlockEvent),
};
