import { asReceived, boolean, list, map, number, reply, text } from './notation';

export const createRoomAckSchema = reply({ tableid: number, desn: text, properties: asReceived });
export const joinRoomAckSchema = reply({ tableid: number, desn: text, properties: asReceived });
export const cancelRoomAckSchema = reply({ tableid: number });
export const FDTableMatchAckSchema = reply({ tableid: number, game_type: text, match_type: text });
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
  tableid: number,
  game_count: number,
  owner_id: text,
  desn: text,
  scores: map(number),
  player_data: map(text),
  rounds: list(text),
});
