/*
 * Runs the prelude against a real hand of six cards on the canvas, with the shared timer ticked by
 * the canvas itself. Each test raises or plays cards by name, lets time pass, then compares the
 * raised cards, the hold on the messages and what was drawn. Hand and record are shared, so both
 * are emptied after every test.
 */
import { afterEach, expect, test } from 'vitest';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { canvas } from '../../engine/scene';
import { PokerCardNode } from '../cards/PokerCardNode';
import { HandCards } from '../hand/HandCards';
import { holds } from '../holds';
import { cards, h } from '../testTable';
import {
  cancelLiveAiPrelude,
  consumeLiveAiReplay,
  deferLiveAiSelfPlay,
  setLiveAiAccount,
} from './LiveAiPlayPrelude';

/**
 * The pauses of a prelude are waits on this timer, so without these updates no step after the
 * first wait would come.
 */
class Ticker extends Component {
  override update(): void {
    timer._update();
  }
}
canvas.addComponent(Ticker);
const hand = canvas.addComponent(HandCards);
const names = ['s9', 'h9', 'c9', 's4', 'd4', 'd3'];

/** Every time the play is drawn: whether it came back from a prelude, and whether messages still waited. */
let drawn: [isReplay: boolean, isHeld: boolean][] = [];
const play = (played: string, isSelf = true) =>
  deferLiveAiSelfPlay({
    host: hand,
    isSelf,
    cards: cards(played),
    nodes: hand.nodes,
    cardOps: PokerCardNode,
    hint: {},
    // Takes the replay mark as a play view would, and notes the hold at that moment: the prelude
    // has to free it before it calls back.
    play: () => drawn.push([consumeLiveAiReplay(hand), holds.has('prelude')]),
  });
/**
 * Listed in the order of `names`, not in the order of rising.
 */
const raised = () => names.filter((name) => hand.raised.includes(cards(name)[0]!)).join(' ');

hand.show(cards(names.join(' ')));
afterEach(() => {
  drawn = [];
  hand.raise([]);
});

test('the played cards rise group by group while the messages wait, and then the play is drawn', async () => {
  // The 3 is not played, so it goes down before the first pause; that is why the first entry in
  // `seen` is empty.
  hand.raise(cards('d3'));
  expect(play('s4 s9 d4 h9 c9')).toBe(true);
  const seen = [raised()];
  await h.until(() => {
    if (raised() !== seen.at(-1)) seen.push(raised());
    return drawn.length > 0 || !holds.has('prelude');
  });
  expect(seen).toEqual(['', 's9 h9 c9', 's9 h9 c9 s4 d4']);
  expect(drawn).toEqual([[true, false]]);
  // The mark was used up when the play was drawn.
  expect(consumeLiveAiReplay(hand)).toBe(false);
});

test('a prelude that is cancelled lets the messages go on and draws nothing', async () => {
  play('s9');
  // One card takes at most 100 + 480 ms, so this stops within the plan, and the 1000 ms below
  // would outlast the rest of it.
  await h.advance(100);
  cancelLiveAiPrelude(hand);
  expect(holds.has('prelude')).toBe(false);
  await h.advance(1000);
  expect(drawn).toEqual([]);
});

test('cards that stand raised already go at once; others go down first', () => {
  hand.raise(cards('s9 d3 h9'));
  // False, yet the 3 has gone down: the others are lowered before the check that all played cards
  // are up.
  expect([play('h9 s9'), raised(), holds.has('prelude')]).toEqual([false, 's9 h9', false]);
});

test('there is nothing to raise for others, for a pass, for unknown cards, or when it is switched off', () => {
  // A pass yields no steps, and the 8 has no node in the hand.
  expect([play('s9', false), play(''), play('s9 s8')]).toEqual([false, false, false]);
  setLiveAiAccount(false);
  expect(play('s9')).toBe(false);
  // The switch belongs to the module and would stay off for later tests.
  setLiveAiAccount(true);
  expect(holds.has('prelude')).toBe(false);
});
