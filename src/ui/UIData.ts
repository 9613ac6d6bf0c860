import { msgCenter } from '../core/bus/MsgCenter';
import { EVENT_UI_DATA_UPDATE, type UIStateType, UIViewType } from '../core/defs/UIEnum';
import { isInTap } from '../engine/doubleTap';
import type { Node } from '../engine/node';
import type { ScreenName } from './screens';

/** What a caller asks for. The record keeps it by reference and writes the layer into it: never share one. */
export interface OpenRequest<Data = unknown> {
  /** The prefab's file name, "loginScene.prefab". */
  name: ScreenName;
  data?: Data;
  /** Further files to load before the view is shown. */
  depsList?: string[];
  /** Called once the view is on screen, or with the error that kept it away; not for a view that was dropped. */
  finishCb?: (error?: unknown) => void;
  /** Asked while it loads: whoever has turned to something else meanwhile never sees it. */
  isWanted?: () => boolean;
  /** 0 to 1. */
  progressCb?: (fraction: number) => void;
  /** No loading window while the view waits and loads. */
  notUseLoading?: boolean;
  /** Several views of this name at once; otherwise a second request updates the first view. */
  isMulty?: boolean;
  add2ParentContainer?: Node;
  parentUID?: number;
  layerIndex?: number;
}

/** The record of one opened view. It serves that view only and is never used again. */
export class UIData {
  viewType = UIViewType.Panel;
  /** A game table is the current scene. */
  isGameScene = false;
  /** The node is kept for the next opening. */
  useNodePool = false;
  /** Not closed with its parent, and active when covered. */
  isCloseByUser = false;
  /** Views below are hidden. */
  isHideOtherView = false;
  /** Views below and the scene are hidden. */
  isHideLowerView = false;
  /** Whoever has tapped for a view can tap again; for any other one nobody else would ask a second time. */
  readonly isTapped = isInTap();
  isLoading = false;
  uiParent: UIData | null = null;
  uiChildren: UIData[] = [];

  constructor(
    readonly uid: number,
    public inputParam: OpenRequest,
  ) {}

  get prefabName(): ScreenName {
    return this.inputParam.name;
  }
  getName(): ScreenName {
    return this.inputParam.name;
  }
  get data(): unknown {
    return this.inputParam.data;
  }
  setData(data: unknown): void {
    this.inputParam.data = data;
  }
  get isMulty(): boolean {
    return this.inputParam.isMulty ?? false;
  }
  get add2ParentContainer(): Node | undefined {
    return this.inputParam.add2ParentContainer;
  }
  get parentUID(): number {
    return this.inputParam.parentUID || -1;
  }
  get layerIndex(): number {
    return this.inputParam.layerIndex ?? 1;
  }
  set layerIndex(value: number) {
    this.inputParam.layerIndex = value;
  }

  addUIChild(child: UIData): void {
    this.uiChildren.push(child);
  }

  removeUIChild(child: UIData): void {
    this.uiChildren = this.uiChildren.filter((c) => c !== child);
  }

  /** The view hears of it, and takes what it needs from the new request. */
  updateInputParam(request: OpenRequest): void {
    this.inputParam = request;
    msgCenter.notify(EVENT_UI_DATA_UPDATE, { uid: this.uid });
  }

  /** @others */
  findChild(uid: number): UIData | null {
    return this.search((child) => child.uid === uid);
  }

  /** @others */
  findChildByName(prefabName: string): UIData | null {
    return this.search((child) => child.prefabName === prefabName);
  }

  private search(test: (child: UIData) => boolean): UIData | null {
    for (const child of this.uiChildren) {
      const found = test(child) ? child : child.search(test);
      if (found) return found;
    }
    return null;
  }
}

declare module '../core/bus/News' {
  interface News {
    [EVENT_UI_DATA_UPDATE]: { uid: number };
    [UIStateType.Open]: UIData;
    [UIStateType.Close]: UIData;
    [UIStateType.Fail]: UIData;
  }
}
