/*
 * Picks one of four pictures for a page's dot. The row that owns the dot sets its index first,
 * then passes the selected page, and the dot compares the two.
 */
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';

/** The dot of one page. */
@component('PageIndicatorPoint')
export class PageIndicatorPoint extends Component {
  /** The page's index. */
  indicateNumber = 0;

  /** There are two sets of pictures. */
  checkShouldShow(selected: number, isAlternative: boolean): void {
    if (selected === this.indicateNumber) this.showCurrentPage(isAlternative);
    else this.closeCurrentPage(isAlternative);
  }

  showCurrentPage(isAlternative: boolean): void {
    // The alternative set numbers its pictures 3 and 4, so current or not is 3 or 4 there, 1 or 2
    // otherwise.
    this.show(isAlternative ? 3 : 1);
  }

  closeCurrentPage(isAlternative: boolean): void {
    this.show(isAlternative ? 4 : 2);
  }

  private show(picture: number): void {
    this.node.getComponent(Sprite)?.setSFAsyncEx(`cm_productview_slide_${picture}.png`);
    this.node.y = 0;
  }
}
