import type { Component } from '../component';
import { errors } from '../errors';
import type { Node } from '../node';
import { joinLoop, leaveLoop } from './loop';
import { removeSchedules } from './schedule';

/**
 * Loading, enabling, disabling and destroying. Every hook may add, hide, detach or destroy anything, itself
 * included, so each step looks again before it calls the next hook.
 */

type Hook = 'onLoad' | 'onEnable' | 'onDisable' | 'onDestroy';

function call(component: Component, hook: Hook): void {
  try {
    component[hook]?.();
  } catch (error) {
    errors.report(error, `${component.constructor.name}.${hook} of "${component.node.name}"`);
  }
}

/** Told after nodes have left the active tree, their hooks done. */
export const afterLeaving: (() => void)[] = [];

/** The components of the subtree, parents before children, marking its nodes as active or not on the way. */
function collect(node: Node, live: boolean, into: Component[]): Component[] {
  node.activeInHierarchy = live;
  into.push(...node.getComponents());
  for (const child of node.children) {
    if (child.active && child.activeInHierarchy !== live) collect(child, live, into);
  }
  return into;
}

export function activate(node: Node): void {
  const components = collect(node, true, []);
  for (const component of components) loadComponent(component);
  for (const component of components) enableComponent(component);
}

export function deactivate(node: Node): void {
  for (const component of collect(node, false, [])) {
    if (!component.node.activeInHierarchy) disableComponent(component);
  }
  for (const told of afterLeaving) told();
}

export function loadComponent(component: Component): void {
  const { life, node } = component;
  if (life.loaded || life.removed || !node.activeInHierarchy) return;
  life.loaded = true;
  call(component, 'onLoad');
}

export function enableComponent(component: Component): void {
  const { life, node } = component;
  if (life.running || life.removed || !life.loaded || !component.enabled || !node.activeInHierarchy) return;
  life.running = true;
  joinLoop(component);
  call(component, 'onEnable');
}

export function disableComponent(component: Component): void {
  if (!component.life.running) return;
  component.life.running = false;
  leaveLoop(component);
  call(component, 'onDisable');
}

const deadNodes: Node[] = [];
const deadComponents: Component[] = [];

export function removeComponent(component: Component): void {
  disableComponent(component);
  component.life.removed = true;
  deadComponents.push(component);
}

export function buryLater(node: Node): void {
  deadNodes.push(node);
}

function bury(component: Component): void {
  if (component.life.loaded) call(component, 'onDestroy');
  component.life.removed = true;
  removeSchedules(component);
}

/** The end of a frame: what was destroyed in it gets its last hook and lets go of everything. */
export function buryDead(): void {
  while (deadNodes.length > 0 || deadComponents.length > 0) {
    for (const component of deadComponents.splice(0)) bury(component);
    for (const node of deadNodes.splice(0)) {
      for (const component of node.getComponents()) bury(component);
      node.offAll();
    }
  }
}
