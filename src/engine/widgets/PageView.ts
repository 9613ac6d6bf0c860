// @others

import type { Node } from '../node';
import { type ComponentSpec, comp, type Props, ref } from '../prefab';
import { component } from '../registry';
import { ScrollView } from './ScrollView';

/** The share of a page from which on a drag turns it. */
const TURN = 0.1;

const TURN_SECONDS = 0.3;

/**
 * Shows one child of its content at a time, in the middle of the window; a drag goes on to the next. Sends
 * `page-turned` on its node, with itself, when another page is current or pages have come or gone.
 */
@component('PageView')
export class PageView extends ScrollView {
  override horizontal = true;
  override vertical = false;
  currentPage = 0;

  get pages(): readonly Node[] {
    return this.content?.children ?? [];
  }

  get pageWidth(): number {
    return this.content?.parent?.width ?? 0;
  }

  override onLoad(): void {
    this.node.on('touch-up', this.turn, this);
    this.content?.on('children-changed', this.refreshLayout, this);
    this.refreshLayout();
  }

  /** Pages are turned one by one. */
  override onWheel(): boolean {
    return false;
  }

  scrollToPage(page: number, seconds = TURN_SECONDS): void {
    this.currentPage = Math.max(0, Math.min(this.pages.length - 1, page));
    this.scrollToOffset({ x: this.currentPage * this.pageWidth, y: 0 }, seconds);
    this.node.emit('page-turned', this);
  }

  private refreshLayout(): void {
    const { content, pages, pageWidth } = this;
    if (!content) return;
    content.width = pages.length * pageWidth;
    for (const [i, page] of pages.entries()) page.x = (i + 0.5) * pageWidth - content.anchorX * content.width;
    this.scrollToPage(this.currentPage, 0);
  }

  private turn(): void {
    const pulled = this.offset.x / this.pageWidth - this.currentPage;
    this.scrollToPage(this.currentPage + Math.round(pulled + Math.sign(pulled) * (0.5 - TURN)));
  }
}

/** On a node with the children "view" (a mask) and, in it, "content". */
export function pageView(props: Props<PageView> = {}): ComponentSpec {
  return comp(PageView, { content: ref('view/content'), ...props });
}
