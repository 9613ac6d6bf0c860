/*
 * Hides pages beyond the window by their opacity, once when enabled and again on each scroll or
 * page turn.
 */
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { PageView } from '../../../engine/widgets/PageView';

/** Draws only those pages of the page view on its node that the window shows. */
@component('PageViewEx', { order: -1 })
export class PageViewEx extends Component {
  cull = true;

  override onEnable(): void {
    if (!this.cull) return;
    this.node.on('scrolling', this.refresh, this);
    this.node.on('page-turned', this.refresh, this);
    // Until something scrolls no event comes, so the first state has to be drawn here.
    this.refresh();
  }

  override onDisable(): void {
    this.node.offOwner(this);
  }

  private refresh(): void {
    const view = this.node.getComponent(PageView);
    if (!view) return;
    const { x } = view.offset;
    for (const [i, page] of view.pages.entries()) {
      // With pages 200 wide and the view at 60, pages 0 and 1 are 60 and 140 away and drawn, page
      // 2 is 340 away and not.
      page.opacity = Math.abs(i * view.pageWidth - x) < view.pageWidth ? 255 : 0;
    }
  }
}
