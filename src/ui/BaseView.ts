import { msgCenter } from '../core/bus/MsgCenter';
import { EVENT_UI_DATA_UPDATE, UILayerType, type UIViewType } from '../core/defs/UIEnum';
import { Component } from '../engine/component';
import type { Node } from '../engine/node';
import type { ScreenName } from './screens';
import { UIComponent } from './UIComponent';
import type { UIData } from './UIData';
import { uiManager } from './UIManagerEx';

/**
 * The base of every view that the view manager opens. A subclass answers how it behaves towards other views,
 * and listens to the bus in `addEvent`; its listeners live while it is enabled.
 */
export abstract class BaseView<Data = unknown> extends Component {
  /** Names that this view spares when it closes other windows. */
  get ignoreOtherWindowList(): string[] {
    return [];
  }
  get closeOtherWindow(): boolean {
    return false;
  }
  /** As `closeOtherWindow`, and the scene below is hidden too. */
  get hideLowerView(): boolean {
    return false;
  }
  /** Not closed with its parent view, and active when covered. */
  get closeByUser(): boolean {
    return false;
  }
  /** The node is kept and used again by the next opening. */
  get usePool(): boolean {
    return true;
  }
  get layerIndex(): number {
    return UILayerType.eUILT_Layer_1;
  }
  isGameScene(): boolean {
    return false;
  }

  get uiData(): UIData | null {
    return this.node.getComponent(UIComponent)?.uiData ?? null;
  }
  set uiData(record: UIData | null) {
    const holder = this.node.getComponent(UIComponent);
    if (holder) holder.uiData = record;
  }
  get uid(): number | undefined {
    return this.uiData?.uid;
  }
  get _data(): Data | undefined {
    return this.uiData?.data as Data | undefined;
  }
  set _data(data: Data | undefined) {
    this.uiData?.setData(data);
  }
  /** Also for a view that was made outside the manager, which gets a record here. */
  setData(data: Data): void {
    if (!this.uiData) {
      const holder = this.node.getComponent(UIComponent) ?? this.node.addComponent(UIComponent);
      holder.uiData = uiManager.createUIData();
    }
    this._data = data;
  }
  getName(): ScreenName | undefined {
    return this.uiData?.getName();
  }
  /** @others */
  getViewType(): UIViewType | undefined {
    return this.uiData?.viewType;
  }
  /** The views that were opened as this one's children and are shown. */
  get uiChildren(): BaseView[] {
    const views = (this.uiData?.uiChildren ?? []).map(({ uid }) =>
      uiManager.getNodeByUID(uid)?.getComponent(BaseView),
    );
    return views.filter((view) => view?.isValid) as BaseView[];
  }

  override onLoad(): void {
    this.copyFlags();
  }

  override onEnable(): void {
    this.copyFlags();
    this.addEvent();
    if (!this.closeOtherWindow || uiManager.isBackModel) return;
    const own = this.getName();
    uiManager.closeOtherWindow([...(own ? [own] : []), ...this.ignoreOtherWindowList]);
  }

  override onDisable(): void {
    this.removeEvent();
  }

  override onDestroy(): void {}

  /** At every enabling, so that an answer may depend on the view's data. */
  private copyFlags(): void {
    const record = this.uiData;
    if (!record) return;
    record.useNodePool = this.usePool;
    record.layerIndex = this.layerIndex;
    record.isHideOtherView = this.closeOtherWindow;
    record.isHideLowerView = this.hideLowerView;
    record.isCloseByUser = this.closeByUser;
  }

  addEvent(): void {
    msgCenter.on(EVENT_UI_DATA_UPDATE, this, this._onUpdateUIData);
  }

  removeEvent(): void {
    msgCenter.off(EVENT_UI_DATA_UPDATE, this, this._onUpdateUIData);
  }

  _onUpdateUIData({ uid }: { uid: number }): void {
    if (uid === this.uid) this._updateUIData();
  }

  /** The view was asked for again while it is shown: `_data` is the new request's. */
  _updateUIData(): void {}

  hide(): void {
    if (this.uid !== undefined) uiManager.hide(this.uid);
  }

  /** Puts the node and all below it into a group that cameras show or leave out. */
  culling(node: Node, group: string): void {
    node.group = group;
    for (const child of node.children) this.culling(child, group);
  }
}
