/*
 * Declares the replies of four card games and then those common to all. Each game runs from start
 * and deal through requests and plays to a game-over reply, whose `results` list is made of that
 * game's player records. A message inside a game's wrapper is not opened here: `wrapper` leaves
 * `ack` as a record or as Base64 text. The Guandan tribute requests are more than a plain table,
 * because they first bring a lone seat into list form.
 */
import { asReceived, boolean, embedded, id, list, number, record, reply, text } from './notation';

/** Each game's envelope for one of its replies, which stays as the server sent it. */
export const wrapper = reply({ ack: embedded });

// Dou Di Zhu
export const ddzPlayerResultSchema = record({
  seat: number,
  win_scores: number,
  cur_scores: number,
  cards: list(number),
  doubled: boolean,
});
export const ddzGameStartAckSchema = reply({ property: text, scores: list(number) });
export const ddzDealAckSchema = reply({ seat: number, hand_cards: list(number) });
/**
 * `requestid` is an `id` because a number is exact only up to 2^53 - 1: 7309111111111111112 would
 * be rounded and no longer match the question it belongs to.
 */
export const ddzCallRequestAckSchema = reply({
  seat: number,
  requestid: id,
  scores: list(number),
  timeout_sec: number,
});
export const ddzCallAckSchema = reply({ seat: number, score: number });
export const ddzLandlordAckSchema = reply({ lord_seat: number, call_score: number, multiplier: number });
export const ddzBottomAckSchema = reply({ bottom_cards: list(number) });
/**
 * One `requestid` may cover several seats at once, hence a list where the other requests of this
 * game name a single `seat`.
 */
export const ddzDoubleRequestAckSchema = reply({
  seats: list(number),
  requestid: id,
  timeout_sec: number,
});
export const ddzDoubleAckSchema = reply({ seat: number, doubled: boolean });
export const ddzPlayRequestAckSchema = reply({
  seat: number,
  requestid: id,
  lead: boolean,
  timeout_sec: number,
});
export const ddzPlayAckSchema = reply({
  seat: number,
  cards: list(number),
  card_type: number,
  multiplier: number,
});
/**
 * Find a player by the `seat` inside a result, not by its position: the list keeps the order sent,
 * and nothing here sorts it.
 */
export const ddzGameOverAckSchema = reply({
  over_type: number,
  winner_role: number,
  spring_type: number,
  multiplier: number,
  results: list(ddzPlayerResultSchema),
});

// Run Fast
export const runfastPlayerResultSchema = record({
  seat: number,
  win_scores: number,
  cur_scores: number,
  cards: list(number),
  remain_count: number,
  closed: boolean,
  bao_pei: boolean,
  settle_scores: number,
});
export const runfastGameStartAckSchema = reply({ property: text, scores: list(number) });
export const runfastDealAckSchema = reply({ seat: number, hand_cards: list(number), starter_seat: number });
export const runfastAdventureAckSchema = reply({ card: number, multiplier: number });
/**
 * Flags that were not sent read as false, so a request without `can_pass` is one where passing is
 * not allowed.
 */
export const runfastPlayRequestAckSchema = reply({
  seat: number,
  requestid: id,
  lead: boolean,
  can_pass: boolean,
  timeout_sec: number,
  must_heart3: boolean,
});
export const runfastPlayAckSchema = reply({ seat: number, cards: list(number), card_type: number });
export const runfastPassAckSchema = reply({ seats: list(number) });
export const runfastScoreChangeAckSchema = reply({ score_reason: number, scores: list(number) });
export const runfastGameOverAckSchema = reply({
  over_type: number,
  adventure_multiplier: number,
  winner_seat: number,
  results: list(runfastPlayerResultSchema),
});

// Guandan
export const guandanTributeItemSchema = record({ from_seat: number, to_seat: number, card: number });
export const guandanPlayerResultSchema = record({
  seat: number,
  win_scores: number,
  cur_scores: number,
  cards: list(number),
});
export const guandanGameStartAckSchema = reply({
  property: text,
  scores: list(number),
  banker: number,
  current_rank: number,
  team1_rank: number,
  team2_rank: number,
  multiple: number,
});
export const guandanDealAckSchema = reply({ seat: number, hand_cards: list(number) });
export const guandanPlayRequestAckSchema = reply({
  seat: number,
  requestid: id,
  lead: boolean,
  jiefeng: boolean,
  can_pass: boolean,
  timeout_sec: number,
});
export const guandanPlayAckSchema = reply({
  seat: number,
  cards: list(number),
  card_type: number,
  multiple: number,
});
export const guandanPartnerHandAckSchema = reply({ seat: number, hand_cards: list(number) });
/** One seat may come alone, and then under either name. */
export const seatsOf = ({ seats, seat }: { seats?: unknown; seat?: unknown }): number[] =>
  [seats ?? seat ?? []].flat().map(number);
export const guandanAntiContributeAckSchema = reply({ seats: list(number) });
/**
 * Not exported: it reads `seats` alone and relies on the exported schema below to prepare its
 * input.
 */
const tributeRequest = reply({ seats: list(number), requestid: id, timeout_sec: number });
/**
 * Rewrites the input before the table reads it: {seat: 0, timeoutSec: 15} gets `seats: [0]` added
 * and gives seats [0] and timeout_sec 15. The leftover `seat` is not declared and so is dropped.
 * The stated type gives this function the same fields for the compiler as the table has.
 */
export const guandanContributeRequestAckSchema: typeof tributeRequest = (received) => {
  // Anything but a record becomes {} here, since `seatsOf` takes its argument apart and would
  // throw on null. The result is then all defaults, with no seats.
  const ack = asReceived(received);
  // `seats` must come after the spread, or a sent `seats: null` would replace the computed list.
  // `seatsOf` chooses with `??`, so seat 0 counts as sent; with neither name the list is empty.
  return tributeRequest({ ...ack, seats: seatsOf(ack) });
};
export const guandanContributeAckSchema = reply({ seat: number, card: number });
export const guandanContributeResultAckSchema = reply({ items: list(guandanTributeItemSchema) });
/**
 * The same function, not a copy: a change to the contribute request changes the return request
 * too.
 */
export const guandanReturnRequestAckSchema = guandanContributeRequestAckSchema;
export const guandanReturnAckSchema = reply({ seat: number, card: number });
export const guandanReturnResultAckSchema = reply({ items: list(guandanTributeItemSchema) });
export const guandanGameOverAckSchema = reply({
  over_type: number,
  winner_team: number,
  upgrades: list(number),
  new_rank: number,
  results: list(guandanPlayerResultSchema),
  team1_rank: number,
  team2_rank: number,
  multiple: number,
});

// Stare
export const szDrawInfoSchema = record({ seat: number, card: number });
export const szPlayerResultSchema = record({
  seat: number,
  win_scores: number,
  cur_scores: number,
  cards: list(number),
  remain_count: number,
  closed: boolean,
});
export const szGameStartAckSchema = reply({ property: text, scores: list(number) });
export const szDealAckSchema = reply({ seat: number, hand_cards: list(number), banker_seat: number });
export const szMultiplierAckSchema = reply({ multiplier: number });
/**
 * A null among the draws still gives {seat: 0, card: 0}, so the length of `draws` is the number of
 * elements sent.
 */
export const szDrawAckSchema = reply({ draws: list(szDrawInfoSchema), wall_remain: number });
export const szPlayRequestAckSchema = reply({
  seat: number,
  requestid: id,
  lead: boolean,
  can_pass: boolean,
  timeout_sec: number,
});
export const szPlayAckSchema = reply({
  seat: number,
  cards: list(number),
  card_type: number,
  bomb_multiplier: number,
});
export const szPassAckSchema = reply({ seats: list(number) });
export const szTreasureAckSchema = reply({ cards: list(number), treasure_type: number, multiplier: number });
/**
 * The multipliers are read separately and not combined here. A missing one is 0, not 1, so a
 * product taken without a check would become 0.
 */
export const szGameOverAckSchema = reply({
  over_type: number,
  round_multiplier: number,
  bomb_multiplier: number,
  treasure_multiplier: number,
  treasure_type: number,
  winner_seat: number,
  results: list(szPlayerResultSchema),
});

// Shared by every game
export const trustAckSchema = reply({ seat: number, trust: boolean });
export const animationAckSchema = reply({ requestid: id });
/**
 * `score` stays text, which keeps the digits of a long amount; it is an empty string when nothing
 * was sent.
 */
export const bankruptAckSchema = reply({ seat: number, score: text });
