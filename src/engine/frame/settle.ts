import type { Component } from '../component';
import { errors } from '../errors';
import type { Node } from '../node';

/** A component that places or sizes nodes at the end of a frame: an alignment, a layout. */
export interface Settler extends Component {
  settle(): void;
}

const due = new Set<Settler>();

/** Settling one may make others due again. Two that never agree are left as they are after this many rounds. */
const MAX_ROUNDS = 10;

/** Once in this frame, however often it is asked for. */
export function settleLater(settler: Settler): void {
  due.add(settler);
}

/** Settles what is due, parents first. Runs at the end of each frame; call it to have the sizes at once. */
export function settleNow(): void {
  for (let round = 0; due.size > 0 && round < MAX_ROUNDS; round++) {
    const ordered = [...due].sort((a, b) => depth(a.node) - depth(b.node));
    for (const settler of ordered) {
      // What is hidden is due again when it is enabled.
      if (!due.delete(settler) || !settler.life.running) continue;
      try {
        settler.settle();
      } catch (error) {
        errors.report(error, `${settler.constructor.name} of "${settler.node.name}"`);
      }
    }
  }
  due.clear();
}

function depth(node: Node): number {
  let steps = 0;
  for (let above = node.parent; above; above = above.parent) steps++;
  return steps;
}
