/*
 * Declares the replies of a match from sign-up to reward: tournament list, table start, players,
 * stages, ranks and bonuses. The records at the top are parts that the replies nest or carry in
 * lists. Gaps are filled with defaults, except that a sign-up entry and the `matchid` of
 * `matchSignAckSchema` stay undefined where the server sent nothing.
 */
import {
  boolean,
  code,
  id,
  list,
  map,
  number,
  optional,
  optionalRecord,
  record,
  reply,
  seat,
  text,
} from './notation';

export const tourneyInfoSchema = record({
  id,
  name: text,
  game_type: text,
  match_type: text,
  serverid: text,
  diamond: number,
  online: number,
});
export const tourneyRoundSchema = record({ format: text, count: number, games: number });
export const stageInfoSchema = record({
  rank: number,
  player_count: number,
  round: number,
  rounds: list(tourneyRoundSchema),
  group: text,
  result: number,
  remain_tables: number,
  win_count: number,
  lose_count: number,
  name: text,
});
export const rankListItemSchema = record({
  rank: number,
  uid: text,
  nickname: text,
  score: number,
  result: number,
});
export const conditionSchema = record({ cond_type: text, cond_vals: map(number) });
export const condGroupSchema = record({ name: text, conds: list(conditionSchema) });
export const BonusSchema = record({ cond: number, cond_max: number, bonus_vals: map(number) });
/**
 * Has no default: a null entry gives undefined instead of a record of empty fields that would look
 * like a real sign-up.
 */
export const mySignupEntrySchema = optionalRecord(
  record({ server_type: text, server_id: text, match_id: id, game_type: text, next_start_ts: number }),
);
export const tourneyListAckSchema = reply({ tounreys: list(tourneyInfoSchema) });

// Table start and the common table flow
export const startClientAckSchema = reply({
  match_type: text,
  game_type: text,
  server_id: text,
  match_id: id,
  table_id: id,
  score_base: text,
  tax: text,
  stage_info: stageInfoSchema,
  activity_id: text,
});
/**
 * Unlike the plain `number` seats of other replies, this one is bounded by `MOST_SEATS`: "3" gives
 * 3, while 12 or more gives -1.
 */
export const tablePlayerAckSchema = reply({
  uid: text,
  nickname: text,
  avatar: text,
  seat,
  ready: boolean,
  items: map(number),
  equipped: map(number),
});
/** As sent. On the bus `msg` is the decoded record {`ack`}: the game's own message. */
export const tableMsgAckSchema = reply({ msg: text });
/**
 * `fdproperty` converts each of its values, so "1.5" gives 1.5 and a word gives 0, while
 * `property` is handed on as text.
 */
export const enterGameAckSchema = reply({
  tableid: id,
  game_count: number,
  cur_game_count: number,
  player_count: number,
  property: text,
  creator: text,
  desn: text,
  fdproperty: map(number),
  emote_conf: text,
  seat_mode: number,
});
export const gameReadyAckSchema = reply({ seat: number, ready: boolean });
export const gameSeatAckSchema = reply({ uid: text, seat, ready: boolean });
export const gameBeginAckSchema = reply({ cur_game_count: number });
export const gameOverAckSchema = reply({ cur_game_count: number, ready: list(boolean) });
export const gameExitAckSchema = reply({ uid: text });
export const emoteAckSchema = reply({ emote_id: code, from_seat: number, to_seat: number });
export const hisBeginAckSchema = reply();
export const hisEndAckSchema = reply();

// Stages and ranks
export const stageResultAckSchema = reply({ stage_info: stageInfoSchema });
/**
 * `stage_id` is a `code` and so a plain number, unlike the `match_id` and `table_id` of the table
 * start, which keep every digit.
 */
export const stageProgressAckSchema = reply({
  stage_id: code,
  stage_count: number,
  format: text,
  round: number,
  round_total: number,
  rank: number,
  state: number,
  win_count: number,
  lose_count: number,
});
export const stageOverAckSchema = reply({ rank: number, score: number, bonus: map(number), name: text });
export const knockoutCutoffAckSchema = reply({
  cutoff_count: number,
  player_count: number,
  remain_tables: number,
  stage_id: code,
});
/**
 * If `self` is not sent, it is still a record, with rank 0 and an empty `uid`; an empty `uid`
 * therefore means that no own rank came.
 */
export const rankListAckSchema = reply({ players: list(rankListItemSchema), self: rankListItemSchema });

// Sign-up, rest and rewards
export const signupAckSchema = reply();
export const signoutAckSchema = reply();
export const continueAckSchema = reply();
export const restAckSchema = reply();
export const exitMatchAckSchema = reply();
export const matchBanruptAckSchema = reply();
export const BonusRewardAckSchema = reply({ cond: number, bonus_type: text, bonus: map(number) });
/**
 * For a missing or null `matchid`, `optional` yields undefined and `record` then leaves the key
 * out altogether.
 */
export const matchSignAckSchema = reply({
  game_type: text,
  matchid: optional(id),
  sign_conds: list(condGroupSchema),
  cont_conds: list(condGroupSchema),
  carry_max: number,
});
export const signListAckSchema = reply({ match_signs: list(matchSignAckSchema) });
export const matchBonusAckSchema = reply({
  matchid: id,
  game_type: text,
  bonus_type: text,
  desn: text,
  win_bonus: map(number),
  bonus: list(BonusSchema),
});
export const matchMetaAckSchema = reply({
  matchid: id,
  game_type: text,
  format_desc: text,
  next_start_ts: number,
  schedule_period: text,
  start_mode: text,
  start_players: number,
});
/**
 * `list` keeps undefined elements, so a null followed by a record gives two entries, the first of
 * them undefined. Handlers must check each entry.
 */
export const mySignupAckSchema = reply({ entries: list(mySignupEntrySchema) });
