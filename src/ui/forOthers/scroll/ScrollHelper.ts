import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { ScrollView } from '../../../engine/widgets/ScrollView';

/** Draws only those children of a scroll view's content that reach into the view. */
@component('ScrollHelper')
export class ScrollHelper extends Component {
  override onEnable(): void {
    this.node.on('scrolling', this.cull, this);
    this.node.getComponent(ScrollView)?.scrollTo({ x: 0, y: 1 });
    this.cull();
  }

  override onDisable(): void {
    this.node.off('scrolling', this.cull, this);
  }

  /** A child that reaches beyond both sides of the view counts as outside. */
  private cull(): void {
    const view = this.node.worldBox();
    const reaches = (start: number, size: number, low: number, room: number) =>
      [start, start + size].some((edge) => edge >= low && edge <= low + room);
    for (const child of this.node.getComponent(ScrollView)?.content?.children ?? []) {
      const { x, y, width, height } = child.worldBox();
      const isSeen = reaches(x, width, view.x, view.width) && reaches(y, height, view.y, view.height);
      child.opacity = isSeen ? 255 : 0;
    }
  }
}
