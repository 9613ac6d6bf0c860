import { isPlainObject } from 'es-toolkit';
import type { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import type { GameData } from '../../../net/records/GameData';
import { ProjectDef, roomOf } from '../../defs/ProjectDef';
import type { RuleProperties } from './GameRule';
import { guandanRule } from './guandanRule';
import { hasRuleKey, type RoomRule } from './readRule';

const ruleOf = (type: GameType) => roomOf(type).rule;

/** What a request for a new room carries, and the rule that it was made from. */
export interface PokerFdCreatePayload {
  game_count: number;
  player_count: number;
  desn: string;
  properties: RuleProperties;
  rule: RoomRule;
}

/** The record of a table that plays by the rules of a room. */
export interface RoomTable extends GameData {
  fdRule?: RoomRule | object | null;
  getPlayerCnt?(): number;
  setPlayerCnt?(count: number): void;
  initRuleFromProperty?(rules: string): void;
  surplus?: { hasAllSurplus: boolean };
}

/** What was chosen or what the server says of a room, whole: the rule of the create screen. */
function mergeRule(type: GameType, source?: unknown): RoomRule {
  const { defaults, fromServer, settle } = ruleOf(type);
  const known = isPlainObject(source) ? (source as RoomRule) : {};
  const rule = { ...defaults, ...known };
  for (const [key, read] of Object.entries(fromServer))
    if (hasRuleKey(known, key)) assign(rule, read(known[key]));
  settle?.(rule);
  return rule;
}

const textsOf = (type: GameType, rule: RoomRule): string[] => {
  const game = ruleOf(type);
  return game.texts(game.properties(rule), game.games(rule)).filter((text) => text !== false);
};

/**
 * The rules of friend rooms with cards. What the players chose is one record for each game: the create screen edits
 * it, the device keeps it, and from it come the values for the server, the texts and the table's rule string.
 */
export const PokerFdRule = {
  isPokerFdGame: (type: GameType): boolean => ProjectDef.getGameInfo(type)?.room !== undefined,
  getPokerFdPlayerCount: (type: GameType): number => ProjectDef.getGameInfo(type)?.room?.rule.players ?? 3,
  defaultRuleFor: (type: GameType): RoomRule => ({ ...ruleOf(type).defaults }),
  mergeRule,
  gdRoundCount: (rule: RoomRule): number => guandanRule.games(rule),

  desnFromRule: textsOf,
  desnFromProperty: (type: GameType, properties: object): string[] =>
    textsOf(type, mergeRule(type, properties)),

  buildCreatePayload(type: GameType, chosen: RoomRule): PokerFdCreatePayload {
    const { players: player_count, games, properties } = ruleOf(type);
    const game_count = games(chosen);
    const rule = { ...chosen, RoundCount: game_count };
    return {
      game_count,
      player_count,
      desn: textsOf(type, rule).join(),
      properties: properties(rule),
      rule,
    };
  },

  /** Lets a table play by what the server says of its room. */
  applyToGameData(type: GameType, table: RoomTable | null, echo: RoomRule | null | undefined): void {
    if (!table || !echo) return;
    const { players, properties, places, overrides } = ruleOf(type);
    const rule = mergeRule(type, echo);
    const values = properties(rule);
    table.fdRule = rule;
    table.setPlayerCnt?.(players);
    assign(table, overrides(values, echo));
    if (table.surplus) table.surplus.hasAllSurplus = values.cardrecorder === 1;
    table.initRuleFromProperty?.(places.map((key) => values[key] ?? 0).join());
  },
};
