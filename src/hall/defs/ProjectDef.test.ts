/*
 * Checks ProjectDef's lookups against the card games alone, as addGames isn't called here.
 * UNKNOWN, a game without a row, shows which questions fall back to a default and which throw.
 */
import { expect, test } from 'vitest';
import { GameType } from '../../core/defs/GameDef';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { ProjectDef } from './ProjectDef';

installHost(headlessHost());

test('the registry knows each game, and has an answer for any other', () => {
  const { DDZ, DDZBXP, STARE, RUNFAST, GUANDAN, UNKNOWN } = GameType;
  expect([STARE, UNKNOWN].map(ProjectDef.getGameName)).toEqual(['干瞪眼', '']);
  expect(ProjectDef.getFdGameTypes()).toEqual([DDZ, RUNFAST, GUANDAN]);
  expect([DDZ, DDZBXP, UNKNOWN].map(ProjectDef.getHelpPrefab)).toEqual([
    'LordProductRuleView.prefab',
    'LordProductRuleView.prefab',
    null,
  ]);
  expect([DDZ, UNKNOWN].map(ProjectDef.getDialectDef)).toEqual([undefined, null]);
  // DDZ does have a row: the nulls come from its missing ruleConfig and its empty landResultItem.
  expect([ProjectDef.getRuleConfig(DDZ), ProjectDef.getLandResultItem(DDZ)]).toEqual([null, null]);
  expect(() => ProjectDef.isSupportDialect(UNKNOWN)).toThrow('GameSys isSupportDialect no exist');
});
