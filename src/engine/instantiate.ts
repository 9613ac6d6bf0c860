import type { Component } from './component';
import { Node } from './node';
import { ports } from './ports';
import { AssetRef, isRecord, NodeRef, type NodeSpec, nodeFields, Prefab } from './prefab';
import { type ComponentMaker, copiedFields } from './registry';

/** The fields that a component got from its prefab; a copy of it gets them too. */
const given = new WeakMap<Component, readonly string[]>();

/**
 * A detached tree from a prefab, or like a live node. No hook runs, so the caller can set fields first. A copy
 * takes fields, components and children, not what code has hung on: listeners, tweens, schedules, `ext`.
 */
export function instantiate(source: Prefab | Node): Node {
  return source instanceof Prefab ? build(source) : copy(source);
}

function build(prefab: Prefab): Node {
  const bare: [Component, Readonly<Record<string, unknown>>][] = [];
  const make = (spec: NodeSpec): Node => {
    const node = Object.assign(new Node(spec.name), spec.fields);
    for (const { type, props } of spec.components) {
      const component = new type();
      node.attach(component);
      bare.push([component, props]);
    }
    for (const child of spec.children) node.addChild(make(child));
    return node;
  };
  const root = make(prefab);
  // Only now, as fields may refer to any node of the tree.
  for (const [component, props] of bare) {
    const stand = (value: object) => {
      if (value instanceof NodeRef) return follow(value, component.node, root);
      return value instanceof AssetRef ? loadedAsset(value) : value;
    };
    const fields = component as unknown as Record<string, unknown>;
    const names = Object.keys(props);
    given.set(component, names);
    // One by one: a record of them all would be a fifth of the work, and a hand of cards has a hundred components.
    for (const name of names) fields[name] = renew(props[name], stand);
  }
  return root;
}

function follow({ path, type }: NodeRef<unknown>, from: Node, root: Node): Node | Component {
  const [start, rest] = path.startsWith('/') ? [root, path.slice(1)] : [from, path];
  const node = rest === '' ? start : start.getChildByPath(rest);
  const found = type ? node?.getComponent(type) : node;
  if (!found) throw new Error(`the prefab "${root.name}" has no "${path}" from "${from.name}"`);
  return found;
}

function loadedAsset({ asset, name }: AssetRef<unknown>): unknown {
  if (!asset) (ports ?? globalThis).console.warn(`"${name}" is shown before it was loaded with its prefab`);
  return asset;
}

function copy(source: Node): Node {
  const twins = new Map<object, Node | Component>();
  const make = (node: Node): Node => {
    const twin = new Node(node.name);
    twins.set(node, twin);
    for (const field of nodeFields) Object.assign(twin, { [field]: node[field] });
    for (const component of node.getComponents()) {
      const made = new (component.constructor as ComponentMaker)();
      twins.set(component, made);
      twin.attach(made);
    }
    for (const child of node.children) twin.addChild(make(child));
    return twin;
  };
  const root = make(source);
  for (const [from, to] of twins) {
    if (from instanceof Node) continue;
    const own = given.get(from as Component) ?? [];
    given.set(to as Component, own);
    for (const field of new Set(['enabled', ...copiedFields(from.constructor), ...own])) {
      const value = renew((from as Record<string, unknown>)[field], (part) => twins.get(part) ?? part);
      Object.assign(to, { [field]: value });
    }
  }
  return root;
}

/** Lists and records are made anew, so that no two nodes share one; `stand` gives what other objects become. */
function renew(value: unknown, stand: (value: object) => unknown): unknown {
  if (Array.isArray(value)) return value.map((item) => renew(item, stand));
  if (isRecord(value)) {
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, renew(item, stand)]));
  }
  return typeof value === 'object' && value !== null ? stand(value) : value;
}
