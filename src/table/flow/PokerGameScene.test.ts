/*
 * Mounts the scene once for each kind of match and records which views it opens and how often it
 * asks for a seat. Both calls are replaced by spies, so nothing is really shown or sent. What
 * differs between the cases is the record in `userMatch.startMatchinfo`, whose flags the scene
 * reads, and resets, each time it is enabled.
 */
import { expect, test, vi } from 'vitest';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { headless } from '../../engine/headless/headless';
import { instantiate } from '../../engine/instantiate';
import { comp, prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { canvas } from '../../engine/scene';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystem } from '../../net/systems/GameSystem';
import { uiSystem } from '../../ui/BaseUISystem';
import { uiManager } from '../../ui/UIManagerEx';
import { PokerGameScene } from './PokerGameScene';

installHost(headlessHost());
const h = await headless();
uiSystem.init();
const opened = vi.spyOn(uiManager, 'showInRootAsync').mockReturnValue(1);
const asked = vi.spyOn(gameSystem, 'reqEnterMatch').mockReturnValue();

/**
 * Registered under this name because the scene adds its play view by the string in `playView`.
 */
@component('SomePlayView')
class SomePlayView extends Component {}
const scene = prefab('someScene', {}, [comp(PokerGameScene, { playView: 'SomePlayView' })]);

/**
 * The scene's delay runs on `timer`, which is updated by hand once the engine's time has moved on.
 */
const advance = async (ms: number) => {
  await h.advance(ms);
  timer._update();
};

const between = { _skipEnterReq: true };
const staying = { _showZuZhuoFirst: true };
// Both numbers are totals since the scene was mounted. A staying player at a coin table has 0 at
// once and 1 after the 500 ms delay, while a friend room skips that delay and has 1 both times.
test.each<[why: string, match: Partial<MatchInfo>, views: string[], atOnce: number, later: number]>([
  ['a new match', {}, ['zuZhuo.prefab'], 1, 1],
  ['a coin table between two hands', between, ['zuZhuo.prefab', 'landResult.prefab'], 0, 0],
  ['another hand at a coin table', staying, ['zuZhuo.prefab'], 0, 1],
  ['a friend room', { matchTypeString: 'fdtable', ...staying }, [], 1, 1],
  ['a friend room between two hands', { matchTypeString: 'fdtable', ...between }, [], 0, 0],
])('%s: what opens, and when the seat is asked for', async (_, match, views, atOnce, later) => {
  // The flags are copied into a fresh record, as the scene sets them to false there; `between` and
  // `staying` keep theirs for the next case.
  userMatch.startMatchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'island' }, match);
  for (const spy of [opened, asked]) spy.mockClear();
  const root = instantiate(scene);
  canvas.addChild(root);
  expect(root.getComponent(SomePlayView)).not.toBeNull();
  expect(opened.mock.calls.map(([{ name }]) => name)).toEqual(views);
  expect(asked).toHaveBeenCalledTimes(atOnce);
  await advance(600);
  expect(asked).toHaveBeenCalledTimes(later);

  // What was asked for once is done: the scene enabled again enters like any other, unless it closes first.
  root.active = false;
  root.active = true;
  // Closing drops any waiting request. The count still rises by one only because the flags are
  // used up, so that enabling the scene again asks at once.
  root.active = false;
  await advance(600);
  expect(asked).toHaveBeenCalledTimes(later + 1);
  root.destroy();
});

test('a scene that closes early asks for no seat', async () => {
  userMatch.startMatchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'island' }, staying);
  asked.mockClear();
  const root = instantiate(scene);
  canvas.addChild(root);
  // Disabled before the 500 ms are over, the scene clears its timers, and the waiting request goes
  // with them.
  root.active = false;
  await advance(600);
  expect(asked).not.toHaveBeenCalled();
});
