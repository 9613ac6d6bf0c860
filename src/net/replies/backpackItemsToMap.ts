type BackpackItem = { item_id?: unknown; itemId?: unknown; amount?: unknown } | null;

/** Item counts by id, from the list of a bag reply or from a record of counts. */
export function backpackItemsToMap(items: unknown): Record<string, number> {
  if (!items) return {};
  const counts = Array.isArray(items)
    ? items
        .filter((item: BackpackItem) => item)
        .map((item) => [Number(item.item_id ?? item.itemId), Number(item.amount)] as const)
        .filter(([id, count]) => id > 0 && count > 0)
    : Object.entries(items).map(([id, count]) => [id, Number(count)] as const);
  return Object.fromEntries(counts);
}
