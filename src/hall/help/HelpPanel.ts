/*
 * Fills a window with the rules of one game and, if it has them, pictures of its winning hands. On
 * each enabling it settles the game, places the pages, fills them with prefabs and chooses the
 * rules tab. Nothing is downloaded here: fill takes assets that are already loaded and only warns
 * when one is missing. Closing releases the help bundle's assets.
 */
import { assetManager } from '../../assets/AssetManager';
import { GameType } from '../../core/defs/GameDef';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../ui/BaseWindow';
import { bindPath, useBind } from '../../ui/bindPath';
import { ProjectDef } from '../defs/ProjectDef';
import { HelpRemoteResourceConfig } from './HelpRemoteResourceConfig';
import { LocalHelpItemCom } from './LocalHelpItemCom';
import { LordProductRuleView } from './LordProductRuleView';

/** Each tab is a group of two nodes: a button, and "...Off", which stands in its place while the tab is chosen. */
const tabs = [
  { group: 'toggle2', button: 'GameButton', page: 'GameHelp' },
  { group: 'toggle3', button: 'PxjsButton', page: 'PxjsHelp' },
];
/**
 * Positions in tabs. Reordering that list means changing these as well.
 */
const [rules, hands] = [0, 1];

/** The help to one game: its rule page and, where there are any, pictures of its winning hands. */
@component('HelpPanel')
@useBind
export class HelpPanel extends BaseWindow<{ gameType?: GameType }> {
  @bindPath('content/toggle') private tabBar!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    for (const path of ['mask', 'content/btn_close'])
      this.node.child(path).on('click', this.onClickHide, this);
    // Only the button node listens; its "Off" twin marks the tab already chosen and needs no
    // click.
    for (const [i, { group, button }] of tabs.entries())
      this.tabBar.child(`${group}/${button}`).on('click', () => this.onChangeToggle(i), this);
  }

  override onEnable(): void {
    super.onEnable();
    const table = gameSystemMgr.curGameSystem?.gameData;
    // A game named by the caller goes before the one at the current table. With neither, the type
    // is UNKNOWN.
    const type = this._data?.gameType ?? table?.gameType ?? GameType.UNKNOWN;
    const pictures = HelpRemoteResourceConfig.getPxjsImages(type);
    // The pages move 92 to the right only when the tab bar is shown. This has to come before fill,
    // which reads the page's x to place the heading.
    for (const { page } of tabs) this.node.child(`content/${page}`).x = pictures ? 92 : 0;
    this.changeHelpPage(type);
    // Without pictures there is just the rules page, so the bar has nothing to switch.
    this.tabBar.active = pictures !== null;
    if (pictures) {
      const page = this.fill(hands, 'pxjsHelpItem.prefab');
      page?.getComponent(LocalHelpItemCom)?.onSetItemList(pictures);
    }
    // Comes last and also resets the choice, so a panel left on the hands tab starts with the
    // rules again.
    this.onChangeToggle(rules);
  }

  override onDisable(): void {
    super.onDisable();
    // Matches the loading before the panel opens: after this, the bundle's assets must be loaded
    // again before fill can count on them.
    assetManager.releaseBundleAssets('module_help');
  }

  private changeHelpPage(type: GameType): void {
    const name = ProjectDef.getHelpPrefab(type);
    // A game without a help prefab leads to a warning, and the panel still opens.
    if (!name) engine.console.warn('HelpPanel', 'changeHelpPage: help prefab not found', type);
    else this.fill(rules, name, (page) => page.getComponent(LordProductRuleView)?.prepareHelpContext(type));
  }

  /** Puts a prefab on a tab's page. It was loaded before the panel opened. */
  private fill(tab: number, name: string, prepare?: (page: Node) => void): Node | null {
    const prefab = assetManager.getAsset(name, 'prefab');
    if (!prefab) {
      engine.console.warn('HelpPanel', 'asset not loaded', name);
      return null;
    }
    const page = instantiate(prefab);
    const heading = page.getChildByName('title');
    // Undoes the page's shift for the heading alone. With the page at 92 the heading goes to -92,
    // which puts it back at 0 as seen from the content node.
    if (heading) heading.x = -this.pageOf(tab).x;
    // Runs before the page joins the tree, so the rule view knows its game before it becomes
    // active there.
    prepare?.(page);
    // The panel may have been covered meanwhile, and shows again what it showed before.
    this.pageOf(tab).destroyAllChildren();
    this.pageOf(tab).addChild(page);
    return page;
  }

  private pageOf(tab: number): Node {
    return this.node.child(`content/${tabs[tab]!.page}`);
  }

  private onChangeToggle(chosen: number): void {
    for (const [i, { group, button }] of tabs.entries()) {
      // Of each pair exactly one node is active: the button for the tabs not chosen, the "Off"
      // node for the chosen one, along with its page.
      this.tabBar.child(`${group}/${button}`).active = i !== chosen;
      this.tabBar.child(`${group}/${button}Off`).active = i === chosen;
      this.pageOf(i).active = i === chosen;
    }
  }

  private onClickHide(): void {
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.SOUND_BUTTON_CONFIG.BUTTON_RETURN);
    this.hide();
  }
}
