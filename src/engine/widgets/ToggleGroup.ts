import { Component } from '../component';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import type { Handler } from './handler';
import type { Toggle } from './Toggle';

/** Of its toggles only one has a tick: those of the node's children, and those that name the group. */
@component('ToggleGroup')
export class ToggleGroup extends Component {
  /** Called with the toggle that a touch or `check()` has ticked. */
  checkEvents: readonly Handler[] = [];
  /** Toggles that name this group, wherever they are. */
  readonly members = new Set<Toggle>();
}

export function toggleGroup(props: Props<ToggleGroup> = {}): ComponentSpec {
  return comp(ToggleGroup, props);
}
