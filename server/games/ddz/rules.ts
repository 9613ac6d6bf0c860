import { ddzRule } from '../../../src/hall/rooms/rules/ddzRule';
import type { RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import type { Fields } from '../../wire/Fields';
import { askedRules, noRules } from '../rules';

/** The rules of a table. Times are seconds, switches 0 or 1. */
export type DdzRules = RuleValues<keyof typeof ddzRule.rules>;

export const coinTableRules: DdzRules = {
  ...noRules(ddzRule),
  discardTime: 15,
  callTime: 15,
  leadTime: 20,
  passThinkTime: 15,
  cardRecorder: 1,
  emote: 1,
};

/** What a service may make of them. */
export const choices = {
  discardTime: [10, 25],
  leadTime: [10, 30],
  allowDouble: [0, 1],
  bombCap: [0, 3, 24],
  cardRecorder: [0, 1],
  emote: [0, 1],
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): DdzRules => ({ ...coinTableRules, ...askedRules(ddzRule, asked) });

/** After a bomb, a rocket or a spring. */
export const raise = (multiplier: number, { bombCap }: DdzRules): number =>
  bombCap ? Math.min(bombCap, multiplier * 2) : multiplier * 2;
