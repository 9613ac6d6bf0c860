/*
 * Declares the replies of the mahjong games: the common flow of requests, draws, claims and
 * scores, then the extra steps of single rule sets. The ready-hand records at the top are nested
 * in the replies that offer moves, and the winner records in those that report wins and scores. A
 * missing number reads as 0, so an absent seat or tile looks the same as a sent 0.
 */
import { boolean, id, list, map, number, optionalRecord, record, reply, text } from './notation';

// Ready hands: by the tile to discard, then by the winning tile
export const callInfoSchema = record({ multi: number, hu_types: list(number) });
/**
 * `call_tiles` is absent, not empty, when it was not sent or is no record, so readers must check
 * it first. Map keys stay as sent: from `call_data` {11: {callTiles: {12: {multi: "4"}}}} the
 * value at `call_data[11].call_tiles[12]` is {multi: 4, hu_types: []}.
 */
export const callDataSchema = record({ call_tiles: optionalRecord(map(callInfoSchema)) });
/**
 * One level deeper: its `call_tiles` holds whole `callDataSchema` records, so the path to a
 * multiplier is `tings[a].call_tiles[b].call_tiles[c].multi`.
 */
export const callDatasSchema = record({ call_tiles: optionalRecord(map(callDataSchema)) });

export const mjHuDataSchema = record({
  seat: number,
  gen: number,
  multi: number,
  hu_types: list(number),
  tiles: list(number),
});
/**
 * The scores are text, so a long one keeps its digits; a missing one is an empty string, not 0.
 */
export const mjPlayerResultSchema = record({
  seat: number,
  cur_score: text,
  win_score: text,
  tiles: list(number),
});
export const mjSwapTilesSchema = record({ from: number, to: number, tiles: list(number) });

// Common to all rule sets
export const mjGameStartAckSchema = reply({
  banker: number,
  tile_count: number,
  scores: list(number),
  property: text,
});
export const mjOpenDoorAckSchema = reply({
  seat: number,
  tiles: list(number),
  call_data: map(callDataSchema),
});
export const mjRequestAckSchema = reply({
  seat: number,
  request_type: number,
  requestid: id,
  hu_multi: number,
  tings: map(callDatasSchema),
});
export const mjDrawAckSchema = reply({
  seat: number,
  tile: number,
  draw_type: number,
  call_data: map(callDataSchema),
});
export const mjDiscardAckSchema = reply({ seat: number, tile: number });
export const mjChowAckSchema = reply({
  seat: number,
  from: number,
  tile: number,
  left_tile: number,
  ting: boolean,
  call_data: map(callDataSchema),
});
export const mjPonAckSchema = reply({
  seat: number,
  from: number,
  tile: number,
  ting: boolean,
  call_data: map(callDataSchema),
});
export const mjKonAckSchema = reply({ seat: number, from: number, tile: number, kon_type: number });
export const mjTingAckSchema = reply({ seat: number, tile: number, tian_ting: boolean });
export const mjHuAckSchema = reply({ pao_seat: number, tile: number, hu_data: list(mjHuDataSchema) });
/**
 * `list` drops no element, so positions in `scores` hold: [5, null, "-5"] gives [5, 0, -5].
 */
export const mjScoreChangeAckSchema = reply({
  score_reason: number,
  scores: list(number),
  tile: number,
  pao_seat: number,
  hu_data: list(mjHuDataSchema),
});
export const mjResultAckSchema = reply({ liuju: boolean, player_results: list(mjPlayerResultSchema) });
export const mjCallDataAckSchema = reply({ seat: number, call_data: map(callDataSchema) });
export const mjRcmdFanAckSchema = reply({ fans: list(number) });
export const mjTipAckSchema = reply({ seat: number, tip: number });

// Tile swap and missing suit
export const scSwapTilesAckSchema = reply({ requestid: id });
export const scSwapFinishAckSchema = reply({ seat: number, tiles: list(number) });
/**
 * A null among the swaps still gives a record, {from: 0, to: 0, tiles: []}, so the list is as long
 * as the one sent.
 */
export const scSwapTilesResultAckSchema = reply({ swap_type: number, swap_tiles: list(mjSwapTilesSchema) });
export const scDingQueAckSchema = reply({ requestid: id });
export const scDingQueFinishAckSchema = reply({ seat: number, color: number });
export const scDingQueResultAckSchema = reply({ colors: list(number) });

// Single rule sets
export const tdhPonAckSchema = reply({
  seat: number,
  from: number,
  tile: number,
  jiama: boolean,
  call_data: map(callDataSchema),
});
export const tdhBumaAckSchema = reply({ seat: number });
export const tdhMacntAckSchema = reply({ seat: number, ma_cnt: number, cur_ma_cnt: number });
export const tdhPaomaAckSchema = reply({ ma_cnt: number, tiles: list(number), seat: number });
export const mjdzZhongCntAckSchema = reply({ seat: number, zhong_cnt: number, cur_zhong_cnt: number });
export const mjdzZhongFanAckSchema = reply({
  seat: number,
  zhong_fan: number,
  tiles: list(number),
  hit_tiles: list(number),
});
export const haebBaoAckSchema = reply({ tile: number });
