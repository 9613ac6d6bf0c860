import { noRules, type RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import { runfastRule } from '../../../src/hall/rooms/rules/runfastRule';
import type { Fields } from '../../wire/Fields';
import { askedRules } from '../askedRules';

/** The rules of a table, by the names that clients send. Times are seconds, switches 0 or 1. */
export type RunfastRules = RuleValues<keyof typeof runfastRule.rules>;

export const coinTableRules: RunfastRules = {
  ...noRules(runfastRule),
  discardtime: 15,
  leadtime: 20,
  passthinktime: 5,
  mustplay: 1,
  bombbase: 2,
  tripleabomb: 1,
  mustheart3: 1,
  shuaiwei: 1,
  cardrecorder: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): RunfastRules => ({
  ...coinTableRules,
  ...askedRules(runfastRule, asked),
});
