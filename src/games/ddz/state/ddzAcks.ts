/*
 * Translates server messages into changes of the table's record and into events for its views. A
 * handler first writes to DdzData, then returns the payload under the event's name, often read
 * back from the record so that the views get the settled values and not the raw ones. Fields that
 * a message leaves out get defaults, mostly 0 or an empty list. The bottom cards may come before
 * or after the landlord is named, so both handlers go through showBottomCards, which uses lordSeat
 * and isBottomTaken to hand them out once.
 */
import type { Id } from '../../../core/utils/sameId';
import { assign } from '../../../engine/assign';
import { type Ack, type AckTable, followTrust } from '../../../table/flow/acks';
import { type DdzCardType, DdzGamePhase, DdzOverType, DdzViewEvents as View } from '../rules/DdzDef';
import { HAND_SIZE } from '../rules/deck';
import type { DdzData } from './DdzData';

interface Asked {
  /** -1 when only others are asked. */
  seat: number;
  requestid: Id;
  /** Seconds; 0 when the server gives none. */
  timeoutSec: number;
}

/** What each event tells the table's views: `onCall({ seat }: DdzViewPayloads[View.CALL])`. */
export interface DdzViewPayloads {
  [View.GAME_START]: Ack<'pb.DdzGameStartAck'>;
  /**
   * Counts the cards that the message names, so it is 0 when it names none.
   */
  [View.DEAL]: { seat: number; handCount: number };
  [View.CALL_REQUEST]: Asked & { scores: readonly number[] };
  /** Score 0 is no call. */
  [View.CALL]: { seat: number; score: number };
  [View.LANDLORD]: { lordSeat: number; bottomCount: number; bottomCards: readonly number[] };
  [View.BOTTOM]: { bottomCards: readonly number[] };
  [View.DOUBLE_REQUEST]: Asked & { seats: readonly number[] };
  [View.DOUBLE]: { seat: number; doubled: boolean };
  [View.PLAY_REQUEST]: Asked & { lead: boolean };
  /** No cards are a pass. */
  [View.PLAY]: { seat: number; cardCount: number; cardType: DdzCardType; multiplier: number };
  [View.GAME_OVER]: Pick<DdzData, 'overType' | 'winnerRole' | 'springType' | 'multiplier'> & {
    results: NonNullable<Ack<'pb.DdzGameOverAck'>['results']>;
  };
  [View.TABLE_PLAYER]: { seat: number; nick: string };
  [View.TRUST]: { seat: number; isTrust: boolean };
}

/**
 * Merges these payloads into the shared News interface, so that code typed by News knows the
 * events too.
 */
declare module '../../../core/bus/News' {
  interface News extends DdzViewPayloads {}
}

/** What some servers call the seats that may double. */
interface OtherSeats {
  seatlist?: number[];
  double_seats?: number[];
}

/** What each message of the server changes in the record of its table, and what the views hear of it. */
export const ddzAcks: AckTable<DdzData, DdzViewPayloads> = {
  'pb.DdzGameStartAck': (table, ack) => {
    table.start(ack);
    return { [View.GAME_START]: ack };
  },

  'pb.DdzDealAck': (table, { seat = Math.max(0, table.selfSeat), hand_cards = [] }) => {
    // A message without a seat is taken to mean the own one, or seat 0 while selfSeat is still -1.
    table.deal(seat, DdzGamePhase.Dealing, hand_cards, HAND_SIZE);
    if (hand_cards.length > 0) {
      // The reset has to come first, or the cards of the last hand would still be missing from the
      // count. A deal that names no cards leaves the tracker alone.
      table.surplus.reset();
      table.surplus.reduce(hand_cards);
    }
    return { [View.DEAL]: { seat, handCount: hand_cards.length } };
  },

  'pb.DdzCallRequestAck': (table, { seat = 0, scores = [], ...question }) => {
    table.ask(DdzGamePhase.Calling, seat, question);
    table.callOptions = scores;
    return { [View.CALL_REQUEST]: { ...asked(table), scores } };
  },

  'pb.DdzCallAck': (table, { seat = 0, score = 0 }) => {
    table.endTurn(seat);
    table.ensurePlayer(seat).callScore = score;
    // The highest call counts: 1, 3 and then 0 leave 3.
    table.callScore = Math.max(table.callScore, score);
    return { [View.CALL]: { seat, score } };
  },

  'pb.DdzLandlordAck': (table, ack: Ack<'pb.DdzLandlordAck'> & { bottom_cards?: number[] }) => {
    const { lord_seat: lordSeat = 0, call_score = table.callScore, multiplier = 0, bottom_cards = [] } = ack;
    table.lordSeat = lordSeat;
    table.callScore = call_score;
    // Without a multiplier the call stands in for it, and never less than 1: a call of 3 gives 3,
    // a call of 0 gives 1.
    table.multiplier = multiplier >= 1 ? multiplier : Math.max(1, call_score);
    table.reach(DdzGamePhase.Doubling);
    // Clears everyone first, so that just one player is the landlord even if the message comes
    // again. Doublings count only from here on.
    for (const player of table.playerInfoMap) assign(player, { isLandlord: false, doubled: false });
    table.ensurePlayer(lordSeat).isLandlord = true;
    // Has to follow the setting of lordSeat, without which the cards would only be remembered.
    showBottomCards(table, bottom_cards);
    const { bottomCards } = table;
    return { [View.LANDLORD]: { lordSeat, bottomCount: bottomCards.length, bottomCards } };
  },

  'pb.DdzBottomAck': (table, { bottom_cards = [] }) => {
    showBottomCards(table, bottom_cards);
    return { [View.BOTTOM]: { bottomCards: table.bottomCards } };
  },

  'pb.DdzDoubleRequestAck': (table, ack: Ack<'pb.DdzDoubleRequestAck'> & OtherSeats) => {
    const seats = ack.seats ?? ack.seatlist ?? ack.double_seats ?? [];
    // Several seats may be asked at once, so the record names only the own one: with seats [0] and
    // the own seat 1 it is -1.
    table.ask(DdzGamePhase.Doubling, seats.includes(table.selfSeat) ? table.selfSeat : -1, ack);
    table.doubleSeats = seats;
    return { [View.DOUBLE_REQUEST]: { ...asked(table), seats } };
  },

  'pb.DdzDoubleAck': (table, { seat = 0, ...ack }) => {
    const doubled = Boolean(ack.doubled);
    table.endTurn(seat);
    table.ensurePlayer(seat).doubled = doubled;
    return { [View.DOUBLE]: { seat, doubled } };
  },

  'pb.DdzPlayRequestAck': (table, { seat = 0, ...question }) => {
    table.ask(DdzGamePhase.Playing, seat, question);
    const { lead } = table;
    if (lead) table.clearTrick();
    return { [View.PLAY_REQUEST]: { ...asked(table), lead } };
  },

  'pb.DdzPlayAck': (table, { seat = 0, cards = [], card_type: cardType = 0, multiplier = 0 }) => {
    const player = table.play(seat, cards, cardType);
    table.lastActionWasPass = cards.length === 0;
    if (!table.isScored) raiseMultiplier(table, multiplier); // the scores may have doubled it
    if (cards.length > 0) {
      // Passes are left out, so the last entry is what getLastRealDiscard needs. A new list is
      // made; the old one is not changed.
      player.lastDiscardList = [...player.lastDiscardList, cards];
      // The own cards left the surplus when they were dealt or taken from the bottom; they would
      // be subtracted twice here.
      if (seat !== table.selfSeat) table.surplus.reduce(cards);
    }
    return { [View.PLAY]: { seat, cardCount: cards.length, cardType, multiplier: table.multiplier } };
  },

  'pb.DdzGameOverAck': (table, { over_type = DdzOverType.Normal, multiplier = 0, results = [], ...end }) => {
    table.end(DdzGamePhase.Over, results);
    table.overType = over_type;
    table.winnerRole = end.winner_role ?? 0;
    table.springType = end.spring_type ?? 0;
    table.surplus.clear();
    // Written although the hand is scored by now. A play that arrives later is kept from
    // overwriting it by the isScored check in its own handler.
    raiseMultiplier(table, multiplier);
    for (const { seat = 0, cards, doubled = false } of results) {
      const player = table.ensurePlayer(seat);
      player.doubled = Boolean(doubled);
      if (cards) player.handCards = cards;
    }
    const { overType, winnerRole, springType } = table;
    return {
      [View.GAME_OVER]: { overType, winnerRole, springType, multiplier: table.multiplier, results },
    };
  },

  'cproto.TablePlayerAck': (_table, { seat = 0, nickname: nick = '' }) => ({
    [View.TABLE_PLAYER]: { seat, nick },
  }),

  'pbbase.TrustAck': (table, ack) => ({ [View.TRUST]: followTrust(table, ack) }),
};

/**
 * Reads the question back from the record, so it has to be called after table.ask.
 */
const asked = ({ currentActionSeat, currentRequestId, timeoutSec }: DdzData): Asked => ({
  seat: currentActionSeat,
  requestid: currentRequestId,
  timeoutSec,
});

/** Below 1: not said. */
function raiseMultiplier(table: DdzData, multiplier: number): void {
  if (multiplier >= 1) table.multiplier = multiplier;
}

/** The landlord takes them once, though two messages may name them, and perhaps before there is a landlord. */
function showBottomCards(table: DdzData, named: readonly number[]): void {
  // A message that names none falls back on those remembered from an earlier one.
  const cards = named.length > 0 ? named : table.bottomCards;
  table.bottomCards = cards;
  // The cards are stored above even when this returns, so that a landlord named later still gets
  // them.
  if (cards.length === 0 || table.isBottomTaken || table.lordSeat < 0) return;
  table.isBottomTaken = true;
  const landlord = table.ensurePlayer(table.lordSeat);
  // The own hand gets the cards themselves, and they are no longer unseen. Of another landlord
  // only the count grows, 17 + 3 = 20, and the surplus keeps the cards until he plays them.
  if (table.lordSeat === table.selfSeat) {
    landlord.addHandCards(cards);
    table.surplus.reduce(cards);
  } else {
    landlord.addHandCardCount(cards.length);
  }
}
