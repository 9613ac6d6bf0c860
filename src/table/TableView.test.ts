import { expect, test, vi } from 'vitest';
import { Node } from '../engine/node';
import { component } from '../engine/registry';
import { canvas } from '../engine/scene';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import type { PokerSystem } from './flow/PokerSystem';
import type { PokerData } from './state/PokerData';
import type { MountedTable, TableGame } from './TableGame';
import { TableView } from './TableView';
import { h } from './testTable';

const exitToHallFromGame = vi.fn();
const system = { gameData: null, exitToHallFromGame } as unknown as PokerSystem<PokerData>;
vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue(system);

@component('LostTable')
class LostTable extends TableView<MountedTable<PokerData>, PokerData, object> {
  protected override readonly game = {
    system,
    bundle: 'module_ddz',
    prefab: 'prefab/lost',
  } as TableGame<PokerData, MountedTable<PokerData>>;
  protected override readonly events = {};
}

test('a table that can’t be loaded sends its player to the lobby, but nobody who has left it', async () => {
  for (const [hasLeft, times] of [
    [true, 0],
    [false, 1],
  ] as const) {
    const table = new Node();
    table.addComponent(LostTable);
    canvas.addChild(table);
    if (hasLeft) table.active = false;
    await h.advance(500);
    expect(exitToHallFromGame).toHaveBeenCalledTimes(times);
    table.destroy();
  }
});
