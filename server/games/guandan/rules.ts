import { clamp } from 'es-toolkit';
import { CardPoint } from '../../../src/cards/CardCodec';
import { noRules, type RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import { guandanRule } from '../../../src/hall/rooms/rules/guandanRule';
import type { Fields } from '../../wire/Fields';
import { askedRules } from '../askedRules';

/** The rules of a table, by the names that clients send. Times are seconds, switches 0 or 1. */
export type GuandanRules = RuleValues<keyof typeof guandanRule.rules>;

export enum UpgradeMode {
  /** Every hand is played at the two. */
  AlwaysTwo = 0,
  /** The teams rise from the two to the ace. */
  Upward = 1,
  Random = 2,
}

export const coinTableRules: GuandanRules = {
  ...noRules(guandanRule),
  leadtime: 20,
  discardtime: 15,
  contribute: 1,
  contributetime: 15,
  returntime: 15,
  upgrademode: UpgradeMode.Upward,
  emote: 1,
  doubleupgrade: 3,
  cardrecorder: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): GuandanRules => ({
  ...coinTableRules,
  ...askedRules(guandanRule, asked),
  upgrademode:
    asked.number('upgrademode') in UpgradeMode ? asked.number('upgrademode') : UpgradeMode.AlwaysTwo,
  fanshanresetrank: clamp(asked.number('fanshanresetrank'), CardPoint.P2, CardPoint.A),
  doubleupgrade: asked.number('doubleupgrade') === 4 ? 4 : 3,
});
