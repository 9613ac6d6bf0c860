import type { Component } from '../engine/component';
import { errors } from '../engine/errors';
import type { Node } from '../engine/node';
import { type ComponentClass, componentName } from '../engine/registry';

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
 * child is called like the field. What isn't there gives null. In development that's an error, unless the field
 * begins with null.
 *
 *   @useBind
 *   class ToastView extends BaseView {
 *     @bindPath() bg!: Node;
 *     @bindPath(Label, 'bg/text') text!: Label;
 *     @bindPath() closeBtn: Node | null = null;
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
  if (import.meta.env.DEV)
    for (const slip of unbound(component)) errors.report(new Error(slip), component.node.name);
  const found = rowsOf(component).map((row) => [row.field, find(component, row)]);
  Object.assign(component, Object.fromEntries(found));
}

/** The fields that find nothing, though they don't begin with null. */
export const unbound = (component: Component): string[] =>
  rowsOf(component)
    .filter((row) => !find(component, row) && component[row.field as keyof Component] === undefined)
    .map(({ field, path, type }) => {
      const wanted = type ? componentName(type) : 'node';
      return `${componentName(component.constructor)}.${field}: there is no ${wanted} at "${path}"`;
    });

function find({ node }: Component, { path, type }: Row): Node | Component | null {
  const found = node.getChildByPath(path);
  return type ? (found?.getComponent(type) ?? null) : found;
}

/** One for each field: a class can look elsewhere than its base. */
function rowsOf(component: Component): Row[] {
  const rows: Row[] = [];
  for (let level: object | null = component; level; level = Object.getPrototypeOf(level)) {
    rows.unshift(...(declared.get(level) ?? []));
  }
  return [...new Map(rows.map((row) => [row.field, row])).values()];
}
