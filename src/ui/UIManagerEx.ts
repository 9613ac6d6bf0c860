import { once } from 'es-toolkit';
import { assetManager } from '../assets/AssetManager';
import { insist, PATIENCE, SCENE_PATIENCE } from '../assets/retry';
import { msgCenter } from '../core/bus/MsgCenter';
import { EnumLoadingType } from '../core/defs/EnumLoadingType';
import { UIStateType, UIViewType, ViewEndState, YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import { engine } from '../engine/engine';
import { guard, NoAnswer } from '../engine/errors';
import { loadSettings } from '../engine/loads';
import type { Node } from '../engine/node';
import { commonViews, isNotice } from './commonViews';
import { whoShows } from './covering';
import type { ScreenName } from './screens';
import { UIComponent } from './UIComponent';
import { type OpenRequest, UIData } from './UIData';
import { add2Stage, getDepResList, instantiate, isScene } from './viewPrefabs';

/** Milliseconds after which a view that still loads no longer keeps the next one waiting. */
const TURN = 3000;
/** Milliseconds after which the player reads that it's still being loaded. */
const SILENCE = 8000;

/**
 * Opens and closes every view by its prefab's file name. Views load one at a time, from a queue, but for those whose
 * files take long; there is one current scene, and with another scene the old one's views close.
 */
export class UIManagerEx {
  /** Covered views are deactivated, instead of closed. */
  isBackModel = false;
  /** A scene whose name is shown already when its load ends is dropped. */
  isCheckSceneShow = false;

  /** The loading card stays, whatever opens or loads meanwhile: the player is on his way to a table. */
  keepsLoading = false;

  private lastUid = 0;
  /** Who has the turn. A view that is given up no longer counts, though its files may still come. */
  private loading: UIData | null = null;
  private ignored: string[] = [];
  /** The shown views, bottom first. */
  private stack: UIData[] = [];
  private queue: UIData[] = [];
  private intents = new Map<string, ViewEndState>();
  private nodes = new Map<number, Node>();
  /** Nodes of closed views by prefab name; the last kept is used first. */
  private keptNodes: Record<string, Node[]> = {};
  /** The scene switched to last; it stays that when it closes. */
  private sceneUid: number | null = null;
  /** How often the views have been arranged. */
  private arrangements = 0;

  /** Names that `closeOtherWindow` never closes. */
  pushIgnoreWindowList(names: string[]): void {
    this.ignored = names;
  }

  /** Queues a view; the answer is its uid, or nothing when a view or request of that name was updated instead. */
  showInRootAsync(request: OpenRequest): number | undefined {
    this.intents.set(request.name, ViewEndState.Open);
    if (!request.isMulty) {
      const shown = this.getUIDataByName(request.name);
      if (shown) {
        request.layerIndex = shown.layerIndex;
        shown.updateInputParam(request);
        return undefined;
      }
      if (isNotice(request.name) && this.canShowNow(request.name)) return this.showNotice(request);
      const queued = this.getWaitAsyncUnitByName(request.name);
      if (queued) {
        queued.inputParam = request;
        if (!request.notUseLoading)
          this.showCommon(YUX_COMMON_UI.UI_Loading, { type: EnumLoadingType.LOADING });
        this.resumeQueue();
        return undefined;
      }
    }
    if (!request.notUseLoading) this.showCommon(YUX_COMMON_UI.UI_Loading, { type: EnumLoadingType.LOADING });
    const record = this.createRecord(request);
    if (isScene(request.name)) record.viewType = UIViewType.Scene;
    this.queue.push(record);
    this.resumeQueue(record);
    return record.uid;
  }

  /** What the player has to know must not wait behind a screen whose files hang. */
  private showNotice(request: OpenRequest): number {
    const queued = this.getWaitAsyncUnitByName(request.name);
    if (queued) this.drop(queued);
    this.hideWaiting();
    const record = this.createRecord(request);
    this.show(record);
    finish(record);
    return record.uid;
  }

  private canShowNow(name: string): boolean {
    return this.sceneUid !== null && assetManager.getAsset(name, 'prefab') !== null;
  }

  /** At once. Nothing happens while the view is shown already, or its prefab isn't loaded yet. */
  showSyncByInputParam(request: OpenRequest): void {
    const isLoaded = assetManager.getAsset(request.name, 'prefab') !== null;
    if (isLoaded && !this.hasInView(request.name)) this.show(this.createRecord(request));
  }

  showCommon(id: YUX_COMMON_UI, data?: unknown): void {
    const name = commonViews.get(id);
    if (name) this.showSyncByInputParam({ name, data, notUseLoading: true });
  }

  hideCommon(id: YUX_COMMON_UI): void {
    const name = commonViews.get(id);
    const isKept = id === YUX_COMMON_UI.UI_Loading && this.keepsLoading;
    if (name && !isKept) this.hideByName(name);
  }

  /** What kept the player's touches away while something was opening. */
  private hideWaiting(): void {
    this.hideCommon(YUX_COMMON_UI.UI_BlockEvent);
    this.hideCommon(YUX_COMMON_UI.UI_Loading);
  }

  private createRecord(request: OpenRequest): UIData {
    const record = new UIData(++this.lastUid, request);
    record.uiParent = this.parentFor(request);
    record.uiParent?.addUIChild(record);
    return record;
  }

  private parentFor(request: OpenRequest): UIData | null {
    if (request.parentUID) return this.getUIDataByUid(request.parentUID) ?? null;
    if (request.add2ParentContainer || isScene(request.name)) return null;
    // It mustn't go, unread, with the scene that is about to go.
    if (isNotice(request.name) && this.isSceneComing) return null;
    return this.curSceneUIData() ?? null;
  }

  private get isSceneComing(): boolean {
    return this.keepsLoading || this.queue.some(({ viewType }) => viewType === UIViewType.Scene);
  }

  /** For a view made outside the manager; such a record is never on the stack. */
  createUIData(): UIData {
    return new UIData(++this.lastUid, { name: '' as ScreenName });
  }

  /** Puts a loaded view on screen. Its hooks run inside and copy its flags and layer into the record. */
  show(record: UIData): number {
    const node = this.keptNodes[record.prefabName]?.pop() ?? makeNode(record.prefabName);
    node.requireComponent(UIComponent).uiData = record;
    this.stack.push(record);
    this.nodes.set(record.uid, node);
    add2Stage(node, record.add2ParentContainer ?? this.nodes.get(record.parentUID));
    node.zIndex = record.layerIndex;
    this.arrange();
    tell(UIStateType.Open, record);
    return record.uid;
  }

  private resumeQueue(asked?: UIData): void {
    const head = this.loading ? undefined : this.queue.find((record) => !record.isLoading);
    if (!head) return;
    this.loading = head;
    head.isLoading = true;
    let files: string[];
    try {
      files = getDepResList(head.prefabName, head.inputParam.depsList);
    } catch (error) {
      this.refuse(head, error, head === asked);
      return;
    }
    this.load(head, files);
  }

  /**
   * A name without a prefab must not stop the views behind it. Whoever asked for it hears of it: by the error
   * itself when it is found out inside the asking call, else by the request's callback.
   */
  private refuse(record: UIData, error: unknown, isAsking: boolean): void {
    this.drop(record);
    this.hideCommon(YUX_COMMON_UI.UI_Loading);
    if (!isAsking) {
      engine.console.error('UIManager', error);
      finish(record, error);
    }
    this.resumeQueue();
    if (isAsking) throw error;
  }

  private load(record: UIData, files: string[]): void {
    if (!record.inputParam.notUseLoading)
      this.showCommon(YUX_COMMON_UI.UI_Loading, { type: EnumLoadingType.LOADING });
    if (assetManager.hasAllAsset(files)) {
      this.endLoad(record);
      return;
    }
    const end = once((error?: unknown) => this.endLoad(record, error));
    const progress = (done: number, total: number) => record.inputParam.progressCb?.(done / total);
    insist<unknown>(
      (done) => assetManager.load(files, null, progress, done),
      patienceFor(record),
      end,
      () => this.isWanted(record),
    );
    // The files may still come, for his next tap.
    const giveUp = () => end(new NoAnswer(`${record.prefabName} takes too long`));
    if (record.isTapped && record.viewType === UIViewType.Panel)
      timer.once(loadSettings.limit * 1000, record, giveUp);
    timer.once(TURN, record, () => this.passTurn(record));
    timer.loop(SILENCE, record, () => {
      const tips = '网络不稳定，正在重新加载...';
      // Above the window that waits.
      if (this.isWanted(record)) this.showCommon(YUX_COMMON_UI.UI_ToastView, { tips, y: 180 });
    });
  }

  private passTurn(record: UIData): void {
    if (this.loading !== record) return;
    this.loading = null;
    this.resumeQueue();
  }

  private isWanted(record: UIData): boolean {
    if (record.inputParam.isWanted?.() === false) return false;
    const isAsked = this.getViewOperationState(record.prefabName) === ViewEndState.Open;
    return isAsked && (record.viewType === UIViewType.Scene || this.queue.includes(record));
  }

  private endLoad(record: UIData, error?: unknown): void {
    this.hideWaiting();
    timer.clearAll(record);
    const isWanted = this.isWanted(record);
    this.removeFromQueue(record);
    if (error) {
      this.drop(record);
      if (isWanted) tell(UIStateType.Fail, record);
      finish(record, error);
    } else if (!isWanted) {
      this.drop(record);
    } else if (record.viewType === UIViewType.Scene) {
      this.endSceneLoad(record);
    } else if (this.sceneUid === null) {
      engine.console.error('UIManager', 'showInRootAsync loadEndFunc has no scene');
    } else {
      this.show(record);
      finish(record);
    }
    this.resumeQueue();
  }

  /** Shown also when it was closed and opened again while it loaded. */
  private endSceneLoad(record: UIData): void {
    if (this.isCheckSceneShow && this.hasInView(record.prefabName)) return;
    record.uiParent = null;
    if (this.sceneUid !== null) this.hide(this.sceneUid);
    this.sceneUid = record.uid;
    this.show(record);
    finish(record);
  }

  /** Closes a shown view, or takes a queued one out; a load under way runs on and its result is dropped. */
  hide(uid: number): void {
    const queued = this.getWaitAsyncUnitByUID(uid);
    if (queued) {
      this.drop(queued);
      this.intents.set(queued.prefabName, ViewEndState.Close);
      this.resumeQueue();
    }
    const shown = this.getUIDataByUid(uid);
    if (!shown) return;
    this.intents.set(shown.prefabName, ViewEndState.Close);
    shown.uiParent?.removeUIChild(shown);
    this.removeView(shown);
    this.arrange();
  }

  /** Closes a view with its children, but for those that outlive their parent. */
  removeView(record: UIData): void {
    for (const child of [...record.uiChildren]) {
      if (!child.isCloseByUser) this.removeView(child);
    }
    this.removeFromQueue(record);
    const at = this.stack.indexOf(record);
    if (at >= 0) this.stack.splice(at, 1);
    else engine.console.warn(`UIManager:_deleteFromStack,${record.uid}`);
    const node = this.nodes.get(record.uid);
    if (!node) return;
    this.nodes.delete(record.uid);
    node.removeFromParent();
    const kept = this.keptNodes[record.prefabName] ?? [];
    if (!record.useNodePool) node.destroy();
    else if (node.isValid) this.keptNodes[record.prefabName] = [...kept, node];
    tell(UIStateType.Close, record);
  }

  /** Also stops views of these names that are still queued: they are dropped when their load ends. */
  hideByName(...prefabNames: ScreenName[]): void {
    for (const prefabName of prefabNames) {
      this.intents.set(prefabName, ViewEndState.Close);
      const shown = this.getUIDataByName(prefabName);
      if (shown) this.hide(shown.uid);
    }
  }

  /** Closes every panel, shown or queued, but those named here or ignored always. */
  closeOtherWindow(exceptNames: string[] = []): void {
    for (const record of [...this.stack, ...this.queue]) {
      const isSpared = exceptNames.includes(record.prefabName) || this.ignored.includes(record.prefabName);
      if (record.viewType === UIViewType.Panel && !isSpared) this.hide(record.uid);
    }
  }

  /** @others */
  closeWaitListView(): void {
    // From the end, lest each one should begin to load when those before it are gone.
    for (const record of this.queue.toReversed()) this.hide(record.uid);
  }

  /** A view that won't be shown. */
  private drop(record: UIData): void {
    this.removeFromQueue(record);
    record.uiParent?.removeUIChild(record);
  }

  private removeFromQueue(record: UIData): void {
    if (this.loading === record) this.loading = null;
    const at = this.queue.indexOf(record);
    if (at >= 0) this.queue.splice(at, 1);
  }

  /** Orders the shown views by layer and hides what a covering view hides. */
  private arrange(): void {
    if (!this.isBackModel) return;
    this.stack.sort((a, b) => a.layerIndex - b.layerIndex);
    const arrangement = ++this.arrangements;
    for (const [record, isActive] of whoShows(this.stack)) {
      this.nodes.get(record.uid)!.active = isActive;
      // A view that comes back may close itself or open another: then all is arranged anew already.
      if (arrangement !== this.arrangements) return;
    }
  }

  hasInView(prefabName: ScreenName): boolean {
    return this.getUIDataByName(prefabName) !== undefined;
  }
  /** The one nearest the bottom. */
  getUIDataByName(prefabName: string): UIData | undefined {
    return this.stack.find((record) => record.prefabName === prefabName);
  }
  getUIDataByUid(uid: number): UIData | undefined {
    return this.stack.find((record) => record.uid === uid);
  }
  getWaitAsyncUnitByName(prefabName: string): UIData | undefined {
    return this.queue.find((record) => record.prefabName === prefabName);
  }
  getWaitAsyncUnitByUID(uid: number): UIData | undefined {
    return this.queue.find((record) => record.uid === uid);
  }
  getNodeByUID(uid: number): Node | undefined {
    return this.nodes.get(uid);
  }
  getNodeByName(prefabName: ScreenName): Node | null {
    return this.nodes.get(this.getUIDataByName(prefabName)?.uid ?? -1) ?? null;
  }
  /** Null before the first scene, nothing once the current one has closed. */
  curSceneUIData(): UIData | null | undefined {
    return this.sceneUid === null ? null : this.getUIDataByUid(this.sceneUid);
  }
  getViewStack(): UIData[] {
    return this.stack;
  }
  /** The memory watcher destroys nodes out of these lists. */
  getNodePoolDic(): Record<string, Node[]> {
    return this.keptNodes;
  }
  isBusy(): boolean {
    return this.queue.length > 0;
  }
  getViewOperationState(prefabName: string): ViewEndState {
    return this.intents.get(prefabName) ?? ViewEndState.None;
  }
  /** Whether a queued or shown view has its prefab or one of its files in the bundle. */
  isBundleInUse(bundle: string): boolean {
    return [...this.queue, ...this.stack].some(({ inputParam: { name, depsList = [] } }) =>
      [name, ...depsList].some((file) => assetManager.getResUnit(file)?.name === bundle),
    );
  }
}

/** Of those who would wait in vain: a tap can be repeated, and a callback that hears of the failure sees to it. */
function patienceFor({ viewType, isTapped, inputParam }: UIData): number {
  if (viewType === UIViewType.Scene) return SCENE_PATIENCE;
  return isTapped || inputParam.finishCb ? 0 : PATIENCE;
}

function makeNode(prefabName: string): Node {
  const node = instantiate(prefabName);
  if (!node.getComponent(UIComponent)) node.addComponent(UIComponent);
  return node;
}

// An error in what others do about a view must not keep it, or those behind it, from opening and closing.

function tell(state: string, record: UIData): void {
  guard(`a listener of ${state}`, () => msgCenter.notify(state, record));
}

function finish({ prefabName, inputParam }: UIData, error?: unknown): void {
  guard(`the callback of ${prefabName}`, () => inputParam.finishCb?.(error));
}

export const uiManager = new UIManagerEx();
