/*
 * Follows a hand with two equal cards through raising, a deferred play and removal, where a mix-up
 * would touch both or the wrong one. At the end it lays out nine played cards to check where a
 * second row begins.
 */
import { expect, test } from 'vitest';
import { timer } from '../../core/Timer';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { PokerCardNode } from '../cards/PokerCardNode';
import { PlayedCards } from '../plays/PlayedCards';
import { deferLiveAiSelfPlay } from '../prelude/LiveAiPlayPrelude';
import { h } from '../testTable';
import { HandCards } from './HandCards';

test('of two equal cards, one is raised and goes, and one stays', async () => {
  const layer = new Node('hand');
  const hand = layer.addComponent(HandCards);
  let made = 0;
  hand.maker = {
    ...ops,
    // Counts the nodes made: equal cards need one each, so three in all.
    create: (card) => {
      made++;
      return PokerCardNode.create(card);
    },
  };
  canvas.addChild(layer);
  hand.show([1233, 1233, 17]);
  hand.raise([1233]);
  expect([hand.raised, made]).toEqual([[1233], 3]);
  hand.raise([]);
  let isDrawn = false;
  const play = () =>
    deferLiveAiSelfPlay({
      host: hand,
      isSelf: true,
      cards: [1233],
      nodes: hand.nodes,
      cardOps: ops,
      hint: {} as never,
      keepsOthers: true,
      play: () => {
        isDrawn = true;
      },
    });
  const isTaken = play();
  await h.until(() => {
    timer._update();
    return isDrawn;
  }, 5000);
  expect([isTaken, hand.raised]).toEqual([true, [1233]]);
  hand.raise([]);
  // Raises the second of the equal cards; with either one up, the play isn't deferred.
  ops.setSelected(hand.nodes[1]!, true);
  expect(play()).toBe(false);
  hand.raise([1233]);
  // Of the equal cards the raised one goes, so nothing is left standing.
  hand.show([1233, 17]);
  expect(hand.nodes.map(PokerCardNode.getCard)).toEqual([1233, 17]);
  expect(hand.raised).toEqual([]);
  const left = new Node();
  canvas.addChild(left);
  new PlayedCards(left, 'left', hand.maker, { column: 40, row: 48, start: 43.5 }).show(
    [1, 2, 3, 4, 5, 6, 7, 8, 9].map((point) => 16 * point + 1),
  );
  await h.advance(500);
  // The last card starts the second row: back at 43.5, and 48 lower.
  expect([left.children.at(-1)!.x, left.children.at(-1)!.y]).toEqual([43.5, -48]);
});
const { getCard, isSelected, setSelected, setChoseState } = PokerCardNode;
const ops = { getCard, isSelected, setSelected, setChoseState };
