import { clamp } from 'es-toolkit';
import { CardPoint } from '../../../src/cards/CardCodec';
import type { RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import { guandanRule } from '../../../src/hall/rooms/rules/guandanRule';
import type { Fields } from '../../wire/Fields';
import { askedRules, noRules } from '../rules';

/** The rules of a table. Times are seconds, switches 0 or 1. */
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
  leadTime: 20,
  discardTime: 15,
  contribute: 1,
  contributeTime: 15,
  returnTime: 15,
  upgradeMode: UpgradeMode.Upward,
  emote: 1,
  doubleUpgrade: 3,
  cardRecorder: 1,
};

/** What a service may make of them. */
export const choices = {
  discardTime: [10, 25],
  leadTime: [10, 30],
  contribute: [0, 1],
  upgradeMode: [UpgradeMode.AlwaysTwo, UpgradeMode.Upward, UpgradeMode.Random],
  doubleOpen: [0, 1],
  emote: [0, 1],
  cardRecorder: [0, 1],
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): GuandanRules => ({
  ...coinTableRules,
  ...askedRules(guandanRule, asked),
  upgradeMode:
    asked.number('upgrademode') in UpgradeMode ? asked.number('upgrademode') : UpgradeMode.AlwaysTwo,
  fanShanResetRank: clamp(asked.number('fanshanresetrank'), CardPoint.P2, CardPoint.A),
  doubleUpgrade: asked.number('doubleupgrade') === 4 ? 4 : 3,
});
