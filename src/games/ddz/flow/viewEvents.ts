/*
 * Turns server messages into events on the message bus for the table's views. The handlers run
 * after the table record has taken the message in, so they read turn, landlord and score values
 * from the record and the rest from the message. Fields absent from a message get defaults, such
 * as seat 0 or an empty list; a play without card_type takes the record's lastCardType. The
 * payload interface fixes the shape of each event and is merged into the bus's own News type.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import type { Id } from '../../../core/utils/sameId';
import type { Ack, AckTable } from '../../../table/flow/acks';
import { beginHand } from '../../../table/flow/tableViews';
import { type DdzCardType, DdzViewEvents } from '../rules/DdzDef';
import type { DdzData } from '../state/DdzData';

interface Asked {
  /** -1 when only others are asked. */
  seat: number;
  requestid: Id;
  /** Seconds; 0 when the server gives none. */
  timeoutSec: number;
}

/** What each event tells the table's views: `onCall({ seat }: DdzViewPayloads[DdzViewEvents.CALL])`. */
export interface DdzViewPayloads {
  [DdzViewEvents.GAME_START]: Ack<'pb.DdzGameStartAck'>;
  /**
   * The seat is the own one, and handCount is the length of the dealt hand_cards: 17 cards give
   * 17, a missing list gives 0.
   */
  [DdzViewEvents.DEAL]: { seat: number; handCount: number };
  [DdzViewEvents.CALL_REQUEST]: Asked & { scores: readonly number[] };
  /** Score 0 is no call. */
  [DdzViewEvents.CALL]: { seat: number; score: number };
  /**
   * bottomCount is the length of bottomCards, so the two can't disagree within one event.
   */
  [DdzViewEvents.LANDLORD]: { lordSeat: number; bottomCount: number; bottomCards: readonly number[] };
  [DdzViewEvents.BOTTOM]: { bottomCards: readonly number[] };
  [DdzViewEvents.DOUBLE_REQUEST]: Asked & { seats: readonly number[] };
  [DdzViewEvents.DOUBLE]: { seat: number; doubled: boolean };
  [DdzViewEvents.PLAY_REQUEST]: Asked & { lead: boolean };
  /** No cards are a pass. */
  [DdzViewEvents.PLAY]: { seat: number; cardCount: number; cardType: DdzCardType; multiplier: number };
  /**
   * The first four come from the record, the results from the message; an absent list arrives as
   * an empty one.
   */
  [DdzViewEvents.GAME_OVER]: Pick<DdzData, 'overType' | 'winnerRole' | 'springType' | 'multiplier'> & {
    results: NonNullable<Ack<'pb.DdzGameOverAck'>['results']>;
  };
  [DdzViewEvents.TABLE_PLAYER]: { seat: number; nick: string };
  [DdzViewEvents.TRUST]: { seat: number; isTrust: boolean };
}

/**
 * Interface merging acts on types only and adds nothing at run time.
 */
declare module '../../../core/bus/News' {
  interface News extends DdzViewPayloads {}
}

/**
 * Reads the record as it stands at the call, so the new request must already be stored; otherwise
 * the views would get the previous seat and request id.
 */
const asked = ({ currentActionSeat, currentRequestId, timeoutSec }: DdzData): Asked => ({
  seat: currentActionSeat,
  requestid: currentRequestId,
  timeoutSec,
});

/** What the views hear of each message, the record having taken it in. */
export const ddzViewEvents: AckTable<DdzData> = {
  'cproto.TablePlayerAck': (_table, { seat = 0, nickname = '' }) =>
    msgCenter.notify(DdzViewEvents.TABLE_PLAYER, { seat, nick: nickname }),
  'pb.DdzGameStartAck': (table, ack) => {
    // Comes before the event, so that views hear of the new hand only once this has run.
    beginHand(table);
    msgCenter.notify(DdzViewEvents.GAME_START, ack);
  },
  'pb.DdzDealAck': ({ selfSeat }, { hand_cards = [] }) =>
    msgCenter.notify(DdzViewEvents.DEAL, { seat: selfSeat, handCount: hand_cards.length }),
  'pb.DdzCallRequestAck': (table) =>
    msgCenter.notify(DdzViewEvents.CALL_REQUEST, { ...asked(table), scores: table.callOptions }),
  'pb.DdzCallAck': (_table, { seat = 0, score = 0 }) => msgCenter.notify(DdzViewEvents.CALL, { seat, score }),
  'pb.DdzLandlordAck': ({ lordSeat, bottomCards }) =>
    msgCenter.notify(DdzViewEvents.LANDLORD, { lordSeat, bottomCount: bottomCards.length, bottomCards }),
  'pb.DdzBottomAck': ({ bottomCards }) => msgCenter.notify(DdzViewEvents.BOTTOM, { bottomCards }),
  'pb.DdzDoubleRequestAck': (table) =>
    msgCenter.notify(DdzViewEvents.DOUBLE_REQUEST, { ...asked(table), seats: table.doubleSeats }),
  'pb.DdzDoubleAck': (_table, { seat = 0, doubled }) =>
    msgCenter.notify(DdzViewEvents.DOUBLE, { seat, doubled: Boolean(doubled) }),
  'pb.DdzPlayRequestAck': (table) =>
    msgCenter.notify(DdzViewEvents.PLAY_REQUEST, { ...asked(table), lead: table.lead }),
  'pb.DdzPlayAck': ({ lastCardType, multiplier }, { seat = 0, cards = [], card_type = lastCardType }) =>
    msgCenter.notify(DdzViewEvents.PLAY, { seat, cardCount: cards.length, cardType: card_type, multiplier }),
  'pb.DdzGameOverAck': ({ overType, winnerRole, springType, multiplier }, { results = [] }) =>
    msgCenter.notify(DdzViewEvents.GAME_OVER, { overType, winnerRole, springType, multiplier, results }),
};
