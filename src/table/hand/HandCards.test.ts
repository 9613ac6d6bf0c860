import { expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { cards, h } from '../testTable';
import { HandCards } from './HandCards';

test('a swipe under way raises nothing once the hand has other cards', () => {
  const layer = Object.assign(new Node('hand'), { width: 1280, height: 251 });
  canvas.addChild(layer);
  const hand = layer.addComponent(HandCards);
  hand.gap = 60;
  hand.bind(() => true, { onSelectionChange: () => {} });
  const swipe = (meanwhile: string) => {
    hand.show(cards('s3 h3 c3 s4'));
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
  expect([swipe('s3 h3 c3 s4'), swipe('s3 h3 c3 s4 d9 h9')]).toEqual([2, 0]);
});
