/*
 * Checks that showing all the seats at once still leaves a side without a player invisible.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../../../../engine/instantiate';
import { node, prefab } from '../../../../engine/prefab';
import { testSystem } from '../../testSystem';
import { sides } from '../sides';
import { CharacterManager } from './CharacterManager';

test('at a table for three nobody sits opposite', () => {
  const data = testSystem.begin();
  data.setPlayerCnt(3);
  for (const seat of [0, 1, 2])
    data.playerInfoMap_[seat] = Object.assign(testSystem.createPlayerInfo(), { seat });
  data.selfSeat = 0;
  const places = sides.map((side) => node(`character${side}`, {}, [], [node('avatar')]));
  const seats = instantiate(prefab('characterInfo', {}, [], places)).addComponent(CharacterManager);
  seats.onInit();
  seats.setCharacterIsVisible(true);
  // By side: left, opposite, right, own. onInit has hidden all four through reset, so each 255
  // comes from the last call.
  expect(seats.characterViews_.map(({ opacity }) => opacity)).toEqual([255, 0, 255, 255]);
});
