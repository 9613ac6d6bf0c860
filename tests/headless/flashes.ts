import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import type { Point } from '../../src/engine/transform';

const FRAME_MS = 17;
/** A short tap, and a moment after it. */
const [DOWN, ALL] = [5, 20];

const named = (root: Node): string[] => (root.active ? [root.name, ...root.children.flatMap(named)] : []);

/** What a short tap brings up, and be it for a single frame: the names of nodes that weren't there before. */
export async function flashes(h: Harness, point: Point): Promise<string[]> {
  const before = new Set(named(canvas));
  const seen = new Set<string>();
  const finger = h.touch();
  finger.start(point);
  for (let frame = 0; frame < ALL; frame++) {
    if (frame === DOWN) finger.end();
    await h.advance(FRAME_MS);
    for (const name of named(canvas)) seen.add(name);
  }
  return [...seen].filter((name) => !before.has(name));
}
