/*
 * Fills a row with pooled dots and tells them which page is selected. initNodes builds the row and
 * has to come first, since changeIndicatorSprite repaints only the dots at hand. Disabling the
 * component empties the row, so one that is shown again needs initNodes anew.
 */
import { NodePool } from '../../../assets/pools/NodePool';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { PageIndicatorPoint } from './PageIndicatorPoint';
import pageIndicator from './pageIndicator.prefab';

/** A row of dots for pages of any kind; the node's layout places them. */
@component('ProductViewIndicator')
export class ProductViewIndicator extends Component {
  private readonly pool = new NodePool(pageIndicator);
  private dots: PageIndicatorPoint[] = [];
  private isAlternative = false;

  override onLoad(): void {
    this.pool.init(6, 3);
  }

  override onDisable(): void {
    this.removeAllNodes();
  }

  override onDestroy(): void {
    this.pool.dispose();
  }

  /** One dot a page, the first selected; none for a single page. */
  initNodes(count: number, isAlternative = false): void {
    this.removeAllNodes();
    this.isAlternative = isAlternative;
    // The test on count is part of the loop's condition: 0 and 1 leave the row empty.
    for (let i = 0; count > 1 && i < count; i++) {
      const node = this.pool.allocate()!;
      const dot = node.requireComponent(PageIndicatorPoint);
      dot.indicateNumber = i;
      this.dots.push(dot);
      this.node.addChild(node);
    }
    this.changeIndicatorSprite(0);
  }

  changeIndicatorSprite(selected: number): void {
    for (const dot of this.dots) dot.checkShouldShow(selected, this.isAlternative);
  }

  removeAllNodes(): void {
    // splice(0) hands over the dots and empties the list in one step, so a second call recycles
    // nothing twice.
    for (const dot of this.dots.splice(0)) this.pool.recycle(dot.node);
  }
}
