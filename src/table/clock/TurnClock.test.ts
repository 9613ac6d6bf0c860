/*
 * Runs a real `TurnClock` in a headless engine and reads its digits and urgent part as time is
 * advanced, in the foreground and in the background. One clock and one `timeouts` counter serve
 * the tests, so a test that counts timeouts resets it first, and those that stop midway close the
 * clock.
 */
import { expect, test } from 'vitest';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { headless } from '../../engine/headless/headless';
import { instantiate } from '../../engine/instantiate';
import { Label, label } from '../../engine/label';
import { comp, node, prefab, ref } from '../../engine/prefab';
import { canvas } from '../../engine/scene';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { OwnTurn } from '../turn/OwnTurn';
import { TurnClock } from './TurnClock';

/**
 * `Countdown` works out the seconds left from `timer.now`, so the timer is updated with every
 * frame here.
 */
class Ticker extends Component {
  override update(): void {
    timer._update();
  }
}

installHost(headlessHost());
const h = await headless();
canvas.addComponent(Ticker);
const clockNode = instantiate(
  prefab(
    'clock',
    { active: false },
    [
      comp(TurnClock, {
        places: { self: ref('') },
        digits: ref('digits', Label),
        calmParts: [ref('calm')],
        urgentParts: [ref('urgent')],
      }),
    ],
    [node('calm'), node('urgent', { active: false }), node('digits', {}, [label()])],
  ),
);
canvas.addChild(clockNode);
const clock = clockNode.requireComponent(TurnClock);
let timeouts = 0;
clock.onTimeout = () => timeouts++;

/**
 * An exclamation mark stands for the urgent part being found.
 */
const look = () => `${h.text('digits')}${h.find('urgent') ? '!' : ''}`;

/** What it shows every second from its start. */
async function watch(seconds: number, isCalm = false): Promise<string> {
  timeouts = 0;
  clock.startClock('self', seconds, isCalm);
  // Looking 50 ms after each full second keeps the readings clear of the moment when the digits
  // change.
  await h.advance(50);
  const shown = [look()];
  for (let second = 0; second < seconds; second++) {
    expect(timeouts).toBe(0);
    await h.advance(1000);
    shown.push(look());
  }
  expect(timeouts).toBe(1);
  return shown.join(' ');
}

test('the last five seconds are red, unless nothing can be lost', async () => {
  expect(await watch(7)).toBe('7 6 5! 4! 3! 2! 1! 0!');
  // Starting below the limit, the clock still shows a calm 3: only a tick switches the parts, and
  // the first comes after a second.
  expect(await watch(3)).toBe('3 2! 1! 0!');
  expect(await watch(3, true)).toBe('3 2 1 0');
});

test('where nobody is hurried there is no clock', () => {
  clock.startClock('self', 0);
  expect(clockNode.active).toBe(false);
});

test('seconds spent in the background count', async () => {
  clock.startClock('self', 15);
  await h.advance(1050);
  h.hide();
  await h.advance(9000);
  h.show();
  await h.advance(1000);
  // 1.05 + 9 + 1 seconds have passed, about 11 of 15, so 4 are left although no frame ran for most
  // of them.
  expect(look()).toBe('4!');
  clock.closeClock();
  expect(clockNode.active).toBe(false);
});

test('a clock that starts as the program comes back has all its seconds', async () => {
  timeouts = 0;
  h.hide();
  await h.advance(9000);
  h.show();
  // Started before another frame has run: if the 9 hidden seconds were charged to it, its 5 would
  // be over at once.
  clock.startClock('self', 5);
  await h.advance(1050);
  expect([look(), timeouts]).toEqual(['4!', 0]);
  clock.closeClock();
});

test('who has answered in the seconds that were kept for him isn’t answered for at his next turn', async () => {
  const buttons = { show: () => {}, hide: () => {} };
  const turn = new OwnTurn({ buttons, clock } as never);
  const over: string[] = [];
  // One second on the clock and three kept in reserve make a turn time out after about four.
  const ask = (name: string) =>
    turn.ask({ buttons: '', seconds: 1, spentSeconds: 3, timeOut: () => over.push(name) });
  ask('first');
  await h.advance(2000);
  turn.close();
  ask('second');
  // The first turn would have run out 2 s into this wait, had closing it not ended its reserve.
  // The second is due after 4 s, so at 3.5 s nothing may have been reported.
  await h.advance(3500);
  expect(over).toEqual([]);
  await h.advance(1000);
  expect(over).toEqual(['second']);
  turn.close();
});
