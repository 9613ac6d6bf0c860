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

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): RunfastRules => ({
  ...coinTableRules,
  ...askedRules(runfastRule, asked),
});
