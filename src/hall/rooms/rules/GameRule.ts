import type { RoomRule } from './readRule';

/** The values of a room's rules as the server has them. */
export type RuleProperties = Record<string, number>;

/** The rules of one game's rooms, in the forms in which the create screen, the server and the table have them. */
export interface GameRule {
  readonly players: number;
  /** Of the create screen, while nothing has been chosen. */
  readonly defaults: RoomRule;
  /** What a value under a key of the server means for the create screen. The last in the table decides. */
  readonly fromServer: Readonly<Record<string, (value: unknown) => RoomRule>>;
  /** Puts right what depends on more than one value. */
  settle?(rule: RoomRule): void;
  properties(rule: RoomRule): RuleProperties;
  /** The rule string's places: which property stands there; '' for 0. */
  readonly places: readonly string[];
  /** How many games the room plays. */
  games(rule: RoomRule): number;
  texts(properties: RuleProperties, games: number): (string | false)[];
  /** The fields of the table's record that go before its rule string. `echo` is what the server sent. */
  overrides(properties: RuleProperties, echo: RoomRule): object;
}
