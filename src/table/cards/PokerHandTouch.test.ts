/*
 * Moves simulated fingers over a hand of five overlapping cards and checks which ones
 * PokerHandTouch raises, darkens and reports. The layer and its cards are new for each test, but
 * the touch object is shared, so a test that needs another context binds again. Results are read
 * back from the nodes in the order of names, not in the order of raising.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { card, cards, h } from '../testTable';
import { layOutCards } from './cardRows';
import { PokerCardNode } from './PokerCardNode';
import { PokerHandTouch, type PokerHandTouchContext } from './PokerHandTouch';

const names = 'X x s9 h9 c9'.split(' ');
/**
 * Less than a card's width, so the cards overlap: the second has its middle at 588, its free strip
 * runs from 510 to 562, and on(1) is 538.
 */
const GAP = 52;
/** In the world: the middles lie at 536, 588 ... 744, and each strip begins 78 to the left of one. */
const middle = (i: number) => 640 + (i - 2) * GAP;
/** On the part of a card that the next one leaves free. */
const on = (i: number) => middle(i) - 50;
const Y = 360;

const touch = new PokerHandTouch();
let root: Node;
let nodes: Node[];
let calls: string[];
let isOpen: boolean;

function bind(context: PokerHandTouchContext = {}) {
  // isOpen is handed over as a function, so a test can change it after binding.
  touch.bind(root, GAP, () => isOpen, {
    onClearAll: () => calls.push('clear'),
    onSelectionChange: () => calls.push('change'),
    ...context,
  });
}
const raised = () => names.filter((_, i) => PokerCardNode.isSelected(nodes[i]!)).join(' ');
const dark = () => names.filter((_, i) => nodes[i]!.getChildByName('cardBg')!.color !== 0xffffff).join(' ');

beforeEach(() => {
  canvas.destroyAllChildren();
  root = new Node('cardLayer');
  Object.assign(root, { width: 1280, height: 216 });
  canvas.addChild(root);
  nodes = layOutCards(root, cards(names.join(' ')), GAP);
  calls = [];
  isOpen = true;
  bind();
});

function swipe(from: number, to: number, y = Y) {
  const finger = h.touch();
  finger.start({ x: from, y: Y });
  finger.move({ x: to, y });
  finger.end();
}

// A tap toggles one card and leaves the others, while a swipe over several replaces the selection,
// or lowers them if all were raised already. What counts as a tap is not distance alone: from
// 613.75 to 616 crosses the strip border at 614 but still toggles only s9, and 518 to 558 stays on
// one card. Beside the hand a tap clears, but a swipe does nothing.
test.each([
  { what: 'a tap raises', before: 's9', from: on(0), up: 'X s9', calls: ['change'] },
  { what: 'a tap lowers', before: 'X s9', from: on(0), up: 's9', calls: ['change'] },
  { what: 'the last card is all free', from: middle(4) + 77, up: 'c9', calls: ['change'] },
  {
    what: 'a tap from one card to the next',
    before: 'X s9',
    from: middle(3) - 78.25,
    to: middle(3) - 76,
    up: 'X',
    calls: ['change'],
  },
  { what: 'a tap beside the hand', before: 's9', from: 1200, up: '', calls: ['clear', 'change'] },
  { what: 'far, on one card', before: 'X', from: on(1) - 20, to: on(1) + 20, up: 'X x', calls: ['change'] },
  { what: 'a swipe replaces', before: 'X', from: on(3), to: on(1), up: 'x s9 h9', calls: ['change'] },
  { what: 'over all raised', before: 's9 h9', from: on(2), to: on(3), up: '', calls: ['clear', 'change'] },
  { what: 'over some raised', before: 'x s9 h9', from: on(2), to: on(3), up: 'x', calls: ['change'] },
  { what: 'a swipe beside the hand', before: 's9', from: 1000, to: 1200, up: 's9', calls: [] },
])('$what', ({ before = '', from, to = from, up, calls: heard }) => {
  // Set on the nodes directly, which calls no callback, so calls holds only what the touch brings
  // about.
  for (const node of nodes)
    PokerCardNode.setSelected(node, cards(before).includes(PokerCardNode.getCard(node)!));
  swipe(from, to);
  expect([raised(), calls, dark()]).toEqual([up, heard, '']);
});

test('a swipe shows what it passes, and counts wherever it is let go', () => {
  const finger = h.touch();
  finger.start({ x: on(1), y: Y });
  finger.move({ x: on(3), y: Y });
  expect(dark()).toBe('x s9 h9');
  // Going back brightens h9 again, and the height, far off the cards, does not matter.
  finger.move({ x: on(2), y: 719 });
  expect(dark()).toBe('x s9');
  finger.end();
  expect([raised(), dark()]).toEqual(['x s9', '']);
});

test('a touch that is lost, or not allowed, changes nothing', () => {
  const finger = h.touch();
  finger.start({ x: on(0), y: Y });
  finger.move({ x: on(3), y: Y });
  finger.lose();
  // The lost touch never ended, so its dark cards must be gone once the next finger comes down.
  h.touch(2).start({ x: 1200, y: Y });
  expect([raised(), dark(), calls]).toEqual(['', '', []]);
  h.touch(2).cancel();
  isOpen = false;
  const early = h.touch(3);
  early.start({ x: on(0), y: Y });
  // Opened between start and end: what held at the start decides.
  isOpen = true;
  early.end();
  expect([raised(), calls]).toEqual(['', []]);
});

test('a touch goes on over a hand that is laid out anew', () => {
  const finger = h.touch();
  finger.start({ x: on(0), y: Y });
  // The node under the finger is destroyed in mid-touch, so the swipe must find its cards among
  // the new ones.
  root.destroyAllChildren();
  nodes = layOutCards(root, cards(names.join(' ')), GAP);
  bind();
  finger.move({ x: on(1), y: Y });
  finger.end();
  expect(raised()).toBe('X x');
});

test('disabled cards take no touches', () => {
  class cardOps extends PokerCardNode {
    static isDisable = (node: Node) => PokerCardNode.getCard(node) === card('s9');
  }
  bind({ cardOps });
  swipe(on(2), on(2));
  swipe(on(1), on(3));
  expect([raised(), calls]).toEqual(['x h9', ['change']]);
});

// An answer to one or two cards replaces the whole selection, even when it is empty or lacks the
// tapped card. For three cards or a lead the tap only toggles, so X stays up beside c9.
test.each([
  { what: 'the rocket', tap: 0, follow: 's3 h3', answer: 'X x', up: 'X x' },
  { what: 'a pair', tap: 4, follow: 's3 h3', answer: 's9 h9', up: 's9 h9' },
  { what: 'any answer to a single', tap: 4, follow: 's3', answer: '', up: '' },
  { what: 'no other group', tap: 4, follow: 's3 h3 c3', answer: 's9 h9 c9', up: 'X c9' },
  { what: 'nothing for a lead', tap: 4, follow: '', answer: 's9 h9', up: 'X c9' },
])('a tap asks the game: $what', ({ tap, follow, answer, up }) => {
  PokerCardNode.setSelected(nodes[0]!, tap !== 0);
  const smartFollow = { repickClick: () => cards(answer), getSelectCards: () => [] };
  bind({ smartFollow, canSmartFollow: () => true, getFollowCards: () => cards(follow) });
  swipe(on(tap), on(tap));
  expect(raised()).toBe(up);
});

test('a swipe raises what the game makes of it', () => {
  bind({ smartFollow: { getSelectCards: (swiped) => swiped.slice(0, 2) } });
  swipe(on(1), on(4));
  expect(raised()).toBe('x s9');
});
