/*
 * Calls start, update and lateUpdate on the components that run. Enabling stamps a component with
 * a rising number and queues it in both rosters; disabling only raises a count. A roster takes in
 * and drops entries when its next run begins, so a list isn't changed while it is walked. Starts
 * come before the updates of a frame.
 */
import type { Component } from '../component';
import { errors } from '../errors';
import { orderOf } from '../registry';

type Step = 'update' | 'lateUpdate';

interface Entry {
  component: Component;
  order: number;
  since: number;
}

/** Who is called each frame for one step, by order and then by the time of enabling. */
class Roster {
  private entries: Entry[] = [];
  private joined: Entry[] = [];
  private gone = 0;

  constructor(private step: Step) {}

  join(component: Component): void {
    if (!component[this.step]) return;
    this.joined.push({ component, order: orderOf(component.constructor), since: component.life.since });
  }

  leave(component: Component): void {
    if (component[this.step]) this.gone++;
  }

  run(dt: number): void {
    if (this.gone > 0) {
      this.entries = this.entries.filter(isPresent);
      this.joined = this.joined.filter(isPresent);
      this.gone = 0;
    }
    if (this.joined.length > 0) {
      this.entries.push(...this.joined);
      this.entries.sort((a, b) => a.order - b.order || a.since - b.since);
      this.joined = [];
    }
    for (const entry of this.entries) {
      const { component } = entry;
      // A component with a start that is enabled inside an update is started in the next frame, so
      // its lateUpdate is held back until then.
      if (!isPresent(entry) || (component.start && !component.life.started)) continue;
      try {
        component[this.step]!(dt);
      } catch (error) {
        errors.report(error, `${component.constructor.name}.${this.step}`);
      }
    }
  }
}

/** Disabled and enabled again since counts as another entry, at the end of its order. */
const isPresent = ({ component, since }: Entry) => component.life.running && component.life.since === since;

const updates = new Roster('update');
const lateUpdates = new Roster('lateUpdate');
let fresh: Component[] = [];
let enablings = 0;

export function joinLoop(component: Component): void {
  // Stamped before joining, as entries copy the number: one made with 4 is stale once the
  // component is enabled again with 9.
  component.life.since = ++enablings;
  if (component.start && !component.life.started) fresh.push(component);
  updates.join(component);
  lateUpdates.join(component);
}

export function leaveLoop(component: Component): void {
  updates.leave(component);
  lateUpdates.leave(component);
}

export function runUpdates(dt: number): void {
  // The length is read anew on each turn, so what a start enables is started in this pass too.
  for (let i = 0; i < fresh.length; i++) {
    const component = fresh[i]!;
    if (!component.life.running || component.life.started) continue;
    // Set before the call, so a start that throws isn't tried again.
    component.life.started = true;
    try {
      component.start!();
    } catch (error) {
      errors.report(error, `${component.constructor.name}.start`);
    }
  }
  if (fresh.length > 0) fresh = [];
  updates.run(dt);
}

export function runLateUpdates(dt: number): void {
  lateUpdates.run(dt);
}
