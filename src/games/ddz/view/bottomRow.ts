import { isEqual } from 'es-toolkit';
import type { Node } from '../../../engine/node';
import { cardNodesIn, layOutCards } from '../../../table/cards/cardRows';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { PokerCardPrefabType } from '../../../table/cards/PokerCardPrefab';
import type { DdzData } from '../state/DdzData';

/** Between the cards in the top bar. */
export const BOTTOM_GAP = 55;

/** The bottom cards as a small row, those darkened that the landlord has played. */
export function drawBottomRow(row: Node, table: DdzData, gap = BOTTOM_GAP, scale = 1): void {
  let nodes = cardNodesIn(row);
  if (!isEqual(nodes.map(PokerCardNode.getCard), table.bottomCards)) {
    for (const node of nodes) node.destroy();
    nodes = layOutCards(row, table.bottomCards, gap, PokerCardPrefabType.BOTTOM, scale);
  }
  const played = table.getPlayer(table.lordSeat)?.lastDiscardList.flat() ?? [];
  for (const node of nodes) {
    PokerCardNode.setBottomPlayedMask(node, played.includes(PokerCardNode.getCard(node)!));
  }
}
