import { afterEach } from 'vitest';
import { engine } from './engine';
import { headless } from './headless/headless';
import { Node } from './node';
import { canvas, scene } from './scene';
import type { Point } from './transform';

/** For the tests of single components: frames of any length on demand, and touches anywhere in the world. */

export const stage = await headless();

engine.onError = (error) => {
  throw error;
};

afterEach(() => {
  for (const node of scene.children) if (node !== canvas) node.destroy();
  engine.frame(0);
});

export function advance(seconds: number, step = 1 / 60): void {
  for (let left = seconds; left > 1e-9; left -= step) engine.frame(Math.min(step, left));
}

let finger = stage.touch();

export function touch(phase: 'start' | 'move' | 'end', place: Point): void {
  if (phase === 'start') finger = stage.touch();
  if (phase === 'end') {
    finger.move(place);
    finger.end();
  } else {
    finger[phase](place);
  }
}

/** On the middle of a node, whoever takes it. */
export function tap(node: Node): void {
  const { x, y, width, height } = node.worldBox();
  finger = stage.touch();
  finger.start({ x: x + width / 2, y: y + height / 2 });
  finger.end();
}

/** A node in the scene, at a place of the world. */
export function stand(fields: Partial<Node> = {}, parent: Node = scene): Node {
  const node = Object.assign(new Node(), fields);
  parent.addChild(node);
  return node;
}

/** The names of the events that a node sends, in order. */
export function record(node: Node, ...types: string[]): string[] {
  const heard: string[] = [];
  for (const type of types) node.on(type, () => heard.push(type));
  return heard;
}
