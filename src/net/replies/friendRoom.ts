/*
 * Declares the replies on creating, joining and dissolving a room and on its round and final
 * results. `properties` is passed on as sent, while the other fields are converted and filled with
 * defaults.
 */
import { asReceived, boolean, id, list, map, number, reply, text } from './notation';

export const createRoomAckSchema = reply({ tableid: id, desn: text, properties: asReceived });
export const joinRoomAckSchema = reply({ tableid: id, desn: text, properties: asReceived });
export const cancelRoomAckSchema = reply({ tableid: id });
export const FDTableMatchAckSchema = reply({ tableid: id, game_type: text, match_type: text });
/**
 * `agreed` has free keys: a list sent in its place gives an empty map, not entries by index.
 */
export const gameDissolveAckSchema = reply({
  starttime: number,
  endtime: number,
  seat: number,
  agreed: map(boolean),
});
export const gameDissolveResultAckSchema = reply({ dissovle: boolean });
export const fdRoundResultAckSchema = reply({
  cur_game_count: number,
  scores: map(number),
  player_data: map(text),
  round_data: text,
});
export const fdResultAckSchema = reply({
  tableid: id,
  game_count: number,
  owner_id: text,
  desn: text,
  scores: map(number),
  player_data: map(text),
  rounds: list(text),
});
