/*
 * Opens the player's window and shows the page for the chosen tab. Toggles pass a prefab name to a
 * PageBox, which works on mainBox.
 */
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Toggle } from '../../engine/widgets/Toggle';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { PageBox } from '../util/PageBox';
import { canOpenCustomerService } from '../util/platform';

/** By the tab that leads to each. */
const pages = {
  mine: 'NodeMine.prefab',
  bag: 'NodeBag.prefab',
  setting: 'NodeSetting.prefab',
  gm: 'NodeGM.prefab',
  gm_concat: 'NodeGMConcat.prefab',
} satisfies Record<string, ScreenName>;

/** The player's own corner: profile, bag, settings and help. */
@component('PersonInfoView')
@useBind
export class PersonInfoView extends BaseViewEx {
  @bindPath('content/yeqian_left') private tabs!: Node;
  @bindPath('content/mainBox') private mainBox!: Node;
  /**
   * Given a function, not the node, because this field is made before mainBox is sure to be bound.
   */
  private readonly pages = new PageBox(() => this.mainBox);

  /**
   * Exactly one of the two service tabs is shown, depending on whether customer service can be
   * opened here.
   */
  override onLoad(): void {
    super.onLoad();
    for (const [name, prefab] of Object.entries(pages))
      this.tabs.child(name).on('toggle', () => this.pages.show(prefab), this);
    this.tabs.child('gm').active = canOpenCustomerService();
    this.tabs.child('gm_concat').active = !canOpenCustomerService();
  }

  /**
   * The window starts on the profile every time. The page is shown explicitly, so it doesn't
   * depend on whether checking the tab fires a toggle.
   */
  override onEnable(): void {
    super.onEnable();
    this.tabs.child('mine', Toggle).isChecked = true;
    this.pages.show(pages.mine);
  }
}
