/*
 * Chooses the cards of a selected bomb that burn, and keeps a flame on each of them. The hand
 * layer calls burningCards with the readings of the selection and the columns on display, then
 * passes the matching views to burn. The flames are children of the card nodes, so they move along
 * with the cards.
 */
import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Skeleton } from '../../../../engine/skeleton';
import { loadFrom } from '../../../../table/loads';
import type { GuandanCard } from '../../rules/GuandanCard';
import { GUANDAN_CARD_PATTERN as Kind } from '../../rules/GuandanCardDefine';
import type { GuandanCardPattern } from '../../rules/GuandanCardPattern';
import { isBombKindPattern } from '../../rules/kinds';
import { GuandanCardView } from '../cards/GuandanCardView';

/** Which cards burn when a selection can be read as these plays: one on top of the others, so that it is seen. */
export function burningCards(
  readings: readonly GuandanCardPattern[],
  columns: readonly GuandanCardPattern[],
): GuandanCard[] {
  // The first reading decides whether it is a bomb; without any reading nothing burns.
  const kind = readings[0]?.getPattern();
  if (kind === undefined || !isBombKindPattern(kind)) return [];
  const cards = readings.at(-1)!.getCards();
  // When one column holds the whole selection, its last card burns, even if that one isn't
  // selected: with four cards chosen from a column of six, the flame is on the sixth.
  const column = columns.find((each) => cards.every((card) => each.containsCardByUUID(card)));
  if (column) return column.getCards().slice(-1);
  if (kind === Kind.STRAIGHT_FLUSH) return []; // scattered over the hand, until it is locked
  // Spread over several columns, four jokers burn at the second and the fourth.
  if (kind === Kind.BOMB_JOKER) return [cards[1]!, cards.at(-1)!];
  // Wild cards are passed over, so the flame sits on the last natural card of the bomb.
  return cards.filter((card) => !card.isWildFlag()).slice(-1);
}

/** The flames on a selected bomb. */
export class BombFire {
  private flames: Node[] = [];

  burn(cards: readonly GuandanCardView[]): void {
    const burning = this.flames.map((flame) => flame.parent);
    // The same cards burn already, so their flames go on instead of starting anew with every
    // change of the selection.
    if (cards.length === burning.length && cards.every(({ node }) => burning.includes(node))) return;
    for (const flame of this.flames) flame.destroy();
    // The nodes are there at once, while the skeleton is still loading, so the next call can
    // already compare their parents.
    this.flames = cards.map(({ node }) => {
      const flame = assign(new Node('cardAnim'), { y: GuandanCardView.HEIGHT / 2 });
      node.addChild(flame);
      return flame;
    });
    for (const flame of this.flames) light(flame);
  }
}

async function light(flame: Node): Promise<void> {
  const data = await loadFrom('module_poker_common', 'deps/json/zhadanpaixing', 'skeleton').catch(() => null);
  // The selection may have changed during loading, and burn has then destroyed this flame. If
  // loading failed, the node stays without a picture.
  if (!data || !flame.isValid) return;
  const skeleton = flame.addComponent(Skeleton);
  skeleton.data = data;
  skeleton.setAnimation(0, '1', true);
}
