import { groupBy } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import type { Node } from '../../../engine/node';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { SMALL_JOKER } from '../rules/points';

/** The cards of each bomb in the hand, the rocket included; of those only which got one of the new cards, if any. */
export function bombsIn(hand: readonly Node[], added: readonly number[] = []): Node[][] {
  const cardOf = (node: Node) => PokerCardNode.getCard(node)!;
  const ranks = groupBy(hand, (node) => Math.min(SMALL_JOKER, CardCodec.point(cardOf(node))));
  return Object.entries(ranks).flatMap(([rank, nodes]) => {
    const isWhole = nodes.length === (Number(rank) === SMALL_JOKER ? 2 : 4);
    const isNew = added.length === 0 || nodes.some((node) => added.includes(cardOf(node)));
    return isWhole && isNew ? [nodes] : [];
  });
}
