import { assetManager } from '../../assets/AssetManager';
import { lazyLoadManager } from '../../assets/lazy/LazyLoadManager';
import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import { BaseView } from '../BaseView';
import { getDepResList, instantiate } from '../viewPrefabs';

export interface TabInfo {
  /** Its key. */
  tag: unknown;
  /** The panel's, "rankPage.prefab"; its root has a `BaseView`. Tabs can share one. */
  prefabName: string;
  /** Further files that the panel needs. */
  depList?: readonly string[];
  /** With the children "Background" and "checkmark". */
  toggle: Node;
}

/**
 * Shows one panel at a time in a container. A panel is loaded when its tab is first selected, and kept. The owner
 * passes its own disabling and destroying on.
 */
export class TabControl {
  private readonly tabs: TabInfo[] = [];
  /** By prefab. */
  private readonly panels = new Map<string, BaseView>();
  private readonly loading = new Set<string>();
  private current: TabInfo | null = null;
  private data: unknown;
  private shown: Node | null = null;

  constructor(
    private readonly container: Node,
    /** Whether the selected tab hides its background. */
    private readonly hidesBackground = false,
  ) {}

  register(tab: TabInfo): void {
    this.tabs.push(tab);
  }

  /** Fetches the panels in the background. */
  preload(key: string): void {
    const missing = this.tabs.map(filesOf).filter((files) => !assetManager.hasAllAsset(files));
    if (missing.length > 0) lazyLoadManager.addLazyLoad(key, 0, missing.flat());
  }

  /** Makes the panels that are loaded, so that they show at once. */
  instantiate(): void {
    for (const tab of this.tabs) if (assetManager.hasAllAsset(filesOf(tab))) this.panelOf(tab);
  }

  /** The tab that is current already takes no new data. */
  selectTag(tag: unknown, data?: unknown): void {
    const tab = this.tabs.find((each) => each.tag === tag);
    if (!tab || tab === this.current) return;
    this.current = tab;
    this.data = data;
    for (const each of this.tabs) this.showState(each);
    this.shown?.removeFromParent();
    const { prefabName } = tab;
    if (this.panels.has(prefabName) || assetManager.hasAllAsset(filesOf(tab))) this.open(tab);
    else if (!this.loading.has(prefabName)) this.load(tab);
  }

  onDisable(): void {
    this.shown?.removeFromParent();
    this.shown = this.current = null;
    this.data = undefined;
  }

  onDestroy(): void {
    this.onDisable();
    for (const { node } of this.panels.values()) node.destroy();
    this.panels.clear();
    this.tabs.length = 0;
  }

  private showState({ toggle, tag }: TabInfo): void {
    const isSelected = tag === this.current?.tag;
    const background = toggle.getChildByName('Background');
    const mark = toggle.getChildByName('checkmark');
    if (background && this.hidesBackground) background.active = !isSelected;
    if (mark) mark.active = isSelected;
  }

  /** The player may have gone on meanwhile, also to another tab with the same panel. */
  private load(tab: TabInfo): void {
    const { prefabName } = tab;
    this.loading.add(prefabName);
    assetManager.load(filesOf(tab), null, null, (error) => {
      this.loading.delete(prefabName);
      if (!error && this.current?.prefabName === prefabName) this.open(this.current);
    });
  }

  private open(tab: TabInfo): void {
    const panel = this.panelOf(tab);
    panel.setData(this.data);
    this.shown = assign(panel.node, { x: 0, y: 0 });
    if (this.container.isValid) this.container.addChild(panel.node);
  }

  private panelOf({ prefabName }: TabInfo): BaseView {
    const former = this.panels.get(prefabName);
    if (former) return former;
    const panel = instantiate(prefabName).getComponent(BaseView);
    if (!panel) throw new Error('沒有yuxcommon.BaseView組件');
    this.panels.set(prefabName, panel);
    return panel;
  }
}

const filesOf = ({ prefabName, depList }: TabInfo) => getDepResList(prefabName, depList);
