import type { RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import { runfastRule } from '../../../src/hall/rooms/rules/runfastRule';
import type { Fields } from '../../wire/Fields';
import { askedRules, noRules } from '../rules';

/** The rules of a table. Times are seconds, switches 0 or 1. */
export type RunfastRules = RuleValues<keyof typeof runfastRule.rules>;

export const coinTableRules: RunfastRules = {
  ...noRules(runfastRule),
  discardTime: 15,
  leadTime: 20,
  passThinkTime: 5,
  mustPlay: 1,
  bombBase: 2,
  tripleABomb: 1,
  mustHeart3: 1,
  shuaiWei: 1,
  cardRecorder: 1,
};

/** What a service may make of them. */
export const choices = {
  discardTime: [10, 25],
  leadTime: [10, 30],
  passThinkTime: [1, 8],
  mustPlay: [0, 1],
  rotateLead: [0, 1],
  bombBase: [0, 5],
  tripleABomb: [0, 1],
  adventureEnabled: [0, 1],
  singleLose: [0, 1],
  shuaiWei: [0, 1],
  mustHeart3: [0, 1],
  cardRecorder: [0, 1],
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): RunfastRules => ({
  ...coinTableRules,
  ...askedRules(runfastRule, asked),
});
