import type { Component } from '../../engine/component';
import type { ComponentClass } from '../../engine/registry';
import { fadeInMask, popOpen, stopOpening } from '../opening';

/**
 * Gives a component an opening: a panel that pops up from nothing, over a mask that dims.
 *
 *   @openTween('panel', 'mask')
 */
export function openTween(panelPath: string, maskPath = '') {
  const nodesOf = ({ node }: Component) =>
    [node.getChildByPath(panelPath), maskPath ? node.getChildByPath(maskPath) : null] as const;
  return ({ prototype }: ComponentClass): void => {
    const { onEnable, onDisable } = prototype;
    prototype.onEnable = function (this: Component) {
      onEnable?.call(this);
      const [panel, mask] = nodesOf(this);
      if (panel) popOpen(panel, 0, { scaleX: 1, scaleY: 1 });
      if (mask) fadeInMask(mask);
    };
    prototype.onDisable = function (this: Component) {
      stopOpening(...nodesOf(this));
      onDisable?.call(this);
    };
  };
}
