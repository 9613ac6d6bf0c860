import { expect, test } from 'vitest';
import { GameType } from '../../core/defs/GameDef';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { ProjectDef } from './ProjectDef';

installHost(headlessHost());

test('the registry knows each game, and has an answer for any other', () => {
  const { MJHAEB, DDZ, DDZBXP, STARE, RUNFAST, GUANDAN, UNKNOWN } = GameType;
  expect([STARE, UNKNOWN].map(ProjectDef.getGameName)).toEqual(['干瞪眼', '']);
  expect(ProjectDef.getFdGameTypes()).toEqual([MJHAEB, DDZ, RUNFAST, GUANDAN]);
  expect([DDZ, DDZBXP, UNKNOWN].map(ProjectDef.getHelpPrefab)).toEqual([
    'LordProductRuleView.prefab',
    'LordProductRuleView.prefab',
    null,
  ]);
  expect([MJHAEB, DDZ, UNKNOWN].map(ProjectDef.getDialectDef)).toEqual([100, undefined, null]);
  expect([MJHAEB, DDZ].map((type) => ProjectDef.getRuleConfig(type)?.fengding.value)).toEqual([
    16,
    undefined,
  ]);
  expect([MJHAEB, DDZ].map(ProjectDef.getLandResultItem)).toEqual(['SCResultDetail.prefab', null]);
  expect(() => ProjectDef.isSupportDialect(UNKNOWN)).toThrow('GameSys isSupportDialect no exist');
});
