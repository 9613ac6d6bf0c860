import type { Component } from '../component';
import type { Node } from '../node';
import { type ComponentClass, componentName } from '../registry';
import { canvas, scene } from '../scene';

/** A name, the end of a path ("helpView/btn_close"), a component's class, or the node itself. */
export type What = string | ComponentClass | Node;

export function pathOf(node: Node): string {
  return node.parent && node.parent !== scene ? `${pathOf(node.parent)}/${node.name}` : node.name;
}

/** The one node that fits; null when there is none. Hidden nodes count only when asked for. */
export function findOne(what: string | ComponentClass, withHidden: boolean): Node | null {
  const found = below(scene, withHidden).filter((node) =>
    typeof what === 'string' ? isAt(what, node) : node.getComponent(what),
  );
  if (found.length > 1) {
    throw new Error(
      `${describe(what)} is not one node but ${found.length}:\n${found.map(pathOf).join('\n')}`,
    );
  }
  return found[0] ?? null;
}

/** The name is compared first: whole hands ask this of every node, again and again. */
const isAt = (path: string, node: Node): boolean =>
  path.endsWith(node.name) && `/${pathOf(node)}`.endsWith(`/${path}`);

export const describe = (what: string | ComponentClass) =>
  typeof what === 'string' ? `"${what}"` : componentName(what);

function below(root: Node, withHidden: boolean, found: Node[] = []): Node[] {
  for (const node of root.children) {
    if (!node.active && !withHidden) continue;
    found.push(node);
    below(node, withHidden, found);
  }
  return found;
}

/** The text that a component of the node shows. */
export function textOf(node: Node): string | null {
  const texts = node.getComponents().map((component: Component & { text?: unknown }) => component.text);
  return (texts.find((text) => typeof text === 'string') as string | undefined) ?? null;
}

/** What is read in the window in front: mostly the reason why something else doesn't come. */
export function readInFront(): string {
  const front = canvas.children.findLast((node) => node.active);
  if (!front) return 'nothing is shown';
  return [`${front.name}:`, ...below(front, false).map(textOf)].filter(Boolean).join(' ');
}

/** Names, places, sizes, texts and components, a line a node. */
export function tree(root: Node, indent = ''): string {
  const { x, y, width, height } = root;
  const text = textOf(root);
  const parts = [
    `${indent}${root.name}`,
    `(${Math.round(x)}, ${Math.round(y)}) ${Math.round(width)}x${Math.round(height)}`,
    ...root.getComponents().map((component) => componentName(component.constructor)),
    text === null ? '' : JSON.stringify(text),
    root.active ? '' : 'hidden',
    root.opacity === 255 ? '' : `opacity ${Math.round(root.opacity)}`,
  ];
  const below = root.children.map((child) => tree(child, `${indent}  `));
  return [parts.filter((part) => part !== '').join(' '), ...below].join('\n');
}
