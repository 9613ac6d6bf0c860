import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';

/** The cards of the open match list. */
export const matchesIn = (h: Harness): Node[] =>
  h.find('listbg/list/view/content')?.children.filter(({ active }) => active) ?? [];

/** From the lobby, or the open match list, to a table of the first match. */
export async function joinFirstMatch(h: Harness, button: string): Promise<void> {
  if (!h.find('matchview')) h.tap(button);
  await h.until(() => matchesIn(h).length > 0);
  await h.advance(1000);
  h.tap(matchesIn(h)[0]!);
}
