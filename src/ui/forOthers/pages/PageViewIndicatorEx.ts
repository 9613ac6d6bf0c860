import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import type { SpriteFrame } from '../../../engine/spriteFrame';
import { PageViewIndicator } from '../../../engine/widgets/PageViewIndicator';

/** Tells the dots of the indicator on its node apart by their pictures. */
@component('PageViewIndicatorEx', { order: -1 })
export class PageViewIndicatorEx extends Component {
  /** Of the pages that are not current. */
  spriteFrame2: SpriteFrame | null = null;
  /** The dots have the size of their picture. */
  trimMode = false;

  override onLoad(): void {
    const indicator = this.node.getComponent(PageViewIndicator);
    if (!indicator) return;
    if (this.spriteFrame2) {
      indicator.refreshState = () => {
        for (const [i, dot] of this.node.children.entries()) {
          const isCurrent = i === indicator.view?.currentPage;
          dot.requireComponent(Sprite).frame = isCurrent ? indicator.frame : this.spriteFrame2;
        }
      };
    }
    if (this.trimMode) {
      const { makeDot } = indicator;
      indicator.makeDot = () => {
        const dot = makeDot.call(indicator);
        dot.requireComponent(Sprite).sizeMode = 'trimmed';
        return dot;
      };
    }
  }
}
