import { isPlainObject } from 'es-toolkit';
import type { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import { ProjectDef, roomOf } from '../../defs/ProjectDef';
import type { RoomTable } from '../table/roomTable';
import { chosenRules, propertiesOf, type RuleValues, ruleString, serverName, valuesOf } from './GameRule';
import { guandanRule } from './guandanRule';
import { hasRuleKey, type RoomRule } from './readRule';

const ruleOf = (type: GameType) => roomOf(type).rule;

/** What a request for a new room carries, and the rule that it was made from. */
export interface PokerFdCreatePayload {
  game_count: number;
  player_count: number;
  desn: string;
  properties: RuleValues;
  rule: RoomRule;
}

const defaultRuleFor = (type: GameType): RoomRule => {
  const game = ruleOf(type);
  const rule = { ...game.others };
  for (const { first } of Object.values(chosenRules(game))) assign(rule, first);
  return rule;
};

/** What was chosen or what the server says of a room, whole: the rule of the create screen. */
function mergeRule(type: GameType, source?: unknown): RoomRule {
  const game = ruleOf(type);
  const known = isPlainObject(source) ? (source as RoomRule) : {};
  const rule = { ...defaultRuleFor(type), ...known };
  for (const [name, { receive }] of Object.entries(chosenRules(game))) {
    const key = serverName(name);
    if (hasRuleKey(known, key)) assign(rule, receive(known[key]));
  }
  game.settle?.(rule, known);
  return rule;
}

/** What the room's board says. */
function textsOf(type: GameType, chosen: RoomRule, games = ruleOf(type).games(chosen)): string[] {
  return Object.values(chosenRules(ruleOf(type))).flatMap(({ send, says = [] }) => {
    const value = send(chosen);
    if (typeof says === 'function') return says(value, games);
    return value > 0 ? says : [];
  });
}

/**
 * The rules of friend rooms with cards. What the players chose is one record for each game: the create screen edits
 * it, the device keeps it, and from it come the values for the server, the texts and the table's rule string.
 */
export const PokerFdRule = {
  isPokerFdGame: (type: GameType): boolean => ProjectDef.getGameInfo(type)?.room !== undefined,
  defaultRuleFor,
  mergeRule,

  /** @others */
  getPokerFdPlayerCount: (type: GameType): number => ProjectDef.getGameInfo(type)?.room?.rule.players ?? 3,
  gdRoundCount: (rule: RoomRule): number => guandanRule.games(rule),

  desnFromRule: textsOf,
  /** How many games are played, the properties don't say. */
  desnFromProperty: (type: GameType, properties: object, games?: number): string[] =>
    textsOf(type, mergeRule(type, properties), games),

  buildCreatePayload(type: GameType, chosen: RoomRule): PokerFdCreatePayload {
    const game = ruleOf(type);
    const game_count = game.games(chosen);
    const rule = { ...chosen, RoundCount: game_count };
    return {
      game_count,
      player_count: game.players,
      desn: textsOf(type, rule).join(),
      properties: propertiesOf(game, rule),
      rule,
    };
  },

  /** Lets a table play by what the server says of its room. It comes after the hand's own rule string, and so holds. */
  applyToGameData(type: GameType, table: RoomTable | null, echo: RoomRule | null | undefined): void {
    if (!table || !echo) return;
    const game = ruleOf(type);
    table.setPlayerCnt?.(game.players);
    table.initRuleFromProperty?.(ruleString(game, valuesOf(game, mergeRule(type, echo), echo)));
  },
};
