/*
 * Switches between the pages of the bag: a toggle on a tab shows the page paired with it and hides
 * the rest.
 */
import { component } from '../../engine/registry';
import { BaseView } from '../../ui/BaseView';

/** By tab. */
const pages = { ware: 'itemPage', frame: 'headBoxPage', paizhuo: 'deskPage', paibei: 'tileBackPage' };

/** What the player owns, and what he can wear. */
@component('NodeBag')
export class NodeBag extends BaseView {
  override onLoad(): void {
    super.onLoad();
    for (const [tab, page] of Object.entries(pages))
      this.node.child(`tabbg/${tab}`).on('toggle', () => this.show(page), this);
  }

  /**
   * Sets every page in one pass, so no earlier page is left open.
   */
  private show(shown: string): void {
    for (const page of Object.values(pages)) this.node.child(page).active = page === shown;
  }
}
