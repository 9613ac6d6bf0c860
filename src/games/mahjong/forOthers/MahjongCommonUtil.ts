import { MahjongUtil } from '../../../cards/MahjongUtil';
import { TileSuit } from '../../../core/defs/MahjongDef';
import type { Node } from '../../../engine/node';
import { stopTweens, tween } from '../../../engine/tween';

interface TimedStep {
  func?: () => unknown;
  /** Seconds to wait after it. */
  time?: number;
  /** `func` says how long to wait. */
  await?: boolean;
}

export class MahjongCommonUtil {
  /** Runs the steps one after another. Gives the seconds of all waits. */
  static runSequence(node: Node, steps: readonly TimedStep[], tag = ''): number {
    if (steps.length === 0) return 0;
    const run = tween(node).tag(tag);
    let total = 0;
    for (const { func, time = 0 } of steps) {
      if (func) run.call(func);
      run.delay(Math.max(0, time));
      total += time;
    }
    run.start();
    return total;
  }

  /** The same, where steps may say themselves how long they take; the answer counts up to the first of these. */
  static runSequence3D(node: Node, steps: readonly TimedStep[], tag = ''): number {
    const index = steps.findIndex((step) => step.await);
    if (index < 0) return MahjongCommonUtil.runSequence(node, steps, tag);
    const goOn = () => {
      const time = Number(steps[index]!.func?.()) || 0;
      MahjongCommonUtil.runSequence3D(node, [{ time }, ...steps.slice(index + 1)], tag);
    };
    return MahjongCommonUtil.runSequence(node, [...steps.slice(0, index), { func: goOn }], tag);
  }

  static stopSequence(node: Node | null | undefined, tag?: string): void {
    if (node) stopTweens(node, tag);
  }

  /** In place: honours, then the suit with the fewest tiles; in each the highest first, and the pinned ones last. */
  static sortHandTiles(ids: number[], pinned: readonly number[] = []): number[] {
    const suitOf = (id: number) => MahjongUtil.getRealColorAndValue(id).color;
    const count = (id: number) => {
      const suit = suitOf(id);
      return suit > TileSuit.TILE_SUIT_BING ? 0 : ids.filter((other) => suitOf(other) === suit).length;
    };
    const places = new Map(ids.map((id) => [id, pinned.includes(id) ? Number.POSITIVE_INFINITY : count(id)]));
    return ids.sort((a, b) => (places.get(a) === places.get(b) ? b - a : places.get(a)! - places.get(b)!));
  }
}
