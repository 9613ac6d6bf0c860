import type { Node } from '../../engine/node';
import { type ComponentSpec, comp, type Props } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '../../engine/view';
import { align, Widget } from '../../engine/widgets/Widget';
import { host } from '../../host/host';
import { menuButton } from '../../host/native/weChat';
import { AdaptComponent } from './AdaptComponent';
import { AdaptDirection, halfOf } from './AdaptDirection';

const margins = {
  [AdaptDirection.LEFT]: 'left',
  [AdaptDirection.BOTTOM]: 'bottom',
  [AdaptDirection.RIGHT]: 'right',
  [AdaptDirection.TOP]: 'top',
} as const;

/** Keeps a node away from the notch and the rounded ends of a long screen: adds to one margin of its alignment. */
@component('AdaptArea')
export class AdaptArea extends AdaptComponent {
  area = AdaptDirection.LEFT;
  /** The margin as designed. */
  private pos = 0;

  /** What is left free at either side, and above and below: always the same at both, so the middle stays there. */
  static getSafeArea(): { x: number; y: number } {
    const { width, height, safeArea } = view;
    return {
      x: Math.max(
        halfOf(Math.min(width - DESIGN_WIDTH, 160)),
        Math.ceil(Math.max(safeArea.x, width - safeArea.x - safeArea.width)),
      ),
      y: Math.max(
        halfOf(height - DESIGN_HEIGHT),
        Math.ceil(Math.max(safeArea.y, height - safeArea.y - safeArea.height)),
      ),
    };
  }

  /** The same for the upper right corner, where a mini game's platform has a button of its own. */
  static getCornerWidth(): number {
    const { left } = menuButton(host.miniGame) ?? { left: 1 };
    return Math.max(AdaptArea.getSafeArea().x, Math.ceil(view.width * (1 - left)));
  }

  override onLoad(): void {
    this.pos = this.node.getComponent(Widget)?.[margins[this.area]] ?? 0;
  }

  override adapt(): void {
    const widget = this.node.getComponent(Widget);
    if (!widget) return;
    const { x, y } = AdaptArea.getSafeArea();
    const isSide = this.area === AdaptDirection.LEFT || this.area === AdaptDirection.RIGHT;
    const isInCorner =
      this.area === AdaptDirection.RIGHT && (isAtTop(this.node) || isAtTop(this.node.parent));
    const side = isInCorner ? AdaptArea.getCornerWidth() : x;
    widget[margins[this.area]] = this.pos + (isSide ? side : y);
  }
}

/** By itself, or in a bar. */
function isAtTop(node: Node | null): boolean {
  const widget = node?.getComponent(Widget);
  return widget ? widget.top !== null && widget.bottom === null : false;
}

/**
 * `align` within what a notch or a rounded end leaves of the window's width: for what stands at a side of the screen,
 * or without margins for a node that holds everything that does.
 *
 *   node('table', wholeScreen, insideNotch(), [node('seat', {}, [align({ left: 30 })])])
 *   node('close', {}, [button(), ...insideNotch({ left: 18, top: 4 })])
 */
export const insideNotch = (
  margins: Props<Widget> = { left: 0, right: 0, top: 0, bottom: 0 },
): ComponentSpec[] => [
  align(margins),
  ...('left' in margins ? [comp(AdaptArea, { area: AdaptDirection.LEFT })] : []),
  ...('right' in margins ? [comp(AdaptArea, { area: AdaptDirection.RIGHT })] : []),
];
