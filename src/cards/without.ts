/** The hand less each of the cards once. */
export function without(hand: readonly number[], cards: readonly number[]): number[] {
  const rest = [...hand];
  for (const card of cards) {
    const at = rest.indexOf(card);
    if (at >= 0) rest.splice(at, 1);
  }
  return rest;
}
