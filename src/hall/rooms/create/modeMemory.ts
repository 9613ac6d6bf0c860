import { kept } from '../../../core/kept';
import { type RoomRule, readRuleNumber } from '../rules/readRule';

/** The Guandan rules that depend on how level cards are played, in the order in which they are stored. */
const ofMode = [
  'mountainOptions',
  'punishOptions',
  'levelUpOptions',
  'bombOptions',
  'payTributeOptions',
] as const;

const modeOf = ({ partnerOptions, levelCardOptions }: RoomRule) =>
  3 * (readRuleNumber(partnerOptions, 1) - 1) + readRuleNumber(levelCardOptions, 3);

/** Null: the rule wasn't offered. */
type Positions = readonly (number | null)[];

const isList = (stored: unknown): stored is [number, Positions][] =>
  Array.isArray(stored) && stored.every(Array.isArray);
const memory = kept('_rulesMap_v2', [], isList);

/** What was chosen last in each mode. */
export const modeMemory = {
  read(rule: RoomRule): RoomRule {
    const positions = new Map(memory.value).get(modeOf(rule));
    return Object.fromEntries(ofMode.map((key, index) => [key, positions?.[index] ?? 1]));
  },
  /** Of those that are offered. */
  write(rule: RoomRule, offered: readonly string[]): void {
    const positions = ofMode.map((key) => (offered.includes(key) ? readRuleNumber(rule[key], 1) : null));
    memory.value = [...new Map(memory.value).set(modeOf(rule), positions)];
  },
};
