/*
 * Turns each server message of a Stare table into changes of the table's record and into the
 * events for its view. A handler takes the fields with defaults for those left out, updates the
 * table, and returns the payloads under their event names; an empty object tells the view nothing.
 * Several payloads are read back from the table after the update, so they carry the merged state
 * rather than the bare message. The draw handler also works out who drew when the message says it
 * only in part, and the card recorder is fed at the deal, at own draws and at plays of others.
 */
import { range, sumBy } from 'es-toolkit';
import type { Id } from '../../../core/utils/sameId';
import { assign } from '../../../engine/assign';
import { type Ack, type AckTable, followTrust } from '../../../table/flow/acks';
import { stareDeck } from '../rules/deck';
import { orderPlayCards } from '../rules/playOrder';
import { StareGamePhase as Phase, StareViewEvents as View } from '../rules/StareDef';
import type { StareProtoCardType } from '../rules/StareProtoCardType';
import type { StareData } from './StareData';

/** What the events tell the table's view. */
export interface StareViewPayloads {
  [View.GAME_START]: Ack<'pb.SZGameStartAck'>;
  [View.DEAL]: { seat: number; cards: readonly number[]; bankerSeat: number; wallRemain: number };
  [View.MULTIPLIER]: { multiplier: number };
  /**
   * A card of 0 is one that the own player can't see.
   */
  [View.DRAW]: { draws: readonly { seat: number; card: number }[]; wallRemain: number };
  [View.PLAY_REQUEST]: {
    seat: number;
    requestid: Id;
    lead: boolean;
    canPass: boolean;
    timeoutSec: number;
  };
  /** No cards are a pass. */
  [View.PLAY]: {
    seat: number;
    cards: readonly number[];
    cardType: StareProtoCardType;
    bombMultiplier: number;
    beClosed: boolean;
  };
  [View.PASS]: { seats: readonly number[] };
  [View.TREASURE]: Pick<StareData, 'treasureType'> & { cards: readonly number[]; multiplier: number };
  [View.GAME_OVER]: Pick<
    StareData,
    'winnerSeat' | 'bombMultiplier' | 'treasureMultiplier' | 'treasureType'
  > & {
    overType: number;
    roundMultiplier: number;
  };
  [View.TABLE_PLAYER]: { seat: number; nickname: string; uid: number | string };
  [View.TRUST]: { seat: number; isTrust: boolean };
}

/**
 * Adds these events to the bus's own list, so that their names and payloads are type-checked there
 * too.
 */
declare module '../../../core/bus/News' {
  interface News extends StareViewPayloads {}
}

/** What each message of the server changes in the record of its table, and what the view hears of it. */
export const stareAcks: AckTable<StareData, StareViewPayloads> = {
  'pb.SZGameStartAck': (table, ack) => {
    table.start(ack);
    // Only a count of 0 is replaced by the full deck; the deal then takes off what is in the
    // hands.
    table.wallRemain ||= stareDeck.length;
    return { [View.GAME_START]: ack };
  },

  'pb.SZDealAck': (
    table,
    { seat = Math.max(0, table.selfSeat), hand_cards: cards = [], banker_seat: bankerSeat = 0 },
  ) => {
    table.deal(seat, Phase.Dealing, cards);
    assign(table, { bankerSeat, dealerTakeOutNum: 0 });
    // What a seat other than the dealer's holds. The dealer has one card more: six own cards as
    // dealer mean five for the others, five as another seat mean six for the dealer. Without cards
    // this can be -1, hence the limit at 0 below.
    const dealt = cards.length - Number(seat === bankerSeat);
    for (let other = 0; other < table.getPlayerCnt(); other++) {
      const handCount = Math.max(0, dealt + Number(other === bankerSeat));
      assign(table.ensurePlayer(other), { beClosed: true, isTrust: false, handCount });
    }
    const inHands = sumBy(table.playerInfoMap, ({ handCount }) => handCount);
    // Counted from the hands, so it has to come after all of them are set.
    table.wallRemain = Math.max(0, stareDeck.length - inHands);
    table.recorder.see(cards);
    return { [View.DEAL]: { seat, cards, bankerSeat, wallRemain: table.wallRemain } };
  },

  'pb.SZMultiplierAck': (table, { multiplier = 1 }) => {
    table.reach(Phase.Multiplier);
    table.startMultiple = multiplier;
    return { [View.MULTIPLIER]: { multiplier } };
  },

  'pb.SZDrawAck': (table, { draws = [], wall_remain }) => {
    if (table.currentActionSeat < 0) table.phase = Phase.Drawing; // else somebody is asked already
    // Some servers leave out a 0, and others the number.
    const isLast = table.wallRemain <= table.getPlayerCnt();
    // A number that is sent counts, even 0. Without one, a wall that holds no more than a card for
    // each seat is taken as emptied; else each named draw takes one.
    const left = wall_remain ?? (isLast ? 0 : table.wallRemain - draws.length);
    const told = draws.map(({ seat = 0, card = 0 }) => ({ seat, card }));
    // A 0 is a card that only its owner sees, or none: how many have left the wall tells.
    let hidden = table.wallRemain - Math.max(0, left) - told.filter(({ card }) => card !== 0).length;
    // Only cards of 0 use up the hidden count, in the order of the message. With two cards left
    // and three seats named without cards, the first two have drawn and the third is dropped.
    const drawn = told.filter(({ card }) => card !== 0 || hidden-- > 0);
    // Or only the own card is told: then the others have drawn in turn, first who has won the trick.
    const seats = table.getPlayerCnt();
    // Either seat can be negative when there is none; the largest of the three is then the known
    // one, or seat 0.
    const winner = Math.max(0, table.lastPlaySeat, table.currentActionSeat);
    const unnamed = range(winner, winner + seats)
      .map((place) => place % seats)
      .filter((seat) => seat !== table.selfSeat && !told.some((draw) => draw.seat === seat));
    // The hidden count falls below 0 when more seats were named than cards have left the wall, and
    // a negative end would make slice take seats from the front.
    drawn.push(...unnamed.slice(0, Math.max(0, hidden)).map((seat) => ({ seat, card: 0 })));
    for (const { seat, card } of drawn) {
      const player = table.ensurePlayer(seat);
      player.handCount++;
      // Of the others only the number of cards is known; their cards are counted as seen when they
      // are played.
      if (seat !== table.selfSeat) continue;
      player.handCards = [...player.handCards, card];
      table.recorder.see([card]);
    }
    table.wallRemain = Math.max(0, left);
    return { [View.DRAW]: { draws: drawn, wallRemain: table.wallRemain } };
  },

  'pb.SZPlayRequestAck': (table, { seat = 0, lead = false, can_pass: canPass = false, ...question }) => {
    // The lead is taken out of the message for its default, so it has to be put back for the
    // table.
    table.ask(Phase.Playing, seat, { ...question, lead });
    table.canPass = canPass;
    if (lead) table.clearTrick();
    // Read after asking, so that the view gets the request as the table keeps it.
    const { currentRequestId: requestid, timeoutSec } = table;
    return { [View.PLAY_REQUEST]: { seat, requestid, lead, canPass, timeoutSec } };
  },

  'pb.SZPlayAck': (table, { seat = 0, cards: played = [], card_type: cardType = 0, bomb_multiplier }) => {
    const cards = orderPlayCards(played);
    const player = table.play(seat, cards, cardType);
    if (table.currentActionSeat < 0) table.lead = false; // until the next request
    // A 0 or a missing number keeps the multiplier reached so far.
    table.bombMultiplier = bomb_multiplier || table.bombMultiplier;
    if (cards.length > 0) {
      // Counted before the line below looks at it: the opening play makes it 1 and leaves the
      // dealer closed, the second makes it 2 and opens him. A pass changes neither.
      if (seat === table.bankerSeat) table.dealerTakeOutNum++;
      // The dealer's opening play doesn't free him; his second one does.
      player.beClosed = seat === table.bankerSeat && table.dealerTakeOutNum === 1;
      // The own cards were counted when they were dealt or drawn; counting them again would take
      // other cards of that kind off the unseen ones.
      if (seat !== table.selfSeat) table.recorder.see(played);
    }
    const { bombMultiplier } = table;
    return { [View.PLAY]: { seat, cards, cardType, bombMultiplier, beClosed: player.beClosed } };
  },

  'pb.SZPassAck': (table, { seats = [] }) => {
    // A play without cards is recorded as a pass.
    for (const seat of seats) table.play(seat);
    return seats.length > 0 ? { [View.PASS]: { seats } } : {};
  },

  'pb.SZTreasureAck': (table, { cards = [], treasure_type: treasureType = 0, multiplier = 1 }) => {
    table.reach(Phase.Treasure);
    assign(table, { treasureCards: cards, treasureType, treasureMultiplier: multiplier });
    return { [View.TREASURE]: { cards, treasureType, multiplier } };
  },

  'pb.SZGameOverAck': (table, ack) => {
    const {
      over_type: overType = 1,
      round_multiplier: roundMultiplier = table.startMultiple,
      results = [],
    } = ack;
    table.end(Phase.Over, results);
    table.winnerSeat = ack.winner_seat ?? 0;
    table.bombMultiplier = ack.bomb_multiplier || table.bombMultiplier;
    table.treasureMultiplier = ack.treasure_multiplier || table.treasureMultiplier;
    // A 0 here doesn't erase the treasure that an earlier message has told.
    table.treasureType = ack.treasure_type || table.treasureType;
    // A result without cards leaves that hand as it is.
    for (const { seat = 0, cards } of results) if (cards) table.openHand(seat, cards);
    // Taken from the table and not from the message, whose zeros have just been replaced by the
    // values kept.
    const { winnerSeat, bombMultiplier, treasureMultiplier, treasureType } = table;
    const outcome = { winnerSeat, bombMultiplier, treasureMultiplier, treasureType };
    return { [View.GAME_OVER]: { overType, roundMultiplier, ...outcome } };
  },

  'cproto.TablePlayerAck': (_table, { seat = 0, nickname = '', uid = 0 }) => ({
    [View.TABLE_PLAYER]: { seat, nickname, uid },
  }),

  'pbbase.TrustAck': (table, ack) => ({ [View.TRUST]: followTrust(table, ack) }),
};
