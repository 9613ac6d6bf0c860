import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { TouchEvent } from '../../../engine/touchEvent';
import { DRAG_DISTANCE, ScrollView } from '../../../engine/widgets/ScrollView';
import type { ScrollViewInner } from './ScrollViewInner';

/**
 * A scroll view with others inside that scroll the other way. The first clear movement of a touch decides whose it
 * is until it ends, so that a slanting drag never moves both.
 */
@component('ScrollViewOuter')
export class ScrollViewOuter extends ScrollView {
  m_InnerScrollViews: readonly ScrollViewInner[] = [];
  /** Which way the present touch goes; "any" where no inner view could follow it, null before it is clear. */
  private plan: 'sideways' | 'upright' | 'any' | null = null;

  override onTouchCapture(event: TouchEvent): void {
    if (event.type === 'touch-start') this.plan = null;
    super.onTouchCapture(event);
  }

  protected override isDrag(event: TouchEvent): boolean {
    this.plan ??= this.makePlan(event);
    if (this.plan === 'any') return super.isDrag(event);
    return this.plan === 'sideways' ? this.horizontal : this.plan === 'upright' && this.vertical;
  }

  private makePlan({ location, startLocation, target }: TouchEvent): typeof this.plan {
    const x = Math.abs(location.x - startLocation.x);
    const y = Math.abs(location.y - startLocation.y);
    if (Math.hypot(x, y) < DRAG_DISTANCE) return null;
    const inner = this.m_InnerScrollViews.find((view) => isBelow(target, view.node));
    if (!inner || !canScroll(inner)) return 'any';
    return x > y ? 'sideways' : 'upright';
  }
}

function canScroll({ vertical, horizontal, content, node }: ScrollView): boolean {
  if (!content) return false;
  return (vertical && content.height > node.height) || (horizontal && content.width > node.width);
}

function isBelow(node: Node | null, ancestor: Node): boolean {
  for (let each = node; each; each = each.parent) if (each === ancestor) return true;
  return false;
}
