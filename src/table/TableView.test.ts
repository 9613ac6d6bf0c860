/*
 * Drives two TableView subclasses through the node tree and the message bus, over one stubbed
 * system whose gameData replay fills in. LostTable goes through the real mount and is expected to
 * fail there. StandingTable begins with a table, so enabling it skips the mount and the replay
 * message can draw at once. What happens on that table is noted in the shared done, in order.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../core/bus/viewMsg';
import { EventId } from '../core/defs/EventDef';
import { timer } from '../core/Timer';
import { Node } from '../engine/node';
import { component } from '../engine/registry';
import { canvas } from '../engine/scene';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import { clockAt, waits } from '../net/systems/way/waits';
import { way } from '../net/systems/way/way';
import { uiManager } from '../ui/UIManagerEx';
import type { PokerSystem } from './flow/PokerSystem';
import { holds } from './holds';
import type { PokerData } from './state/PokerData';
import type { MountedTable, TableGame } from './TableGame';
import { TableView } from './TableView';
import { h } from './testTable';

const exitToHallFromGame = vi.fn();
const system = { gameData: null, exitToHallFromGame } as unknown as PokerSystem<PokerData>;
vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue(system);
way.subscribe(waits, clockAt);

@component('LostTable')
class LostTable extends TableView<MountedTable<PokerData>, PokerData, object> {
  protected override readonly game = {
    system,
    bundle: 'module_ddz',
    prefab: 'prefab/lost',
    afterReplay: 'over',
  } as TableGame<PokerData, MountedTable<PokerData>>;
  protected override readonly events: object = {};
}

/** What has been done on a table that stands already. */
let done: string[] = [];
@component('StandingTable')
class StandingTable extends LostTable {
  protected override table = {
    clear: () => {},
    draw: () => void done.push('drawn'),
  } as unknown as MountedTable<PokerData>;
  protected override readonly events = { over: () => void done.push('last scores') };
}

/** Where a hand has been replayed that has come so far. */
function replay(data: object): void {
  system.gameData = { gameStart: true, isResultStage: () => false, ...data } as unknown as PokerData;
  const table = new Node();
  table.addComponent(StandingTable);
  canvas.addChild(table);
  done = [];
  msgCenter.notify(convertMsg2ViewMsg(EventId.HISTORY_END_ACK));
}

async function advance(ms: number): Promise<void> {
  // A wait that arms itself again needs a later update to run out, so time passes in steps of 50
  // with an update after each.
  for (let passed = 0; passed < ms; passed += 50) {
    await h.advance(50);
    timer._update();
  }
}

afterEach(() => {
  canvas.destroyAllChildren();
  system.gameData = null;
});

test('a table that can’t be loaded sends its player to the lobby, but nobody who has left it', async () => {
  // The mock's calls add up over both rounds, so the one that expects none goes first.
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

test('an answer that never comes is given up once nothing moves on the table', async () => {
  // isAskedEarly stays true here, so the redraw that follows arms the wait again and this may run
  // more than once.
  const missAnswer = () => void done.push('given up');
  replay({ isAskedEarly: true, missAnswer });
  holds.take('play', 5000);
  await advance(1000);
  expect(done).not.toContain('given up');
  holds.free('play');
  // While the hold lasts, the wait is renewed every 200 ms, so 300 covers what is left of the last
  // one.
  await advance(300);
  expect(done).toContain('given up');
});

// With the result open, onReplayed opens it instead of telling the event, so only the redraw is
// noted.
test.each([
  [false, ['drawn', 'last scores']],
  [true, ['drawn']],
])('after the replay of a whole hand, with its result open: %s', (isOpen, shown) => {
  vi.spyOn(uiManager, 'hasInView').mockReturnValueOnce(isOpen);
  replay({ isResultStage: () => true });
  expect(done).toEqual(shown);
});
