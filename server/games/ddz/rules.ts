import { ddzRule } from '../../../src/hall/rooms/rules/ddzRule';
import { noRules, type RuleValues } from '../../../src/hall/rooms/rules/GameRule';
import type { Fields } from '../../wire/Fields';
import { askedRules } from '../askedRules';

/** The rules of a table, by the names that clients send. Times are seconds, switches 0 or 1. */
export type DdzRules = RuleValues<keyof typeof ddzRule.rules>;

export const coinTableRules: DdzRules = {
  ...noRules(ddzRule),
  discardtime: 15,
  calltime: 15,
  leadtime: 20,
  passthinktime: 15,
  cardrecorder: 1,
  emote: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): DdzRules => ({ ...coinTableRules, ...askedRules(ddzRule, asked) });

/** After a bomb, a rocket or a spring. */
export const raise = (multiplier: number, { bombcap }: DdzRules): number =>
  bombcap ? Math.min(bombcap, multiplier * 2) : multiplier * 2;
