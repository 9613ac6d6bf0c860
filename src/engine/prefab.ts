import type { AssetType, AssetTypes } from './assetTypes';
import type { Component } from './component';
import type { Node } from './node';
import type { ComponentClass, ComponentMaker } from './registry';

/** What a prefab can say about a node, and a copy of a node takes over, in this order. */
export const nodeFields = [
  'x',
  'y',
  'z',
  'width',
  'height',
  'anchorX',
  'anchorY',
  'scale',
  'scaleX',
  'scaleY',
  'angle',
  'skewX',
  'skewY',
  'opacity',
  'color',
  'zIndex',
  'active',
  'group',
  'swallowTouches',
  'releaseMargin',
] as const satisfies (keyof Node)[];

export type NodeFields = Partial<Pick<Node, (typeof nodeFields)[number]>>;

/** Stands in a prefab for a node, or a component on it, of the tree being made. */
export class NodeRef<T> {
  declare protected readonly stands: T;
  constructor(
    readonly path: string,
    readonly type?: ComponentClass,
  ) {}
}

/** Stands in a prefab for an asset; it is loaded before the prefab counts as loaded. */
export class AssetRef<T> {
  /** Put here by the load of the prefab. */
  asset: T | null = null;
  constructor(
    readonly type: AssetType,
    readonly name: string,
  ) {}
}

/** A value, or what stands for it, also inside lists and records. */
type Given<T> =
  | T
  | NodeRef<NonNullable<T>>
  | AssetRef<NonNullable<T>>
  | (T extends readonly (infer Item)[] ? readonly Given<Item>[] : never)
  | (T extends Readonly<Record<string, Node>> ? { [Key in keyof T]: Given<T[Key]> } : never);

type FieldOf<C extends Component> = {
  [K in keyof C]: K extends 'node' | 'life' | 'isValid'
    ? never
    : NonNullable<C[K]> extends (...args: never) => void
      ? never
      : K;
}[keyof C];

export type Props<C extends Component> = { [K in FieldOf<C>]?: Given<C[K]> };

export interface ComponentSpec<C extends Component = Component> {
  type: ComponentMaker<C>;
  props: Readonly<Record<string, unknown>>;
}

export interface NodeSpec {
  name: string;
  fields: NodeFields;
  components: readonly ComponentSpec[];
  children: readonly NodeSpec[];
}

/**
 * A node by its path from the node that carries the component, or with a leading "/" from the prefab's root:
 * `ref('view/content')`, `ref('/bg')`, `ref('icon', Sprite)`.
 */
export function ref(path: string): NodeRef<Node>;
export function ref<T extends Component>(path: string, type: ComponentClass<T>): NodeRef<T>;
export function ref(path: string, type?: ComponentClass): NodeRef<Node | Component> {
  return new NodeRef(path, type);
}

/** An asset by its resource name: `asset('frame', 'ui_toast.png')`. */
export function asset<K extends AssetType>(type: K, name: string): AssetRef<AssetTypes[K]> {
  return new AssetRef(type, name);
}

/** A component with values for some of its fields. */
export function comp<C extends Component>(type: ComponentMaker<C>, props: Props<C> = {}): ComponentSpec<C> {
  return { type, props };
}

export function node(
  name: string,
  fields: NodeFields = {},
  components: readonly ComponentSpec[] = [],
  children: readonly NodeSpec[] = [],
): NodeSpec {
  return { name, fields, components, children };
}

/** A node that shows nothing of its own: it places, moves or hides its children together. */
export const holder = (name: string, fields: NodeFields, children: readonly NodeSpec[]): NodeSpec =>
  node(name, fields, [], children);

/** A tree to make nodes from. `instantiate` does it. */
export class Prefab<Spec extends ComponentSpec = ComponentSpec> implements NodeSpec {
  constructor(
    readonly name: string,
    readonly fields: NodeFields,
    readonly components: readonly Spec[],
    readonly children: readonly NodeSpec[],
    /** What the code shows later, to be loaded with the rest. */
    readonly extras: readonly (AssetRef<object> | Prefab)[],
  ) {}
}

/**
 * A screen, or a part of one, as data:
 *
 *   export default prefab('toastView', {}, [comp(ToastView)], [
 *     node('bg', { width: 280, height: 48 }, [sprite('ui_toast.png', { type: 'sliced' })]),
 *     node('tipsLabel', {}, [label({ fontSize: 28 })]),
 *   ]);
 *
 * The name is the asset's file name without extension, and that of the root node. Last come the pictures, by
 * name, and the prefabs that the code shows later; what the components name is known.
 */
export function prefab<const Specs extends readonly ComponentSpec[] = []>(
  name: string,
  fields: NodeFields = {},
  components: Specs | [] = [],
  children: readonly NodeSpec[] = [],
  later: readonly (string | Prefab)[] = [],
): Prefab<Specs[number]> {
  const extras = later.map((part) => (typeof part === 'string' ? asset('frame', part) : part));
  return new Prefab(name, fields, components, children, extras);
}

/** The assets that a prefab names, those of prefabs within it included. */
export function needsOf(root: Prefab): AssetRef<object>[] {
  const needs = new Set<AssetRef<object>>();
  const seen = new Set<object>();
  const look = (value: unknown): void => {
    if (value instanceof AssetRef) needs.add(value);
    else if (value instanceof Prefab || Array.isArray(value) || isRecord(value)) {
      if (seen.has(value)) return;
      seen.add(value);
      for (const part of Object.values(value)) look(part);
    }
  };
  look(root);
  return [...needs];
}

/** A plain `{ ... }`, unlike textures, nodes and other instances. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
