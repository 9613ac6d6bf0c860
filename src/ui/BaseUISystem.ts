/*
 * Opens, closes and looks up views for callers that know either a common id or a prefab name, and
 * leaves the work to `uiManager`. Ids are resolved through the shared `commonViews`, which `init`
 * fills from `standardViews`, so it has to run before those ids are used. An id without an entry
 * is logged as an error on opening or closing and otherwise ignored.
 */
import { assetManager } from '../assets/AssetManager';
import type { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { engine } from '../engine/engine';
import { commonViews, standardViews } from './commonViews';
import type { Request, ScreenName } from './screens';
import type { OpenRequest } from './UIData';
import { uiManager } from './UIManagerEx';

type StandardViews = typeof standardViews;

/** Opens and closes views by a common view's id or by prefab name. */
class BaseUISystem {
  init(): void {
    // `Object.entries` gives the ids as strings; without `Number` a lookup by the numeric id would
    // miss.
    for (const [id, name] of Object.entries(standardViews)) this.bindCommonUI(Number(id), name);
  }

  bindCommonUI(id: YUX_COMMON_UI, prefabName: ScreenName): void {
    commonViews.set(id, prefabName);
  }

  getCommonUIName(id: YUX_COMMON_UI): ScreenName | undefined {
    return commonViews.get(id);
  }

  /** @others */
  getUIFullPathByName(prefabName: string): string | undefined {
    const path = assetManager.getResUnit(prefabName)?.path;
    if (!path) engine.console.error(`res dose not exist uiName = ${prefabName}`);
    return path;
  }

  /** The request gets the view's name and is kept: never pass a shared one. */
  openUI<Id extends keyof StandardViews>(view: Id, request?: Request<StandardViews[Id]>): void;
  openUI<Name extends ScreenName>(view: Name, request?: Request<Name>): void;
  openUI(view: YUX_COMMON_UI | ScreenName, request: Partial<OpenRequest> = {}): void {
    const name = typeof view === 'string' ? view : commonViews.get(view);
    // The name is written into the caller's own object and replaces one that it already had.
    if (name) uiManager.showInRootAsync(Object.assign(request, { name }));
    else engine.console.error(`[openUI] UI dose not exist param.name = ${request.name}`, view, request);
  }

  isOpen(id: YUX_COMMON_UI): boolean {
    const name = commonViews.get(id);
    // An id that isn't bound counts as closed, without an error.
    return name !== undefined && uiManager.hasInView(name);
  }

  closeUI(view: YUX_COMMON_UI | ScreenName): void {
    const name = typeof view === 'string' ? view : commonViews.get(view);
    if (name) uiManager.hideByName(name);
    else engine.console.error(`[closeUI] UI dose not exist param.name = ${view}`);
  }
}

export const uiSystem = new BaseUISystem();
