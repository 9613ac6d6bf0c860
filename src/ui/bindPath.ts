import type { Component } from '../engine/component';
import type { Node } from '../engine/node';
import type { ComponentClass } from '../engine/registry';

interface Row {
  field: string;
  /** Child by child from the component's node. */
  path: string;
  /** Null: the node itself is wanted. */
  type: ComponentClass | null;
}

/** What each class declares itself, by its prototype. */
const declared = new WeakMap<object, Row[]>();

type FieldMarker = (prototype: object, field: string) => void;

/**
 * Finds a child node, or a component on it, for a field of a class that carries `useBind`. Without a path, the
 * child is called like the field. What isn't there gives null.
 *
 *   @useBind
 *   class ToastView extends BaseView {
 *     @bindPath() bg!: Node;
 *     @bindPath(Label, 'bg/text') text!: Label;
 *   }
 */
export function bindPath(path?: string): FieldMarker;
export function bindPath(type: ComponentClass, path?: string): FieldMarker;
export function bindPath(first?: string | ComponentClass, second?: string): FieldMarker {
  const [type, path] = typeof first === 'function' ? [first, second] : [null, first];
  return (prototype, field) => {
    const rows = declared.get(prototype) ?? [];
    declared.set(prototype, rows);
    rows.push({ field, path: path ?? field, type });
  };
}

/** Fills the fields, those of the bases included, before the class's own `onLoad`. */
export function useBind(type: ComponentClass): void {
  const { prototype } = type;
  const { onLoad } = prototype;
  prototype.onLoad = function (this: Component) {
    bind(this);
    onLoad?.call(this);
  };
}

function bind(component: Component): void {
  Object.assign(component, bindings(component));
}

/** What each bound field gets. Bases first, so that a class can look elsewhere for a field of its base. */
export function bindings(component: Component): Record<string, Node | Component | null> {
  const rows: Row[] = [];
  for (let level: object | null = component; level; level = Object.getPrototypeOf(level)) {
    rows.unshift(...(declared.get(level) ?? []));
  }
  const find = ({ path, type }: Row) => {
    const node = component.node.getChildByPath(path);
    return type ? (node?.getComponent(type) ?? null) : node;
  };
  return Object.fromEntries(rows.map((row) => [row.field, find(row)]));
}
