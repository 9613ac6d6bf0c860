import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';

const plates = ['trustView/bg/plate', 'trustView/plate', 'trustLayer/plate'];

/** Where a table says that the server plays for the player. */
export const trustPlate = (h: Harness): Node | null | undefined =>
  plates.map((path) => h.find(path)).find(Boolean);

/** By the plate's button, where not any tap will do. */
export const endTrust = (h: Harness): void =>
  h.tapAt((h.find('trustLayer/btn') ?? trustPlate(h)!).toWorld({ x: 0, y: 0 }));
