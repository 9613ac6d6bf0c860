/** The deck without these cards, each taken out once. */
export function withoutCards(deck: readonly number[], cards: readonly number[]): number[] {
  const rest = [...deck];
  for (const card of cards) {
    const index = rest.indexOf(card);
    if (index < 0) throw new Error(`the deck has no card ${card} left`);
    rest.splice(index, 1);
  }
  return rest;
}

/**
 * Deals in packets: with steps 6, 12 and 17 every hand grows to 6 cards, then to 12, then to 17. A hand that begins
 * with ordered cards gets fewer from the deck.
 */
export function dealHands(
  deck: readonly number[],
  seats: number,
  steps: readonly number[],
  ordered: readonly (readonly number[])[] = [],
): { hands: number[][]; rest: number[] } {
  const rest = withoutCards(deck, ordered.flat());
  const hands = Array.from({ length: seats }, (_, seat) => [...(ordered[seat] ?? [])]);
  for (const size of steps) {
    for (const hand of hands) hand.push(...rest.splice(0, Math.max(0, size - hand.length)));
  }
  return { hands, rest };
}
