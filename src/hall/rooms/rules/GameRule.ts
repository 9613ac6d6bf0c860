import { mapValues, pickBy } from 'es-toolkit';
import type { RuleOption } from '../create/RuleRow';
import { type RoomRule, readRuleFlag, readRuleNumber } from './readRule';

/** A rule of a room. The server's name for it is its key in `GameRule.rules`. */
export interface Rule {
  /** Where it stands in the rule string, by which the table plays. */
  place: number;
  /** What stands on the create screen, and then on the device, while nothing has been chosen. */
  first: RoomRule;
  /** What was chosen, as a number for the server. */
  send(chosen: RoomRule): number;
  /** What that number means for the create screen. */
  receive(value: unknown): RoomRule;
  /** On the board of the room. A mere text stands there while the rule is on. */
  says?: string | ((value: number, games: number) => string | readonly string[]);
  /** Its box on the create screen. A rule without one has a line there: see the page of the game. */
  box?: RuleBox;
}

export interface RuleBox extends RuleOption {
  /** Boxes are placed in their order, four in a line. This one stands elsewhere: 5 is the second of the second line. */
  at?: number;
}

/** Only the server sets it. A room's own rule string has 0 there. */
interface Given {
  place: number;
  /** In seconds: 0 says nothing. */
  isTime?: boolean;
}

/** The rules of one game's rooms. */
export interface GameRule<Key extends string = string> {
  readonly players: number;
  /** In the order in which the board tells them. */
  readonly rules: Readonly<Record<Key, Rule | Given>>;
  /** What else the create screen keeps. The server doesn't hear of it. */
  readonly others: RoomRule;
  /** Puts right what depends on more than one value. */
  settle?(rule: RoomRule, source: RoomRule): void;
  /** How many games the room plays. */
  games(rule: RoomRule): number;
  /** Fields of the table's record that go before its rule string. New rules do without. `echo` is what the server sent. */
  overrides(values: RuleValues, echo: RoomRule): object;
}

/** By the server's names. */
export type RuleValues<Key extends string = string> = Record<Key, number>;

/** Everything is 0, or off. */
export const noRules = <Key extends string>({ rules }: GameRule<Key>) => mapValues(rules, () => 0);

const isRule = (rule: Rule | Given): rule is Rule => 'send' in rule;

/** Those about which the players have a say. */
export const chosenRules = (rules: GameRule['rules']) => pickBy(rules, isRule) as Record<string, Rule>;

/** The values in the order of the rule string. */
export function ruleString(game: GameRule, values: Readonly<Partial<RuleValues>>): string {
  const places: number[] = [];
  for (const [key, { place }] of Object.entries(game.rules)) places[place] = values[key] ?? 0;
  return Array.from(places, (value) => value ?? 0).join();
}

/** The server's numbers of what was chosen. */
export const propertiesOf = (game: GameRule, chosen: RoomRule): RuleValues =>
  mapValues(chosenRules(game.rules), (rule) => rule.send(chosen));

interface Either {
  place: number;
  /** What the create screen and the device call it. */
  key: string;
  /** What stands there when it's on, and when it's off. */
  values?: readonly [on: unknown, off: unknown];
  /** The same for the server. */
  numbers?: readonly [on: number, off: number];
  isOn?: boolean;
  /** Without this it is off. */
  needs?(chosen: RoomRule): boolean;
  says?: Rule['says'];
}

/** A rule that is on or off. */
export function either({
  key,
  values = [true, false],
  numbers = [1, 0],
  isOn = false,
  needs,
  ...more
}: Either): Rule {
  const first = isOn ? 0 : 1;
  const read = (value: unknown) =>
    typeof values[0] === 'boolean' ? readRuleFlag(value) : readRuleNumber(value, Number(values[first]));
  return {
    ...more,
    first: { [key]: values[first] },
    send: (chosen) => numbers[read(chosen[key]) === values[0] && (needs?.(chosen) ?? true) ? 0 : 1],
    // A number that is neither says nothing.
    receive: (value) => ({
      [key]: values[numbers.indexOf(readRuleNumber(value, numbers[first]))] ?? values[first],
    }),
  };
}

/** The same with a box to tick, and the text beside it. The board says it too, while it's on. */
export function box({ text, at, ...rule }: Either & { text: string; at?: number }): Rule {
  const { key, values: [on, off] = [true, false], needs } = rule;
  return {
    ...either({ says: text, ...rule }),
    box: { name: key, text, at, sets: { [key]: on }, unsets: { [key]: off }, isShown: needs },
  };
}
