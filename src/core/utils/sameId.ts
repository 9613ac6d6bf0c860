type Id = number | string | bigint | null | undefined;

/** Ids of 64 bits come as number or as text. Two are the same when both are given and read the same. */
export function sameId(a: Id, b: Id): boolean {
  const [left, right] = [a, b].map((id) => String(id ?? '').trim());
  return left !== '' && left === right;
}
