import type { Component } from './component';

export type ComponentClass<T extends Component = Component> = abstract new () => T;
export type ComponentMaker<T extends Component = Component> = new () => T;

export interface ComponentOptions {
  /** Among the components of one node, and among all updates: the lower runs first. Default 0. */
  order?: number;
  /** Fields that a copy of a live node takes over, beside those that its prefab sets. */
  copied?: readonly string[];
}

const byName = new Map<string, ComponentMaker>();
const registered = new WeakMap<object, ComponentOptions & { name: string }>();

/** Registers a class under a name that survives minifying: `@component('MyWindow')`. */
export function component(name: string, options: ComponentOptions = {}) {
  return (type: ComponentMaker): void => {
    byName.set(name, type);
    registered.set(type, { name, order: orderOf(type), ...options }); // looked up for each component that is made
  };
}

export function componentByName(name: string): ComponentMaker | null {
  return byName.get(name) ?? null;
}

export function componentName(type: object): string {
  return registered.get(type)?.name ?? (type as { name: string }).name;
}

/** A subclass that gives no order of its own has its base's. */
export function orderOf(type: object): number {
  for (let t: object | null = type; t; t = Object.getPrototypeOf(t)) {
    const order = registered.get(t)?.order;
    if (order !== undefined) return order;
  }
  return 0;
}

/** Those of its bases included. */
export function copiedFields(type: object): string[] {
  const fields: string[] = [];
  for (let t: object | null = type; t; t = Object.getPrototypeOf(t)) {
    fields.push(...(registered.get(t)?.copied ?? []));
  }
  return fields;
}
