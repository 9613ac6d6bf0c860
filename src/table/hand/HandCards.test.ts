/*
 * Changes the hand while a finger is still down on it, and checks which cards stand raised
 * afterwards. A swipe is dropped when cards come or go, whereas a tap still counts if its card
 * remains.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { card, cards, h } from '../testTable';
import { HandCards } from './HandCards';

const layer = Object.assign(new Node('hand'), { width: 1280, height: 251 });
canvas.addChild(layer);
const hand = layer.addComponent(HandCards);
hand.bind(() => true, { onSelectionChange: () => {} });

test('a swipe under way raises nothing once the hand has other cards', () => {
  const swipe = (meanwhile: string) => {
    hand.show(cards('s3 h3 c3 s4'));
    // Equal cards keep their nodes, so those raised by the swipe before would still be up.
    hand.raise([]);
    const [first, second] = hand.nodes.map((node) => node.toWorld({ x: 0, y: 0 }));
    const finger = h.touch();
    finger.start(first!);
    finger.move(second!);
    hand.show(cards(meanwhile));
    finger.move(second!);
    finger.end();
    return hand.raised.length;
  };
  // Showing the same four cards adds and removes nothing, so the swipe goes on and raises two. The
  // two nines are new nodes, which cancels it.
  expect([swipe('s3 h3 c3 s4'), swipe('s3 h3 c3 s4 d9 h9')]).toEqual([2, 0]);
});

test.each([
  ['come', 's3 h3 c3 s4 d9 h9', 's4'],
  ['go', 's3 s4', 's4'],
  ['go, and it too', 's3 h3', ''],
])('a tap counts for its card while others %s', (_, meanwhile, raised) => {
  hand.show(cards('s3 h3 c3 s4'));
  hand.raise([]);
  const node = hand.nodes.find((each) => hand.maker.getCard(each) === card('s4'))!;
  const finger = h.touch();
  // Left of the middle, as the following cards lie over the right side.
  finger.start(node.toWorld({ x: -50, y: 0 }));
  hand.show(cards(meanwhile));
  finger.end();
  expect(hand.raised).toEqual(cards(raised));
});
