/*
 * Ticks are passed around between toggles, and each test compares the ticks with the `toggle`
 * events that were sent. Toggles from `makeToggles` are children of the group's node and find the
 * group through that parent; `heard` keeps one list of events per toggle, in the same order.
 * Setting `isChecked` has to leave those lists empty, while a tap or `check()` adds to the list of
 * the toggle it acts on.
 */
import { expect, test } from 'vitest';
import { Component } from '../component';
import { component } from '../registry';
import { record, stand, tap } from '../testStage';
import { Toggle } from './Toggle';
import { ToggleGroup } from './ToggleGroup';

function makeToggles(count: number): { group: ToggleGroup; toggles: Toggle[]; heard: string[][] } {
  const group = stand({ x: 300, y: 300 }).addComponent(ToggleGroup);
  const toggles = Array.from({ length: count }, (_, i) => {
    return stand({ x: i * 100, width: 80, height: 40 }, group.node).addComponent(Toggle);
  });
  return { group, toggles, heard: toggles.map((toggle) => record(toggle.node, 'toggle')) };
}

const ticks = (toggles: Toggle[]) => toggles.map((toggle) => toggle.isChecked);

test('setting the state is silent, also for those that the group unticks; check() tells', () => {
  const { toggles, heard } = makeToggles(3);
  toggles[0]!.isChecked = true;
  toggles[1]!.isChecked = true;
  expect(ticks(toggles)).toEqual([false, true, false]);
  expect(heard).toEqual([[], [], []]);
  toggles[2]!.check();
  expect(ticks(toggles)).toEqual([false, false, true]);
  expect(heard).toEqual([[], [], ['toggle']]);
});

test('a touch tells the touched toggle only, and nothing when it is the ticked one of a group', () => {
  const calls: unknown[] = [];
  @component('TabTaker')
  class TabTaker extends Component {
    onTab(toggle: Toggle) {
      calls.push(toggle);
    }
  }
  const { group, toggles, heard } = makeToggles(2);
  group.node.addComponent(TabTaker);
  // `callHandlers` looks the component up by its registered name, so the string has to match the
  // one given to the decorator above.
  group.checkEvents = [{ target: group.node, component: 'TabTaker', handler: 'onTab' }];
  toggles[0]!.isChecked = true;
  tap(toggles[1]!.node);
  // This tap finds the toggle ticked and in a group, so `click` returns before it sends anything
  // and the lists below keep one entry.
  tap(toggles[1]!.node);
  expect(ticks(toggles)).toEqual([false, true]);
  expect(heard).toEqual([[], ['toggle']]);
  expect(calls).toEqual([toggles[1]]);
});

test('a toggle of its own goes on and off, and shows it by its checkmark', () => {
  const node = stand({ x: 300, y: 300, width: 80, height: 40 });
  const mark = stand({ name: 'checkmark' }, node);
  const toggle = node.addComponent(Toggle);
  const seen = [mark.active];
  // Read while the event is being sent: the setter refreshes the checkmark before `tell()` emits,
  // so a listener already sees both in agreement.
  node.on('toggle', () => seen.push(toggle.isChecked && mark.active));
  tap(node);
  tap(node);
  expect(seen).toEqual([false, true, false]);
});

test('a group can be named by toggles that are not its children', () => {
  const { group, toggles } = makeToggles(1);
  const far = stand().addComponent(Toggle);
  // The setter enters `far` in the group's `members`, which is how the group's other toggles find
  // it without its being a child.
  far.group = group;
  toggles[0]!.isChecked = true;
  far.isChecked = true;
  expect(ticks([...toggles, far])).toEqual([false, true]);
  toggles[0]!.isChecked = true;
  expect(ticks([...toggles, far])).toEqual([true, false]);
});
