/*
 * Loads what the table needs and then builds it under its scene, in two steps, so that mounting is
 * synchronous and works on finished resources. Only the prefab and the skin are handed from the
 * first step to the second; the other pictures are merely loaded ahead.
 */
import { instantiate } from '../../../engine/instantiate';
import type { Node } from '../../../engine/node';
import { Sprite } from '../../../engine/sprite';
import { PokerCardAtlas } from '../../../table/cards/PokerCardAtlas';
import { PokerCardPrefab } from '../../../table/cards/PokerCardPrefab';
import { loadFrom } from '../../../table/loads';
import { pokerSkinMgr } from '../../../table/skins/PokerSkinMgr';
import { DdzTable } from './DdzTable';
import { DdzUiAtlas } from './DdzUiAtlas';

/** Pictures without which the table can do. */
const extras = () => [
  PokerCardAtlas.load(),
  PokerCardAtlas.loadOverrides(),
  PokerCardPrefab.loadAll(),
  DdzUiAtlas.load(),
];

/** What the table is made of. */
export async function loadTable() {
  // A failed prefab or skin rejects the whole load. The extras are wrapped in allSettled, so a
  // failure among them is ignored, though the table still waits until each has finished or failed.
  const [prefab, skin] = await Promise.all([
    loadFrom('module_ddz', 'prefab/ddzJdPlayView', 'prefab'),
    pokerSkinMgr.loadTableSpriteFrame(),
    Promise.allSettled(extras()),
  ]);
  return { prefab, skin };
}

/** Puts it under its scene. */
export function mountTable(scene: Node, { prefab, skin }: Awaited<ReturnType<typeof loadTable>>): DdzTable {
  const node = instantiate(prefab);
  scene.addChild(node);
  // Either ground may be missing, and without a skin both keep the picture they have.
  for (const ground of [node.getChildByName('bg'), scene.getChildByName('tableBackground')])
    if (ground && skin) ground.getComponent(Sprite)!.frame = skin;
  const table = node.getComponent(DdzTable)!;
  table.assemble();
  const deck = pokerSkinMgr.getStackRes('high');
  if (deck) table.deal.deck.getComponent(Sprite)!.setSFAsyncEx(deck);
  return table;
}
