/*
 * Creates one option per meld, works out their places and slides them there from x 0. onInit
 * clears the old options first and hands each new one its index and the listener, so a click goes
 * straight from the option to the caller. The layout comes last, because placesFor works from the
 * sizes that initData has set. Its results keep the order of its input, which is how they are
 * matched to the options.
 */
import { sumBy } from 'es-toolkit';
import { assetManager } from '../../../../assets/AssetManager';
import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { BaseComponent } from '../../../../ui/BaseComponent';
import type { Meld } from '../../state/Meld';
import { MeldSelectOption } from './MeldSelectOption';

export type MeldListener = (option: number, meld: Meld) => void;

const SLIDE_SECONDS = 0.1;
const [LEFT, ROW, GAP] = [-595, 115, 45];

/** Lets the player choose between several melds. The first stands nearest to the buttons. */
@component('MeldSelectView')
export class MeldSelectView extends BaseComponent {
  private items: MeldSelectOption[] = [];

  onInit(melds: readonly Meld[], listener: MeldListener): void {
    this.removeAllMeldItem();
    const prefab = assetManager.getAsset('MeldSelectOption.prefab', 'prefab');
    // Without the prefab the view stays empty, as the old options are already gone.
    if (!prefab) return;
    this.items = melds.map((meld, id) => {
      const node = instantiate(prefab);
      this.node.addChild(node);
      const option = node.requireComponent(MeldSelectOption);
      option.initData(meld, id, listener);
      return option;
    });
    this.relayoutMeldView();
  }

  removeAllMeldItem(): void {
    this.node.destroyAllChildren();
    this.items = [];
  }

  private relayoutMeldView(): void {
    const places = placesFor(this.items.map(({ node }) => node));
    this.items.forEach(({ node }, i) => {
      const { x, y } = places[i]!;
      stopTweens(node);
      // The row's height applies at once; only x is animated.
      assign(node, { x: 0, y });
      tween(node).to(SLIDE_SECONDS, { x }).start();
    });
  }
}

/** The right edges of options of these sizes. Kongs are wide: they stand closer, and in rows. */
export function placesFor(sizes: readonly { width: number; height: number }[]): Point[] {
  // Adds up the widths from one index up to, but not including, i. The first of a row gets 0.
  const before = (i: number, from = 0) => sumBy(sizes.slice(from, i), ({ width }) => width);
  const areKongs = sizes.every(({ width }) => width > 300);
  // Tested before the kong cases, so four kongs also stand two by two. Odd indexes move left by
  // their neighbour's width, with no gap.
  if (sizes.length === 4)
    return sizes.map((_, i) => ({ x: LEFT - (i % 2 ? sizes[i - 1]!.width : 0), y: i < 2 ? 0 : ROW }));
  if (areKongs && sizes.length === 3) return sizes.map((_, i) => ({ x: -600 - before(i), y: 0 }));
  if (areKongs && sizes.length > 4) {
    return sizes.map(({ height }, i) => {
      const row = Math.floor(i / 3);
      // Each row starts its sum anew. For the fifth kong, i is 4 and row is 1: x = -610 - 309 - 10
      // = -929 and y = 134 - 10 = 124.
      return { x: -610 - before(i, 3 * row) - 10 * (i % 3), y: row * (height - 10) };
    });
  }
  // The second of two runs stands at -595 - 45 - 215 = -855.
  return sizes.map((_, i) => ({ x: LEFT - i * GAP - before(i), y: 0 }));
}
