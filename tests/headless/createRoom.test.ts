/*
 * Opens the room creation window with two games, the second made up from the first, and follows
 * the tabs from one game's rules to the other's and back. Spies supply the list of games and the
 * second one's rules, and catch the request to create a room.
 */
import { expect, test, vi } from 'vitest';
import { GameType } from '../../src/core/defs/GameDef';
import { ProjectDef } from '../../src/hall/defs/ProjectDef';
import { host } from '../../src/host/host';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { ConfigMJHAEB } from '../../src/rulesets/mjhaeb/ConfigMJHAEB';
import { MahjongHaebRuleConfig } from '../../src/rulesets/mjhaeb/MahjongHaebRuleConfig';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { openClient } from './client';

test('a further game with rules of its own has a tab that leads to them, and back', async () => {
  const { h, scene } = await openClient();
  await scene('hallScene', 30_000);
  // The same choices under another key, so the group on show tells whose rules these are.
  const rules = { type: 'object', version: 1, rounds: MahjongHaebRuleConfig.Config.jushu };
  const further = { ...ConfigMJHAEB, gameType: GameType.MJTDH };
  // Kept before the spy replaces it; calling it through `ProjectDef` inside the mock would recurse
  // without end.
  const { getRuleConfig } = ProjectDef;
  vi.spyOn(ProjectDef, 'getFdOpenGames').mockReturnValue([ConfigMJHAEB, further]);
  vi.spyOn(ProjectDef, 'getRuleConfig').mockImplementation((type) =>
    type === GameType.MJTDH ? (rules as never) : getRuleConfig(type),
  );
  host.storage.set('fdtable_player_save_game', `[${GameType.MJTDH}]`); // the player has chosen it
  uiSystem.openUI('createroomview.prefab');
  await h.until(() => h.find('createroomview'));
  await h.advance(1000);
  const shown = () => ['jushu', 'rounds'].filter((group) => h.find(`createrulecell/content/${group}`));
  expect(shown()).toEqual(['jushu']);
  h.tap(h.get('toggleContainer').children[3]!); // after those of the prefab
  await h.advance(500);
  expect(shown()).toEqual(['rounds']);
  vi.spyOn(ProjectDef, 'isOpenFd').mockReturnValue(true);
  // Stubbed, so the tap sends no request; if it never comes to the call, `lastCall` is undefined
  // and the check fails.
  const create = vi.spyOn(matchSystem, 'CreateRoomReq').mockReturnValue();
  h.tap('btn_create');
  expect(create.mock.lastCall?.[2]).toBe(8);
  h.tap('toggleContainer/toggle_hrb');
  await h.advance(500);
  expect(shown()).toEqual(['jushu']);
});
