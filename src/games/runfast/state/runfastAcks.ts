/*
 * Maps each server message to a handler that first writes the table's record and then returns the
 * events for the view, keyed by name. Fields missing from a message get their defaults in the
 * parameters. The starter, the card counter and the multiplier are carried in the table from one
 * message to later ones, up to the result texts at the end of the hand.
 */
import type { Id } from '../../../core/utils/sameId';
import { assign } from '../../../engine/assign';
import { type Ack, type AckTable, followTrust } from '../../../table/flow/acks';
import { setTotalScore } from '../../../table/flow/seats';
import { RunfastGamePhase as Phase, RunfastOverType, RunfastViewEvents as View } from '../rules/RunfastDef';
import type { RunfastProtoCardType } from '../rules/RunfastProtoCardType';
import { explainScore } from './outcome';
import type { RunfastData } from './RunfastData';

/** What each event tells the table's view. The record has it already. */
export interface RunfastViewPayloads {
  [View.GAME_START]: Ack<'pb.RunfastGameStartAck'>;
  /**
   * `starterSeat` is -1 while the starter is unknown.
   */
  [View.DEAL]: { seat: number; cards: readonly number[]; starterSeat: number };
  [View.ADVENTURE]: { card: number; multiplier: number };
  [View.PLAY_REQUEST]: {
    seat: number;
    requestid: Id;
    lead: boolean;
    canPass: boolean;
    timeoutSec: number;
    mustHeart3: boolean;
  };
  /** No cards are a pass. */
  [View.PLAY]: { seat: number; cards: readonly number[]; cardType: RunfastProtoCardType };
  [View.PASS]: { seats: readonly number[] };
  /** Won and lost with a bomb, by seat. */
  [View.SCORE_CHANGE]: { reason: number; scores: readonly number[] };
  [View.GAME_OVER]: { overType: RunfastOverType; winnerSeat: number; adventureMultiplier: number };
  [View.TABLE_PLAYER]: { seat: number; nickname: string };
  [View.TRUST]: { seat: number; isTrust: boolean };
}

declare module '../../../core/bus/News' {
  // Merged into the bus's own interface, so that these events and their payloads are type-checked
  // there.
  interface News extends RunfastViewPayloads {}
}

/** What each message of the server changes in the record of its table, and what the view hears of it. */
export const runfastAcks: AckTable<RunfastData, RunfastViewPayloads> = {
  'pb.RunfastGameStartAck': (table, ack) => {
    table.start(ack);
    return { [View.GAME_START]: ack };
  },

  'pb.RunfastDealAck': (table, { seat = Math.max(0, table.selfSeat), hand_cards: cards = [], ...ack }) => {
    const { starter_seat: starterSeat = -1 } = ack;
    table.deal(seat, Phase.Dealing, cards, table.handCardNum);
    // With -1 nobody is marked, and the first request to lead settles it.
    setStarter(table, starterSeat);
    // Starts from a whole deck less the own cards, which is why the own plays aren't counted off
    // later.
    table.updateJpqInfo(true, cards);
    return { [View.DEAL]: { seat, cards, starterSeat } };
  },

  'pb.RunfastAdventureAck': (table, { card = 0, ...ack }) => {
    // A missing multiplier or a 0 becomes 1, which leaves scores unchanged.
    const multiplier = Math.max(1, ack.multiplier ?? 1);
    table.reach(Phase.Adventure);
    assign(table, { adventureCard: card, adventureMultiplier: multiplier, isOpenQiYuMulti: true });
    return { [View.ADVENTURE]: { card, multiplier } };
  },

  'pb.RunfastPlayRequestAck': (table, { seat = 0, lead, can_pass, must_heart3, ...question }) => {
    table.ask(Phase.Playing, seat, { ...question, lead });
    const turn = { lead: Boolean(lead), canPass: Boolean(can_pass), mustHeart3: Boolean(must_heart3) };
    // Written as plain booleans, so that a flag missing from this message clears the one from the
    // last request.
    assign(table, turn);
    if (lead) {
      // Only while no starter is known; later leads in the hand must not change it.
      if (table.starterSeat < 0) setStarter(table, seat);
      table.clearTrick();
    }
    // Read back after `ask`, so that the view gets what the record holds.
    const { currentRequestId: requestid, timeoutSec } = table;
    return { [View.PLAY_REQUEST]: { seat, requestid, timeoutSec, ...turn } };
  },

  'pb.RunfastPlayAck': (table, { seat = 0, cards = [], card_type: cardType = 0 }) => {
    const player = table.play(seat, cards, cardType);
    // A play without cards is a pass, and must not count as a play: the outcome depends on this
    // number.
    if (cards.length > 0) {
      player.putCardCount++;
      if (seat !== table.selfSeat) table.updateJpqInfo(false, cards);
    }
    return { [View.PLAY]: { seat, cards, cardType } };
  },

  'pb.RunfastPassAck': (table, ack) => {
    const seats = (ack.seats ?? []).filter(Number.isFinite);
    for (const seat of seats) table.play(seat);
    // No event goes out when no usable seat was named.
    return seats.length > 0 ? { [View.PASS]: { seats } } : {};
  },

  'pb.RunfastScoreChangeAck': (table, { score_reason: reason = 0, scores = [] }) => {
    for (const [seat, change] of scores.entries()) {
      const player = table.ensurePlayer(seat);
      // The message brings changes and not totals, so each one is added to the running score.
      setTotalScore(player, player.curScores + change);
    }
    return { [View.SCORE_CHANGE]: { reason, scores } };
  },

  'pb.RunfastGameOverAck': (table, { winner_seat: winnerSeat = 0, results = [], ...end }) => {
    const { over_type: overType = RunfastOverType.Normal } = end;
    const adventureMultiplier = end.adventure_multiplier || table.adventureMultiplier;
    // Has to come before the loop, which reads `winScores` from the players.
    table.end(Phase.Over, results);
    const payer = results.find((result) => result.bao_pei);
    // A payer without a seat is seat 0, while -1 means that nobody pays.
    const letGoSeat = payer ? (payer.seat ?? 0) : -1;
    // Set before the loop, as `explainScore` reads the multiplier and the payer from the table.
    assign(table, { overType, adventureMultiplier, winnerSeat, letGoSeat });
    // Where one of them has it, it's a 0 that was left out elsewhere.
    const hasSettled = results.some((result) => result.settle_scores);
    for (const { seat = 0, closed, ...result } of results) {
      const { settle_scores, cards = [], remain_count = cards.length } = result;
      const player = table.ensurePlayer(seat);
      // If nobody's settled score was sent, the whole win counts as settled, and the text then
      // names no bombs.
      const settleScores = settle_scores ?? (hasSettled ? 0 : player.winScores);
      assign(player, { settleScores, remainCount: remain_count, closed: Boolean(closed) });
      player.scoreText = explainScore(player, table);
      if (cards.length > 0) table.openHand(seat, cards);
    }
    return { [View.GAME_OVER]: { overType, winnerSeat, adventureMultiplier } };
  },

  'cproto.TablePlayerAck': (_table, { seat = 0, nickname = '' }) => ({
    [View.TABLE_PLAYER]: { seat, nickname },
  }),

  'pbbase.TrustAck': (table, ack) => ({ [View.TRUST]: followTrust(table, ack) }),
};

function setStarter(table: RunfastData, starterSeat: number): void {
  table.starterSeat = starterSeat;
  // Writes every seat, so that an earlier starter loses the mark.
  for (let seat = 0; seat < table.getPlayerCnt(); seat++)
    table.ensurePlayer(seat).isFirstPut = seat === starterSeat;
}
