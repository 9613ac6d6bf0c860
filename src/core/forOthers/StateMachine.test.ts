/*
 * Runs one machine through registration, refused switches, a switch that the current state asks
 * for itself, and a stop. The states write each hook call into a shared `log`, so the final
 * comparison checks the order of the calls as well as their arguments.
 */
import { expect, test, vi } from 'vitest';
import { type IState, StateMachine } from './StateMachine';

test('states follow each other with their hooks, and only registered ones', () => {
  const log: string[] = [];
  const state = (id: string, next: string | null = null): IState<string> => ({
    getStateID: () => id,
    onEnter: (_, previous, how) => log.push(`${id} after ${previous?.getStateID()}: ${how}`),
    onLeave: (to, how) => log.push(`${id} leaves for ${to?.getStateID()}: ${how}`),
    nextState: () => next,
    nextParams: () => 'by itself',
    update: () => log.push(`${id} works`),
  });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const machine = new StateMachine<string>();
  expect(['deal', 'deal'].map((id) => machine.register(state(id, 'play')))).toEqual([true, false]);
  expect(warn).toHaveBeenCalledOnce();
  expect(machine.register(state('play'))).toBe(true);

  expect(machine.switchState('deal', 'start')).toBe(true);
  // Refused for three reasons: 'deal' is already current, 'gone' was never registered, and a
  // current state can't be removed.
  expect([machine.switchState('deal'), machine.switchState('gone'), machine.removeState('deal')]).toEqual([
    false,
    false,
    false,
  ]);
  // The first update finds 'play' as the next state and only switches, so 'deal works' is never
  // logged; the second finds null and lets 'play' work.
  machine.update();
  machine.update();
  machine.stopState('end');
  expect(machine.curStateID).toBe(0);
  expect(log).toEqual([
    'deal after undefined: start',
    'deal leaves for play: by itself',
    'play after deal: by itself',
    'play works',
    'play leaves for undefined: end',
  ]);
});
