import { parseJson } from '../../../net/codec/text';
import { LocalStorageUtil } from '../../util/LocalStorageUtil';
import { type RoomRule, readRuleNumber } from '../rules/readRule';

const KEY = '_rulesMap_v2';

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

function load(): Map<number, Positions> {
  try {
    return new Map(parseJson(LocalStorageUtil.get(KEY, '[]')) as [number, Positions][]);
  } catch {
    return new Map();
  }
}

/** What was chosen last in each mode. */
export const modeMemory = {
  read(rule: RoomRule): RoomRule {
    const positions = load().get(modeOf(rule));
    return Object.fromEntries(ofMode.map((key, index) => [key, positions?.[index] ?? 1]));
  },
  /** Of those that are offered. */
  write(rule: RoomRule, offered: readonly string[]): void {
    const positions = ofMode.map((key) => (offered.includes(key) ? readRuleNumber(rule[key], 1) : null));
    LocalStorageUtil.set(KEY, [...load().set(modeOf(rule), positions)]);
  },
};
